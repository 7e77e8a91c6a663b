/*
 * Converts and compares dates, and writes remaining times as short texts. The functions for
 * remaining time that take two dates check the day limit, then pass the difference to the overload
 * for a span; both forms end in RemainingString.
 */
#include "engine_core/extensions/date_time_extensions.h"

#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/data/format.h"

namespace engine_core::extensions {

namespace {

std::string RemainingString(TimeSpan span, std::string_view textFormat, std::string_view defaultString, bool precise) {
    // Fills up a started second: 4.2 s has 200 ms, so 0.8 s is added and the result is 5 s.
    // Likewise 59.5 s becomes one minute, shown as "1m0s" in the precise form.
    if (span.Milliseconds() > 0) span += TimeSpan(0, 0, 0, 1, -span.Milliseconds());
    localizations::ParamUnitAndFormatTable texts;
    struct Unit {
        int32_t count;
        std::string name;
        bool isFollowed;  // whether the precise form also shows the next smaller unit
    };
    // Ordered from large to small, because the first unit with a count is the one shown. The last
    // entry must not be followed, since the loop reads the entry after a followed one.
    const Unit units[] = {
        {span.Days(), texts.DayUnit(), false},
        {span.Hours(), texts.HourUnit(), true},
        {span.Minutes(), texts.MinuteUnit(), true},
        {span.Seconds(), texts.SecondUnit(), false},
    };
    for (const Unit* unit = units; unit != std::end(units); ++unit) {
        // Also skips negative counts, so a time that has passed ends at the default text.
        if (unit->count < 1) continue;
        std::string text = std::to_string(unit->count) + unit->name;
        if (precise && unit->isFollowed) text += std::to_string(unit[1].count) + unit[1].name;
        return Format(textFormat, text);
    }
    return std::string(defaultString);
}

}  // namespace

DateTime TryConvertHoursToDateTime(DateTime now, std::string_view text, std::string_view format, bool minValueDefault) {
    // Only the time of day is used from this, so the fallbacks mean 00:00:00 and 23:59:59. The
    // result stays on the day of `now`, even if that time is already over.
    DateTime parsed = DateTime::ParseExact(text, format).ValueOr(minValueDefault ? DateTime::Min() : DateTime::Max());
    return DateTime(now.Year(), now.Month(), now.Day(), parsed.Hour(), parsed.Minute(), parsed.Second(),
                    now.Millisecond());
}

std::string ToDateTimeString(DateTime dateTime, std::string_view format) {
    return FormatDate(dateTime, format);
}

bool IsSameMinute(DateTime dateTime, DateTime other) {
    return dateTime.DayOfYear() == other.DayOfYear() && dateTime.Hour() == other.Hour() &&
           dateTime.Minute() == other.Minute();
}

bool IsSameDay(DateTime dateTime, DateTime other) {
    return dateTime.Date() == other.Date();
}

std::string GetPreciseRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit,
                                      std::string_view textFormat, std::string_view defaultString) {
    TimeSpan span = futureDate - pastDate;
    // Compares whole days before rounding. With a limit of 3, 3 days and 23 hours is still shown,
    // while 4 days gives an empty text.
    if (remainingDayLimit >= 0 && span.Days() > remainingDayLimit) return {};
    return GetPreciseRemainingString(span, textFormat, defaultString);
}

std::string GetPreciseRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat,
                                      std::string_view defaultString) {
    return RemainingString(remainTimeSpan, textFormat, defaultString, true);
}

std::string GetApproximateRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit,
                                          std::string_view textFormat, std::string_view defaultString) {
    TimeSpan span = futureDate - pastDate;
    if (remainingDayLimit >= 0 && span.Days() > remainingDayLimit) return {};
    return GetApproximateRemainingString(span, textFormat, defaultString);
}

std::string GetApproximateRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat,
                                          std::string_view defaultString) {
    // Smaller units are dropped, not rounded: 5 minutes and 59 seconds gives "5m".
    return RemainingString(remainTimeSpan, textFormat, defaultString, false);
}

}  // namespace engine_core::extensions
