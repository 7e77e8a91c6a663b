#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/optional.h"

namespace platform {

// A length of time, of either sign, in ticks of 100 ns.
class TimeSpan {
public:
    static constexpr int64_t perMillisecond = 10'000;
    static constexpr int64_t perSecond = 1000 * perMillisecond;
    static constexpr int64_t perMinute = 60 * perSecond;
    static constexpr int64_t perHour = 60 * perMinute;
    static constexpr int64_t perDay = 24 * perHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}
    constexpr TimeSpan(int32_t hours, int32_t minutes, int32_t seconds) : TimeSpan(0, hours, minutes, seconds) {}
    constexpr TimeSpan(int32_t days, int32_t hours, int32_t minutes, int32_t seconds, int32_t milliseconds = 0)
        : ticks(days * perDay + hours * perHour + minutes * perMinute + seconds * perSecond +
                milliseconds * perMillisecond) {}

    // These functions raise an OverflowError if the value doesn't fit.
    static TimeSpan FromDays(double days);
    static TimeSpan FromHours(double hours);
    static TimeSpan FromMinutes(double minutes);
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMilliseconds(double milliseconds);

    constexpr int64_t Ticks() const { return ticks; }

    // The parts of the time span. All have its sign.
    constexpr int32_t Days() const { return static_cast<int32_t>(ticks / perDay); }
    constexpr int32_t Hours() const { return static_cast<int32_t>(ticks / perHour % 24); }
    constexpr int32_t Minutes() const { return static_cast<int32_t>(ticks / perMinute % 60); }
    constexpr int32_t Seconds() const { return static_cast<int32_t>(ticks / perSecond % 60); }
    constexpr int32_t Milliseconds() const { return static_cast<int32_t>(ticks / perMillisecond % 1000); }

    // The whole time span in one unit.
    constexpr double TotalDays() const { return static_cast<double>(ticks) / perDay; }
    constexpr double TotalHours() const { return static_cast<double>(ticks) / perHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(ticks) / perMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(ticks) / perSecond; }

    constexpr TimeSpan Absolute() const { return TimeSpan(ticks < 0 ? -ticks : ticks); }

    constexpr TimeSpan operator-() const { return TimeSpan(-ticks); }
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(ticks + other.ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(ticks - other.ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    int64_t ticks = 0;
};

// The days, with the numbers that the game's data use.
enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A date with its time of day in the Gregorian calendar, without a time zone: the game's times are those of its server.
// It counts ticks of 100 ns since the start of the year 1, which is also the default. The years go from 1 to 9999, and
// results beyond that raise an out-of-range error.
class DateTime {
public:
    constexpr DateTime() = default;
    explicit DateTime(int64_t ticks);
    DateTime(int32_t year, int32_t month, int32_t day, int32_t hour = 0, int32_t minute = 0, int32_t second = 0,
             int32_t millisecond = 0);

    static DateTime Min() { return {}; }
    static DateTime Max();
    // The time of the device's clock, in UTC.
    static DateTime Now();
    // The time of the device's clock in its own time zone.
    static DateTime LocalNow();
    static DateTime FromUnixSeconds(int64_t seconds);

    // Reads a text in exactly this pattern (see format.h), with English names. No value if it differs.
    static Optional<DateTime> ParseExact(std::string_view text, std::string_view pattern);
    // Reads a date in one of the usual forms, with or without a time: "2024-05-01 12:34:56", "2024/5/1", "5/1/2024 9:30
    // PM", "2024-05-01T12:34:56.789Z", "1 May 2024", "12:30" (today in UTC). No value for anything else.
    static Optional<DateTime> Parse(std::string_view text);

    static bool IsLeapYear(int32_t year);
    static int32_t DaysInMonth(int32_t year, int32_t month);

    int64_t Ticks() const { return ticks; }
    int64_t UnixSeconds() const;
    int32_t Year() const { return GetDate().year; }
    int32_t Month() const { return GetDate().month; }
    int32_t Day() const { return GetDate().day; }
    int32_t Hour() const { return TimeOfDay().Hours(); }
    int32_t Minute() const { return TimeOfDay().Minutes(); }
    int32_t Second() const { return TimeOfDay().Seconds(); }
    int32_t Millisecond() const { return TimeOfDay().Milliseconds(); }
    int32_t DayOfYear() const;
    platform::DayOfWeek DayOfWeek() const;

    // Midnight of the day.
    DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::perDay); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks % TimeSpan::perDay); }

    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    // Adds months. If the new month is too short for the day, the result is its last day.
    DateTime AddMonths(int32_t months) const;
    DateTime AddYears(int32_t years) const { return AddMonths(years * 12); }

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    TimeSpan operator-(DateTime other) const { return TimeSpan(ticks - other.ticks); }
    constexpr auto operator<=>(const DateTime&) const = default;

private:
    struct Parts {
        int32_t year;
        int32_t month;
        int32_t day;
    };
    Parts GetDate() const;

    int64_t ticks = 0;
};

}  // namespace platform
