#include "engine_core/pages/battle/stage/in_game_battle_versus_cut_in_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::TeamSide;

COMPONENT(InGameBattleVersusCutInUI, playerPicture, enemyPicture, playerEmblem, enemyEmblem, playerNameText,
          enemyNameText, playerPowerText, enemyPowerText)

namespace {

std::string PictureOfAce(TeamSide side) {
    const in_games::BattleCharacters& deck = BattleDataMediator::Instance().GetTeamDeck(side);
    auto* ace = deck.Find([](const auto& character) { return character->isAceCharacter; });
    ImageId image = (ace ? *ace : deck.First())->imageId;
    return addressables::AddressableAddressGetter::GetCharacterMiddleSpriteAddress(image);
}

int64_t EmblemOf(TeamSide side) {
    auto* group = BattleDataMediator::Instance().GetBattleGroup(side);
    return group ? group->mGuildEmblemId : 0;
}

std::string PowerOf(TeamSide side) {
    return Format("{0:N0}", BattleDataMediator::Instance().GetTeamTotalCombatPower(side).ToInt64());
}

}  // namespace

Task<> InGameBattleVersusCutInUI::ShowAsync(CancellationToken token) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    playerNameText->SetPlainText(data.GetBattleTeamDisplayName(data.playerSide));
    enemyNameText->SetPlainText(data.GetBattleTeamDisplayName(data.enemySide));
    playerEmblem->Show(EmblemOf(data.playerSide));
    enemyEmblem->Show(EmblemOf(data.enemySide));
    playerPowerText->SetPlainText(PowerOf(data.playerSide));
    enemyPowerText->SetPlainText(PowerOf(data.enemySide));
    Task<bool> player = playerPicture->SetAddressAsync(PictureOfAce(data.playerSide), token);
    co_await enemyPicture->SetAddressAsync(PictureOfAce(data.enemySide), token);
    co_await player;
}

}  // namespace engine_core::pages
