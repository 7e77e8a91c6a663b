#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/pages/exercises/exercise_show.h"
#include "engine_core/pages/exercises/i_exercise_session_ui.h"
#include "engine_core/skeletons/character_skeletons.h"

namespace engine_core::common_ui {
class UITransitionAnimator;
}

namespace engine_core::pages {

// Shows the exercise as a drawing, with the trainee in front of his supporters. The higher the rate, the closer the
// view gets.
class ExerciseSessionUI : public Component, public IExerciseSessionUI {
public:
    Link<common_ui::CommonAddressableAssetImage> background;
    // The place with all characters. It grows when the view gets closer.
    Link<RectTransform> stage;
    Link<skeletons::CharacterSkeletonGraphic> trainee;
    List<Link<skeletons::CharacterSkeletonGraphic>> supporters;
    // The mark beside the supporter who coaches.
    Link<SceneObject> coachMark;

    // Loads the pictures. If one is missing, its place stays empty.
    Task<> SetDataAsync(std::shared_ptr<const ExerciseShow> show, CancellationToken token) override;
    void Open(float speed) override;
    void OnRate(int64_t percentage, float speed) override;
    void Close() override {}

private:
    Task<> Load(Link<skeletons::CharacterSkeletonGraphic> figure,
                Ref<common_data::PlainCharacterMasterWrapData> character, skeletons::CharacterDirection direction,
                CancellationToken token);

    common_data::ExerciseType exerciseType = common_data::ExerciseType::Random;
};

}  // namespace engine_core::pages
