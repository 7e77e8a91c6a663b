#pragma once

#include "platform/ui/dropdown.h"

namespace engine_core::common_ui {

// One of several things by their names: a dropdown that knows what each of its options stands for.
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
    // 0 where nothing is offered.
    int64_t Chosen() const;

private:
    List<Choice> choices = List<Choice>::Empty();
};

// The ends of a range that offer the same; the first option of each is no limit. An end that is moved past the other
// one takes it along.
void KeepInOrder(ChoiceDropdown& from, ChoiceDropdown& to);

}  // namespace engine_core::common_ui
