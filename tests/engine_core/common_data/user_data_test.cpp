/*
 * Checks how the user's data follows what the server sends. Replies come in two ways: as JSON
 * through Reply, or as a typed response that ReplyHook::TellAll hands over for one endpoint.
 * User() then gives access to the tables and observable values that were changed. Energy depends
 * on the time as well, so its tests move the clock with SyncTime and ask the same object again.
 * The tests share a fixture with a few characters and two kinds of stamina.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/matches/user_versus_enemy_matches_data.h"
#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/economy/stamina.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/events/hunts.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using namespace engine_core::networking;

namespace {

// Supplies the master rows that replies refer to. Character 101 has cardType 1 and character 201
// has cardType 2, which decides below whether a character is counted among the plain ones.
struct TheUserData : MadeUpData {
    TheUserData() {
        Tables().CharaMaster().UpdateLocalData(
            New<CharaMasterObject>(CharaMasterValueObject{.id = 101, .cardType = "1"}));
        Tables().CharaMaster().UpdateLocalData(
            New<CharaMasterObject>(CharaMasterValueObject{.id = 201, .cardType = "2"}));
        using Stamina = StaminaMasterValueObject;
        // Stamina 1 regains one point every 300 seconds up to 100. Stamina 2 has another cureType
        // and no seconds: it is refilled to 5 with the change of day.
        Tables().StaminaMaster().UpdateLocalData(
            New<StaminaMasterObject>(Stamina{.id = 1, .cureType = 1, .max = 100, .cureSecond = 300}));
        Tables().StaminaMaster().UpdateLocalData(New<StaminaMasterObject>(Stamina{.id = 2, .cureType = 2, .max = 5}));
        for (int64_t tag : {7, 8}) {
            // The bonus is the tag minus 5, so tag 7 adds 2 and tag 8 adds 3, or 5 together.
            Tables().StaminaAdditionMaster().UpdateLocalData(
                New<StaminaAdditionMasterObject>(StaminaAdditionMasterValueObject{
                    .id = tag, .mStaminaId = 1, .adminTagId = tag, .additionValue = tag - 5}));
        }
    }
};

}  // namespace

TEST_F(TheUserData, TakesWhatAReplyMentionsAndKeepsTheRest) {
    // Character 12 is of cardType 2, so it must not show up in the plain table.
    Reply(R"({"point": [{"mPointId": 1, "value": 500}], "pointPaid": 20, "title": [7],
              "chara": [{"id": 11, "mCharaId": 101, "level": 3}, {"id": 12, "mCharaId": 201}], "unlockedSystemNumber": [200001]})");
    auto gold = User().PointDataTable().GetData(1);
    auto character = User().PlainCharacterDataTable().GetData(11);
    std::vector<int64_t> balances;
    // Subscribing delivers the current 500 at once. That is why the list starts with it, although
    // the reply came earlier.
    auto watch = gold->PossessionCount().Subscribe([&](int64_t value) { balances.push_back(value); });

    // A reply without points must neither reset the balance nor notify the subscriber, otherwise
    // there would be a third entry in balances.
    Reply("{}");
    Reply(R"({"point": [{"mPointId": 1, "value": 450}], "chara": [{"id": 11, "mCharaId": 101, "level": 4}],
              "title": [7, 8]})");
    // An empty argument is accepted too and leaves everything as it was.
    User().UpdateFromEveryReply({});

    EXPECT_THAT(balances, testing::ElementsAre(500, 450));
    // The object was fetched before the second reply, so this shows that it is updated in place
    // instead of being replaced.
    EXPECT_EQ(character->CurrentLevel().Value(), 4);
    EXPECT_FALSE(User().PlainCharacterDataTable().ExistsData(12));
    EXPECT_EQ(User().PaymentData().PointPaid(), 20);
    // Title 7 came in both replies but is listed once.
    EXPECT_THAT(User().ProfileData().TitleDataList(), testing::ElementsAre(7, 8));
    EXPECT_TRUE(User().ContentLockStatusData().IsUnlocked(LockTargetContentType::Guild));
    EXPECT_FALSE(User().ContentLockStatusData().IsUnlocked(LockTargetContentType::PvP));
    // Asking for an unknown point gives an object with the value 0 rather than null, so the caller
    // can go on without a check.
    EXPECT_EQ(User().PointDataTable().GetData(99)->PossessionCount().Value(), 0);
}

TEST_F(TheUserData, OffersTheIconsOfEverybodyThoughTheTablesComeLater) {
    // There are no icon rows yet at this time, so just the user's own icon 9 can be taken.
    Reply(R"({"icon": [9]})");
    Add(Tables().IconMaster(), {.id = 2, .isPrimary = true});
    Add(Tables().IconMaster(), {.id = 1, .isPrimary = true});
    Add(Tables().IconMaster(), {.id = 3});
    Reply(R"({"icon": [9, 8]})");
    // Primary icons belong to everybody. They join on the second reply, ordered by id although 2
    // was added before 1, and ahead of the new 8. Icon 3 is neither primary nor owned and stays
    // out.
    EXPECT_THAT(User().ProfileData().IconDataList(), testing::ElementsAre(9, 1, 2, 8));
}

TEST_F(TheUserData, HasNoNewsOfEquipmentThatNobodyCanWearYet) {
    Add(Tables().CharaMaster(), {.id = 301, .cardType = "3"});
    Reply(R"({"charaVariableTrainer": [{"id": 5, "mCharaId": 301}]})");
    EXPECT_FALSE(News::AreThere("Equipment"));
    // No equipment arrives with this reply. The piece from before becomes news once 441001 is
    // unlocked, so it wasn't forgotten in the meantime.
    Reply(R"({"unlockedSystemNumber": [441001]})");
    EXPECT_TRUE(News::AreThere("Equipment"));
}

TEST_F(TheUserData, RenewsTagsAndLosesThem) {
    Reply(R"({"tagObj": [{"adminTagId": 5, "expireAt": "2026-04-01 00:00:00"}]})");
    // The same adminTagId replaces the earlier entry along with its expiry, instead of adding a
    // second one.
    Reply(R"({"tagObj": [{"adminTagId": 5, "expireAt": "2026-05-01 00:00:00"}]})");
    ASSERT_EQ(User().TagDataList().Count(), 1);
    EXPECT_EQ(User().TagDataList()[0].expireAt, "2026-05-01 00:00:00");
    Reply(R"({"tagLost": [5]})");
    EXPECT_EQ(User().TagDataList().Count(), 0);
}

TEST_F(TheUserData, CountsPointsUntilTheyExpire) {
    Reply(R"({"pointExpiryList": [{"mPointId": 3, "expireAt": "2026-12-01 12:00:00", "value": 10},
                                  {"mPointId": 3, "expireAt": "2026-12-02 12:00:00", "value": 5}]})");
    // Entries are told apart by point and expiry together. This one replaces the 5 of 2 December
    // and leaves the 10 of 1 December alone.
    Reply(R"({"pointExpiryList": [{"mPointId": 3, "expireAt": "2026-12-02 12:00:00", "value": 7}]})");
    DateTime noon(2026, 12, 1, 12, 0, 0);
    // A point still counts in the very second in which it expires: 10 + 7 = 17. One second later
    // just the 7 is left.
    EXPECT_EQ(User().PaymentData().GetUnexpiredValue(3, noon), 17);
    EXPECT_EQ(User().PaymentData().GetUnexpiredValue(3, noon + TimeSpan::FromSeconds(1)), 7);
}

TEST_F(TheUserData, RegainsEnergyWithTime) {
    apps::AppTime::SyncTime("2026-05-01 12:00:00");
    Reply(R"({"stamina": [{"mStaminaId": 1, "currentStamina": 40, "staminaCuredAt": "2026-05-01 11:43:20"},
                          {"mStaminaId": 2, "currentStamina": 1, "staminaCuredAt": "2026-04-30 23:50:00"}]})");
    auto bitByBit = User().EnergyDataTable().GetData(EnergyType::Training);
    // From 11:43:20 to 12:00:00 are 1000 seconds. Divided by 300 that is 3 whole points, so 40 + 3
    // = 43, with 100 seconds left over.
    EXPECT_EQ(bitByBit->CalcCurrentValue(), 43);
    apps::AppTime::SyncTime("2026-05-01 02:00:00");
    // With the clock before staminaCuredAt, the elapsed time is negative. It must not take points
    // away from the stored 40.
    EXPECT_EQ(bitByBit->CalcCurrentValue(), 40) << "after the clock was put back";
    apps::AppTime::SyncTime("2026-05-01 12:00:00");
    // Of the 300 seconds 100 have passed, so 200 remain. The tolerance allows for the time that
    // the test itself takes.
    EXPECT_NEAR(bitByBit->CalcTimeToNextRecoverySeconds(), 200, 2);
    auto daily = User().EnergyDataTable().GetData(EnergyType::VersusEnemyRegularMatch);
    // Midnight has passed since 23:50, so the single point left has become the full 5. The next
    // refill is at midnight, 12 hours away.
    EXPECT_EQ(daily->CalcCurrentValue(), 5);
    EXPECT_NEAR(daily->CalcTimeToNextRecoverySeconds(), 12 * 60 * 60, 2);
    apps::AppTime::SyncTime("2026-05-02 12:00:00");
    // A day later far more than the 60 points that were lacking have been earned.
    EXPECT_TRUE(bitByBit->IsFull());
    Reply(R"({"stamina": [{"mStaminaId": 1, "currentStamina": 120}]})");
    // The server may grant more than the maximum of 100, and the surplus isn't cut off.
    EXPECT_EQ(bitByBit->CalcCurrentValue(), 120);
}

TEST_F(TheUserData, AddsEnergyForPasses) {
    apps::AppTime::SyncTime("2026-05-01 12:00:00");
    Reply(R"({"tagObj": [{"adminTagId": 7, "expireAt": "2026-06-01 00:00:00"},
                         {"adminTagId": 8, "expireAt": "2026-06-01 00:00:00"}],
              "stamina": [{"mStaminaId": 1, "additionStaminaUsed": 2, "additionUseDate": "2026-05-01 08:00:00"}]})");
    auto energy = User().EnergyDataTable().GetData(EnergyType::Training);
    // Both tags are valid and give 2 + 3 = 5, of which 2 were used on the same day.
    EXPECT_EQ(energy->CalcCurrentAdditionValue(false), 3);
    // Using 2 of the remaining 3 would leave 1.
    EXPECT_EQ(energy->GetAdditionValueRemainingUse(2, false), 1);
    apps::AppTime::SyncTime("2026-05-02 12:00:00");
    // The use was on an earlier day, so it no longer counts and all 5 are back.
    EXPECT_EQ(energy->CalcCurrentAdditionValue(false), 5);
    apps::AppTime::SyncTime("2026-06-02 12:00:00");
    // Both tags ran out on 1 June, and the bonus went with them.
    EXPECT_EQ(energy->CalcCurrentAdditionValue(false), 0);
}

TEST_F(TheUserData, RaisesCombatPowerAndTakesTheServersWordForIt) {
    UserGetDataAPIResponse response;
    response.user.maxCombatPower = "1500";
    response.user.finishedTutorialNumberList = {1, 20};
    ReplyHook::TellAll(UserGetDataEndpoint::entry, &response);
    EXPECT_TRUE(User().TutorialStatusData().IsSkipped());
    // A lower value, a text that isn't a number and an equal value all leave the stored power as
    // it is.
    for (const char* power : {"1200", "much", "1500"}) User().ProfileData().UpdateCombatPower(power);
    EXPECT_EQ(User().ProfileData().CombatPower().Value(), "1500");
    User().ProfileData().UpdateCombatPower("1600");
    EXPECT_EQ(User().ProfileData().CombatPower().Value(), "1600");
    // A local update can just raise the power, but the server's value is taken even if it is
    // lower, here 1500 after 1600.
    ReplyHook::TellAll(UserGetDataEndpoint::entry, &response);
    EXPECT_EQ(User().ProfileData().CombatPower().Value(), "1500");
}

TEST_F(TheUserData, RaisesItsRankWhenABetterTeamIsSaved) {
    UserGetDataAPIResponse loggedIn;
    loggedIn.user.maxDeckRank = 5;
    ReplyHook::TellAll(UserGetDataEndpoint::entry, &loggedIn);
    // Saving a team of rank 3 doesn't lower the best rank of 5, but one of rank 6 raises it. Each
    // pair holds the rank saved and the best rank expected after it.
    for (auto [saved, expected] : {std::pair{3, 5}, {6, 6}}) {
        DeckEditAPIResponse response;
        response.deckList = {DeckBase{.partyNumber = 1, .rank = saved}};
        ReplyHook::TellAll(DeckEditEndpoint::entry, &response);
        EXPECT_EQ(User().ProfileData().MaxDeckRank().Value(), expected);
    }
}

TEST_F(TheUserData, KnowsAnEventFromItsNextOne) {
    constexpr int64_t team = 31, tower = 3;
    // Both rounds use the same timetable id with another start. What was remembered in the first
    // round must not be found in the second, so the records depend on the start as well as on the
    // id.
    for (const char* start : {"2026-03-02 00:00:00", "2026-03-30 00:00:00"}) {
        Add(Tables().HuntTimetableMaster(), {.id = tower, .startAt = start});
        EXPECT_FALSE(WasTried(team, tower) || IsTowerComplete(tower)) << start;
        RememberTried({team}, tower);
        // Both functions return true when they record something new. Because of the &&,
        // RememberTower is called just if RememberOpening succeeded.
        EXPECT_TRUE(RememberOpening(team, tower) && RememberTower(tower, true)) << start;
        EXPECT_TRUE(WasTried(team, tower) && IsTowerComplete(tower)) << start;
        // Repeating them records nothing new, so both return false.
        EXPECT_FALSE(RememberOpening(team, tower) || RememberTower(tower, true)) << start;
    }
}

TEST_F(TheUserData, TellsOfATowerWhileAFloorIsOpenAndUntried) {
    constexpr int64_t tower = 3, firstFloor = 31, secondFloor = 32;
    Add(Tables().HuntMaster(), {.id = tower, .lotteryType = 1, .isClosedOnceWin = true});
    Add(Tables().HuntTimetableMaster(),
        {.id = tower, .mHuntId = tower, .startAt = "2020-01-01 00:00:00", .type = 1, .endAt = "2099-01-01 00:00:00"});
    for (int64_t floor : {firstFloor, secondFloor}) Add(Tables().HuntEnemyMaster(), {.id = floor, .mHuntId = tower});
    // The group is created anew for each question, so it reflects what has been remembered up to
    // then.
    auto isNews = [] { return VersusEnemyMatchGroupData::TryCreate(tower)->HasNewMatch(); };
    EXPECT_TRUE(isNews());
    RememberTried({firstFloor}, tower);
    // The second floor hasn't been tried either, but it isn't open yet. It becomes news with
    // RememberOpening, which the first floor didn't need.
    EXPECT_FALSE(isNews());
    RememberOpening(secondFloor, tower);
    EXPECT_TRUE(isNews());
    RememberTried({secondFloor}, tower);
    EXPECT_FALSE(isNews());
}

TEST_F(TheUserData, BeginsAnewAfterARelease) {
    Reply(R"({"point": [{"mPointId": 1, "value": 500}]})");
    UserDataManager::ReleaseInstance();
    // User() works again right after the release, but with a new manager that knows nothing of the
    // point.
    EXPECT_FALSE(User().PointDataTable().ExistsData(1));
}
