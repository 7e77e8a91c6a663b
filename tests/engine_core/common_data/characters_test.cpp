/*
 * Checks characters from their master rows to what the player sees: combat power, growth, grades,
 * sorting and the voice library. TheClub fills the tables with one character and his growth rows,
 * and tests add further rows where they need them. Reply then hands in the player's own data as
 * JSON. A later reply also changes a character that is already held, so the growth test keeps
 * reading the same object.
 */
#include "engine_core/common_data/characters/character_library.h"
#include "engine_core/common_data/characters/character_rank_master_wrap_data.h"
#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/characters/plain_character_sorter.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/save_data/sort_filter_save_data.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using testing::ElementsAre;
using testing::Pair;
using Calculator = CharacterCombatPowerCalculator;
using DebuffLevel = CharacterStatusCombatPowerDebuffLevel;

TEST(CombatPowerTest, CountsStatusesTheLessTheMoreTheyMakeUp) {
    const CombatPowerCurve& curve = CombatPowerCurve::Default();
    CharacterStatus strong({500, 100, 100, 100, 100, 100, 0});
    // Body makes up 500 of 1000, above the borders at 250 and 400. The five statuses of 100 count
    // in full, so Body's 500 are worth only 270.
    auto full = Calculator::CalcStatusCombatPower(strong, 10000, curve);
    EXPECT_EQ(full.power, 770);
    EXPECT_THAT(full.debuffs, ElementsAre(Pair(CharacterStatusType::Body, DebuffLevel::DebuffLevel2)));
    // The rate isn't simply applied to the finished power, as half of 770 would be 385.
    EXPECT_EQ(Calculator::CalcStatusCombatPower(strong, 5000, curve).power, 389);
    // A curve without parts lessens nothing, which leaves the plain sum.
    EXPECT_EQ(Calculator::CalcStatusCombatPower(strong, 10000, CombatPowerCurve()).power, 1000);
    // A value on the border between two parts belongs to the lower one.
    EXPECT_EQ(curve.Weigh(250, 1000).second, DebuffLevel::None);
    EXPECT_EQ(curve.Weigh(251, 1000).second, DebuffLevel::DebuffLevel1);
    EXPECT_EQ(curve.Weigh(401, 1000).second, DebuffLevel::DebuffLevel2);
    // The borders must rise, so 500 before 400 is refused on construction.
    EXPECT_THROW(CombatPowerCurve(List<networking::WrapperIntList>{{{500, 1}}, {{400, 1}}}), ArgumentError);
}

namespace {

struct TheClub : MadeUpData {
    TheClub() {
        Tables().CharaMaster().UpdateLocalData(
            New<CharaMasterObject>(CharaMasterValueObject{.id = 101,
                                                          .mRarityId = 1,
                                                          .atk = 100,
                                                          .maxLevel = 3,
                                                          .cardType = "1",
                                                          .mEnhanceIdGrowth = 1,
                                                          .mStatusAdditionIdGrowth = 1,
                                                          .mEnhanceIdLiberation = 2,
                                                          .mStatusAdditionIdLiberation = 2}));
        // Each step costs its target level in both points: going from 1 to 3 takes 2 + 3 = 5 of
        // each. The rows reach level 5, further than the character's maxLevel of 3.
        for (int64_t level : {2, 3, 4, 5}) {
            for (int64_t point : {7, 8}) {
                Tables().EnhanceLevelPointMaster().UpdateLocalData(
                    New<EnhanceLevelPointMasterObject>(EnhanceLevelPointMasterValueObject{
                        .id = level * 10 + point, .mEnhanceId = 1, .level = level, .mPointId = point, .value = level}));
            }
        }
        // Liberation levels 1 and 2 take 10 and 20 pieces in total. Rarity ids 1 to 3 have the
        // values 3 to 5, so a test notices if an id is taken for a value.
        for (int64_t level : {0, 1, 2}) {
            Tables().EnhanceLevelMaster().UpdateLocalData(New<EnhanceLevelMasterObject>(EnhanceLevelMasterValueObject{
                .id = level + 1, .mEnhanceId = 2, .level = level, .totalExp = level * 10}));
            Tables().RarityMaster().UpdateLocalData(
                New<RarityMasterObject>(RarityMasterValueObject{.id = level + 1, .value = level + 3}));
        }
        // A new row can take the place of a deleted one, so the rows aren't in order.
        Tables().CharaRarityChangeMaster().UpdateLocalData(New<CharaRarityChangeMasterObject>(
            CharaRarityChangeMasterValueObject{.id = 1, .mRarityId = 3, .liberationLevel = 2}));
        Tables().CharaRarityChangeMaster().UpdateLocalData(New<CharaRarityChangeMasterObject>(
            CharaRarityChangeMasterValueObject{.id = 2, .mRarityId = 2, .liberationLevel = 1}));
        using Addition = StatusAdditionLevelMasterValueObject;
        // The first row is for growth level 2. The second is for liberation level 1, which also
        // raises the highest level by 2.
        for (const Addition& addition :
             {Addition{.id = 1, .mStatusAdditionId = 1, .level = 2, .atk = 20, .atkRate = 10},
              Addition{.id = 2, .mStatusAdditionId = 2, .level = 1, .maxLevelGrowth = 2, .atk = 5}}) {
            Tables().StatusAdditionLevelMaster().UpdateLocalData(New<StatusAdditionLevelMasterObject>(addition));
        }
    }
};

}  // namespace

TEST_F(TheClub, GrowsWithWhatThePlayerHas) {
    Reply(R"({"chara": [{"id": 11, "uMasterId": 5, "mCharaId": 101, "level": 1}],
              "point": [{"mPointId": 7, "value": 5}, {"mPointId": 8, "value": 4}]})");
    auto character = User().PlainCharacterDataTable().GetData(11);
    EXPECT_THAT(character->GetRequiredPoints(3), ElementsAre(Pair(7, 5), Pair(8, 5)));
    // Level 2 takes 2 of each point. Level 3 takes 5, but the player has only 4 of point 8, and
    // the scarcer point decides.
    EXPECT_TRUE(character->CanLevelUp(2));
    EXPECT_FALSE(character->CanLevelUp(3));
    EXPECT_EQ(character->GetAffordableLevel(), 2);
    EXPECT_FALSE(character->CanNextLiberationLevelUp());
    EXPECT_EQ(character->GetRarityIncludeLiberation(), 3);

    Reply(R"({"point": [{"mPointId": 7, "value": 99}, {"mPointId": 8, "value": 99}],
              "charaPiece": [{"mCharaId": 101, "value": 10}]})");
    // 99 of each would pay for all the levels in the table, 14 in total, but maxLevel still ends
    // growth at 3.
    EXPECT_EQ(character->GetAffordableLevel(), 3);
    // The 10 pieces are exactly enough for the first liberation level, but not for the second,
    // which takes 20.
    EXPECT_TRUE(character->CanNextLiberationLevelUp());
    EXPECT_FALSE(character->CanLiberationLevelUp(2));

    Reply(R"({"chara": [{"id": 11, "uMasterId": 5, "mCharaId": 101, "level": 2, "newLiberationLevel": 1}]})");
    // The additions of growth and liberation come first, then the atkRate of 10 percent: (100 + 20
    // + 5) * 1.1 = 137.5, rounded down.
    EXPECT_EQ(character->CurrentStatus()[CharacterStatusType::Body], 137);
    EXPECT_EQ(character->GetRarityIncludeLiberation(), 4);
    EXPECT_EQ(character->GetRarityAt(2), 5);
    // Liberation has added 2 to the maxLevel of 3. The levels asked for below are kept between the
    // current level and this one, so 1 becomes 2 and 100 becomes 5.
    EXPECT_EQ(character->GetCurrentMaxLevel(), 5);
    EXPECT_EQ(character->CreateChangeLevelData(1)->CurrentLevel().Value(), 2);
    EXPECT_EQ(character->CreateChangeLevelData(100)->CurrentLevel().Value(), 5);
}

TEST_F(TheClub, FindsGradesInAnyOrderOfTheirRows) {
    for (int64_t number : {3, 1, 2}) {
        Tables().CharaRankMaster().UpdateLocalData(New<CharaRankMasterObject>(CharaRankMasterValueObject{
            .id = number, .type = 1, .minValue = std::to_string(number * 10), .rankNumber = number}));
    }
    using Grade = CharacterStatusRankMasterWrapData;
    struct Case {
        int64_t value, current, next;
    };
    // The grades begin at 10, 20 and 30, and a beginning belongs to its own grade. A value below
    // them all, such as 5, still gets grade 1, which is also its next one. Above the last
    // beginning, the next grade stays 3.
    for (Case grade : {Case{5, 1, 1}, Case{10, 1, 2}, Case{29, 2, 3}, Case{99, 3, 3}}) {
        EXPECT_EQ(Grade::Of(grade.value)->RankNumber(), grade.current) << grade.value;
        EXPECT_EQ(Grade::NextOf(grade.value)->RankNumber(), grade.next) << grade.value;
    }
}

TEST_F(TheClub, SortsWhomThePlayerLacksToTheEndInEveryOrder) {
    for (int64_t id : {102, 103}) {
        Tables().CharaMaster().UpdateLocalData(New<CharaMasterObject>(
            CharaMasterValueObject{.id = id, .mRarityId = id - 100, .charaType = id - 100, .cardType = "1"}));
    }
    Reply(R"({"chara": [{"id": 11, "uMasterId": 5, "mCharaId": 101, "level": 3},
                        {"id": 12, "uMasterId": 5, "mCharaId": 102, "level": 2}]})");
    List<Ref<UserPlainCharacterData>> all = User().PlainCharacterDataTable().DataList();
    // The player has 101 and 102; 103 comes only from the list of those he lacks.
    all.AddRange(User().PlainCharacterDataTable().CreateUnobtainedDataList());
    auto idsOf = [&](const save_data::PlainCharacterSortFilterData& settings) {
        std::vector<int64_t> ids;
        for (const auto& character : FilterAndSort<PlainCharacterSorter>(all, settings))
            ids.push_back(character->CharacterMId());
        return ids;
    };
    save_data::PlainCharacterSortFilterData settings;
    // 103 has the highest rarity of the three, yet it stands behind the two that the player has.
    // Turning the order round below doesn't bring it forward either.
    EXPECT_THAT(idsOf(settings), ElementsAre(102, 101, 103));
    settings.SortData.SortPriorityType = save_data::PlainCharacterSortPriorityType::Level;
    EXPECT_THAT(idsOf(settings), ElementsAre(101, 102, 103));
    settings.SortData.SortOrderType = save_data::SortOrderType::Ascending;
    EXPECT_THAT(idsOf(settings), ElementsAre(102, 101, 103));
    settings.FilterData.TypeList = {CharacterGrowthType::Vision};
    // The filter goes by charaType, here 3, and keeps a character even if the player lacks it.
    EXPECT_THAT(idsOf(settings), ElementsAre(103));
}

TEST_F(TheClub, SaysInTheLibraryWhatIsListedThere) {
    using Type = CharacterLibraryVoiceType;
    constexpr auto Parent = CharaLibraryVoiceMasterType::Parent, Self = CharaLibraryVoiceMasterType::Self;
    struct Line {
        int64_t id, useType, trustLevel;
        CharaLibraryVoiceMasterType masterType;
        int64_t masterId;
        Type voiceType;
        bool isListed;
    };
    // Row 4 takes the place of row 3, which has the same useType, and then falls out as unlisted.
    // Dropping unlisted rows first would bring row 3 back. Row 5 belongs to another parent, and
    // row 6 has the type Training, so neither is expected.
    for (const Line& line :
         {Line{1, 5, 0, Parent, 9, Type::System, true}, Line{2, 6, 3, Parent, 9, Type::System, true},
          // The line of a single version isn't listed, but the person's line that it replaces is.
          Line{3, 7, 0, Parent, 9, Type::System, true}, Line{4, 7, 0, Self, 101, Type::System, false},
          Line{5, 8, 0, Parent, 8, Type::System, true}, Line{6, 9, 0, Parent, 9, Type::Training, true},
          Line{7, 5, 0, Parent, 9, Type::In, true}}) {
        Add(Tables().CharaLibraryVoiceMaster(), {.id = line.id,
                                                 .masterType = line.masterType,
                                                 .masterId = line.masterId,
                                                 .voiceCharaNumber = 7,
                                                 .voiceType = line.voiceType,
                                                 .useType = line.useType,
                                                 .releaseTrustLevel = line.trustLevel,
                                                 .isShowDirectory = line.isListed});
    }
    auto ids = List<int64_t>::Empty();
    CharaMasterObject character(CharaMasterValueObject{.id = 101, .parentMCharaId = 9, .voiceCharaNumber = 7});
    for (const auto& voice : LibraryVoicesOf(character)) ids.Add(voice->id);
    // Rows 1 and 7 share a useType but not a voiceType, so neither replaces the other. Row 2 comes
    // last, as it needs trust level 3.
    EXPECT_THAT(ids, ElementsAre(1, 7, 2));
}
