/*
 * Checks the helpers for dates, text, JSON and enums with tables of inputs and expected results.
 * The cases sit at the edges where a rule changes: midnight, a rounded second, an unclosed tag, a
 * length limit or an enum value without a name. Where words come from the string tables, a test
 * selects the locale first, because that choice is shared.
 */
#include <gmock/gmock.h>

#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/extensions/string_extensions.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/text/string_tables.h"

using namespace engine_core;
using namespace engine_core::extensions;

namespace {

struct Text {
    std::string given;
    std::string expected;
};

TEST(DateTimeExtensions, FallBackToTheEndsOfTime) {
    DateTime now(2024, 5, 1, 12, 30);
    EXPECT_EQ(TryConvertHoursToDateTime(now, "07:15", "HH:mm", true), DateTime(2024, 5, 1, 7, 15));
    // Text that does not fit the format gives, with false, the last second of the day of now.
    EXPECT_EQ(TryConvertHoursToDateTime(now, "late", "HH:mm", false), DateTime(2024, 5, 1, 23, 59, 59));
}

TEST(DateTimeExtensions, CompareDates) {
    DateTime now(2024, 5, 1, 12, 30);
    // 12:30 plus 11 hours is 23:30 on the same day, and plus 12 hours is 00:30 on the next.
    EXPECT_TRUE(IsSameDay(now, now.AddHours(11)));
    EXPECT_FALSE(IsSameDay(now, now.AddHours(12)));
    // The year itself is not compared, but the day of the year is. March 1 is day 60 in 2023 and
    // 2025, and day 61 in the leap year 2024.
    EXPECT_TRUE(IsSameMinute(DateTime(2023, 3, 1, 10, 5), DateTime(2025, 3, 1, 10, 5)));
    EXPECT_FALSE(IsSameMinute(DateTime(2024, 3, 1, 10, 5), DateTime(2025, 3, 1, 10, 5)));
}

TEST(DateTimeExtensions, TellWhatIsLeft) {
    StringTables::SelectLocale("en");
    struct Case {
        TimeSpan span;
        const char *precise, *approximate;
    } cases[] = {
        {TimeSpan(1, 23, 0, 0), "1d", "1d"},        {TimeSpan(1, 0, 0), "1h0m", "1h"},
        {TimeSpan(0, 5, 10), "5m10s", "5m"},        {TimeSpan(0, 0, 0, 0, 200), "1s", "1s"},
        {TimeSpan(0, 0, 0, 59, 200), "1m0s", "1m"}, {TimeSpan(), "over", "over"},
        {TimeSpan(-1, 0, 0), "over", "over"},
    };
    // Parts of a second are rounded up before the units are chosen: 200 ms give 1s, and 59.2 s
    // become 60 s and so 1m0s. From one day on, even the precise form drops the hours, so 47 hours
    // are 1d.
    for (const Case& c : cases) {
        EXPECT_EQ(GetPreciseRemainingString(c.span, "{0}", "over"), c.precise);
        EXPECT_EQ(GetApproximateRemainingString(c.span, "{0}", "over"), c.approximate);
    }
    DateTime now(2024, 5, 1);
    // 95 hours are three whole days, which the limit of 3 still admits. 96 hours are four, so the
    // format is no longer used.
    EXPECT_EQ(GetPreciseRemainingString(now.AddHours(95), now, 3, "{0} left"), "3d left");
    EXPECT_EQ(GetPreciseRemainingString(now.AddHours(96), now, 3, "{0} left"), "");
}

TEST(StringExtensions, RemoveTags) {
    // Here everything from the first opening bracket to the last closing one in a line goes,
    // together with the text between the tags. Lines are handled separately, and an unclosed tag
    // loses its name and equals sign but not its value: "a<size=5 b" becomes "a5 b".
    const Text greedy[] = {{"a<b>c</b>d", "ad"},
                           {"a<size=5 b", "a5 b"},
                           {"a<b>c\nd</b>e", "ac\nde"},
                           {"a < b\n<c", "a < b\n<c"},
                           {"a=b<c", "a=b<c"},
                           {"x\n\n<quad y", "x\n\n y"},
                           {"<>", ""},
                           {"> <b>", "> "}};
    for (const Text& text : greedy) EXPECT_EQ(RemoveRichTextTag(text.given), text.expected) << text.given;

    // This variant keeps the text between tags. A tag may span lines, but an empty pair of
    // brackets is no tag.
    const Text tagsOnly[] = {{"a<b>c</b>d", "acd"}, {"<>a<b", "<>a<b"}, {"1 <\n2> 3", "1  3"}};
    for (const Text& text : tagsOnly) EXPECT_EQ(RemoveRichTextTagWithoutContent(text.given), text.expected);

    // Line break tags count in either case and with a slash, but only when they are closed.
    const Text breaks[] = {{"x<BR />y<br>", "x\ny\n"}, {"<br<b>", "<br<b>"}, {"<br", "<br"}, {"a<", "a<"}};
    for (const Text& text : breaks) EXPECT_EQ(ToPlainTextForTextDisplay(text.given), text.expected);
}

TEST(StringExtensions, CleanAndCutWhatPlayersType) {
    // The thumb goes together with its skin tone, while the sun stays unless the second argument
    // is true.
    EXPECT_EQ(RemoveEmojiAndCombiningCharacter("a👍🏽é☀️b"), "aé☀️b");
    EXPECT_EQ(RemoveEmojiAndCombiningCharacter("a☀️b", true), "ab");
    // A line end typed as a backslash or yen sign followed by n is removed like a real one, and so
    // is the tab.
    EXPECT_EQ(RemoveLineEnd("a\\nb¥nc\r\n\td"), "abcd");
    EXPECT_EQ(TruncateString("0123456789", 10), "0123456789");
    // The limit counts characters and not bytes, and it applies after the tag, the space and the
    // line end are gone.
    EXPECT_EQ(TruncateString(" <b>あ\nいう", 2, true), "あい");

    // Free text keeps its angle brackets, unlike a name. The flag decides whether line ends are
    // removed: with false, the one in the next case stays and counts towards the three characters.
    EXPECT_EQ(CleanText(" I <3 this goal <GK>\n👍 saved it ", 100, true), "I <3 this goal <GK> saved it");
    EXPECT_EQ(CleanText("a\n<b>👍", 3, false), "a\n<");

    EXPECT_EQ(CleanName(" Red Fox\n", 12), "Red Fox");
    EXPECT_EQ(CleanName("a<b★⚽👍", 12), "ab");
    EXPECT_EQ(CleanName("  Ab<b>c</b>\n", 10), "Ab");
    // The cut leaves "Red " with a space at its end, so the name must be trimmed after cutting.
    EXPECT_EQ(CleanName("Red Fox", 4), "Red");
    EXPECT_EQ(CleanName("< >", 12), "");
}

TEST(StringExtensions, ConvertCase) {
    struct Case {
        const char *given, *camel, *snake;
    } cases[] = {{"user_profile-name", "UserProfileName", "user_profile_name"},
                 {"UserProfileName", "UserProfileName", "user_profile_name"},
                 {"HTMLParser", "HtmlParser", "html_parser"},
                 {"a__b", "AB", "a__b"},
                 {"", "", ""}};
    // A run of capitals is one word up to the capital that starts the next, so HTMLParser splits
    // into HTML and Parser. The snake form keeps doubled underscores.
    for (const Case& c : cases) {
        EXPECT_EQ(ToUpperCamel(c.given), c.camel);
        EXPECT_EQ(ToLowerSnake(c.given), c.snake);
    }
}

TEST(StringExtensions, ReadJsonWithTheQuotesOfATable) {
    using Ids = List<int64_t>;
    using Map = OrderedMap<std::string, int64_t>;
    // Tables write a quote inside a field as two, which the parser accepts. An array may also
    // stand for its object, unless the second argument is false.
    EXPECT_EQ(TryParseJson<Map>(R"("{""id"":5}")").Value()["id"], 5);
    EXPECT_EQ(TryParseJson<Map>(R"([{"id":5}])").Value()["id"], 5);
    EXPECT_FALSE(TryParseJson<Map>(R"([{"id":5}])", false));
    EXPECT_FALSE(TryParseJson<Ids>(""));
}

TEST(EnumExtensions, NameAndRelateValues) {
    using common_data::CharacterGrowthType, common_data::CharacterStatusType, common_data::GuildMatchPolicy;
    using in_games::BattleStageType, in_games::DeckStrategy;
    StringTables::SelectLocale("ja");
    EXPECT_EQ(ToStageName(BattleStageType::None), "");
    EXPECT_NE(ToStageName(BattleStageType::BattleStage4), "");
    EXPECT_THROW(ToStageName(BattleStageType::BattleStage5), ArgumentOutOfRangeError);
    EXPECT_NE(ToLocalizationString(DeckStrategy::Side), ToLocalizationString(DeckStrategy::Middle));
    EXPECT_THROW(ToLocalizationString(DeckStrategy(7)), ArgumentOutOfRangeError);
    EXPECT_EQ(ToName(GuildMatchPolicy(9)), "");
    // The locale outlives this test, so the one that other tests use is put back.
    StringTables::SelectLocale("en");

    // The two conversions must undo each other for the values 1 to 6. Below, None simply matches
    // nothing, while 7 is out of range and throws.
    for (int32_t type = 1; type <= 6; ++type) {
        auto growthType = CharacterGrowthType(type);
        EXPECT_EQ(ToGrowthType(ToStatusType(growthType)), growthType);
    }
    EXPECT_TRUE(IsSameStatusType(CharacterGrowthType::Body, CharacterStatusType::Body));
    EXPECT_FALSE(IsSameStatusType(CharacterGrowthType::None, CharacterStatusType::Body));
    EXPECT_THROW(IsSameStatusType(CharacterGrowthType(7), CharacterStatusType::Body), ArgumentOutOfRangeError);
}

}  // namespace
