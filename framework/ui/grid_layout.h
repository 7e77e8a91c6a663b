#pragma once

#include "framework/framework.h"
#include "platform/math/vector.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

namespace framework {

// How the cells of one axis share the length of the viewport.
ENUM(SpacingType,
     // As many whole cells as fit, with equal gaps around them.
     Auto,
     // With this gap; the last cell may be cut off. Pages do as `Auto`.
     FixedSpace,
     // So many cells, with equal gaps around them.
     FixedItemCount)

struct GridInfo {
    SpacingType spacingType = SpacingType::Auto;
    float spacing = 2;
    int32_t itemCount = 1;
};
RECORD(GridInfo, spacingType, spacing, itemCount)

// How a grid is laid out; changes hold from its next refresh on.
struct GridSettings {
    CLASS_ENUM(ScrollType, Horizontal, Vertical, HorizontalPage, VerticalPage)
    CLASS_ENUM(ItemAlignment, Horizontal, Vertical)

    ScrollType type = ScrollType::Horizontal;
    // Whether entries go along rows or down columns. Across the way of scrolling they do so within each viewful.
    ItemAlignment alignment = ItemAlignment::Horizontal;
    // The last entry comes first.
    bool alignmentReverse = false;
    // The list goes on endlessly at both ends.
    bool isLoop = false;
    // Lines for each page; 0 for a viewful.
    int32_t fixedPageItemCount = 0;
    GridInfo horizontalGridInfo;
    GridInfo verticalGridInfo;
    // Pages have none.
    float marginLeft = 0;
    float marginRight = 0;
    float marginBottom = 0;
    float marginTop = 0;
    // Content that is shorter than the viewport stands in its middle.
    bool centeringIfWithinView = false;
    // Added to the place of each entry.
    int32_t itemListOffset = 0;

    bool IsPaging() const { return type == ScrollType::HorizontalPage || type == ScrollType::VerticalPage; }
    bool CanHorizontalScroll() const { return type == ScrollType::Horizontal || type == ScrollType::HorizontalPage; }
    bool CanVerticalScroll() const { return !CanHorizontalScroll(); }
};

// Where the cells of a grid stand and which entries they show: the arithmetic of ScrollGrid.
//
// A line is what scrolls by as one: a column of a grid that scrolls sideways, a row of one that scrolls down. Lines
// count from the start of the list; where it loops there are some before it. Distances count from the start along the
// way of scrolling, to the right or down.
class GridLayout {
public:
    // Without cells: nothing to show.
    GridLayout() = default;
    GridLayout(const GridSettings& settings, Vector2 itemSize, Vector2 viewSize, int32_t sourceCount);

    bool HasCells() const { return poolLines > 0; }

    // The entries, repeated until they fill more than a viewful where the list loops.
    int32_t itemCount = 0;
    Vector2 itemSize;
    Vector2 itemSpace;
    // Cells of a viewful, across and down.
    Vector2Int viewCount;
    // Lines that have cells at the same time, and cells of a line.
    int32_t poolLines = 0;
    int32_t cellsPerLine = 0;
    int32_t lineCount = 0;
    // 0 for grids without pages.
    int32_t pageCount = 0;
    Vector2 contentSize;

    // The entry at a place; outside the list where there is none.
    int32_t ItemAt(int32_t line, int32_t cell) const;
    // Where an entry stands.
    int32_t LineOf(int32_t item) const;
    // The upper left corner of a cell, from that of the content; y is negative.
    Vector2 CornerOf(int32_t line, int32_t cell) const;

    float LineStart(int32_t line) const { return startMargin + static_cast<float>(line) * stride; }
    // The first line that is in view when the content has moved so far.
    int32_t FirstLineAt(float distance) const;
    // How far the content can move, and by how much for each line and page.
    float hiddenLength = 0;
    float stride = 0;
    float pageStride = 0;

private:
    int32_t Along(Vector2Int value) const { return settings.CanHorizontalScroll() ? value.x : value.y; }
    int32_t Across(Vector2Int value) const { return settings.CanHorizontalScroll() ? value.y : value.x; }
    float Along(Vector2 value) const { return settings.CanHorizontalScroll() ? value.x : value.y; }
    // Entries go along lines, not along the way of scrolling.
    bool FillsLines() const;
    int32_t CountLines() const;

    GridSettings settings;
    float startMargin = 0;
    float marginAcross = 0;
};

}  // namespace framework
