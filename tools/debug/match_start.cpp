#include "tools/debug/match_start.h"

#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"
#include "tools/debug/debug_save_data.h"

namespace tools::debug {
namespace {

using in_games::BattleDataMediator;
using networking::BattleV2ClientData;

// A battle without pictures. Unlike others of this kind it also ends with the deciding goal, as matches on the screen
// do.
class Attempt : public in_games::LambdaBattle {
protected:
    bool CheckBattleEndCondition(const in_games::BattleMatchUpResult& result) override {
        return BattleBase::CheckBattleEndCondition(result);
    }
};

in_games::BattleResultType ResultOf(const std::shared_ptr<BattleV2ClientData>& input) {
    auto match = New<Attempt>();
    match->AddManagers();
    match->SetData(input);
    match->StateAction(in_games::BattleState::StartBattle);
    in_games::BattleResultType result = BattleDataMediator::Instance().GetBattleResult();
    BattleDataMediator::ReleaseInstance();
    in_games::BattleLogMediator::ReleaseInstance();
    in_games::BattleEventDispatcher::ReleaseInstance();
    return result;
}

}  // namespace

int64_t FindSeed(const BattleV2ClientData& input, in_games::BattleResultType result) {
    constexpr int64_t Most = 100;
    for (int64_t seed = input.seedNum; seed < input.seedNum + Most; ++seed) {
        auto attempt = std::make_shared<BattleV2ClientData>(input);
        attempt->seedNum = seed;
        if (ResultOf(attempt) == result) return seed;
    }
    Log::Warning("No match ends as it should");
    return input.seedNum;
}

void StartFriendlyMatch() {
    auto input =
        std::make_shared<BattleV2ClientData>(ReadJsonFile<BattleV2ClientData>("sandbox/battles/friendly.json"));
    input->seedNum = Random::Range(1, 1'000'000);
    int32_t wanted = DebugSave().ForceBattleResult;
    if (wanted != 0) input->seedNum = FindSeed(*input, static_cast<in_games::BattleResultType>(wanted));
    using scenes::InGameSingleBattleSceneArgs;
    scenes::SceneManager::LoadScene(
        scenes::SceneType::InGameSingleBattleScene,
        New<InGameSingleBattleSceneArgs>(InGameSingleBattleSceneArgs::CauseType::DebugDummyDataTest, input));
}

}  // namespace tools::debug
