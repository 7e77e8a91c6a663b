/*
 * Fills one card from a character's statistics. The model gives the icon, name and captaincy,
 * while optional values such as power and health are applied only when they are present. The kind
 * of match decides whether the owner's name appears and which captain counts.
 */
#include "engine_core/pages/battle/results/in_game_character_card_ui.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/pages/battle/match_segment.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(InGameCharacterCardUI, iconUI, healthUI, captainIcon, baseImage, nameText, ownerText)

namespace {

// Whether the character belongs to the player's side. Teams may change sides between the segments of a match, so his
// own segment counts.
bool IsOfPlayer(const InGameStatsOfCharacter& player) {
    // Without segments there is no team list to search, so the character's own side is compared
    // with the player's.
    if (player.match.IsEmpty()) return player.character->side == in_games::BattleDataMediator::Instance().playerSide;
    return player.match.Any([&](const auto& segment) { return segment->TeamOf(true).Contains(player.character); });
}

}  // namespace

void InGameCharacterCardUI::Show(const InGameStatsOfCharacter& player, CancellationToken token) {
    const in_games::BattleDataMediator& battle = in_games::BattleDataMediator::Instance();
    const in_games::BattleCharacterModel& character = *player.character;
    auto trained = New<common_data::UserTrainedCharacterData>(*character.record, character.userId);
    iconUI->SetData(trained, token);
    // This has to come after SetData, because it replaces the power on the icon. The rank is
    // derived from the same number, so the two agree.
    if (player.combatPower) {
        iconUI->combatPowerText->SetNumber(*player.combatPower);
        iconUI->rankUI->SetData(*common_data::CharacterCombatPowerRankMasterWrapData::Of(*player.combatPower));
    }
    healthUI->Owner().SetActive(bool(player.health));
    if (player.health) healthUI->SetHealth(*player.health);
    // In matches between clubs the captain at the start keeps the mark; otherwise the model's
    // current flag decides.
    bool isCaptain = battle.IsGvG() ? player.hasBegunAsCaptain : character.isAceCharacter;
    captainIcon->SetActive(isCaptain);
    baseImage->SetStyle(IsOfPlayer(player) ? "ally" : "enemy");
    nameText->SetPlainText(trained->PlainCharacterData()->Name());
    ownerText->SetPlainText(battle.IsGvG() ? player.ownerName : "");
}

}  // namespace engine_core::pages
