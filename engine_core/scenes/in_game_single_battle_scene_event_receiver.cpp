#include "engine_core/scenes/in_game_single_battle_scene_event_receiver.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/battle_input_check.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/in_games/battle/tutorial_single_battle.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/in_game_half_time_page.h"
#include "engine_core/pages/battle/in_game_single_battle_process_page.h"
#include "engine_core/pages/battle/match_segment.h"
#include "engine_core/pages/battle/results/battle_result_report.h"
#include "engine_core/pages/battle/stage/battle_uniforms.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_exception.h"
#include "framework/api/try_request.h"
#include "platform/device/device.h"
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
    if (!IsRecorded() && !in_games::CanBePlayed(*Arguments()->battleData)) co_return co_await GiveUpAsync(token);
    screenOn = Device::KeepScreenOn();
    in_games::BattleTexts::ConnectToGame();
    New<BattleLogMediator>();
    New<BattleEventDispatcher>();
    New<pages::BattleUIMediator>();
    ListenToBattle();
    if (IsRecorded()) co_return co_await BeginRecordedAsync(token);

    PrepareBattle();
    // If the player always skips matches, he only sees the result.
    BattleDataMediator& data = BattleDataMediator::Instance();
    data.isSkipToFinish = data.isSkipToFinishWithoutView =
        !common_data::IsInTutorial() &&
        save_data::LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle;
    auto first = data.isSkipToFinish ? InGameSingleBattlePageType::InGameSingleBattleProcess
                                     : InGameSingleBattlePageType::InGameSingleBattleStart;
    co_await Pages().OpenPageAsync(first, token);
}

Task<> InGameSingleBattleSceneEventReceiver::GiveUpAsync(CancellationToken token) {
    // The match is canceled on the server. Otherwise the home page would offer to continue it. If this fails, the home
    // page cancels the match later.
    if (Arguments()->matchGroupData)
        co_await TryRequest(networking::HuntCancelAPI::ConnectAsync({.score = 0}, token), token);
    // No page opens, so the transition has to be ended here.
    co_await apps::UIManager::Instance()->CloseScreenTransitionUIAsync(false);
    co_await common_ui::Tell({.content = Texts().InGameSingleBattle().BrokenMatch()}, token);
    co_await SceneManager::LoadSceneAsync(scenes::SceneType::MainScene);
}

void InGameSingleBattleSceneEventReceiver::PrepareBattle() {
    Ref<BattleDataMediator> data = New<BattleDataMediator>();
    data->SetSelectedVersusEnemyData(Arguments()->matchGroupData, Arguments()->enemyTeamData);
    data->SetBattleType(Arguments()->causeType);
    Ref<in_games::BattleBase> battle = New<in_games::FormationBattle>();
    if (common_data::IsInTutorial()) battle = New<in_games::TutorialSingleBattle>(in_games::TutorialBattleScenario());
    BattleManager::Instance().Initialize(battle);
    battle->SetData(Arguments()->battleData);
    if (const auto& training = Arguments()->training) {
        int64_t mCharaId = training->currentTrainingProcessCharacterData->PlainCharacterMId();
        const in_games::BattleCharacterRef* trainee =
            data->GetTeamDeck(data->playerSide).Find(&in_games::BattleCharacterModel::mCharaId, mCharaId);
        if (trainee) pages::BattleUIMediator::Instance().traineeId = (*trainee)->id;
    }
    pages::DressTeams(data->seed);
}

void InGameSingleBattleSceneEventReceiver::ListenToBattle() {
    BattleEventDispatcher& events = BattleEventDispatcher::Instance();
    events.onBattleStartAction = [] { Pages().OpenPage(InGameSingleBattlePageType::InGameSingleBattleProcess); };
    events.onContinueNextSegmentAction = [this] {
        // Ignores a second tap.
        if (Pages().IsOpenState()) return;
        ShowSegment(shownSegment + 1);
        Pages().OpenPage(InGameSingleBattlePageType::InGameSingleBattleProcess);
    };
    events.onCalledNextMatchUpAction = [] {
        if (!BattleDataMediator::Instance().IsReplayMode()) BattleManager::Instance().DoNextMatchUp();
    };
    events.onBattleEndAction = [this] { Detach(EndAsync(DestroyToken())); };
    events.replayDigestAction = [this](int32_t index) {
        if (IsRecorded()) ShowSegmentOf(index);
        Pages().OpenPage<InGameSingleBattlePageType::InGameSingleBattleProcess>({index});
    };
}

Task<> InGameSingleBattleSceneEventReceiver::BeginRecordedAsync(CancellationToken token) {
    const RecordedMatch& match = Arguments()->recordedMatch;
    segments = pages::MatchSegment::ListOf(match.segments, match.match->matchHeader.eventMasterId);
    result = std::make_shared<const pages::GuildBattleInGameBattleResultPageArgs>(segments, match);
    if (match.isSkipReplay) co_return co_await OpenResultAsync(token);
    ShowSegment(0);
    co_await Pages().OpenPageAsync(InGameSingleBattlePageType::InGameSingleBattleStart, token);
}

void InGameSingleBattleSceneEventReceiver::ShowSegment(int32_t index) {
    shownSegment = index;
    BattleDataMediator::SetInstance(segments[index]->battle);
    BattleLogMediator::Instance().battleLogs = segments[index]->logs;
    BattleLogMediator::Instance().ResetViewState();
}

void InGameSingleBattleSceneEventReceiver::ShowSegmentOf(int32_t replayIndex) {
    const auto& player = BattleLogMediator::Instance().digestLogLists[replayIndex]->primaryCharacter;
    ShowSegment(segments.FindIndex([&](const auto& segment) {
        return std::ranges::any_of(segment->battle->decks, [&](const auto& deck) { return deck.Contains(player); });
    }));
}

Task<> InGameSingleBattleSceneEventReceiver::EndAsync(CancellationToken token) {
    // A match without pictures can end while its page is still opening.
    co_await WaitWhile([] { return Pages().IsOpenState(); }, token);
    const BattleDataMediator& data = BattleDataMediator::Instance();
    if (IsRecorded() && !data.isLastSegment && !data.isReplayDigestMode) {
        co_await Pages().OpenPageAsync<InGameSingleBattlePageType::InGameHalfTime>(
            {segments[shownSegment], segments[shownSegment + 1]}, token);
        co_return;
    }
    if (!result) {
        try {
            result = co_await pages::ReportBattleResultAsync(Arguments()->causeType, data.GetBattleResult(),
                                                             Arguments()->training, token);
        } catch (const APIException&) {
            // The player has been told why it failed. The server keeps the match and offers it again.
            if (!token.IsCancelled()) apps::AppManager::ReturnToTitle();
            throw;
        }
    }
    if (result) co_await OpenResultAsync(token);
}

Task<> InGameSingleBattleSceneEventReceiver::OpenResultAsync(CancellationToken token) {
    auto page = IsRecorded() ? To<InGameSingleBattlePageType::GuildBattleInGameBattleResult>(result)
                             : To<InGameSingleBattlePageType::InGameBattleResult>(result);
    co_await Pages().OpenPageAsync(page, token);
}

}  // namespace engine_core::scenes
