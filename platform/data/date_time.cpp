/*
 * Converts between calendar dates and a single count of ticks, and calculates with that count. The
 * constructors go from year, month and day to ticks with the help of DaysBeforeYear and
 * DaysBeforeMonth, and GetDate goes the other way with the same two functions. Sums, clock times
 * and Unix times end in the constructor that takes ticks, so its range check covers them all. The
 * ticks of a DateTime are therefore not negative, and the divisions here rely on that to round
 * down.
 */
#include "platform/data/date_time.h"

#include <chrono>
#include <cmath>

namespace platform {
namespace {

constexpr int64_t maxTicks = 3'155'378'975'999'999'999;
// The ticks from the start of the year 1 to that of 1970, which are 719,162 days.
constexpr int64_t unixStart = 621'355'968'000'000'000;

// The 13th entry lets DaysInMonth take a difference for December, too: 365 - 334 = 31.
constexpr int32_t daysBefore[] = {0, 31, 59, 90, 120, 151, 181, 212, 243, 273, 304, 334, 365};

int32_t DaysBeforeMonth(int32_t year, int32_t month) {
    return daysBefore[month - 1] + (month > 2 && DateTime::IsLeapYear(year) ? 1 : 0);
}

// Counts a leap day for every 4th past year, except for every 100th, but again for every 400th.
// For 2024 that is 2023 * 365 + 505 - 20 + 5 = 738,885.
int64_t DaysBeforeYear(int32_t year) {
    int64_t past = year - 1;
    return past * 365 + past / 4 - past / 100 + past / 400;
}

TimeSpan SpanOf(double value, int64_t unit) {
    double ticks = value * static_cast<double>(unit);
    // llround has no defined result for NaN or values beyond int64_t, so they must be stopped
    // before it. Infinity fails the second test.
    if (std::isnan(ticks) || std::abs(ticks) >= 0x1p63) throw OverflowError("The time span is too long");
    return TimeSpan(std::llround(ticks));
}

}  // namespace

TimeSpan TimeSpan::FromDays(double days) {
    return SpanOf(days, perDay);
}
TimeSpan TimeSpan::FromHours(double hours) {
    return SpanOf(hours, perHour);
}
TimeSpan TimeSpan::FromMinutes(double minutes) {
    return SpanOf(minutes, perMinute);
}
TimeSpan TimeSpan::FromSeconds(double seconds) {
    return SpanOf(seconds, perSecond);
}
TimeSpan TimeSpan::FromMilliseconds(double milliseconds) {
    return SpanOf(milliseconds, perMillisecond);
}

DateTime::DateTime(int64_t ticks) : ticks(ticks) {
    if (ticks < 0 || ticks > maxTicks) throw ArgumentOutOfRangeError("ticks", "Dates lie in the years 1 to 9999");
}

DateTime::DateTime(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute, int32_t second,
                   int32_t millisecond) {
    auto check = [](const char* name, int32_t value, int32_t lowest, int32_t highest) {
        if (value < lowest || value > highest) throw ArgumentOutOfRangeError(name);
    };
    check("year", year, 1, 9999);
    check("month", month, 1, 12);
    // Year and month must have passed by now, since the limit for the day depends on them.
    check("day", day, 1, DaysInMonth(year, month));
    check("hour", hour, 0, 23);
    check("minute", minute, 0, 59);
    check("second", second, 0, 59);
    check("millisecond", millisecond, 0, 999);
    int64_t days = DaysBeforeYear(year) + DaysBeforeMonth(year, month) + day - 1;
    ticks = days * TimeSpan::perDay + TimeSpan(0, hour, minute, second, millisecond).Ticks();
}

DateTime DateTime::Max() {
    return DateTime(maxTicks);
}

DateTime DateTime::Now() {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, 10'000'000>>;
    auto sinceUnixStart = std::chrono::system_clock::now().time_since_epoch();
    return DateTime(unixStart + std::chrono::duration_cast<Ticks>(sinceUnixStart).count());
}

DateTime DateTime::LocalNow() {
    DateTime now = Now();
    time_t seconds = now.UnixSeconds();
    tm local{};
    localtime_r(&seconds, &local);
    // tm_gmtoff is the offset from UTC in seconds, positive to the east. The result carries no
    // mark of its zone, so comparing it with Now is off by this offset.
    return now + TimeSpan(local.tm_gmtoff * TimeSpan::perSecond);
}

DateTime DateTime::FromUnixSeconds(int64_t seconds) {
    constexpr int64_t limit = maxTicks / TimeSpan::perSecond;
    // This rough limit only keeps the multiplication from overflowing. The constructor then checks
    // the exact range.
    if (seconds < -limit || seconds > limit) throw ArgumentOutOfRangeError("seconds");
    return DateTime(unixStart + seconds * TimeSpan::perSecond);
}

int64_t DateTime::UnixSeconds() const {
    // This also rounds toward the past for times before 1970.
    return ticks / TimeSpan::perSecond - unixStart / TimeSpan::perSecond;
}

bool DateTime::IsLeapYear(int32_t year) {
    return year % 4 == 0 && (year % 100 != 0 || year % 400 == 0);
}

int32_t DateTime::DaysInMonth(int32_t year, int32_t month) {
    if (month < 1 || month > 12) throw ArgumentOutOfRangeError("month");
    return daysBefore[month] - daysBefore[month - 1] + (month == 2 && IsLeapYear(year) ? 1 : 0);
}

DateTime::Parts DateTime::GetDate() const {
    auto days = static_cast<int32_t>(ticks / TimeSpan::perDay);
    // This estimate is wrong by a year at most.
    auto year = static_cast<int32_t>(int64_t{days} * 400 / 146'097) + 1;
    if (DaysBeforeYear(year) > days) year--;
    // Day 365, for example, is 1 January of the year 2, but the estimate gives 1 and is raised
    // here.
    if (DaysBeforeYear(year + 1) <= days) year++;
    auto dayOfYear = static_cast<int32_t>(days - DaysBeforeYear(year));
    // No month has more than 31 days, so this estimate is never too late, and at most one month
    // too early. Day 31 gives January, and the next line makes it February.
    int32_t month = dayOfYear / 32 + 1;
    if (month < 12 && DaysBeforeMonth(year, month + 1) <= dayOfYear) month++;
    return {year, month, dayOfYear - DaysBeforeMonth(year, month) + 1};
}

int32_t DateTime::DayOfYear() const {
    return static_cast<int32_t>(ticks / TimeSpan::perDay - DaysBeforeYear(Year())) + 1;
}

DayOfWeek DateTime::DayOfWeek() const {
    // Day 0, 1 January of the year 1, was a Monday, hence the 1.
    return static_cast<platform::DayOfWeek>((ticks / TimeSpan::perDay + 1) % 7);
}

DateTime DateTime::AddMonths(int32_t months) const {
    auto [year, month, day] = GetDate();
    // Counts months from a year 0, so January of the year 1 is 12. 31 January 2024 plus one month
    // gives 24,289, which is February 2024, and the day is cut to 29.
    int64_t total = int64_t{year} * 12 + month - 1 + months;
    if (total < 12 || total >= 10'000 * 12) throw ArgumentOutOfRangeError("months");
    year = static_cast<int32_t>(total / 12);
    month = static_cast<int32_t>(total % 12) + 1;
    return DateTime(year, month, std::min(day, DaysInMonth(year, month))) + TimeOfDay();
}

DateTime DateTime::operator+(TimeSpan span) const {
    int64_t sum;
    // Catches sums beyond int64_t, which would be undefined behavior. Smaller ones outside the
    // calendar fail in the constructor.
    if (__builtin_add_overflow(ticks, span.Ticks(), &sum)) throw ArgumentOutOfRangeError("span");
    return DateTime(sum);
}

}  // namespace platform
