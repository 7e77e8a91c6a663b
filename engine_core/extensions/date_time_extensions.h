#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/date_time.h"

namespace engine_core::extensions {

// The text's time of day on the day of `now`; its first or last moment for what can't be read.
DateTime TryConvertHoursToDateTime(DateTime now, std::string_view text, std::string_view format, bool minValueDefault);
std::string ToDateTimeString(DateTime dateTime, std::string_view format);

// The year doesn't count.
bool IsSameMinute(DateTime dateTime, DateTime other);
bool IsSameDay(DateTime dateTime, DateTime other);

// The time that is left, rounded up to seconds and put into `textFormat`: "2d", "3h5m", "5m10s", "10s". The approximate
// function gives "2d", "3h", "5m", "10s". If nothing is left, this is `defaultString`. Above `remainingDayLimit` days
// it is empty; a limit below 0 means none.
std::string GetPreciseRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                      std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetPreciseRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                      std::string_view defaultString = "");
std::string GetApproximateRemainingString(DateTime futureDate, DateTime pastDate, int32_t remainingDayLimit = -1,
                                          std::string_view textFormat = "{0}", std::string_view defaultString = "");
std::string GetApproximateRemainingString(TimeSpan remainTimeSpan, std::string_view textFormat = "{0}",
                                          std::string_view defaultString = "");

}  // namespace engine_core::extensions
