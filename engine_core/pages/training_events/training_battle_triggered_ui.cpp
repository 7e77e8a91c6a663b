/*
 * Announces an opponent in two phases that share one object and one flag for touches. The first
 * phase sets up the button, texts and pictures and keeps the lit part covered; the second uncovers
 * it, waits and hides the object. The second relies on what the first has prepared, so they have
 * to run in this order, but a caller may do something else in between. Each phase clears the flag
 * at its start.
 */
#include "engine_core/pages/training_events/training_battle_triggered_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/utilities/async_task_utility.h"
#include "platform/animation/tween.h"
#include "platform/ui/mask.h"

namespace engine_core::pages {

using common_data::FormationCharacterData;
using common_data::TrainingBattleType;
using common_ui::TrainingPace;
using utilities::AsyncTaskUtility;

COMPONENT(TrainingBattleTriggeredUI, plannedText, surpriseText, outline, light, portrayal, lettering, nextButton)

Task<> TrainingBattleTriggeredUI::OpenFirstPhaseAsync(Ref<FormationCharacterData> challenger,
                                                      TrainingBattleType battleType, TrainingPace pace,
                                                      CancellationToken token) {
    isTouched = false;
    OnTap(nextButton, [this] { isTouched = true; });
    surpriseText->SetActive(battleType == TrainingBattleType::Guerrilla);
    plannedText->SetActive(battleType != TrainingBattleType::Guerrilla);
    Owner().SetActive(true);
    // An inset as large as the height cuts off the whole lit part, so only the outline can be
    // seen. At a height of 600, the inset starts at 600, and at 300 the lower half is visible.
    light->insetTop = static_cast<RectTransform&>(light->GetTransform()).Size().y;
    const auto& character = challenger->PlainCharacterData();
    // The pictures load side by side and nobody waits for them here, so slow loading doesn't
    // lengthen the phase.
    Detach(outline->SetAddressAsync(
        addressables::AddressableAddressGetter::GetCharacterStandingSpriteAddress(character.ImageId()), token));
    Detach(portrayal->SetDataAsync(character.ImageId(), token));
    Detach(lettering->SetDataAsync(character, token));
    // A touch ends the delay early. The object stays active afterwards, ready for the second
    // phase.
    co_await AsyncTaskUtility::DelaySeconds(0.8f, pace.vfxSpeed, [this] { return isTouched; }, token);
}

// A touch during the first phase has only shortened that one, so the opponent is still shown.
Task<> TrainingBattleTriggeredUI::OpenSecondPhaseAndWaitCloseAsync(TrainingPace pace, CancellationToken token) {
    constexpr float SecondsOfDawn = 0.4f;
    isTouched = false;
    // The tween runs alongside the delay below and isn't awaited. At double speed it takes 0.2 s;
    // the lower limit of 0.1 keeps a speed of 0 from dividing by zero and caps the duration at 4
    // s.
    tweens::To<float>(
        light.get(), [mask = light] { return mask->insetTop; }, [mask = light](float inset) { mask->insetTop = inset; },
        0, SecondsOfDawn / std::max(0.1f, pace.vfxSpeed()));
    co_await AsyncTaskUtility::DelaySeconds(1, pace.vfxSpeed, [this] { return isTouched; }, token);
    // A touch during the delay still counts here, because the flag isn't cleared again. The mode
    // is also checked while waiting, so switching to automatic advance closes an announcement that
    // is already waiting for a touch.
    if (!pace.isAutoAdvanceMode()) {
        co_await WaitUntil([this, pace] { return isTouched || pace.isAutoAdvanceMode(); }, token);
    }
    Owner().SetActive(false);
}

Task<> TrainingBattleTriggeredUI::OpenAndWaitCloseAsync(Ref<FormationCharacterData> challenger,
                                                        TrainingBattleType battleType, TrainingPace pace,
                                                        CancellationToken token) {
    co_await OpenFirstPhaseAsync(std::move(challenger), battleType, pace, token);
    co_await OpenSecondPhaseAndWaitCloseAsync(pace, token);
}

}  // namespace engine_core::pages
