/*
 * Exercises the helpers that turn numbers, dates, languages, enumerators, JSON and marked-up text
 * into one another. Most checks are tables of an input and its exact result, chosen around the
 * points where rounding, units or parsing change. The selected locale, the save data and the log
 * listeners are shared by the whole process, so tests that touch them put them back before they
 * end.
 */
#include <gmock/gmock.h>

#include "engine_core/localizations/supported_language.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/custom_html_utility.h"
#include "engine_core/utilities/date_time_utility.h"
#include "engine_core/utilities/enum_parser.h"
#include "engine_core/utilities/json_utility_helper.h"
#include "engine_core/utilities/language_utility.h"
#include "engine_core/utilities/number_utility.h"
#include "engine_core/utilities/string_utility.h"
#include "platform/data/culture.h"
#include "platform/math/color.h"
#include "platform/text/string_tables.h"
#include "tests/support/own_folders.h"

using namespace engine_core;
using namespace engine_core::utilities;
using localizations::SupportedLanguage;
using testing::ElementsAre;

namespace {

TEST(NumberUtility, RoundsRates) {
    // A permyriad is a ten-thousandth: 3 * 5000 / 10000 is 1.5 and becomes 2, while -1.5 becomes
    // -1, so a half goes towards positive infinity and not away from zero.
    EXPECT_EQ(NumberUtility::MultiplyPermyriadAndRound(3, 5000), 2);
    EXPECT_EQ(NumberUtility::MultiplyPermyriadAndRound(-3, 5000), -1);
    EXPECT_EQ(NumberUtility::MultiplyPermyriadAndRoundUp(1, 1), 1);
    EXPECT_EQ(NumberUtility::MultiplyPermyriadAndRoundDown(9999, 1), 0);
    // 12345 ten-thousandths are 123.45 percent, which one decimal turns into 123.5. The second
    // number is an upper limit for decimals, since 150.00 loses its zeros.
    EXPECT_EQ(NumberUtility::FormatPer(12345, 1), "123.5");
    EXPECT_EQ(NumberUtility::FormatPer(15000, 2), "150");
    // The plain form cuts the fraction off, so 12.9 gives 12, but the form with fixed decimals
    // rounds 12.345 up to 12.35.
    EXPECT_EQ(NumberUtility::ConvertToPercentageString(12.9), "12%");
    EXPECT_EQ(NumberUtility::ConvertToPercentageStringWithFixedDecimals(12.345), "12.35%");
}

TEST(NumberUtility, CountsDigitsExactly) {
    // The values sit on both sides of a power of ten, where a logarithm in floating point could be
    // off by one. Zero has one digit, and the sign of -7 is not counted.
    const std::pair<int64_t, int32_t> cases[] = {{0, 1},           {9, 1},          {10, 2}, {99'999'999, 8},
                                                 {100'000'000, 9}, {INT64_MAX, 19}, {-7, 1}};
    for (auto [number, digits] : cases) EXPECT_EQ(NumberUtility::GetDigit(number), digits) << number;
}

TEST(NumberUtility, WritesLargeNumbersInUnitsOfTheLanguage) {
    Culture::SetDevice("ja");
    StringTables::SelectLocale("ja");
    // The unit is chosen before rounding. 19,999 / 10,000 is 1.9999 and shows as 2.00, and
    // 999,999,999,999 stays in the smaller unit as 10000.00 although one more would move up to the
    // next. Numbers below 10,000 and the negative one get separators but no unit.
    const std::pair<int64_t, const char*> cases[] = {{-20'000, "-20,000"},         {9'999, "9,999"},
                                                     {12'345, "1.23万"},           {19'999, "2.00万"},
                                                     {100'000'000, "1.00億"},      {999'999'999'999, "10000.00億"},
                                                     {1'000'000'000'000, "1.00兆"}};
    for (auto [number, text] : cases) EXPECT_EQ(NumberUtility::ConvertToUnitString(number), text);
    EXPECT_EQ(NumberUtility::ConvertToUnitString("12345"), "1.23万");
    EXPECT_THROW(NumberUtility::ConvertToUnitString("many"), InvalidCastError);
    // Only the unit is wrapped in the size tag, so a number too small for a unit comes back
    // without any tag.
    EXPECT_EQ(NumberUtility::ConvertToUnitRichTextString(12'345, 20), "1.23<size=20>万</size>");
    EXPECT_EQ(NumberUtility::ConvertToUnitRichTextString(5, 20), "5");
    StringTables::SelectLocale("en");
}

TEST(StringUtility, KeepsMarksAndRefusesEmoji) {
    // The bold letter goes together with its tags, and the joined emoji and the line break go too.
    // The Thai vowel and tone marks must stay with their consonant, or the word would change.
    EXPECT_EQ(StringUtility::GetLimitNumCharacter("น้ำ <b>x</b>👨‍👩‍👧\n!", 5, true), "น้ำ !");
    EXPECT_EQ(StringUtility::ToColorTag("hi", Color::Hex(0x1D2B53, 0.5f)), "<color=#1D2B53>hi</color>");

    // A refused character comes back as U+0000. The combining accent still fits after two letters,
    // but a fourth letter does not fit into three. The last argument decides about the sun sign,
    // which is let in with false and refused with true, while the accent passes even with true.
    EXPECT_EQ(StringValidator::ValidateInput("ab", U'\u0301', 3, true), U'\u0301');
    EXPECT_EQ(StringValidator::ValidateInput("abc", U'd', 3, false), U'\0');
    EXPECT_EQ(StringValidator::ValidateInput("", U'😀', 3, false), U'\0');
    EXPECT_EQ(StringValidator::ValidateInput("", U'☀', 3, false), U'☀');
    EXPECT_EQ(StringValidator::ValidateInput("", U'☀', 3, true), U'\0');
}

TEST(DateTimeUtility, ReadsDatesAndFindsTheEndOfAStep) {
    DateTime start(2024, 5, 1);
    // Steps of seven days are counted from the start, and the result is the end of the step that
    // holds the target. A target exactly on day 14 already belongs to the next step, so it gives
    // day 21, and one before the start gives the start itself.
    auto end = [&](DateTime target) { return DateTimeUtility::GetDateTimeRemainingStepDay(start, 7, target); };
    EXPECT_EQ(end(start.AddDays(-1)), start);
    EXPECT_EQ(end(start.AddDays(6.9)), start.AddDays(7));
    EXPECT_EQ(end(start.AddDays(14)), start.AddDays(21));
}

TEST(LanguageUtility, NamesLanguagesAsOthersDo) {
    struct Case {
        // The same language has up to three spellings, and they differ just for the two Chinese
        // scripts in this table.
        SupportedLanguage language;
        const char *code, *api, *site;
    } cases[] = {{SupportedLanguage::ja, "ja", "ja", "ja"},
                 {SupportedLanguage::mr_IN, "mr-IN", "mr-IN", "mr-IN"},
                 {SupportedLanguage::zh_Hans, "zh-Hans", "cn", "zh-cn"},
                 {SupportedLanguage::zh_Hant, "zh-Hant", "tw", "zh-tw"}};
    for (const Case& c : cases) {
        EXPECT_EQ(LanguageUtility::GetLanguageCode(c.language), c.code);
        EXPECT_EQ(LanguageUtility::GetLanguageCodeForAPI(c.language), c.api);
        EXPECT_EQ(LanguageUtility::GetLanguageCodeForOfficialSite(c.language), c.site);
    }
    OwnFolders folders;
    // The current code for the API is read from the save data, not from the selected locale.
    // Releasing the instance afterwards keeps this choice out of later tests.
    save_data::LocalSaveManager::SaveData().SelectLanguage = SupportedLanguage::zh_Hant;
    EXPECT_EQ(LanguageUtility::GetCurrentLanguageCodeForAPI(), "tw");
    save_data::LocalSaveManager::ReleaseInstance();

    StringTables::SelectLocale("ar");
    EXPECT_TRUE(LanguageUtility::IsRTL());
    // A locale that matches no supported language throws instead of falling back to a default.
    StringTables::SelectLocale("xx");
    EXPECT_THROW(LanguageUtility::SelectedLanguage(), ArgumentError);
    StringTables::SelectLocale("en");
    EXPECT_FALSE(LanguageUtility::IsRTL());
}

TEST(EnumParser, TakesNamesAndNumbersOfEnumeratorsOnly) {
    auto parse = [](const char* text, bool ignoreCase = false) {
        // None stands for a failed parse, so a refused text and a found enumerator can be compared
        // in the same way.
        return EnumParser::TryParse<SupportedLanguage>(text, ignoreCase).ValueOr(SupportedLanguage::None);
    };
    EXPECT_EQ(parse("ja"), SupportedLanguage::ja);
    // Digits are read as the enumerator's numeric value, so this check depends on ja keeping the
    // value 11.
    EXPECT_EQ(parse("11"), SupportedLanguage::ja);
    EXPECT_EQ(parse("JA"), SupportedLanguage::None);
    EXPECT_EQ(parse("JA", true), SupportedLanguage::ja);
    // A number without an enumerator and a list of names are refused, even though each name in the
    // list is valid.
    for (const char* text : {"99", "", "ja, en"}) EXPECT_FALSE(EnumParser::TryParse<SupportedLanguage>(text)) << text;
}

TEST(JsonUtilityHelper, GivesNoneForWhatIsNotWanted) {
    auto list = JsonUtilityHelper::Parse<JsonValue::Array>(R"([1, 2.5, "a", true, null])");
    ASSERT_TRUE(list);
    EXPECT_THAT(*list, ElementsAre(JsonValue(1), JsonValue(2.5), JsonValue("a"), JsonValue(true), JsonValue()));
    EXPECT_FALSE(JsonUtilityHelper::Parse<JsonValue::Object>("[1]"));

    List<std::string> warnings;
    // The listener writes into a local list, so it must be removed before the test returns. Each
    // of the two failed parses has to add exactly one line, and the second one must quote the text
    // that could not be read.
    int listener = Log::AddListener([&](const LogLine& line) { warnings.Add(line.text); });
    EXPECT_FALSE(JsonUtilityHelper::Parse<JsonValue::Object>(""));
    EXPECT_FALSE(JsonUtilityHelper::Parse<JsonValue::Object>("{broken"));
    Log::RemoveListener(listener);
    EXPECT_THAT(warnings, ElementsAre("requested json is null", testing::EndsWith("\njson:\n{broken")));
}

// Flattens a part into one string, so that a whole result can be compared as a list and a mismatch
// prints readably. What remains after the first two kinds must be a button, or std::get throws.
std::string Show(const CustomHtmlObject& object) {
    if (auto* text = std::get_if<CustomHtmlTextObject>(&object))
        return (text->isTitle ? "title:" : "text:") + text->text;
    if (auto* image = std::get_if<CustomHtmlImageObject>(&object)) {
        return "image:" + image->imagePath + ":" + image->onClickString;
    }
    auto& button = std::get<CustomHtmlButtonObject>(object);
    return "button:" + button.buttonText + ":" + button.onClickString;
}

TEST(CustomHtml, CutsATextIntoItsParts) {
    // One line break beside a tag is swallowed, and a break that is left over gets a space after
    // it: "x" with two breaks before an image keeps one break and a space. A button without a
    // label gets a default one. An unknown tag turns into text without its opening bracket, while
    // "<qnd5" without the hyphen is no tag at all and stays whole.
    const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"", {}},
        {"A\n<qnd5-h>T</qnd5-h>\nB", {"text:A", "title:T", "text:B"}},
        {"<qnd5-button>", {"button:詳細を見る:"}},
        {"<qnd5-button=Go onClick=openShop>", {"button:Go:openShop"}},
        {"<qnd5-button onClick=openShop>", {"button:詳細を見る:openShop"}},
        {"<qnd5-img=a.png onClick=openNews more>", {"image:a.png:openNews"}},
        {"<qnd5-img=a.png>", {"image:a.png:"}},
        // An empty line between two tags counts as text.
        {"<qnd5-img=a>\n\n<qnd5-img=b>", {"image:a:", "text:\n ", "image:b:"}},
        {"<qnd5-img=a>\n<qnd5-img=b>", {"image:a:", "image:b:"}},
        {"x\n\n<qnd5-img=a>", {"text:x\n ", "image:a:"}},
        // These tags are unknown, incomplete or never closed.
        {"x<qnd5-xyz>y", {"text:x", "text:qnd5-xyz>y"}},
        {"x<qnd5", {"text:x<qnd5"}},
        {"<qnd5-", {"text:qnd5-"}},
        {"<qnd5-h>T\n", {"title:T\n "}},
    };
    for (const auto& [html, parts] : cases) {
        std::vector<std::string> shown;
        for (const auto& object : CustomHtmlUtility::ConvertCustomHtmlString(html)) shown.push_back(Show(object));
        EXPECT_EQ(shown, parts) << html;
    }
}

}  // namespace
