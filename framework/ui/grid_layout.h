#pragma once

#include "framework/framework.h"
#include "platform/math/vector.h"
#include "platform/math/vector2_int.h"
#include "platform/record.h"

namespace framework {

// The ways to arrange the cells of one axis in the viewport.
ENUM(SpacingType,
     // As many whole cells as fit, with equal gaps around them.
     Auto,
     // As many cells as fit with this gap; the last one may be cut off. Grids with pages treat this as `Auto`.
     FixedSpace,
     // This number of cells, with equal gaps around them.
     FixedItemCount)

struct GridInfo {
    SpacingType spacingType = SpacingType::Auto;
    float spacing = 2;
    int32_t itemCount = 1;
};
RECORD(GridInfo, spacingType, spacing, itemCount)

// The settings for a grid's layout. Changes take effect with its next refresh.
struct GridSettings {
    CLASS_ENUM(ScrollType, Horizontal, Vertical, HorizontalPage, VerticalPage)
    CLASS_ENUM(ItemAlignment, Horizontal, Vertical)

    ScrollType type = ScrollType::Horizontal;
    // Whether entries are arranged along rows or down columns. If that isn't the direction of scrolling, it applies to
    // each page of the size of the viewport.
    ItemAlignment alignment = ItemAlignment::Horizontal;
    // Whether the last entry comes first.
    bool alignmentReverse = false;
    // The list is repeated endlessly at both ends.
    bool isLoop = false;
    // The number of lines on each page; 0 for as many as fit.
    int32_t fixedPageItemCount = 0;
    GridInfo horizontalGridInfo;
    GridInfo verticalGridInfo;
    // Grids with pages have no margins.
    float marginLeft = 0;
    float marginRight = 0;
    float marginBottom = 0;
    float marginTop = 0;
    // Whether content that is shorter than the viewport is centered.
    bool centeringIfWithinView = false;
    // A number that is added to the position of each entry.
    int32_t itemListOffset = 0;

    bool IsPaging() const { return type == ScrollType::HorizontalPage || type == ScrollType::VerticalPage; }
    bool CanHorizontalScroll() const { return type == ScrollType::Horizontal || type == ScrollType::HorizontalPage; }
    bool CanVerticalScroll() const { return !CanHorizontalScroll(); }
};

// Calculates for ScrollGrid where its cells are and which entries they show.
//
// A line is a row in a grid that scrolls down, and a column in one that scrolls sideways. Lines are counted from the
// start of the list. In a loop there are also negative ones. Distances are measured from the start in the direction of
// scrolling, to the right or down.
class GridLayout {
public:
    // A layout without cells, which shows nothing.
    GridLayout() = default;
    GridLayout(const GridSettings& settings, Vector2 itemSize, Vector2 viewSize, int32_t sourceCount);

    bool HasCells() const { return poolLines > 0; }

    // The number of entries. In a loop they are repeated until they fill more than the viewport.
    int32_t itemCount = 0;
    Vector2 itemSize;
    Vector2 itemSpace;
    // How many cells fit into the viewport, across and down.
    Vector2Int viewCount;
    // The number of lines that have cells at the same time, and the number of cells in a line.
    int32_t poolLines = 0;
    int32_t cellsPerLine = 0;
    int32_t lineCount = 0;
    // The number of pages; 0 for grids without pages.
    int32_t pageCount = 0;
    Vector2 contentSize;

    // The index of the entry at this position. If there is none, it is outside the list.
    int32_t ItemAt(int32_t line, int32_t cell) const;
    // The line in which an entry is.
    int32_t LineOf(int32_t item) const;
    // The upper left corner of a cell relative to that of the content. Its y is negative.
    Vector2 CornerOf(int32_t line, int32_t cell) const;

    float LineStart(int32_t line) const { return startMargin + static_cast<float>(line) * stride; }
    // The first visible line when the content has moved by this distance.
    int32_t FirstLineAt(float distance) const;
    // The greatest distance by which the content can move, and the distances for each line and page.
    float hiddenLength = 0;
    float stride = 0;
    float pageStride = 0;

private:
    int32_t Along(Vector2Int value) const { return settings.CanHorizontalScroll() ? value.x : value.y; }
    int32_t Across(Vector2Int value) const { return settings.CanHorizontalScroll() ? value.y : value.x; }
    float Along(Vector2 value) const { return settings.CanHorizontalScroll() ? value.x : value.y; }
    // Whether entries follow each other along lines, and not along the way of scrolling.
    bool FillsLines() const;
    int32_t CountLines() const;

    GridSettings settings;
    float startMargin = 0;
    float marginAcross = 0;
};

}  // namespace framework
