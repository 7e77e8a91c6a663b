/*
 * Checks how values become text through format strings with numbered places, and through number,
 * date and time span patterns. Format raises FormatError for a format it can't follow, while
 * FormatLeniently leaves the faulty place in the text and fills the others. Tables pair a pattern
 * with its expected text. Apart from the culture test, which sets the device's culture for a
 * while, the expected texts are those of the invariant culture.
 */
#include "platform/data/format.h"

#include <gmock/gmock.h>

#include "platform/data/big_integer.h"
#include "platform/data/decimal.h"

using namespace platform;

namespace {

const Culture& invariant = Culture::Invariant();

// Values of an enumeration declared this way are formatted by name, so Side::Right gives "Right"
// below.
ENUM(Side, Left, Right)

TEST(Format, FillsPlaces) {
    EXPECT_EQ(Format("{1}/{0} {{x}} {0}", 1, "a"), "a/1 {x} 1");
    // Null and an empty Optional both give no text, rather than a word such as "null".
    EXPECT_EQ(Format("{0}|{1}|{2}|{3}|{4}", nullptr, true, 'c', Side::Right, Optional<std::string>()),
              "|True|c|Right|");
    // D2 sets the least number of digits; longer numbers aren't cut.
    EXPECT_EQ(Format("{0:D2}:{1:D2}", 5, 123), "05:123");
    EXPECT_EQ(Format(invariant, "{0:N0} {1:0.00}", 1234567, 2.5), "1,234,567 2.50");
    EXPECT_EQ(Format("{0:yyyy/MM/dd HH:mm}", DateTime(2024, 5, 1, 9, 3)), "2024/05/01 09:03");
    // An argument isn't used as a format itself.
    EXPECT_EQ(Format("{0}", "%s{1}"), "%s{1}");
}

TEST(Format, RaisesForWrongFormatsUnlessLenient) {
    struct Case {
        const char* format;
        const char* lenient;
    };
    // There is one argument, so {1} has nothing to stand for it. A place must hold a plain index,
    // and a single brace is an error in either direction.
    for (auto [format, lenient] : std::initializer_list<Case>{
             {"{1} {0}", "{1} a"},
             {"{0", "{0"},
             {"0} {0}", "0} a"},
             {"{name} {0}", "{name} a"},
             {"{} {-1}", "{} {-1}"},
             {"{ {0}", "{ a"},
         }) {
        EXPECT_THROW(Format(format, "a"), FormatError) << format;
        EXPECT_EQ(FormatLeniently(format, "a"), lenient);
    }
    EXPECT_THROW(Format("{0:Q5}", 1), FormatError);
    // An unknown pattern affects only its own place: the second one is still filled.
    EXPECT_EQ(FormatLeniently("{0:Q5} {0:D2}", 1), "{0:Q5} 01");
}

TEST(Format, NumbersInTheirPatterns) {
    struct Case {
        // FormatArgument takes any of the number classes used below, so one table can serve them
        // all.
        FormatArgument value;
        const char* pattern;
        const char* text;
    };
    // Some rows need tracing. In "0,,.0M" each comma before the point divides by 1000, so 1234567
    // becomes 1.2. In "00-00" surplus digits go to the first place, giving 123-45. With "0;(0)"
    // the value -0.4 rounds to zero and so loses its sign and the brackets of the negative
    // section.
    for (const auto& [value, pattern, text] : std::initializer_list<Case>{
             // Without a pattern, numbers have their shortest form.
             {-1234, "", "-1234"},
             {std::numeric_limits<uint64_t>::max(), "", "18446744073709551615"},
             {0.1, "", "0.1"},
             {0.1f, "", "0.1"},
             {1e15, "", "1E+15"},
             {123456789012345.0, "", "123456789012345"},
             {0.00001, "", "1E-05"},
             {-0.0, "", "0"},
             {std::nan(""), "N0", "NaN"},
             // Halves are rounded away from zero, even if the double is slightly smaller than the exact value.
             {0.5, "F0", "1"},
             {2.5, "N0", "3"},
             {-2.5, "F0", "-3"},
             {1.005, "F2", "1.01"},
             {1.9999, "0.00", "2.00"},
             {999.995, "N2", "1,000.00"},
             {-0.001, "F2", "0.00"},
             {1234.5, "n", "1,234.50"},
             {7, "f2", "7.00"},
             {-7, "D3", "-007"},
             {0, "D", "0"},
             {std::numeric_limits<int64_t>::min(), "N0", "-9,223,372,036,854,775,808"},
             // Custom patterns.
             {7, "000", "007"},
             {0.5, "0.##", "0.5"},
             {0.5, "#.##", ".5"},
             {12, "0.##", "12"},
             {0.125, "0.0#", "0.13"},
             {1234567.891, "#,0.#", "1,234,567.9"},
             {0, "#,##0", "0"},
             {0, "#", ""},
             {1234567, "0,,.0M", "1.2M"},
             {0.256, "0.0%", "25.6%"},
             {12345, "00-00", "123-45"},
             {5, "+0;-0;none", "+5"},
             {-5, "+0;-0;none", "-5"},
             {0, "+0;-0;none", "none"},
             {-0.4, "0;(0)", "0"},
             {5, "'#'0\\0", "#50"},
             {-1.5, "0.0", "-1.5"},
             {20240501, "0000/00/00", "2024/05/01"},
             {1, "0000", "0001"},
             // Other number classes work, too.
             {*BigInteger::Parse("123456789012345678901234567890"), "N0", "123,456,789,012,345,678,901,234,567,890"},
             {Decimal(1234) / 100, "0.##", "12.34"},
         }) {
        EXPECT_EQ(value.ToString(pattern, invariant, invariant), text) << "pattern " << pattern;
    }
    // D is for integers only. The other two patterns end inside a quotation and directly after a
    // backslash that has nothing to escape.
    EXPECT_THROW(FormatNumber(1.5, "D2"), FormatError);
    EXPECT_THROW(FormatNumber(1, "'0"), FormatError);
    EXPECT_THROW(FormatNumber(1, "0\\"), FormatError);
}

TEST(Format, FollowsTheDevicesCultureForNumbersOnly) {
    // The device's culture is shared state that Format reads when no culture is given, so it is
    // set again before the test ends; otherwise later tests could see German separators.
    Culture::SetDevice("de-DE");
    EXPECT_EQ(Format("{0:N1} {1:dd/MM MMM}", 1234.56, DateTime(2024, 5, 1)), "1.234,6 01/05 May");
    // With a culture passed explicitly, dates follow it too: "/" stands for its date separator,
    // and day names are translated.
    EXPECT_EQ(Format(Culture::Device(), "{0:dd/MM/yyyy HH:mm dddd}", DateTime(2024, 5, 1)),
              "01.05.2024 00:00 Mittwoch");
    EXPECT_EQ(Format(invariant, "{0:N1}", 1234.56), "1,234.6");
    Culture::SetDevice("");
    // Indian grouping has three digits in the last group and two in those before it, in standard
    // and custom patterns alike.
    EXPECT_EQ(FormatNumber(1234567, "N0", Culture::Of("hi-IN")), "12,34,567");
    EXPECT_EQ(FormatNumber(12345678, "#,0", Culture::Of("hi-IN")), "1,23,45,678");
    EXPECT_EQ(FormatNumber(1234.5, "N1", Culture::Of("ar-EG")).substr(0, 1), "1") << "digits stay 0 to 9";
}

TEST(Format, DatesAndTimeSpans) {
    DateTime date = DateTime(2024, 5, 1, 0, 7, 9, 45);
    struct Case {
        const char* pattern;
        const char* text;
    };
    // The time is seven minutes past midnight, which the 12-hour clock shows as 12:07 AM. Quoted
    // or escaped letters are copied as text, and "%" marks a single letter as a custom pattern.
    for (auto [pattern, text] : std::initializer_list<Case>{
             {"", "05/01/2024 00:07:09"},
             {"yyyyMMdd_HHmmss", "20240501_000709"},
             {"yy M/d H:m:s", "24 5/1 0:7:9"},
             {"dddd, ddd d MMMM MMM", "Wednesday, Wed 1 May May"},
             {"hh:mm tt fff", "12:07 AM 045"},
             {"d'd' \\d\\a\\y \"H\"", "1d day H"},
             {"%d", "1"},
         }) {
        EXPECT_EQ(FormatDate(date, pattern), text) << pattern;
    }

    TimeSpan span = TimeSpan(1, 2, 3, 4, 5);
    // Days and the seven-digit fraction appear only when they aren't zero, as the next line shows.
    EXPECT_EQ(FormatTimeSpan(span), "1.02:03:04.0050000");
    EXPECT_EQ(FormatTimeSpan(-TimeSpan(2, 3, 4)), "-02:03:04");
    // The fraction is cut, not rounded: 5 milliseconds give "00" with two digits. Separators in a
    // span's pattern must be quoted or escaped, so the bare colon further down raises.
    EXPECT_EQ(FormatTimeSpan(span, "d'd 'hh\\:mm\\:ss\\.ff"), "1d 02:03:04.00");
    EXPECT_EQ(FormatTimeSpan(span, "h\\:m"), "2:3");
    EXPECT_THROW(FormatTimeSpan(span, "hh:mm"), FormatError);
}

}  // namespace
