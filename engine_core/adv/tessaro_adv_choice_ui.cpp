#include "engine_core/adv/tessaro_adv_choice_ui.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/animation/tween.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"
#include "platform/ui/canvas.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvChoiceButton, messageText, votesGauge, votesText)
COMPONENT(TessaroAdvChoiceList)
COMPONENT(TessaroAdvChoiceUI, choiceList, audienceButton, audienceCountText)

void TessaroAdvChoiceButton::SetDataProtected(const TessaroAdvChoice& choice, CancellationToken) {
    GetTransform().SetLocalScale({1, 1, 1});
    Get<CanvasGroup>()->alpha = 1;
    messageText->SetText(choice.text);
    votesGauge->Owner().SetActive(choice.votes.HasValue());
    // The share of the votes stands to the right of the answer, and its bar below.
    constexpr float Margin = 50, ShareWidth = 150, Edge = 10, BarHeight = 36;
    auto& room = static_cast<RectTransform&>(messageText->GetTransform());
    room.SetOffsets({Margin, choice.votes ? BarHeight : Edge}, {choice.votes ? ShareWidth : Margin, Edge});
    if (!choice.votes) return;
    votesGauge->SetFillAmount(static_cast<float>(*choice.votes) / 100);
    votesText->SetText(Format(Texts().ParamUnitAndFormat().PerFormat(), *choice.votes));
}

Task<int64_t> TessaroAdvChoiceUI::ChooseAsync(List<TessaroAdvChoice> choices, Ref<TessaroAudienceData> audience,
                                              bool isInstant, CancellationToken token) {
    ScopedHold shown = showings.Take();
    choiceList->SetItemDataList(choices);
    // In some trainings nobody can be asked.
    audienceButton->Owner().SetActive(audience && audience->maxCount > 0);
    if (audience) {
        ShowCount(*audience);
        OnTap(audienceButton, [this, audience](CancellationToken tap) { return AskAudienceAsync(audience, tap); });
    }
    CompletionSource<int64_t> taken;
    OnTap(choiceList, [taken](const TessaroAdvChoice& choice) { taken.SetResult(choice.id); });
    Ref<common_ui::UITransitionAnimator> animator = Get<common_ui::UITransitionAnimator>();
    animator->ForceOpen({.wantSkipVfxPhase = isInstant});
    {
        // A touch that was meant for the next line would take an answer, which can't be undone.
        ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
        co_await Delay(400, token);
    }
    int64_t choice = co_await taken.Wait(token);
    if (!isInstant) co_await LightUpAsync(choice, token);
    co_await animator->CloseAsync(token, {.wantSkipVfxPhase = isInstant});
    co_return choice;
}

Task<> TessaroAdvChoiceUI::LightUpAsync(int64_t choiceId, CancellationToken token) {
    constexpr float seconds = 0.25f;
    Ref<Sequence> glow = tweens::NewSequence(this);
    for (const auto& button : Owner().GetAllInChildren<TessaroAdvChoiceButton>()) {
        bool isTaken = button->CurrentData().id == choiceId;
        glow->Join(tweens::Scale(button->GetTransform(), isTaken ? Vector3{1.08f, 1.08f, 1} : Vector3{0.92f, 0.92f, 1},
                                 seconds));
        if (!isTaken) glow->Join(tweens::Fade(*button->Get<CanvasGroup>(), 0.35f, seconds));
    }
    co_await glow->Wait();
    token.ThrowIfCancelled();
}

Task<> TessaroAdvChoiceUI::AskAudienceAsync(Ref<TessaroAudienceData> audience, CancellationToken token) {
    if (!audience->isDisplayed) audience->count = co_await audience->ask(token);
    audience->isDisplayed = true;
    ShowCount(*audience);
    List<int32_t> votes = audience->Votes();
    List<TessaroAdvChoice> choices = choiceList->DataList();
    for (TessaroAdvChoice& choice : choices) {
        int32_t place = audience->choices.FindIndex(&TessaroAudienceData::Choice::choiceNo, choice.id);
        choice.votes = place < 0 ? 0 : votes[place];
    }
    choiceList->SetItemDataList(choices);
}

void TessaroAdvChoiceUI::ShowCount(const TessaroAudienceData& audience) {
    audienceButton->SetInteractable(audience.CanAsk());
    audienceCountText->SetText(
        Format(Texts().Adv().AudienceCount(), audience.maxCount - audience.count, audience.maxCount));
}

}  // namespace engine_core::adv
