/*
 * Checks which times a range counts as its own, with its ends given as dates or as text. Contains
 * takes both ends in, while Encloses leaves both out.
 */
#include "engine_core/utilities/period.h"

#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"

namespace engine_core {
namespace {

TEST(PeriodTest, RulesDifferAtTheEndsAndWithoutThem) {
    const DateTime noon(2026, 1, 1, 12), one(2026, 1, 1, 13);
    struct {
        Period period;
        DateTime time;
        bool isContained, isEnclosed;
    } cases[] = {
        {{noon, one}, noon + TimeSpan(0, 30, 0), true, true},
        {{noon, one}, noon, true, false},
        {{noon, one}, one, true, false},
        {{noon, one}, one + TimeSpan(1), false, false},
        {{"", "2026-01-01 13:00:00"}, noon, true, false},
        {{"2026-01-01 11:00:00", "soon"}, noon, false, false},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(each.period.Contains(each.time), each.isContained) << &each - cases;
        EXPECT_EQ(each.period.Encloses(each.time), each.isEnclosed) << &each - cases;
    }

    apps::AppTime::SyncTime("2026-01-01 12:00:00");
    // The range is a single instant, so just a clock that reads exactly noon falls into it.
    // SyncTime has set that time, and the reset further down gives it up again.
    Period moment{noon, noon};
    EXPECT_TRUE(moment.WasOpenAtLastReply());
    apps::AppTime::InitializeStaticFields();
    EXPECT_FALSE(moment.IsOpen());
}

}  // namespace
}  // namespace engine_core
