#pragma once

#include "engine_core/common_ui/controls/choice_dropdown.h"

// What all forms about guilds offer, worded as everywhere.
namespace engine_core::common_ui {

using GuildChoices = List<ChoiceDropdown::Choice>;

// 0, in front: it makes no difference.
GuildChoices WithAny(GuildChoices choices);

GuildChoices ActivityPolicyChoices();
GuildChoices MatchPolicyChoices();
GuildChoices RecruitmentChoices();
GuildChoices ApprovalChoices();
// The lowest rank first.
GuildChoices GuildRankChoices();

// Any language comes first. The wire has their codes, and nothing for any.
void OfferLanguages(ChoiceDropdown& dropdown, const std::string& chosenCode);
std::string ChosenLanguage(const ChoiceDropdown& dropdown);

}  // namespace engine_core::common_ui
