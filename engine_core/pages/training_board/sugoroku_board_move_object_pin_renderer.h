#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/transform.h"

namespace engine_core::pages {

// Something that moves around the town by itself, such as a gull or a boat.
class SugorokuBoardMoveObjectPinRenderer : public Component {
public:
    // The places on the way, in columns and rows from the beginning of the road. With fewer than two the object doesn't
    // move.
    List<Vector2> places;
    float startsAt = 0;  // where the object starts, in places along the way
    float height = 0;  // above the ground
    // The speed in units per second. It is chosen again for each part of the way.
    float moveSpeedMin = 1;
    float moveSpeedMax = 2;
    // Whether the object moves above everything that stands in the town.
    bool isInTheAir = false;

protected:
    void OnFirstFrame() override;
    void OnUpdate() override;

private:
    Vector2 PlaceOf(int32_t place) const;
    void GoOn(int32_t from);

    int32_t target = 0;
    float speed = 0;
};

}  // namespace engine_core::pages
