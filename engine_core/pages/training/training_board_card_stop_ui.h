#pragma once

#include "engine_core/common_data/training/exercise_card_data.h"
#include "platform/math/vector.h"
#include "platform/objects/component.h"

namespace engine_core::common_ui {
class TrainingCardUI;
struct TrainingPace;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// Shows the cards of the space where the trainee has stopped. They rise above his head and spread out.
class TrainingBoardCardStopUI : public Component {
public:
    List<Link<common_ui::TrainingCardUI>> cards;
    float spacing = 10;

    void SetData(const List<Ref<common_data::OwnedExerciseCardData>>& offered);
    // Shows the cards above a place in the world, and returns when they have disappeared.
    Task<> PlayAsync(Vector3 head, common_ui::TrainingPace pace, CancellationToken token);
};

}  // namespace engine_core::pages
