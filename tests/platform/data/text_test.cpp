#include "platform/data/text.h"

#include <gmock/gmock.h>

using namespace platform;
using testing::ElementsAre;

namespace {

TEST(Text, CountsAndCutsInUtf16Units) {
    EXPECT_EQ(Utf16Length("aä日😀"), 5);
    EXPECT_EQ(Utf16Prefix("aä日😀b", 3), "aä日");
    EXPECT_EQ(Utf16Prefix("aä日😀b", 4), "aä日") << "the emoji would be cut in half";
    EXPECT_EQ(Utf16Prefix("aä日😀b", 5), "aä日😀");
    EXPECT_EQ(Utf16Prefix("ab", 9), "ab");
    EXPECT_EQ(Utf16Prefix("ab", 0), "");
    EXPECT_EQ(Utf16Part("a😀bc", 3, 1), "b");
    EXPECT_EQ(Utf16Part("ab", 5, 1), "");
}

TEST(Text, ConvertsAndRepairs) {
    EXPECT_EQ(ToUtf8(ToUtf16("aä日😀")), "aä日😀");
    EXPECT_EQ(ToUtf8(std::u16string{u'a', char16_t(0xD83D)}), "a\uFFFD");
    EXPECT_EQ(ToCharacters("日😀"), U"日😀");
    EXPECT_TRUE(IsValidUtf8("plain text of more than eight bytes, then 日😀"));
    for (const char* broken : {"12345678\xff", "\xe6\x97", "\xc0\x80", "\xed\xa0\x80", "\x80"}) {
        EXPECT_FALSE(IsValidUtf8(broken));
        EXPECT_TRUE(IsValidUtf8(RepairUtf8(broken)));
    }
}

TEST(Text, KnowsSignsAndCategories) {
    EXPECT_THAT(TextElements("e\u0301👨‍👩‍👧🇯🇵x"),
                ElementsAre("e\u0301", "👨‍👩‍👧", "🇯🇵", "x"));
    EXPECT_EQ(CategoryOf(U'A'), CharacterCategory::UppercaseLetter);
    EXPECT_EQ(CategoryOf(U'😀'), CharacterCategory::OtherSymbol);
    EXPECT_EQ(CategoryOf(U'\n'), CharacterCategory::Control);
}

TEST(Text, KnowsNamesThatCanBeRead) {
    for (const char* name : {"Mio", "علی\u200Cرضا", "👨‍👩‍👧", "🇯🇵", "❤\uFE0F", "·", "नि"})
        EXPECT_EQ(LegibleName(name), name);
    for (const char* name : {"", " ", "\u3000", "\u200B\u200D", "\u3164", "\u00AD", "\u0085", "\u202E"})
        EXPECT_EQ(LegibleName(name), "") << name;
    EXPECT_EQ(LegibleName("\u202EM\u2067i\u2028o"), "Mio");
}

TEST(Text, ChangesCaseTheSameInEveryLanguage) {
    EXPECT_EQ(ToLower("TITLE ÄÖ"), "title äö");
    EXPECT_EQ(ToUpper("straße i"), "STRAßE I");
    EXPECT_TRUE(EqualsIgnoringCase("Äb", "äB"));
    EXPECT_EQ(Normalize("e\u0301"), "é");
    EXPECT_EQ(Normalize("ﾊﾟ１", NormalForm::KC), "パ1");
}

TEST(Text, SplitsJoinsAndTrims) {
    EXPECT_THAT(Split("a,,b", ","), ElementsAre("a", "", "b"));
    EXPECT_THAT(Split("", ","), ElementsAre(""));
    EXPECT_EQ(Join({"a", "", "b"}, ", "), "a, , b");
    EXPECT_EQ(ReplaceAll("aXXbX", "X", "--"), "a----b--");
    EXPECT_EQ(Trim("\u3000 a b\n"), "a b");
    EXPECT_EQ(Trim(" \t"), "");
    EXPECT_EQ(WithoutPrefix("m_Config", "m_"), "Config");
    EXPECT_EQ(WithoutSuffix("Config", "Page"), "Config");
}

}  // namespace
