#pragma once

#include "engine_core/common_ui/training/training_popup_base.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::common_ui {
class CharacterPortrayalUI;
class SceneCardLargeImageUI;
}  // namespace engine_core::common_ui

// Banners that appear while a practice is shown.
namespace engine_core::pages {

class ExerciseBannerBase : public common_ui::TrainingTriggeredUI {
    bool CanBeSkipped() const override { return true; }
};

class ExerciseCoachTriggeredUI : public ExerciseBannerBase {};
class ExerciseExtraBonusTriggeredUI : public ExerciseBannerBase {};

// Announces a super-coach, with the scene card that has brought him.
class ExerciseSuperCoachTriggeredUI : public ExerciseBannerBase {
public:
    Link<common_ui::SceneCardLargeImageUI> causeSupportSceneCardLargeImageUI;

    Task<> PrepareOpenAsync(int64_t causeSupportSceneCardMId, CancellationToken token);
};

// A large picture of a character, which stays until it is closed.
class ExerciseCharacterCutInUI : public ExerciseBannerBase {
public:
    Link<common_ui::CharacterPortrayalUI> portrayalUI;

    Task<> PrepareOpenAsync(Ref<common_data::PlainCharacterMasterWrapData> character, CancellationToken token);
};

}  // namespace engine_core::pages
