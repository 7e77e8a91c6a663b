#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/community.h"
#include "sandbox/decks.h"
#include "sandbox/flag_battles.h"
#include "sandbox/master_data.h"
#include "sandbox/people.h"
#include "sandbox/possessions.h"

using namespace sandbox;
using networking::DeckBase;

namespace {

networking::NativeApiConf Settings() {
    constexpr int64_t WebsitePoint = 4;
    networking::NativeApiConf settings;
    settings.realMoneyAlternativeMPointId = WebsitePoint;
    settings.guildBattleFlagDefense.maxDefenseFormationCount = MostFlagDefenders;
    networking::BattleV2RoleNumberStatusRate captain, viceCaptain;
    captain.roleNumber = 1;
    captain.rate = 1;
    viceCaptain.roleNumber = 2;
    viceCaptain.rate = 0.5;
    settings.battleV2.roleNumberStatusRateList = {captain, viceCaptain};
    // Between equally good characters, power decides for forwards, technique for midfielders, and the body for
    // defenders.
    using engine_core::in_games::PlayerPosition;
    for (auto [line, status] :
         {std::pair(PlayerPosition::FW, "param5"), {PlayerPosition::MF, "param2"}, {PlayerPosition::DF, "atk"}}) {
        auto category = static_cast<int64_t>(line);
        settings.battleFbFormationAutoDeckSetting.Add({.categoryType = category, .status = {{status, 1}}});
        settings.battleFbFormationAutoDeckSettingForParam.Add(
            {.categoryType = category, .status = {{status, 2}, {"param1", 1}}});
    }
    return settings;
}

// If the player has never chosen whom he lends, the server's choice becomes his, so that he sees it.
void KeepLentCharacter(Player& player) {
    constexpr auto deckNumber = static_cast<int64_t>(engine_core::common_data::DeckType::TrainingSupportFriend);
    const auto* deck = player.Get<Decks>().decks.Find(&DeckBase::partyNumber, deckNumber);
    if (!deck || deck->memberIdList.Any([](const auto& entry) { return DeckBase::GetCharacterUId(entry) > 0; })) return;
    constexpr auto Kind = static_cast<int64_t>(DeckBase::MemberIdListDataType::TrainingDeckSupportMember);
    const int64_t lent = LentCharacter(player).id;
    player.Edit<Decks>().decks.Find(&DeckBase::partyNumber, deckNumber)->memberIdList = {{{Kind, lent}}};
}

}  // namespace

ANSWER(UserGetData) {
    KeepLentCharacter(*call.player);
    RateTeams(*call.player);
    const Player& player = *call.player;
    reply.user = player.Get<Profile>().user;
    reply.user.gMasterId = ClubIdOf(call, player.Id());
    reply.conf = Settings();
    reply.deckList = player.Get<Decks>().decks;
    reply.useTypePartyNumberList = player.Get<Decks>().selectedDecks;

    auto& all = call.Changes();
    const auto& own = player.Get<Possessions>();
    all.point = own.points;
    all.stamina = own.energies;
    all.charaPiece = own.pieces;
    all.icon = own.icons;
    all.title = own.titles;
    all.chatStamp = own.chatStamps;
    all.unlockedSystemNumber = own.unlockedSystems;
    all.chara = player.Get<Characters>().characters;
    all.charaVariable = player.Get<TrainedCharacters>().trainedCharacters;
    all.charaVariableTrainer = player.Get<Equipment>().equipment;
}

ANSWER(DeckGetList) {
    reply.deckList = call.player->Get<Decks>().decks;
    reply.useTypePartyNumberList = call.player->Get<Decks>().selectedDecks;
}
