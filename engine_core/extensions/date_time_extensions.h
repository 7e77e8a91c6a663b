#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::extensions {

// How the server writes dates.
inline constexpr std::string_view serverDateTimeFormat = "yyyy-MM-dd HH:mm:ss";

// What isn't written exactly in the format gives the earliest date, else the latest: most rules take the one or the
// other for "no limit".
DateTime TryConvertToDateTime(std::string_view text, std::string_view format = serverDateTimeFormat,
                              bool minValueDefault = true);
// The text's time of day on the day of `now`.
DateTime TryConvertHoursToDateTime(DateTime now, std::string_view text, std::string_view format, bool minValueDefault);
std::string ToApiDateTimeString(DateTime dateTime);
std::string ToDateTimeString(DateTime dateTime, std::string_view format);

enum class DateTimeCompareType : int32_t { Include, Exclude };

// Both ends included.
constexpr bool IsWithinPeriod(DateTime dateTime, DateTime startAt, DateTime endAt) {
    return startAt <= dateTime && dateTime <= endAt;
}
constexpr bool IsPast(DateTime dateTime, DateTime other) {
    return dateTime < other;
}
// Whether the target has passed; `Include` counts the moment itself.
bool IsPast(DateTime now, DateTime targetDateTime, DateTimeCompareType compareType);
constexpr bool IsFuture(DateTime dateTime, DateTime other) {
    return dateTime > other;
}
// The year doesn't count.
bool IsSameMinute(DateTime dateTime, DateTime other);
bool IsSameDay(DateTime dateTime, DateTime other);

// What is left, rounded up to whole seconds and put into `textFormat`: "2d", "3h5m", "5m10s", "10s"; approximately
// "2d", "3h", "5m", "10s". The default if nothing is left, and empty beyond so many days (below 0: no limit).
std::string GetPreciseRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                      std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetPreciseRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                      std::string_view defaultString = "");
std::string GetApproximateRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                          std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetApproximateRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                          std::string_view defaultString = "");

}  // namespace engine_core::extensions
