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

// What helps in a training. The kind of deck says what there is room for: characters and scene cards in the main deck,
// one character in the friend's, equipment in the booster deck. Nothing is there twice, and nobody in two versions.
//
// It is a value, as a formation is: screens change a copy, compare it with the player's, and take it back or save it.
class TrainingSupportDeck {
public:
    explicit TrainingSupportDeck(DeckType type);
    // Of the player's own things. What is no longer his leaves an empty place.
    TrainingSupportDeck(DeckType type, const List<networking::WrapperIntList>& members);
    // As somebody took it into a training.
    TrainingSupportDeck(DeckType type, const List<networking::TrainingSupport>& supports);

    DeckType Type() const { return type; }
    // By place; none where it is empty.
    const List<Ref<UserPlainCharacterData>>& Characters() const { return characters; }
    const List<Ref<UserSceneCardData>>& SceneCards() const { return sceneCards; }
    const List<Ref<UserAssistEquipmentData>>& Equipment() const { return equipment; }

    // A card that is in the deck already changes places with the one that is here. Another version of a character
    // leaves. None empties the place.
    void Place(int32_t index, const Ref<UserPlainCharacterData>& character);
    void Place(int32_t index, const Ref<UserSceneCardData>& sceneCard);
    void Place(int32_t index, const Ref<UserAssistEquipmentData>& piece);
    void Clear() { *this = TrainingSupportDeck(type); }

    bool HasEmptyCharacterSlot() const { return characters.Contains({}); }
    // In whatever version.
    bool Has(const UserPlainCharacterData& character) const;
    bool Has(const UserAssistEquipmentData& piece) const;
    // Scene cards and equipment may be missing. Nobody helps in his own training.
    bool CanHelp(const UserPlainCharacterData& trainee) const { return !HasEmptyCharacterSlot() && !Has(trainee); }

    // The same things in the same places.
    bool operator==(const TrainingSupportDeck& other) const = default;

    // As the server stores it.
    List<networking::WrapperIntList> MemberList() const;

private:
    DeckType type;
    List<Ref<UserPlainCharacterData>> characters;
    List<Ref<UserSceneCardData>> sceneCards;
    List<Ref<UserAssistEquipmentData>> equipment;
};

// All that a training begins with.
struct TrainingDeckData {
    Ref<UserPlainCharacterData> trainee;
    TrainingSupportDeck mainDeck{DeckType::TrainingSupportMain};
    TrainingSupportDeck friendDeck{DeckType::TrainingSupportFriend};
    TrainingSupportDeck boosterDeck{DeckType::TrainingSupportBooster};

    // The trainee, his supporters and the friend's character.
    List<Ref<UserPlainCharacterData>> AllCharacters() const;
    // Whose cards can make hands together: nobody borrowed. Master ids.
    List<int64_t> HandCharacterMIds() const;
    // Somebody is in each place of a character, and nobody twice.
    bool IsComplete() const;
};
// As somebody began it.
TrainingDeckData TrainingDeckOf(const List<networking::TrainingSupport>& supports);

}  // namespace engine_core::common_data
