/*
 * Checks the training data wrappers and the skill, festival and prize lookups against the tables
 * of the fixture. Where the tables have no fitting row, a test writes one with UpdateLocalData and
 * only then builds the wrapper by id, because the wrapper finds its row through the table. Small
 * lambdas do both steps at once and reuse one id, so each call replaces the row of the call
 * before. Much of what is checked concerns borders, such as the level at which something unlocks
 * or the day on which points end, and text in rows that can't be parsed.
 */
#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/matches/versus_enemy_match_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/skills/training_reward_skills.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/training_board_rewards.h"
#include "engine_core/common_data/training/training_event_skills.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/training_growth.h"
#include "engine_core/master_data/characters/training_statuses.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/cards.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/master_data/training/status_types.h"
#include "engine_core/save_data/sort_filter_save_data.h"
#include "tests/sandbox/training_tables.h"

namespace engine_core::common_data {
namespace {

using testing::ElementsAre;
using testing::Gt;
using testing::SizeIs;

constexpr int64_t Keeper = 10011001, Striker = 10020001, StrikersCard = 20020001;

// A type of its own gives these tests their own suite name; the tables and their setup come from
// the base.
struct TrainingData : TrainingTables {};

TEST_F(TrainingData, ShowsEverythingThatLiesOnTheBoard) {
    for (const auto& row : Tables().TrainingBoardEventMaster().Values()) {
        // ASSERT ends the test at the first row that can't be wrapped, because the next line
        // builds a wrapper from the same id.
        ASSERT_TRUE(TrainingBoardEventMasterWrapData::CanWrap(row.id)) << row.id;
        EXPECT_FALSE(TrainingBoardEventMasterWrapData(row.id).PieceDescription().empty()) << row.id;
    }
    for (const auto& row : Tables().TrainingBoardItemMaster().Values()) {
        ASSERT_TRUE(TrainingBoardItemMasterWrapData::CanWrap(row.id)) << row.id;
        // Effect() is followed without a check, so an item row has to lead to an effect before its
        // text can be looked at.
        EXPECT_FALSE(TrainingBoardItemMasterWrapData(row.id).Effect()->PieceDescription({}).empty()) << row.id;
    }
}

TEST_F(TrainingData, TellsWhatThingsOfTheBoardDo) {
    TrainingBoardItemMasterWrapData flask(1);
    EXPECT_EQ(flask.Details(), flask.Effect()->Description());

    // The effect adds a bonus, but the row doesn't say which.
    master_data::TrainingBoardEventStatusMasterValueObject row;
    row.id = 999;
    row.effectType = static_cast<int64_t>(ExerciseStatusEventEffectType::ExerciseAddExtraBonus);
    row.description = "More of everything";
    Tables().TrainingBoardEventStatusMaster().UpdateLocalData(
        New<master_data::TrainingBoardEventStatusMasterObject>(row));
    // Only the status is filled in, so the text can come from nowhere but row 999. TryCreate finds
    // that row because it was written just before.
    TrainingBoardRewardData reward{.status = TrainingBoardEventStatusMasterWrapData::TryCreate(999)};
    EXPECT_EQ(reward.Description(), "More of everything");
}

// The timetable row has two ends. viewEndAt stays in 2099 for both calls, so endAt alone decides:
// with 2099 the match is new, with 2021 it isn't, although the time for viewing still runs. The
// clock has to stand between those years for this to hold.
TEST_F(TrainingData, AnEventThatIsOverIsNoNews) {
    master_data::HuntMasterValueObject hunt;
    hunt.id = 4;
    hunt.lotteryType = 1;
    Tables().HuntMaster().UpdateLocalData(New<master_data::HuntMasterObject>(hunt));
    master_data::HuntEnemyMasterValueObject enemy;
    enemy.id = 1;
    enemy.mHuntId = 4;
    Tables().HuntEnemyMaster().UpdateLocalData(New<master_data::HuntEnemyMasterObject>(enemy));
    // Writes timetable row 4 again with another end. The hunt, its enemy and this row belong
    // together through hunt id 4.
    auto isNews = [](const char* endAt) {
        master_data::HuntTimetableMasterValueObject row;
        row.id = 4;
        row.mHuntId = 4;
        row.type = 1;
        row.startAt = "2020-01-01 00:00:00";
        row.endAt = endAt;
        row.viewEndAt = "2099-01-01 00:00:00";
        Tables().HuntTimetableMaster().UpdateLocalData(New<master_data::HuntTimetableMasterObject>(row));
        // The group is built anew for each call, so it can't answer from the earlier row. The
        // result is followed unchecked, which needs hunt 4 to be in the table.
        return VersusEnemyMatchGroupData::TryCreate(4)->HasNewMatch();
    };
    EXPECT_TRUE(isNews("2099-01-01 00:00:00"));
    EXPECT_FALSE(isNews("2021-01-01 00:00:00"));
}

TEST_F(TrainingData, ReadsWhatMakesExercisesBetter) {
    // Takes the row by value, so the caller names only the fields that matter and the id is filled
    // in here. Each call writes over row 999; read what you need from one wrapper before making
    // the next.
    auto effect = [](master_data::TrainingBoardEventStatusMasterValueObject row) {
        row.id = 999;
        Tables().TrainingBoardEventStatusMaster().UpdateLocalData(
            New<master_data::TrainingBoardEventStatusMasterObject>(row));
        return TrainingBoardEventStatusMasterWrapData(999);
    };
    using enum TrainingBoardEventCategoryId;
    // Each map gives the same key a different number, so mixing up two maps would show: None has
    // to read 1, StatusGainMul 2 and StatusGainAdd 3. The key atk comes out as
    // CharacterStatusType::Body.
    auto bonus = effect({.practiceParamRateMap = R"({"atk": 1})",
                         .afterPracticeParamRateMap = R"({"atk": 2})",
                         .afterPracticeParamAddMap = R"({"atk": 3})"});
    EXPECT_EQ(bonus.StatusBonus(None)[CharacterStatusType::Body], 1);
    EXPECT_EQ(bonus.StatusBonus(StatusGainMul)[CharacterStatusType::Body], 2);
    EXPECT_EQ(bonus.StatusBonus(StatusGainAdd)[CharacterStatusType::Body], 3);
    // The rates sit on both sides of a border, which belongs to the lower grade: 2500 is still
    // Small and 2501 is Medium, 7500 is still Large and 7501 is SuperLarge.
    for (auto [rate, grade] : {std::pair(2500, MitigationConditionEffectGrade::Small),
                               {2501, MitigationConditionEffectGrade::Medium},
                               {7500, MitigationConditionEffectGrade::Large},
                               {7501, MitigationConditionEffectGrade::SuperLarge}}) {
        EXPECT_EQ(effect({.conditionDiscountRate = rate}).MitigationGrade(), grade) << rate;
    }
    // The empty object counts as a bonus too, so two entries come out although only the first has
    // an exercise type.
    EXPECT_THAT(effect({.conditionEffectGradeUpMapOnType = R"([{"practiceType": 3}, {}])"}).ExtraBonuses(), SizeIs(2));
    // No text, a bare number and JSON that breaks off all give an empty list instead of an error.
    for (const char* nothing : {"", "0", "[{"})
        EXPECT_THAT(effect({.conditionEffectGradeUpMapOnType = nothing}).ExtraBonuses(), SizeIs(0)) << nothing;
}

TEST_F(TrainingData, KnowsWhatCardsBringAtWhichLevel) {
    auto items = OwnedTrainingBoardItemData::ListOf(Keeper, 5);
    // Both items are listed, locked or not, and the ASSERT protects the two indexes below.
    ASSERT_THAT(items, SizeIs(2));
    EXPECT_FALSE(items[0]->IsLocked());
    EXPECT_TRUE(items[1]->IsLocked());
    // Compares two levels of the same card. Going from 5 to 25 brings one new item and going from
    // 5 to 24 brings none, so the border is level 25 itself.
    EXPECT_THAT(OwnedTrainingBoardItemData::ListOfNew(Keeper, 5, 25), SizeIs(1));
    EXPECT_THAT(OwnedTrainingBoardItemData::ListOfNew(Keeper, 5, 24), SizeIs(0));
}

TEST_F(TrainingData, ListsWhatCoachesTeachOnce) {
    // Gives character 77 a reward through two tables: one row holds the JSON, the other leads from
    // the character to it. Both use the same id, so each call needs a fresh one.
    auto add = [](int64_t id, const char* abilities) {
        Tables().TrainingEventRewardMaster().UpdateLocalData(New<master_data::TrainingEventRewardMasterObject>(
            master_data::TrainingEventRewardMasterValueObject{.id = id, .getAbilityJson = abilities}));
        Tables().CharaTrainingCoachRankRewardMaster().UpdateLocalData(
            New<master_data::CharaTrainingCoachRankRewardMasterObject>(
                master_data::CharaTrainingCoachRankRewardMasterValueObject{
                    .id = id, .mCharaId = 77, .mTrainingEventRewardId = id}));
    };
    add(901,
        R"([{"id": 101, "level": 2, "coachCharaLevelMin": 10}, {"id": 101, "level": 1}, {"id": 99999, "level": 1}])");
    add(902, R"([{"id": 101, "level": 2, "coachCharaLevelMin": 5}])");
    add(903, "oops");
    // Five entries go in and two skills come out. Skill 101 at level 2 stands in two rewards, with
    // owner levels 10 and 5, and is kept once with the lower one, 5. Skill 101 at level 1 is the
    // other. The unknown 99999 and the unreadable "oops" are dropped without harm to the rest.
    auto skills = FindCoachSkills(77);
    ASSERT_THAT(skills, SizeIs(2));
    EXPECT_EQ(skills[0].unlockOwnerLevel, 5);
    EXPECT_TRUE(skills[0].Display(4).IsLocked());
    EXPECT_FALSE(skills[0].Display(5).IsLocked());
    EXPECT_THAT(FindStorySkills(Striker), SizeIs(Gt(1)));
    // Character 77 has only the coach rewards written above, and these mustn't turn up among the
    // story skills.
    EXPECT_THAT(FindStorySkills(77), SizeIs(0));
}

TEST_F(TrainingData, TellsWhatATrainingCanTeach) {
    // Puts a single card of the given level into an otherwise empty selection and maps skill ids
    // to levels. Skills that aren't acquirable yet are left out, which is why a higher level makes
    // the map longer. If a skill came twice, the later level would replace the earlier one.
    auto teaches = [](int64_t level, save_data::TrainingRewardBattleSkillFilterData filter = {}) {
        networking::CharaV2Base card{.id = 1, .uMasterId = 1, .mCharaId = Keeper, .level = level};
        auto skills = FindTrainingRewardSkills({New<UserPlainCharacterData>(card), {}}, {{}}, {{}});
        std::map<int64_t, int64_t> levels;
        for (const TrainingRewardBattleSkill& each : skills) {
            if (each.IsAcquirable() && TrainingRewardBattleSkillSorter::Passes(each, filter))
                levels[each.skill->MId()] = each.level;
        }
        return levels;
    };
    using Levels = std::map<int64_t, int64_t>;
    EXPECT_EQ(teaches(1), (Levels{{101, 1}}));
    EXPECT_EQ(teaches(20), (Levels{{101, 1}, {104, 1}, {302, 2}}));
    // The same card at the same level as before, so the filter alone takes away 101 and 104.
    EXPECT_EQ(teaches(20, {.RarityList = {4}}), (Levels{{302, 2}}));
}

TEST_F(TrainingData, SkillsCanBeForKeepersAlone) {
    // Writes skill 999 again with another condition, then wraps it, so that each condition is
    // judged by itself.
    auto isFor = [](const char* condition, save_data::TrainingRewardBattleSkillPlayerType player) {
        Tables().AbilityMaster().UpdateLocalData(New<master_data::AbilityMasterObject>(
            master_data::AbilityMasterValueObject{.id = 999, .acquireConditionJson = condition}));
        return TrainingRewardBattleSkillSorter::IsFor(BattleSkillMasterWrapData(999), player);
    };
    using enum save_data::TrainingRewardBattleSkillPlayerType;
    // A condition that can't be read keeps nobody out. Neither does type 2, even with the value 2
    // that makes a skill the keepers' own when the type is 1.
    for (const char* everybodys : {"", "0", "what?", R"([{"type": 2, "value": 2}])"})
        EXPECT_TRUE(isFor(everybodys, FieldPlayer)) << everybodys;
    // The condition may be a single object or a list of them. In the second text valueList wins
    // over value: the list holds 2, which means keepers, although value says 1.
    for (const char* keepers : {R"({"type": 1, "value": 2})", R"([{"type": 1, "valueList": [2], "value": 1}])"}) {
        EXPECT_FALSE(isFor(keepers, FieldPlayer)) << keepers;
        EXPECT_TRUE(isFor(keepers, GoalKeeper)) << keepers;
    }
}

TEST_F(TrainingData, BoostsCardsInTheirScenarios) {
    auto scenarios = TrainingScenarioMasterWrapData::OpenOnes();
    ASSERT_THAT(scenarios, SizeIs(Gt(1)));
    EXPECT_THAT(scenarios[0]->Descriptions(), SizeIs(1));
    EXPECT_FALSE(scenarios[0]->IsBoosted(Striker));
    EXPECT_TRUE(scenarios[1]->IsBoosted(Striker));
    // IsBoosted takes the id of a card as well as that of a character, and both have to give the
    // same answer.
    EXPECT_TRUE(scenarios[1]->IsBoosted(StrikersCard));
    EXPECT_THAT(scenarios[1]->BoostSkills(), SizeIs(4));
}

// With the clock an hour into each day, day -1 has nothing, day 0 has points, day 13 still runs
// but gives no points, and on day 14 the festival is over.
TEST_F(TrainingData, FestivalsEndTwice) {
    DateTime start = Tables().FestivalTimetableMaster().FindData(1)->startAt.Or({});
    auto at = [&](int32_t day) {
        // Moves the clock that the whole app shares, so later checks that ask for the current time
        // see the day of the last call.
        apps::AppTime::SyncTime(framework::ServerDate(start.AddDays(day).AddHours(1)));
        auto festival = TrainingFestivalData::OfFestival(1);
        return std::pair(festival->IsRunning(), festival->CanEarnPoints());
    };
    EXPECT_EQ(at(-1), std::pair(false, false));
    EXPECT_EQ(at(0), std::pair(true, true));
    EXPECT_TRUE(FindFestivalBoostedCards(1).contains(Keeper));
    EXPECT_FALSE(FindFestivalBoostedCards(2).contains(Keeper));
    EXPECT_EQ(at(13), std::pair(true, false));
    EXPECT_EQ(at(14), std::pair(false, false));
    // The time is handed in here, so it doesn't matter that the clock stands at day 14 by now. The
    // start itself counts, while the moment 13 days later is already too late.
    EXPECT_TRUE(TrainingFestivalData::CouldEarnPointsAt(start));
    EXPECT_FALSE(TrainingFestivalData::CouldEarnPointsAt(start.AddDays(13)));
}

TEST_F(TrainingData, FestivalPrizesThatAreLeftComeFirst) {
    using Prize = networking::FestivalPrizeContent;
    List<Prize> prizes = {{.mFestivalPrizeContentId = 1},
                          {.mFestivalPrizeContentId = 2, .isUnlimited = true},
                          {.mFestivalPrizeContentId = 3, .restCount = 5},
                          {.mFestivalPrizeContentId = 4, .restCount = 1}};
    prizes[3].isFeatured = true;
    // The featured prize 4 goes first although only one is left. Prize 2 has no limit and comes
    // before prize 3 with its five, and prize 1, with neither a count nor the unlimited mark, goes
    // last.
    SortPrizes(prizes);
    std::vector<int64_t> order;
    for (const Prize& prize : prizes) order.push_back(prize.mFestivalPrizeContentId);
    EXPECT_THAT(order, ElementsAre(4, 2, 3, 1));
}

}  // namespace
}  // namespace engine_core::common_data
