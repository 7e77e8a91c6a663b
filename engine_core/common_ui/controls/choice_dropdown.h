#pragma once

#include "platform/ui/dropdown.h"

namespace engine_core::common_ui {

// A dropdown that knows which value each of its options stands for.
//
//     rankChoice->Offer({{0, "Any"}, {3, "Harbor"}});
//     rankChoice->Choose(wishes.guildRank);
//     OnChange(rankChoice, [this] { ShowWhoSuits(rankChoice->Chosen()); });
class ChoiceDropdown : public Dropdown {
public:
    struct Choice {
        int64_t value = 0;
        std::string text;
    };
    // Sets the choices, and selects the first one.
    void Offer(List<Choice> newChoices);
    // Selects the choice with this value. If there is none, selects the first one.
    void Choose(int64_t value);
    // The value of the chosen option; 0 without options.
    int64_t Chosen() const;

private:
    List<Choice> choices = List<Choice>::Empty();
};

// Connects two dropdowns that are the ends of a range and offer the same values. In both, the first choice means "no
// limit". If the player moves one end past the other one, that one moves along.
void KeepInOrder(ChoiceDropdown& from, ChoiceDropdown& to);

}  // namespace engine_core::common_ui
