/*
 * Turns integers and percentages into display text. Both unit variants go through one helper that
 * picks the unit, and differ only in the format string and the font size. The overload for text
 * parses its input first and then joins the same path.
 */
#include "engine_core/utilities/number_utility.h"

#include "engine_core/localizations/common_noun_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/data/decimal.h"
#include "platform/data/format.h"
#include "platform/data/number.h"

namespace engine_core::utilities {

namespace {

using localizations::CommonNounTable;
using localizations::ParamUnitAndFormatTable;

std::string InUnits(int64_t value, std::string_view format, int32_t unitFontSize = 0) {
    struct Unit {
        int64_t size;
        std::string (CommonNounTable::*name)() const;
    };
    constexpr Unit units[] = {
        {1'000'000'000'000, &CommonNounTable::ValueUnitQ},
        {100'000'000, &CommonNounTable::ValueUnitB},
        {10'000, &CommonNounTable::ValueUnitTk},
    };
    // The units run from large to small, so the first one that fits wins: 12,345 skips two units
    // and is divided by 10,000, which shows 1.23. Numbers below 10,000, and so all negative ones,
    // fall through to the form with commas.
    for (const Unit& unit : units) {
        if (value < unit.size) continue;
        double scaled = static_cast<double>(value) / static_cast<double>(unit.size);
        return Format(format, scaled, (CommonNounTable().*unit.name)(), unitFontSize);
    }
    return ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(value);
}

}  // namespace

std::string NumberUtility::FormatPer(int64_t bpValue, int32_t decimalPlaces) {
    // Each '#' is an optional decimal, so trailing zeros disappear. With bpValue 1234 and one
    // decimal the pattern is "0.#" and the result "12.3". A count of zero or less gives whole
    // numbers.
    std::string pattern = decimalPlaces < 1 ? "0" : "0." + std::string(static_cast<size_t>(decimalPlaces), '#');
    return FormatNumber(Decimal(bpValue) / Decimal(100), pattern);
}

std::string NumberUtility::ConvertToPercentageString(double value) {
    return Format("{0}%", ToInt64(value));
}

std::string NumberUtility::ConvertToPercentageStringWithFixedDecimals(double value) {
    return Format("{0:F2}%", value);
}

std::string NumberUtility::ConvertToUnitString(int64_t value) {
    return InUnits(value, "{0:0.00}{1}");
}

std::string NumberUtility::ConvertToUnitString(const std::string& valueString) {
    Optional<int64_t> value = ParseInteger(valueString);
    if (!value) throw InvalidCastError(valueString);
    return ConvertToUnitString(*value);
}

std::string NumberUtility::ConvertToUnitRichTextString(int64_t value, int32_t unitFontSize) {
    return InUnits(value, "{0:0.00}<size={2}>{1}</size>", unitFontSize);
}

int32_t NumberUtility::GetDigit(int64_t num) {
    int32_t digits = 1;
    while (num >= 10) {
        num /= 10;
        ++digits;
    }
    return digits;
}

}  // namespace engine_core::utilities
