#pragma once

#include "platform/render/draw_list.h"
#include "platform/ui/canvas_part.h"

namespace platform {

// Hides those parts of the objects below it that are outside of its area. They can't be touched either.
class CanvasMask : public CanvasPart {
public:
    virtual void Push(DrawList& list) const = 0;
    virtual void Pop(DrawList& list) const = 0;
    virtual bool Contains(Vector2 local) const = 0;
    // Whether the graphic on its own object is visible.
    virtual bool ShowsOwnGraphic() const { return true; }
};

// Shows everything within its rectangle. It is cheaper than a mask of another shape.
class RectMask : public CanvasMask {
public:
    // How much smaller the visible part is than the rectangle, on each side.
    float insetLeft = 0;
    float insetRight = 0;
    float insetTop = 0;
    float insetBottom = 0;
    // The edges fade over this width.
    Vector2 softness;
    float cornerRadius = 0;

    Rect Area() const;
    void Push(DrawList& list) const override;
    void Pop(DrawList& list) const override { list.PopClip(); }
    bool Contains(Vector2 local) const override { return Area().Contains(local); }
};

// Shows everything within the shape of its object's graphic.
class ShapeMask : public CanvasMask {
public:
    bool showsGraphic = true;

    void Push(DrawList& list) const override;
    void Pop(DrawList& list) const override { list.PopMask(); }
    bool Contains(Vector2 local) const override;
    bool ShowsOwnGraphic() const override { return showsGraphic; }
};

}  // namespace platform
