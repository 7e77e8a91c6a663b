#include "engine_core/common_ui/training/training_board_reward_ui.h"

#include "engine_core/common_data/training/training_board_rewards.h"
#include "engine_core/common_ui/training/training_board_icons.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/sound_managers.h"

namespace engine_core::common_ui {

using common_data::TrainingBoardRewardData;
using common_data::TrainingBoardRewardType;

COMPONENT(TrainingBoardRewardUI, iconUI, titleText, nameText, messageText, stockEffect)
COMPONENT(TrainingBoardCardGotUI, cardUI, messageText)

namespace {

std::string TitleOf(const TrainingBoardRewardData& reward) {
    const auto& texts = Texts().Training();
    if (reward.IsAtCheckPoint()) return texts.TrainingCheckPointPassedRewad();
    switch (reward.type) {
        case TrainingBoardRewardType::Dice: return texts.TrainingDiceGet();
        case TrainingBoardRewardType::Item: return texts.TrainingBoardPieceItemName();
        default: return texts.TrainingBoardPieceEventName();
    }
}

const char* SoundOf(const TrainingBoardRewardData& reward) {
    return reward.dice ? "Sfx_TrainingGotDice" : reward.item ? "Sfx_TrainingGotItem" : "Sfx_TrainingGotEvent";
}

}  // namespace

Task<> TrainingBoardRewardUI::OpenAndWaitCloseAsync(TrainingBoardRewardData reward, TrainingPace pace,
                                                    CancellationToken token) {
    // The player has already seen this card when it was exchanged.
    if (reward.type == TrainingBoardRewardType::Card) co_return;
    titleText->SetPlainText(TitleOf(reward));
    nameText->SetPlainText(reward.Name());
    messageText->SetText(reward.Description());
    stockEffect->SetActive(reward.HasStockEffect());
    co_await iconUI->SetDataAsync(reward, token);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training, SoundOf(reward));
    co_await ShowAsync(pace, reward.dice ? pace.isAutoRollDiceOn : pace.isAutoAdvanceMode, std::move(token));
}

}  // namespace engine_core::common_ui
