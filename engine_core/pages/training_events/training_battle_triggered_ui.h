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

// "A challenger appears!" Words sweep in, the rival's dark outline behind them, and then light falls on him. In any
// gear he goes by himself. Its object lies switched off.
class TrainingBattleTriggeredUI : public Component, public common_ui::TapTarget {
public:
    // A match that was planned, and a surprise.
    Link<SceneObject> plannedText;
    Link<SceneObject> surpriseText;
    Link<common_ui::CommonAddressableAssetImage> outline;
    // The part of him that is in the light.
    Link<RectMask> light;
    Link<common_ui::CharacterPortrayalUI> portrayal;
    Link<common_ui::CharacterPortrayalNameUI> lettering;
    Link<common_ui::CommonButton> nextButton;

    // The words. They stay.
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
