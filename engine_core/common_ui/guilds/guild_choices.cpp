#include "engine_core/common_ui/guilds/guild_choices.h"

#include "engine_core/common_data/guilds/guild_texts.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_ui {

using namespace common_data;
using localizations::SupportedLanguage;

namespace {

// Choices for a setting whose two values are 1 and 2.
GuildChoices Two(std::string (*name)(int64_t)) {
    return {{1, name(1)}, {2, name(2)}};
}

}  // namespace

GuildChoices WithAny(GuildChoices choices) {
    choices.Insert(0, {0, Texts().CommonNoun().NoneConditions()});
    return choices;
}

GuildChoices ActivityPolicyChoices() {
    auto choices = GuildChoices::Empty();
    for (const auto& row : Tables().GuildPlayStyleMaster().Values()) {
        choices.Add({row.id, ActivityPolicyName(row.id)});
    }
    return choices;
}

GuildChoices MatchPolicyChoices() {
    auto choices = GuildChoices::Empty();
    for (GuildMatchPolicy policy : {GuildMatchPolicy::Positive, GuildMatchPolicy::One, GuildMatchPolicy::Private}) {
        choices.Add({static_cast<int64_t>(policy), MatchPolicyName(policy)});
    }
    return choices;
}

GuildChoices RecruitmentChoices() {
    return Two(RecruitmentText);
}
GuildChoices ApprovalChoices() {
    return Two(ApprovalText);
}

GuildChoices GuildRankChoices() {
    auto choices = GuildChoices::Empty();
    for (const auto& row : Tables().GuildRankMaster().Values()) choices.Add({row.id, GuildRankName(row.id)});
    return choices;
}

void OfferLanguages(ChoiceDropdown& dropdown, const std::string& chosenCode) {
    GuildChoices choices = {{0, Texts().CommonNoun().SupportedLanguageNone()}};
    int64_t chosen = 0;
    for (const auto& [language, displayName] : Texts().AvailableLocalizationData()) {
        if (language == SupportedLanguage::None) continue;
        choices.Add({static_cast<int64_t>(language), displayName});
        if (NameOf(language) == chosenCode) chosen = choices.Last().value;
    }
    dropdown.Offer(std::move(choices));
    dropdown.Choose(chosen);
}

std::string ChosenLanguage(const ChoiceDropdown& dropdown) {
    int64_t chosen = dropdown.Chosen();
    return chosen == 0 ? "" : std::string(NameOf(static_cast<SupportedLanguage>(chosen)));
}

}  // namespace engine_core::common_ui
