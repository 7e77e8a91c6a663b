#include "platform/text/shaped_text.h"

#include <gmock/gmock.h>

#include <random>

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

}  // namespace
}  // namespace platform
