#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/transform.h"

namespace engine_core::pages {

// The place that the camera follows: while somebody runs, a few pieces ahead of him.
class SugorokuBoardCameraPinRenderer : public Component {
public:
    // The places from the start of a run to its goal, and those behind the goal that come into view at its end.
    void SetRoute(List<Vector3> places, int32_t lead);
    // `walked` is the number of spaces that the trainee has run.
    void FollowAt(float walked);

private:
    List<Vector3> route;
    int32_t lead = 0;
};

}  // namespace engine_core::pages
