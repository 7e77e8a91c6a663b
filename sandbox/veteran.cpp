#include "sandbox/veteran.h"

#include "engine_core/master_data/characters/cards.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

namespace {

using engine_core::master_data::CharaMasterValueObject;

constexpr int32_t Plenty = 300;
constexpr int64_t FullPurse = 1'000'000;

struct Row {
    int64_t id = 0;
    int64_t systemNumber = 0;
};
RECORD(Row, id, systemNumber)

List<int64_t> AllIds(const char* table) {
    List<int64_t> ids;
    for (const Row& row : MasterData::Get().Rows<Row>(table)) ids.Add(row.id);
    return ids;
}

void FillPurse(Possessions& own, const List<CharaMasterValueObject>& cards) {
    own.points.Clear();
    for (int64_t id : AllIds("point")) own.points.Add({id, FullPurse});
    own.pieces.Clear();
    for (const auto& card : cards) own.pieces.Add({card.id, Plenty});
    own.icons = AllIds("icon");
    own.titles = AllIds("title");
    for (const Row& row : MasterData::Get().Rows<Row>("system_lock")) {
        if (!own.unlockedSystems.Contains(row.systemNumber)) own.unlockedSystems.Add(row.systemNumber);
    }
}

void AddCards(Player& player, const List<CharaMasterValueObject>& cards) {
    auto& characters = player.Edit<Characters>().characters;
    auto& equipment = player.Edit<Equipment>().equipment;
    for (const auto& card : cards) {
        if (card.IsAssistEquipment()) continue;
        if (FindBy(characters, &networking::CharaV2Base::mCharaId, card.id)) continue;
        characters.Add(
            {.id = NewId(player.Id(), characters), .uMasterId = player.Id(), .mCharaId = card.id, .level = 1});
    }
    for (int32_t i = 0; equipment.Count() < Plenty && i < Plenty * cards.Count(); ++i) {
        const auto& card = cards[i % cards.Count()];
        if (!card.IsAssistEquipment()) continue;
        equipment.Add({.id = NewId(player.Id(), equipment), .uMasterId = player.Id(), .mCharaId = card.id, .level = 1});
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
        trained.Add(std::move(character));
    }
}

// The best of each character take the places of those who began.
void ImproveTeam(Player& player) {
    const auto& trained = player.Get<TrainedCharacters>().trainedCharacters;
    networking::DeckBase& deck = player.Edit<Decks>().decks.First();
    for (auto& member : deck.memberIdList) {
        const auto* beginner = trained.Find([&](const auto& character) { return character.id == member.l[1]; });
        if (!beginner) continue;
        for (const auto& character : trained) {
            if (character.mCharaId == beginner->mCharaId) member.l[1] = character.id;
        }
    }
    RateFormation(player, deck);
    auto& user = player.Edit<Profile>().user;
    user.maxCombatPower = deck.combatPower;
    user.maxDeckRank = deck.rank;
}

}  // namespace

void MakeVeteran(Player& player) {
    const auto cards = MasterData::Get().Rows<CharaMasterValueObject>("chara");
    FillPurse(player.Edit<Possessions>(), cards);
    AddCards(player, cards);
    AddTrainedCharacters(player);
    ImproveTeam(player);
}

}  // namespace sandbox
