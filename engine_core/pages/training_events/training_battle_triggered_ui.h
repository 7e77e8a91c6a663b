#pragma once

#include "engine_core/common_ui/taps.h"
#include "engine_core/common_ui/training/training_pace.h"

namespace engine_core::common_data {
class FormationCharacterData;
enum class TrainingBattleType : int32_t;
}  // namespace engine_core::common_data
namespace platform {
class RectMask;
}
namespace engine_core::common_ui {
class CharacterPortrayalNameUI;
class CharacterPortrayalUI;
class CommonAddressableAssetImage;
class CommonButton;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// Announces an opponent. First there are words and his dark outline, and then he is lit up. When the training plays by
// itself, this ends by itself. In the layout the object is inactive.
class TrainingBattleTriggeredUI : public Component, public common_ui::TapTarget {
public:
    // The texts for a planned match and for a surprise.
    Link<SceneObject> plannedText;
    Link<SceneObject> surpriseText;
    Link<common_ui::CommonAddressableAssetImage> outline;
    // The part of the opponent that is lit.
    Link<RectMask> light;
    Link<common_ui::CharacterPortrayalUI> portrayal;
    Link<common_ui::CharacterPortrayalNameUI> lettering;
    Link<common_ui::CommonButton> nextButton;

    // Shows the words. They stay visible.
    Task<> OpenFirstPhaseAsync(Ref<common_data::FormationCharacterData> challenger,
                               common_data::TrainingBattleType battleType, common_ui::TrainingPace pace,
                               CancellationToken token);
    Task<> OpenSecondPhaseAndWaitCloseAsync(common_ui::TrainingPace pace, CancellationToken token);
    // Plays both phases.
    Task<> OpenAndWaitCloseAsync(Ref<common_data::FormationCharacterData> challenger,
                                 common_data::TrainingBattleType battleType, common_ui::TrainingPace pace,
                                 CancellationToken token);

private:
    bool isTouched = false;
};

}  // namespace engine_core::pages
