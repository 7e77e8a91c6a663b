#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/decks/user_deck_table.h"

namespace engine_core::common_data {

// One of the player's training decks: the one that the server has stored, and the player's unsaved changes.
class UserTrainingDeckData : public Object {
public:
    explicit UserTrainingDeckData(const networking::DeckBase& apiObject);
    // Takes over the server's deck. The player's unsaved changes stay.
    void UpdateData(const networking::DeckBase& apiObject);

    int64_t DeckNumber() const { return deckNumber; }
    std::string DeckName() const;
    const TrainingSupportDeck& Saved() const { return saved; }
    // The deck with the player's unsaved changes. The server refuses some decks, see `CanHelp`.
    TrainingSupportDeck deck;
    bool IsChanged() const { return deck != saved; }
    void RollBack() { deck = saved; }

    // The borrowed character of a main deck, until its training begins. The server doesn't keep him.
    TrainingSupportDeck friendDeck{DeckType::TrainingSupportFriend};

private:
    int64_t deckNumber = 0;
    std::string name;
    TrainingSupportDeck saved;
};

class UserTrainingSupportMainDeckEquipmentData
    : public UserDeckTable<UserTrainingDeckData, DeckType::TrainingSupportMain> {};
class UserTrainingSupportBoosterDeckEquipmentData
    : public UserDeckTable<UserTrainingDeckData, DeckType::TrainingSupportBooster> {
public:
    // Whether the piece is in a saved deck. Then it can't be sold.
    bool IsFormed(const UserAssistEquipmentData& piece) const {
        return Decks().Any([&](const auto& deck) { return deck->Saved().Has(piece); });
    }
};
// The table has a single deck with a single place: the character whom other players can borrow.
class UserTrainingSupportFriendDeckData : public UserDeckTable<UserTrainingDeckData, DeckType::TrainingSupportFriend> {
};

// Saves the player's changes. With `isSelected` this deck is used for the next trainings.
Task<> SaveTrainingDeck(Ref<UserTrainingDeckData> deck, bool isSelected, CancellationToken token);

}  // namespace engine_core::common_data
