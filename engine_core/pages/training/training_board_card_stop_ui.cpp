#include "engine_core/pages/training/training_board_card_stop_ui.h"

#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "platform/animation/tween.h"
#include "platform/ui/canvas_part.h"

namespace engine_core::pages {

using common_ui::TrainingCardUI;

COMPONENT(TrainingBoardCardStopUI, cards, spacing)

void TrainingBoardCardStopUI::SetData(const List<Ref<common_data::OwnedExerciseCardData>>& offered) {
    for (int32_t place = 0; place < cards.Count(); ++place) {
        cards[place]->Owner().SetActive(place < offered.Count());
        if (place < offered.Count()) cards[place]->SetData(*offered[place]);
    }
}

Task<> TrainingBoardCardStopUI::PlayAsync(Vector3 head, common_ui::TrainingPace pace, CancellationToken token) {
    float speed = std::max(pace.vfxSpeed(), 0.0001f);
    List<TrainingCardUI*> shown = List<TrainingCardUI*>::Empty();
    for (const Link<TrainingCardUI>& card : cards) {
        if (card->Owner().IsActiveSelf()) shown.Add(card.get());
    }
    if (shown.IsEmpty()) co_return;
    Owner().SetActive(true);
    GetTransform().SetPosition(head);
    Ref<Sequence> play = tweens::NewSequence(this);
    for (int32_t place = 0; place < shown.Count(); ++place) {
        Transform& card = shown[place]->GetTransform();
        float step = dynamic_cast<RectTransform&>(card).Size().x + spacing;
        float x = (static_cast<float>(place) - static_cast<float>(shown.Count() - 1) / 2) * step;
        card.SetLocalPosition({0, -60, 0});
        card.SetLocalScale({0.1f, 0.1f, 1});
        auto rise = tweens::MoveLocal(card, {x, 150, 0}, 0.35f / speed);
        rise->SetEase(Ease::OutBack);
        play->Insert(0, rise);
        play->Insert(0, tweens::Scale(card, {1, 1, 1}, 0.3f / speed));
        play->Insert(0.75f / speed, tweens::Scale(card, {0, 0, 1}, 0.12f / speed));
    }
    co_await play->Wait(std::move(token));
    Owner().SetActive(false);
}

}  // namespace engine_core::pages
