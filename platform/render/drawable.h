#pragma once

#include <cstdint>

#include "platform/list.h"
#include "platform/math/rect.h"

namespace platform {

class Camera;
class DrawList;

// What decides who is drawn over whom: first the layer, then the order, then the distance.
struct DrawOrder {
    int32_t sortingLayer = 0;
    int32_t order = 0;
    // Along the world's z: smaller is nearer and drawn later.
    float depth = 0;
};

// Something that cameras draw: sprites, texts in the world, particles, canvases that belong to a camera.
class Drawable {
public:
    virtual ~Drawable() { StopDrawing(); }

    virtual DrawOrder GetDrawOrder() const = 0;
    // Of the object, 0 to 31: cameras choose which they draw.
    virtual int32_t DrawLayer() const = 0;
    // None means everywhere.
    virtual Optional<Bounds> DrawBounds() const = 0;
    // A group that draws it among its members; none for most.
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
