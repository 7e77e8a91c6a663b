#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/recorded_battle.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/records/reserve_formations.h"
#include "engine_core/scenes/scene_event_receiver_base.h"

namespace engine_core::common_data {
class TrainingProgressData;
class VersusEnemyMatchGroupData;
class VersusEnemyMatchTeamData;
}  // namespace engine_core::common_data

namespace engine_core::scenes {

// A match between guilds, to be watched or only looked up.
struct RecordedMatch {
    std::shared_ptr<const networking::BattleReserveFormationMatchInfo> match;
    std::string name = {};
    GuildBattlePageManagerArgs wayBack = {};
    bool isSkipReplay = false;  // straight to its result
    List<in_games::RecordedBattle> segments = {};  // mostly its halves
};

// Why and with what the battle scene is entered:
//
//     SceneManager::LoadScene(SceneType::InGameSingleBattleScene,
//                             New<InGameSingleBattleSceneArgs>(CauseType::PracticeBattle, battleData));
class InGameSingleBattleSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    using CauseType = in_games::InGameSingleBattleCauseType;

    // A practice match, a test.
    InGameSingleBattleSceneArgs(CauseType causeType, in_games::BattleInput battleData);
    // A match of a training run, which stands as `training` tells.
    InGameSingleBattleSceneArgs(in_games::BattleInput battleData, Ref<common_data::TrainingProgressData> training);
    // An enemy team of a hunt. The way back leads to where both were chosen.
    InGameSingleBattleSceneArgs(in_games::BattleInput battleData,
                                Ref<common_data::VersusEnemyMatchGroupData> matchGroupData,
                                Ref<common_data::VersusEnemyMatchTeamData> enemyTeamData);
    explicit InGameSingleBattleSceneArgs(RecordedMatch recordedMatch);
    ~InGameSingleBattleSceneArgs() override;

    const CauseType causeType;
    const in_games::BattleInput battleData;  // null for a recorded match
    const Ref<common_data::VersusEnemyMatchGroupData> matchGroupData;
    const Ref<common_data::VersusEnemyMatchTeamData> enemyTeamData;
    const RecordedMatch recordedMatch;
    const Ref<common_data::TrainingProgressData> training;
};

}  // namespace engine_core::scenes
