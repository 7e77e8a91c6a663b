#pragma once

#include "sandbox/call.h"

// What players own, and what answers do with it. Whatever changes goes into the reply, too.
namespace sandbox {

struct Possessions {
    List<networking::NativeApiPoint> points;
    List<networking::StaminaBase> energies;
    List<networking::NativeApiCharaPiece> pieces;
    List<int64_t> icons;
    List<int64_t> titles;
    List<int64_t> chatStamps;
    List<int64_t> deckSkins;
    List<int64_t> unlockedSystems;
};
RECORD(Possessions, points, energies, pieces, icons, titles, chatStamps, deckSkins, unlockedSystems)
PLAYER_PART(Possessions, "possessions")

// Scene cards among them.
struct Characters {
    List<networking::CharaV2Base> characters;

    void Begin(int64_t playerId);
};
RECORD(Characters, characters)
PLAYER_PART(Characters, "characters")

struct TrainedCharacters {
    List<networking::CharaVariableBase> trainedCharacters;

    void Begin(int64_t playerId);
};
RECORD(TrainedCharacters, trainedCharacters)
PLAYER_PART(TrainedCharacters, "trained_characters")

struct Equipment {
    List<networking::CharaVariableTrainerBase> equipment;

    void Begin(int64_t playerId);
};
RECORD(Equipment, equipment)
PLAYER_PART(Equipment, "equipment")

struct Decks {
    List<networking::DeckBase> decks;
    List<networking::WrapperIntList> selectedDecks;  // each: use type, party number

    void Begin(int64_t playerId);
    // Nobody wears more than two kits, but decks were once stored with any number.
    void Mend();
};
RECORD(Decks, decks, selectedDecks)
PLAYER_PART(Decks, "decks")

// Refuses to take more than there is.
void AddPoints(Call& call, int64_t pointId, int64_t value);
void AddPieces(Call& call, int64_t characterId, int64_t value);
// Whatever the game's prizes can be. Those that the player didn't have are marked as new in the reply.
void Give(Call& call, const List<networking::PrizeJsonWrap>& prizes);
// Whether this server knows such prizes.
bool CanGive(const networking::PrizeJsonWrap& prize);
bool HasRoomForEquipment(const Player& player);
// How many pieces a character becomes whom the player has already.
constexpr int64_t PiecesOfATwin = 10;

// What players sell, dismiss or use up. Refuses locked ones, members of decks or of the club's next team, and what
// isn't theirs.
void LoseTrainedCharacters(Call& call, const List<int64_t>& ids);
void LoseEquipment(Call& call, const List<int64_t>& ids);

// The entry with this value in one of its members, or none.
template <class List, class T, class Value>
auto FindBy(List& list, Value T::* member, const Value& value) -> decltype(&list[0]) {
    for (auto& entry : list) {
        if (entry.*member == value) return &entry;
    }
    return nullptr;
}

// The caller's own thing. Refuses the ids of others.
template <class Items>
auto& Owned(const Call& call, Items& items, int64_t id) {
    for (auto& item : items) {
        if (item.id == id) return item;
    }
    throw Refusal{2010, call.In({"見つかりませんでした。", "That isn't there anymore."})};
}

// Tells the player if it changes.
template <class Item>
void SetLocked(Item& item, bool isLocked, List<Item>& changes) {
    if (std::exchange(item.isLocked, isLocked) != isLocked) changes.Add(item);
}

// What a player is good at, the same in all records of him.
auto StatusesOf(auto& player) {
    return std::array{&player.atk,    &player.param1, &player.param2,     &player.param3,
                      &player.param4, &player.param5, &player.combatPower};
}

// Of things of one kind no two in the whole world have the same id.
constexpr int64_t FirstIdOf(int64_t playerId) {
    return playerId * 1'000'000;
}
// `lastGone` is the highest that was ever given back, where nothing may get it again.
template <class Items>
int64_t NewId(int64_t playerId, const Items& items, int64_t lastGone = 0) {
    int64_t highest = std::max(FirstIdOf(playerId), lastGone);
    for (const auto& item : items) highest = std::max(highest, item.id);
    return highest + 1;
}

}  // namespace sandbox
