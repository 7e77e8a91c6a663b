#include "engine_core/pages/training/training_choice_ui.h"

#include "engine_core/extensions/animator_extensions.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(TrainingChoiceItemUI)
COMPONENT(TrainingChoiceUI, items)

Task<> TrainingChoiceItemUI::DisappearAsync(CancellationToken token) {
    return extensions::SetTriggerAsync(Get<Animator>(), "Disappeared", std::move(token));
}

void TrainingChoiceItemUI::Play(NameHash trigger) {
    Ref<Animator> animator = Get<Animator>();
    extensions::ResetAllTriggers(*animator);
    animator->SetTrigger(trigger);
}

void TrainingChoiceUI::OnCreated() {
    for (int32_t place = 0; place < items.Count(); ++place) {
        OnTap(items[place], [this, place] { touched.Send(place); });
    }
}

void TrainingChoiceUI::Open(int32_t count) {
    focusedPlace = None;
    for (int32_t place = 0; place < items.Count(); ++place) {
        // The last choice has left the items small or large, and their row has room for them as they are.
        items[place]->GetTransform().SetLocalScale({1, 1, 1});
        items[place]->Owner().SetActive(place < count);
        if (place < count) items[place]->Open();
    }
}

void TrainingChoiceUI::Focus(int32_t place) {
    if (place == focusedPlace) return;
    if (focusedPlace != None) items[focusedPlace]->SetFocus(false);
    focusedPlace = place;
    if (place != None) items[place]->SetFocus(true);
}

Task<> TrainingChoiceUI::TakeAsync(int32_t place, CancellationToken token) {
    List<Task<>> others = List<Task<>>::Empty();
    for (int32_t other = 0; other < items.Count(); ++other) {
        if (other == place) {
            items[other]->Take();
        } else if (items[other]->IsActiveAndEnabled()) {
            others.Add(items[other]->DisappearAsync(token));
        }
    }
    co_await WhenAll(std::move(others));
}

}  // namespace engine_core::pages
