/*
 * Checks a birthday typed as three texts for year, month and day: whether it is a possible date,
 * how it is written for the server, and which age it gives.
 */
#include <gtest/gtest.h>

#include "engine_core/pages/shop/purchase_age_confirmation_modal.h"
#include "platform/data/format.h"

using namespace engine_core::pages;
using platform::DateTime;

TEST(BirthdayInput, ReadsDatesInBothKindsOfDigits) {
    struct Case {
        BirthdayInput input;
        const char* date;
        const char* apiText;
    };
    // The last day that is accepted: the 23rd passes and the 24th doesn't. February 29 needs a
    // leap year, so 2000 passes and 2001 fails.
    DateTime today(2026, 12, 23);
    for (const Case& test : {Case{{"2001", "3", "2"}, "2001-03-02", "20010302"},
                             {{"2026", "12", "23"}, "2026-12-23", "20261223"},
                             {{"2000", "02", "29"}, "2000-02-29", "20000229"},
                             {{"١٩٩٠", "٢", "١٢"}, "1990-02-12", "١٩٩٠٠٢١٢"},
                             {{"1990", "٢", "1"}, "1990-02-01", "١٩٩٠٠٢٠١"},
                             {{"2001", "02", "29"}, "", "20010229"},
                             {{"2026", "12", "24"}, "", "20261224"},
                             {{"1899", "12", "31"}, "", "18991231"},
                             {{"99", "12", "31"}, "", "991231"},
                             {{"", "1", "1"}, "", "0101"}}) {
        auto date = test.input.Read(today);
        EXPECT_EQ(date ? FormatDate(*date, "yyyy-MM-dd") : "", test.date);
        // This text is built even if the date is invalid. One part in Arabic digits turns all of
        // it into such digits.
        EXPECT_EQ(test.input.ApiText(), test.apiText);
    }
}

TEST(BirthdayInput, CountsFullYears) {
    DateTime today(2026, 12, 23);
    // The birthday itself completes the year, the day before doesn't. November 30 counts although
    // its day is above 23.
    EXPECT_EQ(BirthdayInput::AgeOf(DateTime(2010, 12, 23), today), 16);
    EXPECT_EQ(BirthdayInput::AgeOf(DateTime(2008, 12, 24), today), 17);
    EXPECT_EQ(BirthdayInput::AgeOf(DateTime(2008, 11, 30), today), 18);
}
