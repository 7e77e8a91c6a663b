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
    // The first is chosen.
    void Offer(List<Choice> newChoices);
    // The first for what isn't offered.
    void Choose(int64_t value);
    // The value of the chosen option; 0 without options.
    int64_t Chosen() const;

private:
    List<Choice> choices = List<Choice>::Empty();
};

// The ends of a range that offer the same; the first option of each is no limit. An end that is moved past the other
// one takes it along.
void KeepInOrder(ChoiceDropdown& from, ChoiceDropdown& to);

}  // namespace engine_core::common_ui
