#pragma once

#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {
struct TrainingSupport;
}

namespace engine_core::common_data {

class UserAssistEquipmentData;
class UserPlainCharacterData;
class UserSceneCardData;

// A deck with what helps in a training. The kind of deck decides what it has room for: characters and scene cards in
// the main deck, one character in the friend's, and equipment in the booster deck. Nothing can be there twice, and no
// person in two versions.
//
// It is a value, as a formation is: screens change a copy, compare it with the player's, and take it back or save it.
class TrainingSupportDeck {
public:
    explicit TrainingSupportDeck(DeckType type);
    // A deck of the player's own things. If he doesn't have one any more, that place is empty.
    TrainingSupportDeck(DeckType type, const List<networking::WrapperIntList>& members);
    // The deck that somebody has taken into a training.
    TrainingSupportDeck(DeckType type, const List<networking::TrainingSupport>& supports);

    DeckType Type() const { return type; }
    // The characters by place; null where it is empty.
    const List<Ref<UserPlainCharacterData>>& Characters() const { return characters; }
    const List<Ref<UserSceneCardData>>& SceneCards() const { return sceneCards; }
    const List<Ref<UserAssistEquipmentData>>& Equipment() const { return equipment; }

    // Puts a card into a place. If it is in the deck already, it changes places with the one that is there. Another
    // version of the same character leaves the deck. Null empties the place.
    void Place(int32_t index, const Ref<UserPlainCharacterData>& character);
    void Place(int32_t index, const Ref<UserSceneCardData>& sceneCard);
    void Place(int32_t index, const Ref<UserAssistEquipmentData>& piece);
    void Clear() { *this = TrainingSupportDeck(type); }

    bool HasEmptyCharacterSlot() const { return characters.Contains({}); }
    // Whether the character is in the deck, in any version.
    bool Has(const UserPlainCharacterData& character) const;
    bool Has(const UserAssistEquipmentData& piece) const;
    // Whether the deck can be used for this trainee. Characters have to be complete, while scene cards and equipment
    // may be missing. Nobody can help in his own training.
    bool CanHelp(const UserPlainCharacterData& trainee) const { return !HasEmptyCharacterSlot() && !Has(trainee); }

    // Whether both contain the same things in the same places.
    bool operator==(const TrainingSupportDeck& other) const = default;

    // The members in the form in which the server stores them.
    List<networking::WrapperIntList> MemberList() const;

private:
    DeckType type;
    List<Ref<UserPlainCharacterData>> characters;
    List<Ref<UserSceneCardData>> sceneCards;
    List<Ref<UserAssistEquipmentData>> equipment;
};

// All characters, cards and equipment with which a training begins.
struct TrainingDeckData {
    Ref<UserPlainCharacterData> trainee;
    TrainingSupportDeck mainDeck{DeckType::TrainingSupportMain};
    TrainingSupportDeck friendDeck{DeckType::TrainingSupportFriend};
    TrainingSupportDeck boosterDeck{DeckType::TrainingSupportBooster};

    // The trainee, his supporters and the friend's character.
    List<Ref<UserPlainCharacterData>> AllCharacters() const;
    // The ids of those whose cards can complete hands together. These are all characters, also the borrowed one.
    List<int64_t> HandCharacterMIds() const;
    // Whether each place for a character is filled, and nobody is there twice.
    bool IsComplete() const;
};
// The deck with which somebody has begun a training.
TrainingDeckData TrainingDeckOf(const List<networking::TrainingSupport>& supports);

}  // namespace engine_core::common_data
