/*
 * Turns numbers, rates, dates and time spans into text, using patterns in the selected language.
 * The static methods create a table of their own, so callers need no instance. Both kinds of time
 * text go from the largest unit to the smallest and show only the first one that fits, without the
 * remainder.
 */
#include "engine_core/localizations/param_unit_and_format_table.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/utilities/number_utility.h"
#include "platform/data/decimal.h"
#include "platform/data/format.h"

namespace engine_core::localizations {

using utilities::NumberUtility;

std::string ParamUnitAndFormatTable::FormatFraction(int64_t numerator, int64_t denominator) const {
    return Format(FractionFormat(), numerator, denominator);
}

std::string ParamUnitAndFormatTable::FormatLevel(int64_t level) const {
    return Format(LevelFormat(), level);
}

std::string ParamUnitAndFormatTable::FormatGrowthLevel(int64_t level, int64_t maxLevel) const {
    return Format(GrowthCurrentLevelFormat(), level, maxLevel);
}

std::string ParamUnitAndFormatTable::FormatGrowthLevel(int64_t level, int64_t maxLevel, bool isMax) const {
    // At the maximum, the fixed text replaces both numbers.
    return isMax ? LevelMax() : Format(GrowthAfterLevelFormat(), level, maxLevel);
}

std::string ParamUnitAndFormatTable::FormatPer(int64_t bpValue, int32_t decimalPlaces) const {
    return Format(PerFormat(), NumberUtility::FormatPer(bpValue, decimalPlaces));
}

std::string ParamUnitAndFormatTable::FormatPerWithNoPer(int64_t bpValue, int32_t decimalPlaces) const {
    // Trailing percent signs are cut from the pattern itself, so {0}% becomes {0} and the number
    // stands alone.
    std::string format = PerFormat();
    while (format.ends_with('%')) format.pop_back();
    // The value counts hundredths of a percent: 1234 with two places gives 12.34. Dividing as
    // Decimal keeps the fraction that an integer division would lose.
    return Format(format, FormatNumber(Decimal(bpValue) / Decimal(100), "N" + std::to_string(decimalPlaces)));
}

std::string ParamUnitAndFormatTable::FormatValue(int64_t value, ValueFormatType valueFormatType) const {
    switch (valueFormatType) {
        case ValueFormatType::ToPercentage: return FormatPer(value, 2);
        case ValueFormatType::RoundOffToNearestWholeNumber: return FormatNumber(value, "0");
    }
    // A format type without a case gives an empty text, not an error.
    return {};
}

std::string ParamUnitAndFormatTable::FormatDateTimeDiff(DateTime lastDateTime) {
    ParamUnitAndFormatTable texts;
    TimeSpan span = apps::AppTime::Now() - lastDateTime;
    // 364 days are still counted in days, and 365 give the text for over a year.
    if (span.Days() > 364) return texts.Over1YearAgoFormat();
    if (span.Days() >= 1) return Format(texts.HowManyDaysAgoFormat(), span.Days());
    if (span.Hours() >= 1) return Format(texts.HowManyHoursAgoFormat(), span.Hours());
    // Less than a minute ago also ends up here, with the count 0.
    if (span.Minutes() >= 0) return Format(texts.HowManyMinutesAgoFormat(), span.Minutes());
    return {};
}

std::string ParamUnitAndFormatTable::FormatLastLoginDateTime(const ServerDate& date) {
    // A missing date becomes the earliest possible one, and so reads as over a year ago.
    return FormatDateTimeDiff(date.Or(DateTime::Min()));
}

std::string ParamUnitAndFormatTable::FormatEventPeriod(DateTime startAt, DateTime endAt) const {
    return Format(EventPeriodFormat(), extensions::ToDateTimeString(startAt, DateTimeFormat1()),
                  extensions::ToDateTimeString(endAt, DateTimeFormat1()));
}

std::string ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(int64_t number) {
    return Format(ParamUnitAndFormatTable().CountFormat2(), number);
}

std::string ParamUnitAndFormatTable::FormatDateTimeRemaining(DateTime futureDate, DateTime pastDate,
                                                             int32_t remainingDayLimit, const std::string& textFormat,
                                                             const std::string& numberFormat) {
    // Nothing remains once both times are equal, so the text is empty then too.
    if (futureDate <= pastDate) return {};
    TimeSpan span = futureDate - pastDate;
    // A negative limit switches this check off. Only whole days count: with a limit of 3, a span
    // of 3 days and 23 hours is still shown, but 4 days give an empty text.
    if (remainingDayLimit >= 0 && span.Days() > remainingDayLimit) return {};
    return FormatTimeSpanRemaining(span, textFormat, numberFormat);
}

std::string ParamUnitAndFormatTable::FormatTimeSpanRemaining(TimeSpan remainTimeSpan, const std::string& textFormat,
                                                             const std::string& numberFormat) {
    ParamUnitAndFormatTable texts;
    struct Unit {
        int32_t count;
        std::string (ParamUnitAndFormatTable::*label)() const;
    };
    // The labels are stored as member pointers, so that only the label of the chosen unit is read.
    const Unit units[] = {
        {remainTimeSpan.Days(), &ParamUnitAndFormatTable::LabelDays},
        {remainTimeSpan.Hours(), &ParamUnitAndFormatTable::LabelHours},
        {remainTimeSpan.Minutes(), &ParamUnitAndFormatTable::LabelMinutes},
        {remainTimeSpan.Seconds(), &ParamUnitAndFormatTable::LabelSeconds},
    };
    for (const Unit& unit : units) {
        // The first unit with at least 1 wins: 1 day and 5 hours show as 1 day.
        if (unit.count < 1) continue;
        // The number pattern is applied first, then the unit label, then the pattern around the
        // whole. An empty pattern skips its step.
        std::string count = numberFormat.empty() ? std::to_string(unit.count) : Format(numberFormat, unit.count);
        std::string text = Format((texts.*unit.label)(), count);
        return textFormat.empty() ? text : Format(textFormat, text);
    }
    // Spans below one second, including negative ones, have no unit to show.
    return {};
}

}  // namespace engine_core::localizations
