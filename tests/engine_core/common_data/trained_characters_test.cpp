/*
 * Checks how a player's trained characters are built from server replies, how their combat power
 * and rank come about, and how a list of them is sorted and filtered. The fixture fills small
 * master tables first, because the replies name characters, abilities and ranks by id and the data
 * objects look them up there. Replies then go through the same update path into the user's table,
 * which the tests read back.
 */
#include "engine_core/common_data/characters/trained_character_sorter.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/networking/records/training/progress.h"
#include "engine_core/save_data/sort_filter_save_data.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using namespace engine_core::save_data;
using testing::ElementsAre;

namespace {

struct TrainedCharacters : MadeUpData {
    TrainedCharacters() {
        for (int64_t id : {101, 102}) {
            Tables().CharaMaster().UpdateLocalData(New<CharaMasterObject>(
                CharaMasterValueObject{.id = id, .parentMCharaId = 100, .cardType = "1", .mElementId = id - 100}));
        }
        Tables().AbilityMaster().UpdateLocalData(
            New<AbilityMasterObject>(AbilityMasterValueObject{.id = 7, .combatPower = 50}));
        // The ranks begin at 0, 100 and 200, and are worth 10, 20 and 30 points. A combat power of
        // 150 therefore gives rank 2.
        for (int64_t rank = 1; rank <= 3; ++rank) {
            Tables().CharaRankMaster().UpdateLocalData(New<CharaRankMasterObject>(CharaRankMasterValueObject{
                .id = rank, .type = 2, .minValue = std::to_string((rank - 1) * 100), .rankNumber = rank}));
            Tables().CharaRankPointMaster().UpdateLocalData(New<CharaRankPointMasterObject>(
                CharaRankPointMasterValueObject{.id = rank, .rankNumber = rank, .mPointId = 5, .value = rank * 10}));
        }
    }

    UserTrainedCharacterDataTable& table = User().TrainedCharacterDataTable();
};

}  // namespace

TEST_F(TrainedCharacters, FollowRepliesInPlace) {
    Reply(R"({"charaVariable": [
        {"id": 1, "mCharaId": 101, "atk": 10, "abilityList": [{"l": [7, 1]}, {"l": [999, 1]}],
         "supportDetailJson": [{"mCharaId": 102, "supportType": 1}, {"mCharaId": 101, "level": 12}]},
        {"id": 2, "mCharaId": 102}, {"id": 3, "mCharaId": 999}, {"id": 4, "mCharaId": 101}],
        "charaVariableLost": [4, 77]})");
    // Character 3 is left out because no master row has the id 999, and 4 because the same reply
    // lists it as lost. The lost id 77 belongs to nobody and does no harm.
    ASSERT_EQ(table.DataList().Count(), 2);
    Ref<UserTrainedCharacterData> first = table.GetData(1);
    int64_t before = first->CombatPower();
    // Ability 7 alone brings 50, and the attack adds to it. The unknown ability 999 doesn't stop
    // the calculation.
    EXPECT_GT(before, 50);
    // The level comes from the support entry that names the character himself, not from the
    // supporter 102.
    EXPECT_EQ(first->TrainedPlainCharacterData()->CurrentLevel().Value(), 12);
    EXPECT_FALSE(table.GetData(2)->TrainedPlainCharacterData());

    Reply(R"({"charaVariable": [{"id": 1, "mCharaId": 101, "atk": 400, "isLocked": true}]})");
    // The object must stay the same, so that whoever holds a reference sees the new values.
    EXPECT_EQ(table.GetData(1), first);
    EXPECT_TRUE(first->IsLocked().Value());
    EXPECT_GT(first->CombatPower(), before);
    // The second reply has no ability list, and the old abilities are gone: a record is replaced
    // as a whole, not merged.
    EXPECT_EQ(first->BattleSkillDataList().Count(), 0);
    EXPECT_EQ(first->TradePoint()->value, first->RankData()->RankNumber() * 10);
}

TEST_F(TrainedCharacters, CanBeSeenWhileTheyTrain) {
    UserTrainedCharacterData trainee(
        {.mCharaId = 101, .atk = 10, .combatPower = 150, .abilityList = {{7, 3}, {999, 1}}},
        {{.mCharaId = 102, .supportType = 1}, {.mCharaId = 101, .level = 12}});
    // A given combat power is taken as it is, not computed from the attack and the abilities.
    EXPECT_EQ(trainee.CombatPower(), 150);
    EXPECT_EQ(trainee.RankData()->RankNumber(), 2);
    ASSERT_EQ(trainee.BattleSkillDataList().Count(), 1);
    EXPECT_EQ(trainee.BattleSkillDataList()[0].Level(), 3);
    EXPECT_EQ(trainee.TrainedPlainCharacterData()->CurrentLevel().Value(), 12);
}

TEST_F(TrainedCharacters, AreSortedAndFiltered) {
    Reply(
        R"({"charaVariable": [{"id": 1, "mCharaId": 101, "param1": 40, "param2": 1}, {"id": 2, "mCharaId": 102, "param2": 500},
                                {"id": 3, "mCharaId": 102, "param1": 40, "param2": 1, "isLocked": true}]})");
    // Each call works on the whole table again, but the settings carry over from one step to the
    // next.
    auto ids = [&](const TrainedCharacterSortFilterData& settings, const SortExceptions& exceptions = {}) {
        std::vector<int64_t> found;
        for (const auto& each : FilterAndSort<TrainedCharacterSorter>(table.DataList(), settings, exceptions)) {
            found.push_back(each->TrainedCharacterUId());
        }
        return found;
    };
    TrainedCharacterSortFilterData settings;
    EXPECT_THAT(ids(settings), ElementsAre(2, 1, 3));
    settings.SortData = {{SortOrderType::Ascending}, TrainedCharacterSortPriorityType::StatusStamina};
    // Character 2 has no param1, so it counts as 0 and comes before the two with 40.
    EXPECT_THAT(ids(settings), ElementsAre(2, 1, 3));
    settings.SortData.SortPriorityType = TrainedCharacterSortPriorityType::Element;
    EXPECT_THAT(ids(settings), ElementsAre(1, 2, 3));
    settings.FilterData.FavoriteType = FavoriteType::Favorite;
    EXPECT_THAT(ids(settings), ElementsAre(3));
    // The exception brings back character 1, who isn't locked, and puts him in his sorted place.
    EXPECT_THAT(ids(settings, {.alwaysShown = {1}}), ElementsAre(1, 3));
    settings.FilterData.RankList = {9};
    EXPECT_THAT(ids(settings), ElementsAre());
}
