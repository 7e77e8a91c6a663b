#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/user.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

using namespace sandbox;

namespace {

networking::NativeApiConf Settings() {
    networking::NativeApiConf settings;
    networking::BattleV2RoleNumberStatusRate captain, viceCaptain;
    captain.roleNumber = 1;
    captain.rate = 1;
    viceCaptain.roleNumber = 2;
    viceCaptain.rate = 0.5;
    settings.battleV2.roleNumberStatusRateList = {captain, viceCaptain};
    return settings;
}

void Rename(Call& call, const std::string& name) {
    if (name.empty()) throw Refusal{2002, call.In({"名前を入力してください。", "Please enter a name."})};
    call.player->user.name = name;
}

}  // namespace

ANSWER(UserGetData) {
    const Player& player = *call.player;
    reply.user = player.user;
    reply.conf = Settings();
    reply.deckList = player.decks;
    reply.useTypePartyNumberList = player.selectedDecks;

    auto& all = call.Changes();
    all.point = player.points;
    all.stamina = player.energies;
    all.chara = player.characters;
    all.charaPiece = player.pieces;
    all.charaVariable = player.trainedCharacters;
    all.icon = player.icons;
    all.title = player.titles;
    all.unlockedSystemNumber = player.unlockedSystems;
}

ANSWER(DeckGetList) {
    reply.deckList = call.player->decks;
    reply.useTypePartyNumberList = call.player->selectedDecks;
}

ANSWER(UserInitialize) {
    Rename(call, post.name);
    networking::UserLoggedIn& user = call.player->user;
    user.gender = reply.gender = post.gender;
    user.mIconId = reply.mIconId = post.mIconId;
    reply.name = user.name;
}

ANSWER(UserUpdateName) {
    const MasterData& data = MasterData::Get();
    AddPoints(call, data.Setting("changeUserNameMPointId"), -data.Setting("changeUserNameMPointValue"));
    Rename(call, post.name);
    reply.name = post.name;
}
