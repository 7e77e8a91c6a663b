/*
 * Checks that ServerDate keeps the server's text unchanged through JSON and gives a fallback of
 * the caller's choice when the text is no date.
 */
#include "framework/core/server_date.h"

#include <gtest/gtest.h>

#include "platform/data/json.h"

using namespace framework;

namespace {

struct Period {
    int64_t id = 0;
    ServerDate startAt;
};
RECORD(Period, id, startAt)

TEST(ServerDateTest, StaysTheTextThatCameAndSaysWhatAMissingOneStandsFor) {
    auto period = ReadJson<Period>(R"({"id":1,"startAt":"2024-02-29 10:00:00"})");
    EXPECT_EQ(period.startAt.Or(DateTime::Min()), DateTime(2024, 2, 29, 10));
    EXPECT_EQ(WriteJson(period), R"({"id":1,"startAt":"2024-02-29 10:00:00"})");

    EXPECT_EQ(ServerDate("2024-02-29").Date(), DateTime(2024, 2, 29));
    // Empty, not a date, and a day that doesn't exist, even though 2024 is a leap year.
    for (const char* none : {"", "soon", "2024-02-30 10:00:00"}) {
        EXPECT_EQ(ServerDate(none).Or(DateTime::Max()), DateTime::Max()) << none;
    }
    EXPECT_EQ(ServerDate(DateTime(2024, 2, 9, 7, 5, 3)), "2024-02-09 07:05:03");
}

}  // namespace
