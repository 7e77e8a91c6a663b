#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/transform.h"

namespace engine_core::pages {

// The point that the camera follows. While the trainee is running, it is some spaces ahead of him.
class SugorokuBoardCameraPinRenderer : public Component {
public:
    // Sets the places from the start to the goal, and `lead` further ones that are visible at the end.
    void SetRoute(List<Vector3> places, int32_t lead);
    // `walked` is the number of spaces that the trainee has run.
    void FollowAt(float walked);

private:
    List<Vector3> route;
    int32_t lead = 0;
};

}  // namespace engine_core::pages
