/*
 * Checks the arithmetic of a scrolling grid, without any user interface. From the settings, the
 * size of a cell, the viewport and the number of entries, a layout works out how many cells are in
 * view, the space between them, the lines and pages, and which entry stands in which cell. A line
 * runs across the scroll direction, so it is a column when the grid scrolls sideways and a row
 * when it scrolls down. The tests give the expected numbers in tables.
 */
#include "framework/ui/grid_layout.h"

#include <gtest/gtest.h>

using namespace framework;

namespace framework {

std::ostream& operator<<(std::ostream& out, Vector2Int v) {
    return out << v.x << " x " << v.y;
}

}  // namespace framework

namespace {

using ScrollType = GridSettings::ScrollType;
using ItemAlignment = GridSettings::ItemAlignment;

// The space is left at 0, because with a fixed count it follows from the room that remains.
constexpr GridInfo Exactly(int32_t count) {
    return {SpacingType::FixedItemCount, 0, count};
}

// Cells of 100 by 100 that fill the viewport exactly.
GridLayout Grid(GridSettings settings, int32_t across, int32_t down, int32_t items) {
    // Replaces the grid infos of the settings passed in. With 3 across and 2 down the viewport is
    // 300 by 200, which leaves no space between the cells.
    settings.horizontalGridInfo = Exactly(across);
    settings.verticalGridInfo = Exactly(down);
    return GridLayout(settings, {100, 100}, {static_cast<float>(across) * 100, static_cast<float>(down) * 100}, items);
}

TEST(GridLayoutTest, CellsShareTheLengthOfTheViewport) {
    struct Case {
        ScrollType type;
        GridInfo info;
        float cell;
        int32_t count;
        float space;
    };
    // The room left over is shared by the gaps, of which there is one more than cells. Three cells
    // of 300 leave 100 for four gaps of 25, and four of 100 leave 600 for five gaps of 120. Three
    // of 400 are too long by 200, which gives -50 and lets them overlap. A fixed space of 10 is
    // kept when scrolling freely, but page scrolling shares the room as Auto does.
    const Case cases[] = {
        {ScrollType::Horizontal, {SpacingType::Auto}, 300, 3, 25},
        {ScrollType::Horizontal, {SpacingType::FixedSpace, 10}, 100, 10, 10},
        {ScrollType::HorizontalPage, {SpacingType::FixedSpace, 10}, 300, 3, 25},
        {ScrollType::Horizontal, {SpacingType::FixedItemCount, 0, 4}, 100, 4, 120},
        {ScrollType::Horizontal, {SpacingType::FixedItemCount, 0, 3}, 400, 3, -50},
        // A cell that is as large as the viewport is still placed in it, even if a rounding error makes it slightly
        // larger.
        {ScrollType::Horizontal, {SpacingType::Auto}, 1000.001f, 1, 0},
        {ScrollType::Horizontal, {SpacingType::Auto}, 1500, 1, 0},
    };
    for (const Case& c : cases) {
        GridSettings settings;
        settings.type = c.type;
        settings.horizontalGridInfo = c.info;
        GridLayout layout(settings, {c.cell, 100}, {1000, 100}, 20);
        EXPECT_EQ(layout.viewCount.x, c.count) << c.cell;
        EXPECT_NEAR(layout.itemSpace.x, c.space, 0.01f) << c.cell;
    }
    // A cell without width gives a layout without cells, as there is no meaningful number of them.
    EXPECT_FALSE(GridLayout(GridSettings(), {0, 100}, {1000, 100}, 20).HasCells());
    GridSettings unknown;
    // A bad value on one axis is enough to leave the layout without cells.
    unknown.verticalGridInfo.spacingType = static_cast<SpacingType>(7);
    EXPECT_FALSE(GridLayout(unknown, {100, 100}, {1000, 100}, 20).HasCells());
}

TEST(GridLayoutTest, LinesAndPages) {
    struct Case {
        ScrollType type;
        ItemAlignment alignment;
        // With 0, a page has as many lines as the viewport shows.
        int32_t linesPerPage;
        int32_t across, down, items;
        int32_t lineCount, pageCount;
    };
    constexpr auto Rows = ItemAlignment::Horizontal, Columns = ItemAlignment::Vertical;
    // Seven entries in a view of 3 by 2 that scrolls sideways fill three columns with six entries,
    // and the seventh begins a fourth. Pages are always counted whole, so the same entries take
    // two pages and thus six lines. An empty paged grid still has one page, while an empty grid
    // without pages has no lines. With two lines per page, ten lines make five pages.
    const Case cases[] = {
        {ScrollType::Horizontal, Rows, 0, 3, 2, 7, 4, 0},     {ScrollType::Horizontal, Rows, 0, 3, 2, 11, 6, 0},
        {ScrollType::Horizontal, Columns, 0, 3, 2, 7, 4, 0},  {ScrollType::Vertical, Rows, 0, 3, 2, 7, 3, 0},
        {ScrollType::Vertical, Columns, 0, 3, 2, 7, 3, 0},    {ScrollType::Vertical, Rows, 0, 3, 2, 0, 0, 0},
        {ScrollType::HorizontalPage, Rows, 0, 3, 2, 7, 6, 2}, {ScrollType::HorizontalPage, Rows, 0, 1, 1, 0, 1, 1},
        {ScrollType::VerticalPage, Rows, 0, 3, 2, 12, 4, 2},  {ScrollType::HorizontalPage, Rows, 1, 3, 1, 10, 10, 10},
        {ScrollType::VerticalPage, Rows, 2, 1, 4, 10, 10, 5},
    };
    for (const Case& c : cases) {
        GridSettings settings;
        settings.type = c.type;
        settings.alignment = c.alignment;
        settings.fixedPageItemCount = c.linesPerPage;
        GridLayout layout = Grid(settings, c.across, c.down, c.items);
        std::string name = std::string(NameOf(c.type)) + " " + std::to_string(c.items);
        EXPECT_EQ(layout.lineCount, c.lineCount) << name;
        EXPECT_EQ(layout.pageCount, c.pageCount) << name;
    }
}

// The entries of all cells, line by line, beginning with line `first`.
std::vector<int32_t> Entries(const GridLayout& layout, int32_t first, int32_t lines) {
    std::vector<int32_t> entries;
    for (int32_t line = first; line < first + lines; ++line) {
        for (int32_t cell = 0; cell < layout.cellsPerLine; ++cell) entries.push_back(layout.ItemAt(line, cell));
    }
    return entries;
}

TEST(GridLayoutTest, EntriesFillTheCells) {
    struct Case {
        const char* name;
        GridSettings settings;
        int32_t first, lines;
        std::vector<int32_t> entries;
    };
    // There are seven entries, and the viewport shows three columns and two rows.
    auto with = [](ScrollType type, ItemAlignment alignment, bool isLoop = false, bool reverse = false,
                   int offset = 0) {
        GridSettings settings;
        settings.type = type;
        settings.alignment = alignment;
        settings.isLoop = isLoop;
        settings.alignmentReverse = reverse;
        settings.itemListOffset = offset;
        return settings;
    };
    constexpr auto Rows = ItemAlignment::Horizontal, Columns = ItemAlignment::Vertical;
    // Results outside 0 to 6 are cells without an entry, and ItemAt doesn't clamp them. In "rows
    // of each viewful" the lines are columns, so the first holds 0 and 3, and the fourth holds 6
    // and 9. In a loop the numbers wrap around at seven: line -2 begins at -4, which becomes 3.
    // The offset is applied before the reversal, so cell 0 becomes 6 - (0 - 1) = 7, which wraps to
    // 0.
    const Case cases[] = {
        {"columns to the side", with(ScrollType::Horizontal, Columns), 0, 4, {0, 1, 2, 3, 4, 5, 6, 7}},
        {"rows of each viewful", with(ScrollType::Horizontal, Rows), 0, 4, {0, 3, 1, 4, 2, 5, 6, 9}},
        {"rows down", with(ScrollType::Vertical, Rows), 0, 3, {0, 1, 2, 3, 4, 5, 6, 7, 8}},
        {"columns of each viewful", with(ScrollType::Vertical, Columns), 0, 3, {0, 2, 4, 1, 3, 5, 6, 8, 10}},
        {"reversed", with(ScrollType::Vertical, Rows, false, true), 0, 3, {6, 5, 4, 3, 2, 1, 0, -1, -2}},
        {"moved", with(ScrollType::Vertical, Rows, false, false, -1), 0, 1, {-1, 0, 1}},
        {"before a loop", with(ScrollType::Horizontal, Columns, true), -2, 3, {3, 4, 5, 6, 0, 1}},
        {"viewfuls before a loop", with(ScrollType::Horizontal, Rows, true), -3, 3, {1, 4, 2, 5, 3, 6}},
        {"loop reversed and moved", with(ScrollType::Vertical, Rows, true, true, -1), 0, 2, {0, 6, 5, 4, 3, 2}},
    };
    for (const Case& c : cases) {
        GridLayout layout = Grid(c.settings, 3, 2, 7);
        EXPECT_EQ(Entries(layout, c.first, c.lines), c.entries) << c.name;
        // In a loop an entry stands on more than one line, so LineOf can't be compared with a
        // single one.
        if (c.settings.isLoop) continue;
        for (int32_t line = 0; line < layout.lineCount; ++line) {
            int32_t item = layout.ItemAt(line, 0);
            // LineOf has to be the inverse of ItemAt, but just for cells that hold an entry.
            if (item >= 0 && item < 7) EXPECT_EQ(layout.LineOf(item), line) << c.name;
        }
    }
}

TEST(GridLayoutTest, ALoopRepeatsShortLists) {
    GridSettings settings;
    settings.isLoop = true;
    // A list that doesn't exceed the three cells in view is doubled, so 2 becomes 4 and 3 becomes
    // 6. Nine entries are enough as they are, and an empty list stays empty.
    EXPECT_EQ(Grid(settings, 3, 1, 2).itemCount, 4);
    EXPECT_EQ(Grid(settings, 3, 1, 3).itemCount, 6);
    EXPECT_EQ(Grid(settings, 3, 1, 9).itemCount, 9);
    EXPECT_EQ(Grid(settings, 3, 1, 0).itemCount, 0);
}

TEST(GridLayoutTest, PlacesAndDistances) {
    GridSettings settings;
    settings.type = ScrollType::Vertical;
    settings.horizontalGridInfo = Exactly(2);
    settings.verticalGridInfo = {SpacingType::FixedSpace, 10};
    settings.marginTop = 30;
    settings.marginLeft = 20;
    settings.marginBottom = 5;
    GridLayout layout(settings, {100, 50}, {280, 300}, 20);
    // Twenty entries in two columns make ten lines of 50 + 10. One more space and the margins of
    // 30 and 5 give 645, of which the viewport hides 345.
    EXPECT_EQ(layout.contentSize, Vector2(280, 10 * 60 + 10 + 35));
    // Across, 280 - 20 - 200 leaves 60 for three gaps of 20, so the first cell begins at 20 + 20.
    // Down, it begins at 30 + 10, and y is negative because it points upwards.
    EXPECT_EQ(layout.CornerOf(0, 0), Vector2(40, -40));
    EXPECT_EQ(layout.CornerOf(2, 1), Vector2(160, -160));
    EXPECT_EQ(layout.hiddenLength, 345);
    struct {
        float distance;
        int32_t line;
    } const cases[] = {{-50, 0}, {0, 0}, {89, 0}, {90, 1}, {345, 5}};
    for (auto c : cases) EXPECT_EQ(layout.FirstLineAt(c.distance), c.line) << c.distance;
    settings.isLoop = true;
    // A loop has lines before the start. Line -1 ends at 90 - 60 = 30 and is thus still in view at
    // 29.
    EXPECT_EQ(GridLayout(settings, {100, 50}, {280, 300}, 20).FirstLineAt(29), -1);
}

TEST(GridLayoutTest, ShortContentStandsInTheMiddle) {
    GridSettings settings;
    settings.centeringIfWithinView = true;
    settings.horizontalGridInfo = {SpacingType::FixedSpace, 10};
    GridLayout layout(settings, {100, 100}, {1000, 100}, 3);
    EXPECT_EQ(layout.contentSize.x, 1000);
    // Three cells with four spaces take 340. Half of the other 660 is put in front, and with the
    // first space the cell begins at 330 + 10.
    EXPECT_EQ(layout.CornerOf(0, 0).x, 340);
    EXPECT_EQ(layout.hiddenLength, 0);
}

}  // namespace
