/*
 * Reads a theme with several mistakes and checks that each one costs a warning and a white color
 * or a left out member, while the rest still applies. The theme is shared by the whole program, so
 * the test reads the real one again at the end.
 */
#include "platform/ui/theme.h"

#include <gtest/gtest.h>

#include "platform/device/files.h"

using namespace platform;

TEST(Theme, AnUnknownColorCostsOnlyItself) {
    std::string warnings;
    int listener = Log::AddListener([&](const LogLine& line) { warnings += line.text + "\n"; });
    Theme::Read(R"({"colors": {"text": "#000000", "sea": "#0000FF", "sand": "#FFGG00"},
        "shapes": {"card": {"color": "sea", "radius": 7},
                   "sign": {"color": "see", "radius": 8, "raduis": 9}}})",
                "theme.json");
    Log::RemoveListener(listener);
    const Theme& theme = Theme::Current();
    EXPECT_EQ(theme.ShapeOf("card").top, theme.ColorOf("#0000FF"));
    EXPECT_EQ(theme.ShapeOf("sign").top, theme.ColorOf("#FFFFFF"));
    EXPECT_EQ(theme.ShapeOf("sign").radius, 8);
    // The unknown member is reported first, although the wrong color stands two lines above it.
    EXPECT_EQ(
        warnings,
        "theme.json:3: shapes.sign.raduis: there is no such member. Correct this. Until then, it is left out.\n"
        "theme.json:1: \"#FFGG00\" is no color. Write one of \"colors\", or \"#RRGGBB\". Until then, it is white.\n"
        "theme.json:3: \"see\" is no color. Write one of \"colors\", or \"#RRGGBB\". Until then, it is white.\n");
    Theme::Read(Files::ReadText("content/theme.json"), "content/theme.json");
}
