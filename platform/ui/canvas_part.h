#pragma once

#include "platform/math/color.h"
#include "platform/objects/component.h"
#include "platform/objects/transform.h"

namespace platform {

// The base of components that take part in what a canvas shows: graphics, masks, groups, canvases, controls.
class CanvasPart : public Component {
public:
    RectTransform& Rectangle() const;

protected:
    CanvasPart();
    ~CanvasPart() override;
};

// A component that colors everything below it: faded groups, pressed and disabled buttons.
class CanvasTint {
public:
    virtual ~CanvasTint() = default;
    // The color for everything below. `isInteractable` is decided by groups further up.
    virtual Color Tint(bool isInteractable) const = 0;
    // Whether the tints of objects further up are ignored.
    virtual bool StartsAnew() const { return false; }
};

}  // namespace platform
