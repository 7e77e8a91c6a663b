#include "engine_core/adv/adv_windows.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/help/help_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/common_ui/training_decks/training_deck_links_ui.h"
#include "engine_core/common_ui/training_decks/training_deck_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_menu_windows.h"
#include "engine_core/pages/training_board/sugoroku_board_world_manager.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::TrainingDeckData;

class TrainingPageMenuModal : public ModalBase<TrainingPageMenuModal> {
protected:
    Task<> OnPreOpen() override;
    void OnUpdate() override;

private:
    // Lets the player mark skills that he wants to learn. The board then shows where he can learn them.
    static Task<> ChooseWantedSkills(TrainingDeckData deck, CancellationToken token);
    Task<> TryAgain(CancellationToken token);
    Task<> Abort(CancellationToken token);

    Link<CommonButton> trainingAutoSettingButton;
    Link<CommonButton> trainingCardHandsButton;
    Link<TrainingDeckLinksUI> trainingLinkSkillList;
    Link<CommonButton> ownedBoardItemListButton;
    Link<CommonButton> trainingSkillListButton;
    Link<CommonButton> trainingRewardBattleSkillListButton;
    Link<CommonButton> boardPieceEffectListButton;
    Link<CommonButton> messageLogButton;
    Link<CommonButton> additionalRewardButton;
    Link<CommonButton> traineeDetailButton;
    Link<CommonButton> openTrainingDeckDetailButton;
    Link<CommonButton> helpButton;
    Link<CommonButton> configurationButton;
    Link<CommonButton> tryAgainTrainingButton;
    Link<CommonButton> interruptTrainingButton;
    Link<CommonButton> abortTrainingButton;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingPageMenuModal, trainingAutoSettingButton, trainingCardHandsButton, trainingLinkSkillList,
          ownedBoardItemListButton, trainingSkillListButton, trainingRewardBattleSkillListButton,
          boardPieceEffectListButton, messageLogButton, additionalRewardButton, traineeDetailButton,
          openTrainingDeckDetailButton, helpButton, configurationButton, tryAgainTrainingButton,
          interruptTrainingButton, abortTrainingButton, closeButton)

Task<> TrainingPageMenuModal::OnPreOpen() {
    Ref<common_data::TrainingProgressData> progress = Arguments().progress;
    TrainingDeckData deck = progress->trainingDeckData;

    OnTap(trainingAutoSettingButton, [](CancellationToken token) { return Open<TrainingAutoSettingModal>({}, token); });
    OnTap(trainingCardHandsButton, [deck](CancellationToken token) {
        return Open<TrainingCardHandsModal>(
            {.type = TrainingCardHandsModalArgs::OpenType::TabSheets, .characters = deck.HandCharacterMIds()}, token);
    });
    trainingLinkSkillList->Show(deck);
    OnTap(ownedBoardItemListButton, [progress](CancellationToken token) {
        return Open<OwnedTrainingBoardItemListModal>({progress->boardData.currentBoardItemDataList}, token);
    });
    OnTap(trainingSkillListButton, [progress](CancellationToken token) {
        return Open<OwnedTrainingSkillListInDeckModal>(
            {progress->trainingDeckData, progress->scenarioData->MId(),
             progress->exerciseData.actionHandData.alwaysActiveSkillDataList},
            token);
    });
    OnTap(trainingRewardBattleSkillListButton,
          [deck](CancellationToken token) { return ChooseWantedSkills(deck, token); });
    OnTap(boardPieceEffectListButton, [progress](CancellationToken token) {
        return Open<TrainingBoardPieceEffectListModal>({progress->boardData.activeBoardEventStatusList}, token);
    });
    OnTap(messageLogButton, [](CancellationToken token) {
        return Open<adv::AdvMessageLogModal>({adv::TessaroAdvManager::Instance()->MessageLogs()}, token);
    });
    const common_data::TrainingRunFestivalData& festival = progress->festivalData;
    additionalRewardButton->Owner().SetActive(
        festival.createdAt.Date() && common_data::TrainingFestivalData::CouldEarnPointsAt(*festival.createdAt.Date()));
    OnTap(additionalRewardButton, [progress](CancellationToken token) {
        return Open<TrainingFestivalExtraRewardPredictionListModal>(FestivalPrizesOf(*progress), token);
    });
    OnTap(traineeDetailButton,
          [progress](CancellationToken token) { return Open<TrainingProcessCharacterDetailModal>({progress}, token); });
    OnTap(openTrainingDeckDetailButton, [progress](CancellationToken token) {
        return Open<TrainingDeckDetailModal>({progress->trainingDeckData, progress->scenarioData->BoostedCards()},
                                             token);
    });
    OnTap(helpButton, [](CancellationToken token) { return Open<SystemHelpModal>({}, token); });
    OnTap(configurationButton, [](CancellationToken token) {
        return Open<SystemConfigurationModal>({.type = LocalConfigType::Training}, token);
    });
    OnTap(tryAgainTrainingButton, [this](CancellationToken token) { return TryAgain(token); });
    OnTap(interruptTrainingButton, [this] { CloseWith({.isLeaving = true}); });
    OnTap(abortTrainingButton, [this](CancellationToken token) { return Abort(token); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

void TrainingPageMenuModal::OnUpdate() {
    bool canExit = Arguments().canExitTraining();
    for (const auto& button : {tryAgainTrainingButton, interruptTrainingButton, abortTrainingButton}) {
        button->SetInteractable(canExit);
    }
}

Task<> TrainingPageMenuModal::ChooseWantedSkills(TrainingDeckData deck, CancellationToken token) {
    co_await Open<TrainingRewardBattleSkillsModal>({deck}, token);
    if (SugorokuBoardWorldManager::ExistsInstance()) {
        co_await SugorokuBoardWorldManager::Instance()->RefreshSelectedSkillPinRenderersAsync(token);
    }
}

Task<> TrainingPageMenuModal::TryAgain(CancellationToken token) {
    auto newRun = co_await Open<TrainingTryAgainModal>({.progress = Arguments().progress}, token);
    if (newRun) CloseWith({.newRun = newRun});
}

Task<> TrainingPageMenuModal::Abort(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    Question question{.title = texts.ConfirmAbortTrainingTitle(),
                      .content = texts.ConfirmAbortTrainingMessage(),
                      .caution = texts.ConfirmAbortTrainingCaution(),
                      .look = ConfirmationLook::Negative};
    if (!co_await Confirm(question, token)) co_return;
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    co_await networking::TrainingAbortAPI::ConnectAsync({}, token);
    CloseWith({.isLeaving = true});
}

}  // namespace engine_core::pages
