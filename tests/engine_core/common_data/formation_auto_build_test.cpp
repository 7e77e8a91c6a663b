#include <gmock/gmock.h>

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/decks/formation_auto_build.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;

// Two are worth the same wherever they play. The forwards' place goes first, to whom the server prefers there.
TEST(TheBestTeam, TellsEqualsApart) {
    MasterManager& tables = MasterManager::Instance();
    UserData& user = UserDataManager::Instance().UserData();
    enum Position { Keeper = 1, Midfielder, Forward };
    tables.BattleFbPositionRankMaster().UpdateLocalData(
        New<BattleFbPositionRankMasterObject>(BattleFbPositionRankMasterValueObject{.id = 1, .statusRate = 10000}));
    for (auto [position, line] : {std::pair(Keeper, 4), {Midfielder, 2}, {Forward, 1}}) {
        tables.BattleFbPositionMaster().UpdateLocalData(
            New<BattleFbPositionMasterObject>(BattleFbPositionMasterValueObject{.id = position, .categoryType = line}));
        tables.BattleFbDeckFormationSlotMaster().UpdateLocalData(
            New<BattleFbDeckFormationSlotMasterObject>(BattleFbDeckFormationSlotMasterValueObject{
                .id = position, .mBattleFbDeckFormationId = 1, .mBattleFbPositionId = position, .index = position}));
    }
    networking::AppAPIResponseBase reply;
    reply.itemContainer.Emplace();
    for (int64_t id : {10, 11, 12}) {
        tables.CharaMaster().UpdateLocalData(
            New<CharaMasterObject>(CharaMasterValueObject{.id = id, .parentMCharaId = id, .cardType = "1"}));
        for (Position position : {Keeper, Midfielder, Forward}) {
            if ((id == 10) != (position == Keeper)) continue;
            tables.BattleFbCharaPositionMatchingMaster().UpdateLocalData(New<BattleFbCharaPositionMatchingMasterObject>(
                BattleFbCharaPositionMatchingMasterValueObject{.id = id * 10 + position,
                                                               .mCharaId = id,
                                                               .mBattleFbPositionId = position,
                                                               .mBattleFbPositionRankId = 1}));
        }
        reply.itemContainer->charaVariable.Add(
            {.id = id, .mCharaId = id, .atk = id == 11 ? 100 : 300, .param5 = id == 11 ? 300 : 100});
    }
    user.UpdateFromEveryReply(reply);

    networking::NativeApiConf nothing, weights, order;
    weights.battleFbFormationAutoDeckSetting = {{.categoryType = 1, .status = {{"param5", 1}}}};
    order.battleFbFormationAutoDeckSettingForParam = {{.categoryType = 1, .status = {{"atk", 1}, {"param5", 2}}}};
    Formation empty;
    empty.SetFormation(1);
    for (const auto& [settings, forward] : {std::pair(nothing, 12), {weights, 11}, {order, 11}}) {
        user.ConfigData().Update(settings);
        auto best = BuildBestFormation(empty, user.TrainedCharacterDataTable().DataList());
        ASSERT_TRUE(best);
        EXPECT_EQ(best->Slots()[2].character->PlainCharacterData().MId(), forward);
    }
    UserDataManager::ReleaseInstance();
    MasterManager::ReleaseInstance();
}
