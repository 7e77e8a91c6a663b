#include "engine_core/pages/training_board/sugoroku_board_move_object_pin_renderer.h"

#include "engine_core/pages/training_board/sugoroku_board_place.h"
#include "platform/data/number.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardMoveObjectPinRenderer, places, startsAt, height, moveSpeedMin, moveSpeedMax, isInTheAir)

namespace {

// Objects in the air are closer to the camera than everything on the ground.
constexpr float DepthInTheAir = -200;

}  // namespace

Vector2 SugorokuBoardMoveObjectPinRenderer::PlaceOf(int32_t place) const {
    Vector2 at = places[place % places.Count()];
    return board_place::At(at.x, at.y);
}

void SugorokuBoardMoveObjectPinRenderer::OnFirstFrame() {
    if (places.Count() < 2) return SetEnabled(false);
    auto from = static_cast<int32_t>(startsAt);
    Vector2 start = Mix(PlaceOf(from), PlaceOf(from + 1), startsAt - static_cast<float>(from));
    GetTransform().SetLocalPosition({start.x, start.y + height});
    GoOn(from);
}

void SugorokuBoardMoveObjectPinRenderer::GoOn(int32_t from) {
    target = (from + 1) % static_cast<int32_t>(places.Count());
    speed = Random::Range(std::min(moveSpeedMin, moveSpeedMax), std::max(moveSpeedMin, moveSpeedMax));
    Vector3 scale = GetTransform().LocalScale();
    bool isToTheLeft = PlaceOf(target).x < GetTransform().LocalPosition().x;
    GetTransform().SetLocalScale({isToTheLeft ? -std::abs(scale.x) : std::abs(scale.x), scale.y, scale.z});
}

void SugorokuBoardMoveObjectPinRenderer::OnUpdate() {
    Vector3 place = GetTransform().LocalPosition();
    Vector2 foot = {place.x, place.y - height}, way = PlaceOf(target) - foot;
    float step = speed * static_cast<float>(Clock::DeltaTime());
    bool hasArrived = way.Length() <= step;
    foot = hasArrived ? PlaceOf(target) : foot + way.Normalized() * step;
    float depth = isInTheAir ? DepthInTheAir : board_place::DepthAt(foot.y);
    GetTransform().SetLocalPosition({foot.x, foot.y + height, depth});
    if (hasArrived) GoOn(target);
}

}  // namespace engine_core::pages
