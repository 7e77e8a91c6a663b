#pragma once

#include <unordered_map>

#include "engine_core/common_data/training/training_card_generic_hand_judge.h"
#include "platform/data/ordered_map.h"

namespace engine_core::common_data {

// A hand that is completed by some cards. The server's replies name hands in the same way.
struct CompletedHand {
    // This pointer belongs to the tables. Store the row's id to keep a hand for longer.
    const master_data::TrainingCardRoleComboMasterValueObject* combo = nullptr;
    // The places of its cards in the list that was judged. For a character combo they have the order of its conditions.
    List<int64_t> places;
};
using CompletedHands = List<CompletedHand>;

// A hand that cards of certain characters could complete.
struct PossibleHand {
    const master_data::TrainingCardRoleComboMasterValueObject* combo = nullptr;
    // These cards only have an owner and a kind of practice.
    List<networking::TrainingCard> cards;
};

// Finds the hands that a player's cards complete. Client and server use the same rules, each with the rows of its own
// tables. The rows have to exist as long as this object.
class TrainingCardHands {
public:
    using Combo = master_data::TrainingCardRoleComboMasterValueObject;
    using Condition = master_data::TrainingCardRoleComboConditionMasterValueObject;
    // Additional bonuses by the ids of hands. They are added to the bonus in the hand's row.
    using Additions = OrderedMap<int64_t, int64_t>;

    struct CharacterCombo {
        const Combo* row = nullptr;
        std::vector<const Condition*> conditions;
    };

    // `canOwnCards` returns whether an id is a character or a scene card. Cards that belong to anything else get the
    // owner 0.
    template <class Combos, class Conditions>
    TrainingCardHands(const Combos& combos, const Conditions& conditions, std::function<bool(int64_t)> canOwnCards)
        : canOwnCards(std::move(canOwnCards)) {
        for (const Combo& combo : combos) Add(combo);
        for (const Condition& condition : conditions) Add(condition);
    }

    // All combos that these cards complete, the rarest last. Throws an error without cards.
    CompletedHands EnumerateAllCompletedHandsByCards(const List<networking::TrainingCard>& cards) const;

    // All combos that any cards can complete, and those that certain characters can complete, the rarest last. A
    // character who may bring any practice multiplies the number of hands, so only the first thousand of each combo are
    // listed.
    List<const Combo*> EnumerateAllGenericHands() const;
    List<PossibleHand> EnumerateAllComboHandsByCharacterMIds(const List<int64_t>& characterMIds) const;

    // All character combos in the order of the table, including those that can't be completed.
    const std::vector<CharacterCombo>& CharacterCombos() const { return characterCombos; }

    // The factor that these hands give to a reward, in percent; 100 without any.
    static float CalcCardRoleComboRate(const CompletedHands& hands, const Additions& additions = {});
    // `CalcComboMultiplierRaw` gives the same as a factor, and only needs the bonuses.
    struct Bonus {
        master_data::TrainingCardHandCalculationType type;
        int64_t value;
    };
    static double CalcComboMultiplierRaw(const List<Bonus>& bonuses);

private:
    void Add(const Combo& combo);
    void Add(const Condition& condition);
    // The owners and kinds of practice that the conditions require, in their order. `Random` means any practice. Empty
    // if these characters can't complete the combo.
    List<networking::TrainingCard> WantedCards(const CharacterCombo& combo, const List<int64_t>& characters) const;

    std::function<bool(int64_t)> canOwnCards;
    std::vector<const Combo*> genericCombos;  // by type, then in table order
    std::vector<CharacterCombo> characterCombos;
    std::unordered_map<int64_t, size_t> characterComboById;
    std::unordered_map<int64_t, const Combo*> comboByCard;
};

}  // namespace engine_core::common_data
