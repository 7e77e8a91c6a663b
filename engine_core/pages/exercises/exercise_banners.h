#pragma once

#include "engine_core/common_ui/training/training_popup_base.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::common_ui {
class CharacterPortrayalUI;
class SceneCardLargeImageUI;
}  // namespace engine_core::common_ui

// What can cut into the show of an exercise. Who wants to get on sees none of it, or no more of it.
namespace engine_core::pages {

class ExerciseTriggeredUI : public common_ui::TrainingTriggeredUI {
public:
    Task<> OpenAndWaitCloseAsync(common_ui::TrainingPace pace, CancellationToken token);
};
class ExerciseCoachTriggeredUI : public ExerciseTriggeredUI {};
class ExerciseExtraBonusTriggeredUI : public ExerciseTriggeredUI {};

// With the scene card that has called the great coach.
class ExerciseSuperCoachTriggeredUI : public ExerciseTriggeredUI {
public:
    Link<common_ui::SceneCardLargeImageUI> causeSupportSceneCardLargeImageUI;

    Task<> PrepareOpenAsync(int64_t causeSupportSceneCardMId, CancellationToken token);
};

// Somebody from head to feet. He stays until he is closed.
class ExerciseCharacterCutInUI : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> portrayalUI;

    Task<> PrepareOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
    Task<> OpenAsync(common_ui::TrainingPace pace, CancellationToken token);
    Task<> CloseAsync(common_ui::TrainingPace pace, CancellationToken token);
};

}  // namespace engine_core::pages
