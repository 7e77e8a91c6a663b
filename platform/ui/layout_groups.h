#pragma once

#include "platform/ui/layout.h"

namespace platform {

ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// Places its direct children, except for those that are inactive or ignore the layout.
class LayoutGroup : public LayoutController, public LayoutSource {
public:
    Padding padding;
    Alignment alignment = Alignment::UpperLeft;

    // Call this after changing the fields.
    void Refresh() { Layout::MarkChanged(*this); }

    LayoutSize WantedSize(Axis axis) const override;

protected:
    List<RectTransform*> Children() const;
    float PaddingBefore(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
    float PaddingOf(Axis axis) const;
    // The alignment: 0 is left or top, 1 is right or bottom.
    float AlignmentOn(Axis axis) const;
    // The position at which content of this size begins.
    float StartFor(Axis axis, float size) const;
    // Places a child, counted from the left or top edge. Without a size it keeps its own.
    static void Place(RectTransform& child, Axis axis, float position, Optional<float> size = {});

    virtual LayoutSize Measure(Axis axis) const = 0;

private:
    struct Measured {
        int64_t pass = -1;
        LayoutSize size;
    };
    mutable std::array<Measured, 2> measured;
};

// Places its children in one row or column. A child that needs no space, such as an empty text, has no gap either.
class LinearLayoutGroup : public LayoutGroup {
public:
    float spacing = 0;
    // Whether children get the size that they need, if there is enough space. If not set, they keep their own.
    bool controlsWidth = true;
    bool controlsHeight = true;
    // Whether children share the remaining space, even if they don't need it.
    bool expandsWidth = false;
    bool expandsHeight = false;
    bool isReversed = false;

    void Arrange(Axis axis) override;

protected:
    explicit LinearLayoutGroup(Axis direction) : direction(direction) {}
    LayoutSize Measure(Axis axis) const override;

private:
    bool Controls(Axis axis) const { return axis == Axis::Horizontal ? controlsWidth : controlsHeight; }
    LayoutSize SizeOf(const RectTransform& child, Axis axis) const;

    Axis direction;
};

class HorizontalLayoutGroup : public LinearLayoutGroup {
public:
    HorizontalLayoutGroup() : LinearLayoutGroup(Axis::Horizontal) {}
};

class VerticalLayoutGroup : public LinearLayoutGroup {
public:
    VerticalLayoutGroup() : LinearLayoutGroup(Axis::Vertical) {}
};

// Places its children in cells of the same size.
class GridLayoutGroup : public LayoutGroup {
public:
    CLASS_ENUM(Constraint, Flexible, Columns, Rows)

    Vector2 cellSize = {100, 100};
    Vector2 spacing;
    // Whether columns are filled first, and not rows.
    bool fillsColumnsFirst = false;
    Constraint constraint = Constraint::Flexible;
    int32_t constraintCount = 2;

    void Arrange(Axis axis) override;

protected:
    LayoutSize Measure(Axis axis) const override;

private:
    // The numbers of columns and rows for this many children in the present width.
    std::pair<int32_t, int32_t> Cells(int32_t count) const;
    int32_t ColumnsThatFit() const;
};

}  // namespace platform
