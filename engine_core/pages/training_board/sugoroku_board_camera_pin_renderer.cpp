#include "engine_core/pages/training_board/sugoroku_board_camera_pin_renderer.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardCameraPinRenderer)

void SugorokuBoardCameraPinRenderer::SetRoute(List<Vector3> places, int32_t newLead) {
    route = std::move(places);
    lead = newLead;
}

void SugorokuBoardCameraPinRenderer::FollowAt(float walked) {
    if (route.IsEmpty()) return;
    auto last = static_cast<int32_t>(route.Count()) - 1;
    float at = std::clamp(walked + static_cast<float>(lead), 0.0f, static_cast<float>(last));
    auto node = static_cast<int32_t>(at);
    GetTransform().SetPosition(Mix(route[node], route[std::min(node + 1, last)], at - static_cast<float>(node)));
}

}  // namespace engine_core::pages
