#include "engine_core/common_data/decks/user_formation_deck_data.h"

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/decks/tutorial_formation.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using namespace networking;

namespace {

UserFormationDeckEquipmentData& Teams() {
    return User().FormationDeckEquipmentData();
}

DeckEditAPIPost PostOf(int64_t deckNumber, const Formation& formation) {
    DeckEditAPIPost post;
    post.partyNumber = deckNumber;
    post.typeIdList = formation.MemberList();
    post.optionValue = static_cast<int64_t>(formation.strategy);
    post.useType = static_cast<int64_t>(DeckType::VersusEnemy);
    post.optionId = formation.FormationMId();
    post.mDeckSkinIdList = formation.deckSkinMIds;
    return post;
}

// Updates the team's strength in the player's profile, which shows the team that plays.
void ShowPowerOf(const Formation& formation) {
    User().ProfileData().UpdateCombatPower(std::to_string(formation.CalcTotalCombatPower()));
}

}  // namespace

void UserFormationDeckData::UpdateData(const DeckBase& apiObject) {
    deckNumber = apiObject.partyNumber;
    name = apiObject.name;
    formation = common_data::Formation(apiObject);
}

std::string UserFormationDeckData::DeckName() const {
    // A deck that was never named is called by its number.
    if (name.empty()) return Format(Texts().ParamUnitAndFormat().TeamFormat(), deckNumber);
    return ServerText(name);
}

Task<> SaveFormation(int64_t deckNumber, Formation formation, CancellationToken token) {
    if (int64_t step = User().TutorialStatusData().CurrentStep()) {
        co_return co_await SaveTutorialFormation(deckNumber, std::move(formation), {step}, token);
    }
    co_await DeckEditAPI::ConnectAsync(PostOf(deckNumber, formation), token);
    Teams().SelectDeck(deckNumber);
    ShowPowerOf(formation);
}

Task<> SaveTutorialFormation(int64_t deckNumber, Formation formation, List<int64_t> steps, CancellationToken token) {
    auto post = DeckEditForTutorialAPIPost::From(PostOf(deckNumber, formation));
    post.tutorialNumberList = std::move(steps);
    co_await DeckEditForTutorialAPI::ConnectAsync(post, token);
    Teams().SelectDeck(deckNumber);
    ShowPowerOf(formation);
}

Task<> SelectFormationDeck(int64_t deckNumber, CancellationToken token) {
    constexpr auto useType = static_cast<int64_t>(DeckType::VersusEnemy);
    co_await DeckSelectAPI::ConnectAsync({.useType = useType, .partyNumber = deckNumber}, token);
    Teams().SelectDeck(deckNumber);
    ShowPowerOf(Teams().SelectedDeck()->Formation());
}

}  // namespace engine_core::common_data
