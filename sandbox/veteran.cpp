#include "sandbox/veteran.h"

#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/economy/points.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

namespace {

using namespace engine_core::master_data;

constexpr int32_t Plenty = 300;
constexpr int64_t FullPurse = 1'000'000;

template <class TContainer>
List<int64_t> AllIds() {
    List<int64_t> ids;
    for (const auto& row : Table<TContainer>().Values()) ids.Add(row.id);
    return ids;
}

void FillPurse(Possessions& own) {
    own.points.Clear();
    for (int64_t id : AllIds<PointMasterContainer>()) own.points.Add({id, FullPurse});
    own.pieces.Clear();
    for (const auto& card : Table<CharaMasterContainer>().Values()) {
        // Equipment has no pieces.
        if (!card.IsAssistEquipment()) own.pieces.Add({card.id, Plenty});
    }
    own.icons = AllIds<IconMasterContainer>();
    own.titles = AllIds<TitleMasterContainer>();
    for (const auto& lock : Table<SystemLockMasterContainer>().Values()) {
        if (!own.unlockedSystems.Contains(lock.systemNumber)) own.unlockedSystems.Add(lock.systemNumber);
    }
}

void AddCards(Player& player) {
    auto& characters = player.Edit<Characters>().characters;
    auto& equipment = player.Edit<Equipment>().equipment;
    List<int64_t> kinds;
    for (const auto& card : Table<CharaMasterContainer>().Values()) {
        if (card.IsAssistEquipment()) {
            kinds.Add(card.id);
            continue;
        }
        if (characters.Find(&networking::CharaV2Base::mCharaId, card.id)) continue;
        characters.Add(
            {.id = NewId(player.Id(), characters), .uMasterId = player.Id(), .mCharaId = card.id, .level = 1});
    }
    while (equipment.Count() < Plenty) {
        equipment.Add({.id = NewId(player.Id(), equipment),
                       .uMasterId = player.Id(),
                       .mCharaId = kinds[equipment.Count() % kinds.Count()],
                       .level = 1});
    }
}

// Each run of the same character has ended a little better than the one before.
void AddTrainedCharacters(Player& player) {
    auto& trained = player.Edit<TrainedCharacters>().trainedCharacters;
    const auto first = trained;
    while (trained.Count() < Plenty) {
        auto character = first[trained.Count() % first.Count()];
        character.id = NewId(player.Id(), trained);
        for (int64_t* status : StatusesOf(character)) *status += *status * trained.Count() / 100;
        character.combatPower =
            CombatPowerOf(engine_core::common_data::CharacterStatus::Of(character), character.abilityList);
        trained.Add(std::move(character));
    }
}

// The best version of each character takes his place in the team.
void ImproveTeam(Player& player) {
    const auto& trained = player.Get<TrainedCharacters>().trainedCharacters;
    networking::DeckBase& deck = player.Edit<Decks>().decks.First();
    for (auto& member : deck.memberIdList) {
        const auto* beginner = trained.Find(&networking::CharaVariableBase::id, member.l[1]);
        if (!beginner) continue;
        for (const auto& character : trained) {
            if (character.mCharaId == beginner->mCharaId) member.l[1] = character.id;
        }
    }
    RateFormation(player, deck);
    TakeBest(player, deck);
}

}  // namespace

void MakeVeteran(Player& player) {
    FillPurse(player.Edit<Possessions>());
    AddCards(player);
    AddTrainedCharacters(player);
    ImproveTeam(player);
}

}  // namespace sandbox
