/*
 * Checks the calendar, arithmetic and parsing of DateTime, together with the TimeSpan values that
 * it works with. The calendar test walks day by day and compares the constructor's result with a
 * date reached by addition alone. Arithmetic that leaves the supported range raises an error,
 * whereas both parsers return an empty result for text they can't read.
 */
#include "platform/data/date_time.h"

#include <gmock/gmock.h>

#include "platform/data/format.h"

using namespace platform;

namespace {

TEST(DateTime, EveryDayHasItsPlaceInTheCalendar) {
    DateTime expected = DateTime::Min();
    int32_t weekDay = 1;  // 1 January of the year 1 is a Monday
    // Years 402 to 1600 are left out to save time. The calendar repeats every 400 years, which are
    // 146,097 days or exactly 20,871 weeks, so 1 January 1601 is a Monday like that of the year 1
    // and both counters can restart there.
    for (int32_t year = 1; year <= 9999; year += year == 401 ? 1200 : 1) {
        if (year == 1601) {
            expected = DateTime(1601, 1, 1);
            weekDay = 1;
        }
        for (int32_t month = 1; month <= 12; month++) {
            // A wrong month length would be noticed here, because expected advances by single days
            // and would no longer match the first day of the next month.
            for (int32_t day = 1; day <= DateTime::DaysInMonth(year, month); day++) {
                DateTime date(year, month, day);
                if (date != expected || date.Year() != year || date.Month() != month || date.Day() != day ||
                    static_cast<int32_t>(date.DayOfWeek()) != weekDay) {
                    // FAIL leaves the test at the first wrong day; otherwise one slip could be
                    // reported again for every day after it.
                    FAIL() << year << "-" << month << "-" << day;
                }
                // Sunday is 0, so Saturday's 6 wraps around to it.
                weekDay = (weekDay + 1) % 7;
                // No date follows 31 December 9999, so adding a day there would leave the range.
                if (date.Date() != DateTime(9999, 12, 31)) expected += TimeSpan::FromDays(1);
            }
        }
    }
    EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
    EXPECT_EQ(DateTime(1970, 1, 1).UnixSeconds(), 0);
    EXPECT_EQ(DateTime::FromUnixSeconds(1'714'566'896), DateTime(2024, 5, 1, 12, 34, 56));
    // A TimeSpan made from one number counts units much finer than a millisecond, so Max lies
    // beyond the last .999.
    EXPECT_EQ(DateTime::Max(), DateTime(9999, 12, 31, 23, 59, 59, 999) + TimeSpan(9999));
}

TEST(DateTime, Calculates) {
    // A day that the target month lacks becomes that month's last day: 31 January plus one month
    // is 29 February in 2024. The time of day is kept.
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime(2024, 1, 31, 5).AddMonths(-11), DateTime(2023, 2, 28, 5));
    EXPECT_EQ(DateTime(2024, 2, 29).AddYears(1), DateTime(2025, 2, 28));
    EXPECT_EQ(DateTime(2024, 3, 1).AddSeconds(-0.5), DateTime(2024, 2, 29, 23, 59, 59, 500));
    EXPECT_EQ((DateTime(2024, 3, 1) - DateTime(2024, 2, 1, 12)).TotalDays(), 28.5);
    EXPECT_THROW(DateTime::Min() - TimeSpan(1), ArgumentOutOfRangeError);
    EXPECT_THROW(DateTime::Max().AddDays(1), ArgumentOutOfRangeError);
    EXPECT_THROW(DateTime::Max().AddMonths(1), ArgumentOutOfRangeError);
    EXPECT_THROW(DateTime(2023, 2, 29), ArgumentOutOfRangeError);

    // Negating a span turns the sign of its parts, so Hours gives -2 here and not the 22 of a
    // clock counted from the previous day.
    TimeSpan span = -TimeSpan(1, 2, 3, 4, 5);
    EXPECT_EQ(span.Days(), -1);
    EXPECT_EQ(span.Hours(), -2);
    EXPECT_EQ(span.Milliseconds(), -5);
    EXPECT_THROW(TimeSpan::FromDays(1e10), OverflowError);
}

TEST(DateTime, ParsesExactly) {
    const char* server = "yyyy-MM-dd HH:mm:ss";
    EXPECT_EQ(DateTime::ParseExact("2024-05-01 12:34:56", server), DateTime(2024, 5, 1, 12, 34, 56));
    // Doubled letters demand both digits, and blanks around the text aren't skipped. Values that
    // fit the pattern but not the calendar, such as 30 February or hour 24, are refused as well.
    for (const char* text : {"", "2024-5-1 12:34:56", "2024-05-01", "2024-05-01 12:34:56 ", " 2024-05-01 12:34:56",
                             "2024-02-30 00:00:00", "2024-05-01 24:00:00", "2024/05/01 12:34:56", "0000-00-00 00:00:00",
                             "2024-13-01 00:00:00", "2024-05-01 12:34:5x"}) {
        EXPECT_FALSE(DateTime::ParseExact(text, server)) << text;
    }
    EXPECT_EQ(DateTime::ParseExact("19991231", "yyyyMMdd"), DateTime(1999, 12, 31));
    EXPECT_FALSE(DateTime::ParseExact("1999131", "yyyyMMdd"));
    // Single letters accept one or two digits, "pm" turns 9 into 21, and the two-digit year 24 is
    // read as 2024.
    EXPECT_EQ(DateTime::ParseExact("5/1 9:05 pm 24", "M/d h:mm tt yy"), DateTime(2024, 5, 1, 21, 5));
    // Each pattern can read the text that it has written.
    DateTime date(2024, 11, 21, 13, 4, 5, 678);
    for (const char* pattern : {"yyyy/MM/dd HH:mm:ss.fff", "d MMMM yyyy h:m:s.fff tt", "ddd, dd MMM yy HHmmssfff"}) {
        EXPECT_EQ(DateTime::ParseExact(FormatDate(date, pattern), pattern), date) << pattern;
    }
}

TEST(DateTime, ParsesLeniently) {
    DateTime date(2024, 5, 1, 21, 30);
    // With slashes and the year at the end, the month comes first, so 5/1/2024 is 1 May. A final
    // "Z" is accepted without shifting the time.
    for (const char* text : {"2024-05-01 21:30:00", " 2024/5/1 21:30 ", "5/1/2024 9:30 PM", "2024-05-01T21:30:00Z",
                             "2024-05-01T21:30:00.000", "1 May 2024 21:30", "May 1, 2024 9:30:00 pm"}) {
        EXPECT_EQ(DateTime::Parse(text), date) << text;
    }
    EXPECT_EQ(DateTime::Parse("2024-05-01"), date.Date());
    // Only the time of day is compared, as the text says nothing about the date.
    EXPECT_EQ(DateTime::Parse("21:30")->TimeOfDay(), date.TimeOfDay());
    for (const char* text : {"", "soon", "2024-05-01x", "2024-05-011", "2024-05-01 25:00", "2024-02-30", "5",
                             "13/13/2024", "2024-05-01 12:30 12:31"}) {
        EXPECT_FALSE(DateTime::Parse(text)) << text;
    }
}

}  // namespace
