#pragma once

#include "platform/ui/layout.h"

namespace platform {

ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// Places its direct children: those that are switched on and don't ignore it.
class LayoutGroup : public LayoutController, public LayoutSource {
public:
    Padding padding;
    Alignment alignment = Alignment::UpperLeft;

    // After a change of the fields.
    void Refresh() { Layout::MarkChanged(*this); }

    LayoutSize WantedSize(Axis axis) const override;

protected:
    List<RectTransform*> Children() const;
    float PaddingBefore(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
    float PaddingOf(Axis axis) const;
    // 0 at the left or top, 1 at the right or bottom.
    float AlignmentOn(Axis axis) const;
    // Where content of this size starts.
    float StartFor(Axis axis, float size) const;
    // From the left or the top edge. Without a size the child keeps its own.
    static void Place(RectTransform& child, Axis axis, float position, Optional<float> size = {});

    virtual LayoutSize Measure(Axis axis) const = 0;

private:
    struct Measured {
        int64_t pass = -1;
        LayoutSize size;
    };
    mutable std::array<Measured, 2> measured;
};

// Children in one row or column. One that wants no room, such as an empty text, leaves no gap either.
class LinearLayoutGroup : public LayoutGroup {
public:
    float spacing = 0;
    // Gives children the size they want, or what room there is; else they keep their own.
    bool controlsWidth = true;
    bool controlsHeight = true;
    // Children share the room that is left over, even if they don't ask for it.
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

// Children in cells of one size.
class GridLayoutGroup : public LayoutGroup {
public:
    CLASS_ENUM(Constraint, Flexible, Columns, Rows)

    Vector2 cellSize = {100, 100};
    Vector2 spacing;
    // Fills columns before rows.
    bool fillsColumnsFirst = false;
    Constraint constraint = Constraint::Flexible;
    int32_t constraintCount = 2;

    void Arrange(Axis axis) override;

protected:
    LayoutSize Measure(Axis axis) const override;

private:
    // Columns and rows for so many children in the present width.
    std::pair<int32_t, int32_t> Cells(int32_t count) const;
    int32_t ColumnsThatFit() const;
};

}  // namespace platform
