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

// A match between guilds that is watched, or whose result is shown.
struct RecordedMatch {
    std::shared_ptr<const networking::BattleReserveFormationMatchInfo> match;
    std::string name = {};
    GuildBattlePageManagerArgs wayBack = {};
    bool isSkipReplay = false;  // whether only the result is shown
    List<in_games::RecordedBattle> segments = {};  // usually two halves
};

// The arguments of the battle scene: the reason for the battle, and its data:
//
//     SceneManager::LoadScene(SceneType::InGameSingleBattleScene,
//                             New<InGameSingleBattleSceneArgs>(CauseType::PracticeBattle, battleData));
class InGameSingleBattleSceneArgs final : public SceneEventReceiverArgumentsBase {
public:
    using CauseType = in_games::InGameSingleBattleCauseType;

    // For a practice match or a test.
    InGameSingleBattleSceneArgs(CauseType causeType, in_games::BattleInput battleData);
    // For a match in a training. `training` is the state of that training.
    InGameSingleBattleSceneArgs(in_games::BattleInput battleData, Ref<common_data::TrainingProgressData> training);
    // For a match against one of the game's own teams. The way back leads to the page where it was chosen.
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
