#include "engine_core/pages/battle/stage/in_game_battle_versus_cut_in_ui.h"

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::TeamSide;

COMPONENT(InGameBattleVersusCutInUI, leftCharacterPortrayalUI, rightCharacterPortrayalUI, playerEmblem, enemyEmblem,
          playerNameText, enemyNameText, playerPowerText, enemyPowerText)
METHODS(InGameBattleVersusCutInUI, Sound)

namespace {

ImageId PictureOfAce(TeamSide side) {
    const in_games::BattleCharacters& deck = BattleDataMediator::Instance().GetTeamDeck(side);
    auto* ace = deck.Find([](const auto& character) { return character->isAceCharacter; });
    return (ace ? *ace : deck.First())->imageId;
}

int64_t EmblemOf(TeamSide side) {
    auto* group = BattleDataMediator::Instance().GetBattleGroup(side);
    return group ? group->mGuildEmblemId : 0;
}

std::string PowerOf(TeamSide side) {
    return Format("{0:N0}", BattleDataMediator::Instance().GetTeamTotalCombatPower(side).ToInt64());
}

}  // namespace

Task<> InGameBattleVersusCutInUI::PrepareAsync(CancellationToken token) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    playerNameText->SetPlainText(data.GetBattleTeamDisplayName(data.playerSide));
    enemyNameText->SetPlainText(data.GetBattleTeamDisplayName(data.enemySide));
    playerEmblem->Show(EmblemOf(data.playerSide));
    enemyEmblem->Show(EmblemOf(data.enemySide));
    playerPowerText->SetPlainText(PowerOf(data.playerSide));
    enemyPowerText->SetPlainText(PowerOf(data.enemySide));
    co_await WhenAll(leftCharacterPortrayalUI->SetDataAsync(PictureOfAce(data.playerSide), token),
                     rightCharacterPortrayalUI->SetDataAsync(PictureOfAce(data.enemySide), token));
}

Task<> InGameBattleVersusCutInUI::PlayAsync(CancellationToken token) {
    return Get<common_ui::UITransitionAnimator>()->OpenAsync(std::move(token));
}

void InGameBattleVersusCutInUI::Sound(std::string cue) {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Battle, std::move(cue));
}

}  // namespace engine_core::pages
