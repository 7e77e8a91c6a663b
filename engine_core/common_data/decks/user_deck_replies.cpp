#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/user.h"
#include "framework/api/try_request.h"

// Passes decks on to the tables of their kinds. Replies contain all kinds in a single list.

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(FormationDeckEquipmentData, UserFormationDeckEquipmentData)
DEFINE_USER_DATA(TrainingSupportMainDeckEquipmentData, UserTrainingSupportMainDeckEquipmentData)
DEFINE_USER_DATA(TrainingSupportBoosterDeckEquipmentData, UserTrainingSupportBoosterDeckEquipmentData)
DEFINE_USER_DATA(TrainingSupportFriendDeckData, UserTrainingSupportFriendDeckData)

namespace {

void Set(const List<DeckBase>& all, const List<WrapperIntList>& selected) {
    User().FormationDeckEquipmentData().SetData(all, selected);
    User().TrainingSupportMainDeckEquipmentData().SetData(all, selected);
    User().TrainingSupportBoosterDeckEquipmentData().SetData(all, selected);
    User().TrainingSupportFriendDeckData().SetData(all, selected);
}

void Update(const List<DeckBase>& changed) {
    User().FormationDeckEquipmentData().UpdateData(changed);
    User().TrainingSupportMainDeckEquipmentData().UpdateData(changed);
    User().TrainingSupportBoosterDeckEquipmentData().UpdateData(changed);
    User().TrainingSupportFriendDeckData().UpdateData(changed);
    for (const DeckBase& deck : changed) User().ProfileData().UpdateMaxDeckRank(deck.rank);
}

}  // namespace

ON_REPLY(UserGetData) {
    Set(response.deckList, response.useTypePartyNumberList);
}
ON_REPLY(DeckGetList) {
    Set(response.deckList, response.useTypePartyNumberList);
}
ON_REPLY(DeckEdit) {
    Update(response.deckList);
}
ON_REPLY(DeckEditForTutorial) {
    Update(response.deckList);
}
ON_REPLY(DeckNameChange) {
    Update(response.deckList);
}

Task<> RenameDeck(int64_t deckNumber, std::string name, CancellationToken token) {
    co_await TryRequest(DeckNameChangeAPI::ConnectAsync({.partyNumber = deckNumber, .name = name}, token), token);
}

}  // namespace engine_core::common_data
