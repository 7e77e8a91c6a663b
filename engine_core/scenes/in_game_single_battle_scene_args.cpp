#include "engine_core/scenes/in_game_single_battle_scene_args.h"

#include "engine_core/common_data/training/training_progress_data.h"

namespace engine_core::scenes {

namespace {

template <class T>
T Required(T value, const char* name) {
    if (!value) throw ArgumentNullError(name);
    return value;
}

}  // namespace

InGameSingleBattleSceneArgs::InGameSingleBattleSceneArgs(CauseType causeType, in_games::BattleInput battleData)
    : causeType(causeType), battleData(Required(std::move(battleData), "battleData")) {}

InGameSingleBattleSceneArgs::InGameSingleBattleSceneArgs(in_games::BattleInput battleData,
                                                         Ref<common_data::TrainingProgressData> training)
    : causeType(CauseType::InTraining),
      battleData(Required(std::move(battleData), "battleData")),
      training(Required(std::move(training), "training")) {}

InGameSingleBattleSceneArgs::InGameSingleBattleSceneArgs(in_games::BattleInput battleData,
                                                         Ref<common_data::VersusEnemyMatchGroupData> matchGroupData,
                                                         Ref<common_data::VersusEnemyMatchTeamData> enemyTeamData)
    : causeType(CauseType::VersusEnemy),
      battleData(Required(std::move(battleData), "battleData")),
      matchGroupData(Required(std::move(matchGroupData), "matchGroupData")),
      enemyTeamData(Required(std::move(enemyTeamData), "enemyTeamData")) {}

InGameSingleBattleSceneArgs::InGameSingleBattleSceneArgs(RecordedMatch recordedMatch)
    : causeType(CauseType::GuildBattle), recordedMatch(std::move(recordedMatch)) {
    if (this->recordedMatch.segments.IsEmpty()) throw ArgumentError("segments", "A recorded match has no segments");
}

InGameSingleBattleSceneArgs::~InGameSingleBattleSceneArgs() = default;

}  // namespace engine_core::scenes
