#pragma once

#include <cstdint>

#include "platform/list.h"
#include "platform/math/rect.h"

namespace platform {

class Camera;
class DrawList;

// Decides what is drawn over what: first by layer, then by order, then by distance.
struct DrawOrder {
    int32_t sortingLayer = 0;
    int32_t order = 0;
    // The position along the world's z axis. Smaller is nearer, and is drawn later.
    float depth = 0;
};

// Something that cameras draw: a sprite, a text in the world, particles, or a canvas that belongs to a camera.
class Drawable {
public:
    virtual ~Drawable() { StopDrawing(); }

    virtual DrawOrder GetDrawOrder() const = 0;
    // The object's layer, from 0 to 31. Cameras choose which layers they draw.
    virtual int32_t DrawLayer() const = 0;
    // The area that it covers. No value means that it can be anywhere.
    virtual Optional<Bounds> DrawBounds() const = 0;
    // The group that draws it together with its other members; null for most.
    virtual const Drawable* DrawGroup() const { return nullptr; }
    virtual void Draw(DrawList& list, const Camera& camera) = 0;

    // Whether any camera has drawn it in the last frame.
    bool WasSeen() const;

    static const List<Drawable*>& All();

protected:
    void StartDrawing();
    void StopDrawing();

private:
    friend class Camera;
    int64_t seenInFrame = -10;
    bool isDrawn = false;
};

}  // namespace platform
