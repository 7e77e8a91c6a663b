#include "platform/text/shaped_text.h"

#include <gmock/gmock.h>

#include <random>

#include "platform/text/string_tables.h"

namespace platform {
namespace {

// Texts of ASCII characters are put together from pairs. With one other character beside them, they are shaped as a
// whole. Both methods must give the same result.
TEST(ShapedText, PairsStandAsInWholeRuns) {
    std::mt19937 random(7);
    for (const Ref<Font>& font : {Font::Regular(), Font::Bold()}) {
        for (int32_t i = 0; i < 3000; ++i) {
            std::string text;
            for (uint32_t length = 1 + random() % 12; text.size() < length;) {
                text += static_cast<char>(' ' + random() % 95);
            }
            text += "x";
            TextStyle style = {.font = font, .markup = false};
            auto pairs = ShapedText::Make(text, style), whole = ShapedText::Make(text + "é", style);
            ASSERT_EQ(pairs->clusters.size() + 1, whole->clusters.size()) << text;
            for (size_t k = 0; k + 1 < pairs->clusters.size(); ++k) {
                const ShapedText::Cluster &made = pairs->clusters[k], &wanted = whole->clusters[k];
                ASSERT_EQ(made.advance, wanted.advance) << text << " at " << k;
                ASSERT_EQ(made.kind, wanted.kind) << text << " at " << k;
                ASSERT_EQ(made.start, wanted.start) << text << " at " << k;
                ASSERT_EQ(pairs->glyphs[made.firstGlyph].glyph, whole->glyphs[wanted.firstGlyph].glyph) << text;
            }
        }
    }
}

TEST(ShapedText, UsesTheMarksOfTheLanguageBesideLatinNames) {
    auto widthOf = [](const char* language, const char* text, size_t place) {
        StringTables::SelectLocale(language);
        float width = ShapedText::Make(text, {})->clusters[place].advance;
        StringTables::SelectLocale("en");
        return width;
    };
    for (const char* language : {"ja", "ko", "zh-Hans", "zh-Hant"}) {
        EXPECT_EQ(widthOf(language, "…12", 0), 1) << language;
        EXPECT_EQ(widthOf(language, "D’Or", 1), widthOf("en", "D’Or", 1)) << "an apostrophe, in " << language;
    }
    // Only Chinese quotation marks are as wide as its letters.
    EXPECT_EQ(widthOf("zh-Hans", "“Kai”", 0), 1);
    EXPECT_LT(widthOf("ko", "“Kai”", 0), 0.6f);
    EXPECT_LT(widthOf("en", "…", 0), 1);
}

}  // namespace
}  // namespace platform
