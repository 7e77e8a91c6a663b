#pragma once

#include <unordered_map>

#include "engine_core/common_data/training/training_card_generic_hand_judge.h"
#include "platform/data/ordered_map.h"

namespace engine_core::common_data {

// A hand that some cards complete, as the server's replies name it, too.
struct CompletedHand {
    // Belongs to the tables: who keeps a hand keeps its id.
    const master_data::TrainingCardRoleComboMasterValueObject* combo = nullptr;
    // Of its cards, among those that were asked about. A character combo has them in the order of its conditions.
    List<int64_t> places;
};
using CompletedHands = List<CompletedHand>;

// A hand that cards of certain characters could complete.
struct PossibleHand {
    const master_data::TrainingCardRoleComboMasterValueObject* combo = nullptr;
    // With owner and exercise alone.
    List<networking::TrainingCard> cards;
};

// Judges the cards that a player holds in a training. Client and server ask the same rules, each with the rows that it
// has; these have to stay while this is used.
class TrainingCardHands {
public:
    using Combo = master_data::TrainingCardRoleComboMasterValueObject;
    using Condition = master_data::TrainingCardRoleComboConditionMasterValueObject;
    // A hand's bonus by its id, beside the one that its row gives.
    using Additions = OrderedMap<int64_t, int64_t>;

    struct CharacterCombo {
        const Combo* row = nullptr;
        std::vector<const Condition*> conditions;
    };

    // `canOwnCards` tells characters and scene cards from all else: cards that belong to anything else have owner 0.
    template <class Combos, class Conditions>
    TrainingCardHands(const Combos& combos, const Conditions& conditions, std::function<bool(int64_t)> canOwnCards)
        : canOwnCards(std::move(canOwnCards)) {
        for (const Combo& combo : combos) Add(combo);
        for (const Condition& condition : conditions) Add(condition);
    }

    // All that the cards complete, the rarest last. An empty hand is an error.
    CompletedHands EnumerateAllCompletedHandsByCards(const List<networking::TrainingCard>& cards) const;

    // What there is to complete with any cards, and with those of certain characters, the rarest last. Characters who
    // may bring any exercise multiply the possible hands: the first thousand of each combo are listed.
    List<const Combo*> EnumerateAllGenericHands() const;
    List<PossibleHand> EnumerateAllComboHandsByCharacterMIds(const List<int64_t>& characterMIds) const;

    // In table order, with those that can't be completed.
    const std::vector<CharacterCombo>& CharacterCombos() const { return characterCombos; }

    // What the hands make of a reward, in percent: 100 without any.
    static float CalcCardRoleComboRate(const CompletedHands& hands, const Additions& additions = {});
    // The same as a factor, from the bonuses alone.
    struct Bonus {
        master_data::TrainingCardHandCalculationType type;
        int64_t value;
    };
    static double CalcComboMultiplierRaw(const List<Bonus>& bonuses);

private:
    void Add(const Combo& combo);
    void Add(const Condition& condition);
    // What the conditions ask for, in their order: owners and exercises, Random where any exercise will do. Empty if
    // these characters can't complete the combo.
    List<networking::TrainingCard> WantedCards(const CharacterCombo& combo, const List<int64_t>& characters) const;

    std::function<bool(int64_t)> canOwnCards;
    std::vector<const Combo*> genericCombos;  // by type, then in table order
    std::vector<CharacterCombo> characterCombos;
    std::unordered_map<int64_t, size_t> characterComboById;
    std::unordered_map<int64_t, const Combo*> comboByCard;
};

}  // namespace engine_core::common_data
