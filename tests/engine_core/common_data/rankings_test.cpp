/*
 * Checks which rankings are on show and in what order, when one is marked as new, and which cards
 * count for it. A preview row gives a ranking its dates and points through masterId to a setting,
 * which says what is measured. The fixture adds five settings, and each test adds preview rows
 * that refer to them. Adding a row with an id already used replaces the earlier one, which is how
 * a ranking ends or comes again.
 */
#include "engine_core/common_data/rankings/ranking_data.h"

#include "engine_core/master_data/characters/cards.h"
#include "tests/engine_core/common_data/made_up_data.h"

namespace engine_core::common_data {
namespace {

using namespace master_data;
using Row = RankingClientPreviewMasterValueObject;
using Setting = UserRankingSettingMasterValueObject;

struct Rankings : MadeUpData {
    Rankings() {
        auto& settings = Tables().UserRankingSettingMaster();
        Add(settings, {.id = 1, .triggerType = Setting::TotalPower});
        Add(settings, {.id = 2, .triggerType = Setting::CharacterPower, .isDaily = true});
        Add(settings, {.id = 3,
                       .triggerType = Setting::CharacterPower,
                       .additionalParamType = Setting::ProfileExtensionGrouping,
                       .additionalParamId = 1,
                       .isDaily = true});
        // A trigger type the code doesn't know; a ranking with this setting must stay hidden.
        Add(settings, {.id = 4, .triggerType = 99});
        Add(settings, {.id = 5,
                       .triggerType = Setting::CharacterPower,
                       .targetPositionType = Setting::TrainingTargetCharacter,
                       .targetType = Setting::Parents,
                       .targetIdList = {7}});
    }
    // Dates are relative to the app's clock, so the tests don't depend on the day they run.
    static framework::ServerDate In(double hours) { return framework::ServerDate(Now().AddHours(hours)); }
    static DateTime Now() { return apps::AppTime::Now(); }
    static void AddRanking(Row row) { Add(Tables().RankingClientPreviewMaster(), std::move(row)); }
    // By default a ranking has run for an hour and has another hour left, both for counting and
    // for display.
    static Row OfUsers(int64_t id, int64_t setting) {
        return {.id = id,
                .tableType = Row::UserRanking,
                .masterId = setting,
                .holdingType = Row::EventRanking,
                .startAt = In(-1),
                .endAt = In(1),
                .displayStartAt = In(-1),
                .displayEndAt = In(1)};
    }
    static std::vector<int64_t> Shown() {
        std::vector<int64_t> ids;
        for (const auto& ranking : RankingData::OnShow()) ids.push_back(ranking->MId());
        return ids;
    }
};

TEST_F(Rankings, RunningOnesComeFirstAndPartsOfOthersNotAtAll) {
    Row always = OfUsers(1, 1), over = OfUsers(2, 1), gone = OfUsers(3, 1), daily = OfUsers(4, 2);
    always.holdingType = Row::RegularRanking;
    // A regular ranking without dates is still shown.
    always.startAt = always.endAt = always.displayStartAt = always.displayEndAt = {};
    over.endAt = In(-0.5);
    gone.displayEndAt = In(-0.5);
    // Ranking 5 is a part of 4 and is reached through it. 77 has no row and has to be skipped.
    daily.mRankingClientPreviewIdListSub = {5, 77};
    daily.displayPriority = 3;
    for (const Row& row : {always, over, gone, daily, OfUsers(5, 3), OfUsers(6, 4), OfUsers(7, 66), OfUsers(8, 1)}) {
        AddRanking(row);
    }
    // 4 and 8 are running, 2 is over but still displayed, and the regular 1 comes last. 3 is past
    // its display time, 5 is a part of 4, 6 has the unknown trigger, and 7 names a setting that
    // doesn't exist.
    EXPECT_THAT(Shown(), testing::ElementsAre(4, 8, 2, 1));

    RankingData shown(4);
    EXPECT_EQ(shown.Category(), RankingTopCategorySheetType::Daily);
    // A part is found by the additionalParamType of its own setting, and one matching type out of
    // those given is enough.
    EXPECT_EQ(shown.SplitBy({Setting::ProfileExtension, Setting::ProfileExtensionGrouping})->MId(), 5);
    EXPECT_FALSE(shown.SplitBy({Setting::Character}));
}

TEST_F(Rankings, AreNewUntilLookedAtAndWhenTheyComeAgain) {
    AddRanking(OfUsers(1, 1));
    RankingData ranking(1);
    EXPECT_TRUE(ranking.IsNew());
    ranking.MarkAsSeen();
    // Cleaning up must keep the mark of a ranking that is still on display.
    RankingData::ForgetPastOnes();
    EXPECT_FALSE(ranking.IsNew());

    Row past = OfUsers(1, 1);
    past.displayEndAt = In(-0.5);
    AddRanking(past);
    // Now the display time is over, so the mark is dropped and the ranking would be new on its
    // return.
    RankingData::ForgetPastOnes();
    EXPECT_TRUE(ranking.IsNew());

    // It can also come again without a break, or while the player is away.
    ranking.MarkAsSeen();
    Row next = OfUsers(1, 1);
    // ForgetPastOnes isn't called in between, so the changed start alone has to show that this is
    // another run.
    next.startAt = In(-25);
    AddRanking(next);
    EXPECT_TRUE(RankingData(1).IsNew());
}

TEST_F(Rankings, SayWhoCounts) {
    Add(Tables().CharaMaster(), {.id = 70, .parentMCharaId = 7, .cardType = "1"});
    Add(Tables().CharaMaster(), {.id = 71, .parentMCharaId = 7, .cardType = "2"});
    Add(Tables().CharaMaster(), {.id = 80, .parentMCharaId = 8, .cardType = "1"});
    AddRanking(OfUsers(1, 5));
    AddRanking(OfUsers(2, 1));
    // Setting 5 names the parent 7, which 70 and 71 share, but only cardType 1 counts here. 80 has
    // another parent.
    EXPECT_THAT(RankingData(1).CountedCharacterMIds(), testing::ElementsAre(70));
    // Total power isn't tied to certain characters, so the list is empty.
    EXPECT_TRUE(RankingData(2).CountedCharacterMIds().IsEmpty());
}

}  // namespace
}  // namespace engine_core::common_data
