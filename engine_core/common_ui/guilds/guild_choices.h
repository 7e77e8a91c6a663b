#pragma once

#include "engine_core/common_ui/controls/choice_dropdown.h"

// Choices for the forms about guilds, in the same words everywhere.
namespace engine_core::common_ui {

using GuildChoices = List<ChoiceDropdown::Choice>;

// Adds "Any" as the first choice, with the value 0.
GuildChoices WithAny(GuildChoices choices);

GuildChoices ActivityPolicyChoices();
GuildChoices MatchPolicyChoices();
GuildChoices RecruitmentChoices();
GuildChoices ApprovalChoices();
// The lowest rank first.
GuildChoices GuildRankChoices();

// Offers "any" and all languages. The server knows a language by its code, and "any" by an empty text.
void OfferLanguages(ChoiceDropdown& dropdown, const std::string& chosenCode);
std::string ChosenLanguage(const ChoiceDropdown& dropdown);

}  // namespace engine_core::common_ui
