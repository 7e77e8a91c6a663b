/*
 * Maps enumeration values to display texts and to each other. Texts come from localization tables
 * through a switch for each enumeration, while growth types and statuses are converted in both
 * directions by searching one shared table. How None and unknown values are treated differs
 * between the functions, so check the one you call.
 */
#include "engine_core/extensions/enum_extensions.h"

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/localizations/character_status_table.h"
#include "engine_core/localizations/common_noun_table.h"

namespace engine_core::extensions {

namespace {

using common_data::CharacterGrowthType;
using common_data::CharacterStatusType;
using common_data::GuildMatchPolicy;
using in_games::BattleStageType;
using in_games::DeckStrategy;
using localizations::CharacterStatusTable;
using localizations::CommonNounTable;

// Each growth type and each status occurs once, which makes the conversion reversible.
// CharacterGrowthType::None and CharacterStatusType::Extra1 have no partner here, so converting
// them throws.
constexpr std::pair<CharacterGrowthType, CharacterStatusType> growthOfStatuses[] = {
    {CharacterGrowthType::Power, CharacterStatusType::Power},
    {CharacterGrowthType::Body, CharacterStatusType::Body},
    {CharacterGrowthType::Vision, CharacterStatusType::Vision},
    {CharacterGrowthType::Technique, CharacterStatusType::Technique},
    {CharacterGrowthType::Stamina, CharacterStatusType::Stamina},
    {CharacterGrowthType::Quickness, CharacterStatusType::Quickness},
};

}  // namespace

std::string ToStageName(BattleStageType type) {
    CommonNounTable texts;
    switch (type) {
        // No stage is a valid value with an empty name; only values without a case throw.
        case BattleStageType::None: return {};
        case BattleStageType::BattleStage1: return texts.BattleStage1();
        case BattleStageType::BattleStage2: return texts.BattleStage2();
        case BattleStageType::BattleStage3: return texts.BattleStage3();
        case BattleStageType::BattleStage4: return texts.BattleStage4();
        default: throw ArgumentOutOfRangeError("type");
    }
}

std::string ToLocalizationString(DeckStrategy strategy) {
    CharacterStatusTable texts;
    switch (strategy) {
        case DeckStrategy::None: return {};
        case DeckStrategy::Aggressive: return texts.StrategyAggressive();
        case DeckStrategy::Dribble: return texts.StrategyDribble();
        case DeckStrategy::Pass: return texts.StrategyPass();
        case DeckStrategy::LongFeed: return texts.StrategyLongFeed();
        case DeckStrategy::Middle: return texts.StrategyMiddle();
        case DeckStrategy::Side: return texts.StrategySide();
    }
    // Reached only by a value without a case above. A new strategy needs its own case, or its name
    // throws here.
    throw ArgumentOutOfRangeError("strategy");
}

std::string ToName(GuildMatchPolicy value) {
    CommonNounTable texts;
    switch (value) {
        // Unlike in the two functions above, None has a visible text here.
        case GuildMatchPolicy::None: return texts.NoneConditions();
        case GuildMatchPolicy::Positive: return texts.MatchPolicyPositive();
        case GuildMatchPolicy::One: return texts.MatchPolicyOne();
        case GuildMatchPolicy::Private: return texts.MatchPolicyPrivate();
    }
    // An unknown policy gives an empty text, so a screen that lists it can go on.
    return {};
}

CharacterStatusType ToStatusType(CharacterGrowthType type) {
    for (auto [growth, status] : growthOfStatuses) {
        if (growth == type) return status;
    }
    throw ArgumentOutOfRangeError("type");
}

CharacterGrowthType ToGrowthType(CharacterStatusType type) {
    for (auto [growth, status] : growthOfStatuses) {
        if (status == type) return growth;
    }
    throw ArgumentOutOfRangeError("type");
}

bool IsSameStatusType(CharacterGrowthType growthType, CharacterStatusType statusType) {
    // None must be tested first, because ToStatusType() throws for it. It therefore matches no
    // status.
    return growthType != CharacterGrowthType::None && ToStatusType(growthType) == statusType;
}

const List<CharacterStatusType>& CharacterStatusDisplayOrder() {
    using enum CharacterStatusType;
    // Built at the first call and then shared by reference. It ends with Extra1, so a loop over
    // this list can't pass every entry to ToGrowthType().
    static const List<CharacterStatusType> order{Stamina, Quickness, Body, Technique, Vision, Power, Extra1};
    return order;
}

}  // namespace engine_core::extensions
