#include "engine_core/common_data/decks/user_formation_deck_data.h"

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using namespace networking;
using localizations::LocalizationManager;

DEFINE_USER_DATA(FormationDeckEquipmentData, UserFormationDeckEquipmentData)

namespace {

UserFormationDeckEquipmentData& Teams() {
    return UserDataManager::Instance().UserData().FormationDeckEquipmentData();
}

}  // namespace

ON_REPLY(UserGetData) {
    Teams().SetData(response.deckList, response.useTypePartyNumberList);
}
ON_REPLY(DeckGetList) {
    Teams().SetData(response.deckList, response.useTypePartyNumberList);
}
ON_REPLY(DeckEdit) {
    Teams().UpdateData(response.deckList);
}
ON_REPLY(DeckEditForTutorial) {
    Teams().UpdateData(response.deckList);
}
ON_REPLY(DeckNameChange) {
    Teams().UpdateData(response.deckList);
}

void UserFormationDeckData::UpdateData(const DeckBase& apiObject) {
    deckNumber = apiObject.partyNumber;
    name = apiObject.name;
    formation = common_data::Formation(apiObject);
}

std::string UserFormationDeckData::DeckName() const {
    // One that was never named has its number.
    if (name.empty()) return Format(LocalizationManager::Instance().ParamUnitAndFormat().TeamFormat(), deckNumber);
    return ServerText(name);
}

void UserFormationDeckEquipmentData::SetData(const List<DeckBase>& all, const List<WrapperIntList>& selected) {
    decks.Clear();
    UpdateData(all);
    const auto* entry = selected.Find([](const WrapperIntList& use) {
        return use.l.size() > 1 && use.l[0] == static_cast<int64_t>(DeckType::VersusEnemy);
    });
    selectedDeckNumber = entry ? entry->l[1] : 0;
}

void UserFormationDeckEquipmentData::UpdateData(const List<DeckBase>& changed) {
    for (const DeckBase& deck : changed) {
        if (!CanWrap(deck)) continue;
        if (auto held = Find(deck.partyNumber))
            held->UpdateData(deck);
        else
            decks.Add(New<UserFormationDeckData>(deck));
    }
}

Ref<UserFormationDeckData> UserFormationDeckEquipmentData::Find(int64_t deckNumber) const {
    const auto* deck = decks.Find([&](const auto& each) { return each->DeckNumber() == deckNumber; });
    return deck ? *deck : Ref<UserFormationDeckData>();
}

int32_t UserFormationDeckEquipmentData::SelectedIndex() const {
    return std::max(decks.FindIndex([&](const auto& deck) { return deck->DeckNumber() == selectedDeckNumber; }), 0);
}

Ref<UserFormationDeckData> UserFormationDeckEquipmentData::SelectedDeck() const {
    return decks.IsEmpty() ? Ref<UserFormationDeckData>() : decks[SelectedIndex()];
}

Task<> SaveFormation(int64_t deckNumber, Formation formation, CancellationToken token) {
    DeckEditAPIPost post;
    post.partyNumber = deckNumber;
    post.typeIdList = formation.MemberList();
    post.optionValue = static_cast<int64_t>(formation.strategy);
    post.useType = static_cast<int64_t>(DeckType::VersusEnemy);
    post.optionId = formation.FormationMId();
    post.mDeckSkinIdList = formation.deckSkinMIds;
    co_await DeckEditAPI::ConnectAsync(post, token);
    Teams().SelectDeck(deckNumber);
    UserDataManager::Instance().UserData().ProfileData().UpdateCombatPower(
        std::to_string(formation.CalcTotalCombatPower()));
}

Task<> SelectFormationDeck(int64_t deckNumber, CancellationToken token) {
    constexpr auto useType = static_cast<int64_t>(DeckType::VersusEnemy);
    co_await DeckSelectAPI::ConnectAsync({.useType = useType, .partyNumber = deckNumber}, token);
    Teams().SelectDeck(deckNumber);
}

}  // namespace engine_core::common_data
