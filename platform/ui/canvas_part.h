#pragma once

#include "platform/math/color.h"
#include "platform/objects/component.h"
#include "platform/objects/transform.h"

namespace platform {

// The base of all components that influence what a canvas shows: graphics, masks, groups, canvases and controls.
class CanvasPart : public Component {
public:
    RectTransform& Rectangle() const;

protected:
    CanvasPart();
    ~CanvasPart() override;
};

// A component that changes the color of everything below it, such as a faded group or a disabled button.
class CanvasTint {
public:
    virtual ~CanvasTint() = default;
    // The color for everything below. `isInteractable` is the result of the groups further up.
    virtual Color Tint(bool isInteractable) const = 0;
    // Whether the tints of objects further up are ignored.
    virtual bool StartsAnew() const { return false; }
};

}  // namespace platform
