#include "framework/ui/grid_layout.h"

namespace framework {
namespace {

int32_t FloorDivide(int32_t a, int32_t b) {
    return a / b - (a % b != 0 && (a < 0) != (b < 0));
}

int32_t Modulo(int32_t a, int32_t b) {
    return a - FloorDivide(a, b) * b;
}

int32_t CeilDivide(int32_t a, int32_t b) {
    return -FloorDivide(-a, b);
}

struct Cells {
    int32_t count = 0;
    float space = 0;
};

Cells Fit(const GridInfo& info, float length, float cell, bool isPaging) {
    SpacingType type = isPaging && info.spacingType == SpacingType::FixedSpace ? SpacingType::Auto : info.spacingType;
    auto share = [&](int32_t count) {
        return Cells{count, (length - static_cast<float>(count) * cell) / static_cast<float>(count + 1)};
    };
    switch (type) {
        case SpacingType::Auto: {
            // A cell that fills the viewport may be larger by a rounding error.
            constexpr float Tolerance = 0.01f;
            auto count = static_cast<int32_t>((length + Tolerance) / cell);
            return count > 0 ? share(count) : Cells{1, 0};
        }
        case SpacingType::FixedItemCount: return share(std::max(info.itemCount, 1));
        case SpacingType::FixedSpace:
            if (cell + info.spacing <= 0) return {};
            return {std::max(static_cast<int32_t>(length / (cell + info.spacing)) + 1, 1), info.spacing};
    }
    return {};
}

}  // namespace

GridLayout::GridLayout(const GridSettings& settings, Vector2 itemSize, Vector2 viewSize, int32_t sourceCount)
    : itemSize(itemSize), settings(settings) {
    if (itemSize.x <= 0 || itemSize.y <= 0) return;
    bool isSideways = settings.CanHorizontalScroll(), isPaging = settings.IsPaging();
    // Left, right, top, bottom.
    std::array<float, 4> margins = {settings.marginLeft, settings.marginRight, settings.marginTop,
                                    settings.marginBottom};
    if (isPaging) margins = {};

    Vector2 room = viewSize;
    (isSideways ? room.y : room.x) -= isSideways ? margins[2] + margins[3] : margins[0] + margins[1];
    Cells across = Fit(settings.horizontalGridInfo, room.x, itemSize.x, isPaging);
    Cells down = Fit(settings.verticalGridInfo, room.y, itemSize.y, isPaging);
    viewCount = {across.count, down.count};
    itemSpace = {across.space, down.space};
    int32_t viewful = across.count * down.count;
    if (viewful < 1) return;

    itemCount = sourceCount;
    if (settings.isLoop && sourceCount > 0) itemCount = (viewful / sourceCount + 1) * sourceCount;
    cellsPerLine = Across(viewCount);
    poolLines = Along(viewCount) + (settings.isLoop ? 2 : 1);
    lineCount = CountLines();
    stride = Along(itemSize) + Along(itemSpace);

    int32_t linesPerPage = settings.fixedPageItemCount > 0 ? settings.fixedPageItemCount : Along(viewCount);
    if (isPaging) {
        pageCount = std::max(CeilDivide(sourceCount, linesPerPage * cellsPerLine), 1);
        pageStride = static_cast<float>(linesPerPage) * stride;
    }

    auto lengthOf = [](int32_t count, float size, float space) {
        return static_cast<float>(count) * size + static_cast<float>(count + 1) * space;
    };
    Vector2Int lines = isSideways ? Vector2Int{lineCount, cellsPerLine} : Vector2Int{cellsPerLine, lineCount};
    contentSize = {lengthOf(lines.x, itemSize.x, itemSpace.x) + margins[0] + margins[1],
                   lengthOf(lines.y, itemSize.y, itemSpace.y) + margins[2] + margins[3]};
    startMargin = margins[isSideways ? 0 : 2];
    marginAcross = margins[isSideways ? 2 : 0];
    float gap = Along(viewSize) - Along(contentSize);
    if (settings.centeringIfWithinView && !isPaging && !settings.isLoop && gap > 0) {
        startMargin += gap / 2;
        (isSideways ? contentSize.x : contentSize.y) += gap;
        gap = 0;
    }
    hiddenLength = std::max(-gap, 0.0f);
}

bool GridLayout::FillsLines() const {
    return (settings.alignment == GridSettings::ItemAlignment::Vertical) == settings.CanHorizontalScroll();
}

int32_t GridLayout::CountLines() const {
    int32_t perView = Along(viewCount), viewful = perView * cellsPerLine;
    if (settings.IsPaging() && settings.fixedPageItemCount < 1) {
        return std::max(CeilDivide(itemCount, viewful), 1) * perView;
    }
    if (FillsLines()) return CeilDivide(itemCount, cellsPerLine);
    return itemCount / viewful * perView + std::min(itemCount % viewful, perView);
}

int32_t GridLayout::ItemAt(int32_t line, int32_t cell) const {
    if (itemCount == 0) return -1;
    int32_t place = line * cellsPerLine + cell;
    if (!FillsLines()) {
        int32_t perView = Along(viewCount), view = FloorDivide(line, perView);
        place = view * perView * cellsPerLine + cell * perView + line - view * perView;
    }
    place += settings.itemListOffset;
    if (settings.isLoop) place = Modulo(place, itemCount);
    return settings.alignmentReverse ? itemCount - 1 - place : place;
}

int32_t GridLayout::LineOf(int32_t item) const {
    int32_t place = (settings.alignmentReverse ? itemCount - 1 - item : item) - settings.itemListOffset;
    if (FillsLines()) return FloorDivide(place, cellsPerLine);
    int32_t perView = Along(viewCount), viewful = perView * cellsPerLine;
    return FloorDivide(place, viewful) * perView + Modulo(place, viewful) % perView;
}

Vector2 GridLayout::CornerOf(int32_t line, int32_t cell) const {
    bool isSideways = settings.CanHorizontalScroll();
    float along = LineStart(line) + Along(itemSpace);
    float size = isSideways ? itemSize.y : itemSize.x, space = isSideways ? itemSpace.y : itemSpace.x;
    float across = marginAcross + space + static_cast<float>(cell) * (size + space);
    return isSideways ? Vector2{along, -across} : Vector2{across, -along};
}

int32_t GridLayout::FirstLineAt(float distance) const {
    if (stride <= 0) return 0;
    auto line = static_cast<int32_t>(std::floor((distance - startMargin) / stride));
    return settings.isLoop ? line : std::max(line, 0);
}

}  // namespace framework
