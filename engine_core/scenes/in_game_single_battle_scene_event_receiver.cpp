#include "engine_core/scenes/in_game_single_battle_scene_event_receiver.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/pages/battle/battle_result_report.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/in_game_single_battle_process_page.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_exception.h"
#include "platform/assets/assets.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::scenes {

using in_games::BattleDataMediator;
using in_games::BattleEventDispatcher;
using in_games::BattleLogMediator;
using in_games::BattleManager;
using pages::InGameSingleBattlePageType;

COMPONENT(InGameSingleBattleSceneEventReceiver)

namespace {

pages::InGameSingleBattleRootPageManager& Pages() {
    return *pages::InGameSingleBattleRootPageManager::Instance();
}

}  // namespace

void InGameSingleBattleSceneEventReceiver::OnSceneLoaded() {
    if (!Arguments()) throw ArgumentNullError("arguments");
    Detach(BeginAsync(DestroyToken()));
}

Task<OrnSceneResult> InGameSingleBattleSceneEventReceiver::OnLeaveScene() {
    OrnSceneResult result = co_await SceneEventReceiverBase::OnLeaveScene();
    if (result == OrnSceneResult::Success) BattleManager::ReleaseInstance();
    co_return result;
}

Task<> InGameSingleBattleSceneEventReceiver::BeginAsync(CancellationToken token) {
    in_games::BattleTexts::ConnectToGame();
    Ref<BattleDataMediator> data = New<BattleDataMediator>();
    New<BattleLogMediator>();
    New<BattleEventDispatcher>();
    New<pages::BattleUIMediator>();
    ListenToBattle();

    data->SetSelectedVersusEnemyData(Arguments()->matchGroupData, Arguments()->enemyTeamData);
    data->SetBattleType(Arguments()->causeType);
    Ref<in_games::BattleBase> battle = New<in_games::FormationBattle>();
    BattleManager::Instance().Initialize(battle);
    battle->SetData(Arguments()->battleData);

    // Who never watches sees only the result.
    data->isSkipToFinish = data->isSkipToFinishWithoutView =
        save_data::LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle;
    auto first = data->isSkipToFinish ? InGameSingleBattlePageType::InGameSingleBattleProcess
                                      : InGameSingleBattlePageType::InGameSingleBattleStart;
    co_await Pages().OpenPageAsync(first, token);
}

void InGameSingleBattleSceneEventReceiver::ListenToBattle() {
    BattleEventDispatcher& events = BattleEventDispatcher::Instance();
    events.onBattleStartAction = [] { Pages().OpenPage(InGameSingleBattlePageType::InGameSingleBattleProcess); };
    events.onCalledNextMatchUpAction = [] {
        if (!BattleDataMediator::Instance().IsReplayMode()) BattleManager::Instance().DoNextMatchUp();
    };
    events.onBattleEndAction = [this] { Detach(EndAsync(DestroyToken())); };
    events.replayDigestAction = [](int32_t index) {
        Pages().OpenPage(InGameSingleBattlePageType::InGameSingleBattleProcess,
                         {.arguments = Box(pages::InGameSingleBattleProcessPage::ReplayIndex(index))});
    };
}

Task<> InGameSingleBattleSceneEventReceiver::EndAsync(CancellationToken token) {
    // A match without a view ends while its page still opens.
    co_await WaitWhile([] { return Pages().IsOpenState(); }, token);
    BattleDataMediator& data = BattleDataMediator::Instance();
    if (!data.resultParam) {
        try {
            data.resultParam =
                co_await pages::ReportBattleResultAsync(Arguments()->causeType, data.GetBattleResult(), token);
        } catch (const APIException&) {
            // The player has been told why. The server keeps the match and offers it again.
            if (!token.IsCancelled()) apps::AppManager::ReturnToTitle();
            throw;
        }
    }
    if (!data.resultParam) co_return;
    co_await Pages().OpenPageAsync(InGameSingleBattlePageType::InGameBattleResult,
                                   {.arguments = Box(pages::BattleResultArgs(data.resultParam))}, token);
}

}  // namespace engine_core::scenes
