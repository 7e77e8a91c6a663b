#pragma once

#include "platform/record.h"
#include "platform/ui/canvas_part.h"
#include "platform/ui/component_event.h"

namespace platform {

ENUM(Axis, Horizontal, Vertical)

// The space between an edge and the content.
struct Padding {
    float left = 0;
    float right = 0;
    float top = 0;
    float bottom = 0;

    Vector2 Size() const { return {left + right, top + bottom}; }
    friend bool operator==(const Padding&, const Padding&) = default;
};
RECORD(Padding, left, right, top, bottom)

// The size that an object needs along one axis. Negative values mean that it doesn't matter.
struct LayoutSize {
    float minimum = -1;
    float preferred = -1;
    // Its share of the remaining space.
    float flexible = -1;
};

// A component that knows which size its object needs, such as a text, a picture or a group.
class LayoutSource {
public:
    virtual ~LayoutSource() = default;
    virtual LayoutSize WantedSize(Axis axis) const = 0;
    // If an object has several sources, each value comes from the one with the highest priority that has such a value.
    // If the priorities are equal, the largest value counts.
    virtual int32_t LayoutPriority() const { return 0; }
};

// A component that sets the size of its object, or places the objects below it.
class LayoutController : public CanvasPart {
public:
    ~LayoutController() override;
    virtual void Arrange(Axis axis) = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool isWatched = false;
};

// Updates the places and sizes of objects, in the layout steps of the frame.
class Layout {
public:
    // Call this when something has changed that affects the layout: a text, the children, a setting.
    static void MarkChanged(const Component& component);
    // Places everything below the object now, also while it is inactive. Sizes can be read when the call returns.
    static void Rebuild(SceneObject& object);
    // Places everything below the object if something has changed, so that sizes are correct.
    static void Settle(SceneObject& object);
    static void RebuildPending();
    // The number of the present pass; 0 between passes. Measured sizes are valid for one pass.
    static int64_t Pass();

    static float MinimumSize(const SceneObject& object, Axis axis);
    // The preferred size, which is at least the minimum.
    static float PreferredSize(const SceneObject& object, Axis axis);
    static float FlexibleSize(const SceneObject& object, Axis axis);
    static Vector2 PreferredSize(const SceneObject& object) {
        return {PreferredSize(object, Axis::Horizontal), PreferredSize(object, Axis::Vertical)};
    }
};

// Sets sizes that replace those of the object's content.
class LayoutElement : public CanvasPart, public LayoutSource {
public:
    // Whether the layout group above ignores this object.
    bool ignoresLayout = false;
    float minWidth = -1;
    float minHeight = -1;
    float preferredWidth = -1;
    float preferredHeight = -1;
    float flexibleWidth = -1;
    float flexibleHeight = -1;
    int32_t priority = 1;

    // Call this after changing the fields.
    void Refresh() { Layout::MarkChanged(*this); }

    LayoutSize WantedSize(Axis axis) const override;
    int32_t LayoutPriority() const override { return priority; }

protected:
    void OnEnabled() override { Refresh(); }
    void OnDisabled() override { Refresh(); }
};

// Gives its object the size that its content needs. An axis that isn't fitted stays as it is.
class ContentSizeFitter : public LayoutController {
public:
    CLASS_ENUM(Fit, Released, Minimum, Preferred)

    Fit Horizontal() const { return horizontal; }
    Fit Vertical() const { return vertical; }
    void SetHorizontal(Fit value);
    void SetVertical(Fit value);

    void Arrange(Axis axis) override;

private:
    Fit horizontal = Fit::Released;
    Fit vertical = Fit::Released;
    // The largest size; 0 for no limit.
    Vector2 largest;
};

// Makes its object as high as its content needs. This is for a scroll view that should only scroll if there isn't
// enough space.
class ContentHeight : public CanvasPart, public LayoutSource {
public:
    Link<RectTransform> content;

    LayoutSize WantedSize(Axis axis) const override;

protected:
    void OnCreated() override;
};

// Keeps the ratio between width and height.
class AspectFitter : public LayoutController {
public:
    CLASS_ENUM(Mode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, CoverParent)

    void SetMode(Mode value);
    // The width divided by the height.
    float Ratio() const { return ratio; }
    void SetRatio(float value);

    void Arrange(Axis axis) override;

private:
    Mode mode = Mode::None;
    float ratio = 1;
};

// Reports when the size of its object has changed: `object->GetOrAdd<SizeEvent>()->OnChange()`.
class SizeEvent : public CanvasPart {
public:
    Stream<Vector2> OnChange() { return changed.Of(*this); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Layout;
    ComponentEvent<Vector2> changed;
};

}  // namespace platform
