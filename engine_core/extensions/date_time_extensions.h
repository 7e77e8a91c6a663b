#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::extensions {

// The day of `now` with the time of day in the text. If the text can't be read, it is the first or the last moment of
// the day.
DateTime TryConvertHoursToDateTime(DateTime now, std::string_view text, std::string_view format, bool minValueDefault);
std::string ToDateTimeString(DateTime dateTime, std::string_view format);

// Whether both have the same month, day, hour and minute. The year is ignored.
bool IsSameMinute(DateTime dateTime, DateTime other);
bool IsSameDay(DateTime dateTime, DateTime other);

// The time that is left, rounded up to seconds, within `textFormat`. The precise function returns texts such as "2d",
// "3h5m", "5m10s" and "10s", the approximate one "2d", "3h", "5m" and "10s". If no time is left, the result is
// `defaultString`. If more than `remainingDayLimit` days are left, it is empty; a negative limit means that there is
// none.
std::string GetPreciseRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                      std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetPreciseRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                      std::string_view defaultString = "");
std::string GetApproximateRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                          std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetApproximateRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                          std::string_view defaultString = "");

}  // namespace engine_core::extensions
