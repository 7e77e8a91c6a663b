/*
 * Turns character parameters into match-up power, and ranks, orders or randomly picks characters
 * from lists. For the power, the ratio of a sub parameter to the main one passes through
 * `ConvertRatio` and `ConvertRequestValue` and sets the lower limit of a random factor. The main
 * parameter is then multiplied by that factor and by an ability multiplier. The list helpers leave
 * their input lists unchanged. Random values come from the mediator's shared generator, so the
 * order and number of draws affect later results.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

// A number in the scale that `ConvertRequestValue` expects. It is multiplied in its own precision, so that the rounding
// stays the same.
BigValue ToRequest(float number) {
    return BigValue(static_cast<double>(number * 10000.0f));
}

float GetMinMatchUpCoefficient(StatusParamType param, const BattleCharacterModel& character) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    BigValue main = character.GetCurrentParameter(param);
    // The main value is the divisor of the ratio. It is also the base of the power, which is 0 in
    // this case whatever the coefficient is.
    if (main == 0) return 0;
    BigValue sub = character.GetCurrentParameter(BattleConfig::GetMatchUpSubParameter(param));
    return BattleGameLogic::ConvertRatio(
        BigValue::RatioCalculation(sub, main), config.adjustableValueRequiredSubParamMinValueForMatchUp,
        config.adjustableValueRequiredSubParamMaxValueForMatchUp, config.adjustableValueMatchUpParamMinRandValueMin,
        config.adjustableValueMatchUpParamMinRandValueMax);
}

}  // namespace

// Maps the request linearly onto the rates and cuts off what lies outside. A request of 3000
// between 2000 and 6000 is a quarter of the way, so rates of 0.5 and 0.9 give 0.6.
float BattleGameLogic::ConvertRequestValue(const BigValue& requestValue, const BigValue& requestMin,
                                           const BigValue& requestMax, float rateMin, float rateMax) {
    // `std::clamp` below requires that its lower bound does not exceed the upper one.
    if (rateMin > rateMax) throw ArgumentOutOfRangeError("rateMin", "The lower rate lies above the upper one");
    BigValue scaled = (requestValue - requestMin) * (rateMax - rateMin);
    double rate = rateMin + BigValue::RatioCalculation(scaled, requestMax - requestMin);
    return static_cast<float>(std::clamp<double>(rate, rateMin, rateMax));
}

float BattleGameLogic::ConvertRatio(double ratio, float requiredMin, float requiredMax, float rateMin, float rateMax) {
    // The ratio and its limits get the same factor of 10000, so it cancels out. A ratio of 0.5
    // with limits of 0.2 and 0.8 becomes 5000 between 2000 and 8000.
    return ConvertRequestValue(BigValue(ratio * 10000.0), ToRequest(requiredMin), ToRequest(requiredMax), rateMin,
                               rateMax);
}

int32_t BattleGameLogic::GetInListStatusRank(const BattleCharacterModel& target, const BattleCharacters& charactersA,
                                             const BattleCharacters& charactersB, StatusParamType param,
                                             bool isBaseStatus) {
    auto valueOf = [&](const BattleCharacterModel& character) {
        return isBaseStatus ? character.GetBaseParameter(param) : character.GetCurrentParameter(param);
    };
    BigValue value = valueOf(target);
    int32_t rank = 1;
    for (const BattleCharacters* characters : {&charactersA, &charactersB}) {
        for (const auto& character : *characters) {
            // Only strictly higher values worsen the rank, so equal values share one and the
            // target never counts against itself. Values of 90, 80, 80 and 70 get the ranks 1, 2,
            // 2 and 4.
            if (valueOf(*character) > value) ++rank;
        }
    }
    return rank;
}

int32_t BattleGameLogic::GetMaxClearedNum(const BattleCharacters& characters) {
    // The result is at least 1, even for an empty list.
    int32_t highest = 1;
    for (const auto& character : characters) highest = std::max(highest, character->clearedNumOnRound);
    return highest;
}

BattleCharacterRef BattleGameLogic::GetRandomCharacterInList(const BattleCharacters& characters,
                                                             const BattleCharacterRef& excluded) {
    auto isCandidate = [&](const BattleCharacterRef& character) {
        return character != excluded && character->position != PlayerPosition::GK;
    };
    auto count = static_cast<int32_t>(std::count_if(characters.begin(), characters.end(), isCandidate));
    // Callers get an empty reference if only keepers or the excluded character are left, and no
    // random value is used up.
    if (count == 0) return {};
    int32_t index = BattleDataMediator::Instance().random.GetRandomValue(0, count);
    for (const auto& character : characters) {
        // The `&&` lets `index` count down at candidates only, so each of them matches exactly one
        // drawn number.
        if (isCandidate(character) && index-- == 0) return character;
    }
    return {};
}

BattleCharacters BattleGameLogic::GetRandomCharactersInList(const BattleCharacters& characters, int32_t count) {
    if (count >= characters.Count()) return characters;
    BattleCharacters shuffled = characters;
    // A partial Fisher-Yates shuffle: place `i` receives one of the characters not chosen yet.
    // This takes `count` draws, and no list entry is picked twice.
    for (int32_t i = 0; i < count; ++i) {
        int32_t j = BattleDataMediator::Instance().random.GetRandomValue(i, characters.Count());
        std::swap(shuffled[i], shuffled[j]);
    }
    shuffled.resize(static_cast<size_t>(count));
    return shuffled;
}

BattleCharacters BattleGameLogic::WithMarkFirst(const BattleCharacters& defenceRound,
                                                const BattleCharacterModel& offence) {
    BattleCharacters ordered = defenceRound;
    const BattleCharacterModel* mark = offence.markCharacter.get();
    // The partition is stable, so the others keep their order. If the mark is not in this round,
    // nothing moves.
    std::stable_partition(ordered.begin(), ordered.end(), [=](const auto& each) { return each.get() == mark; });
    return ordered;
}

BigValue BattleGameLogic::GetMatchUpParameterValue(StatusParamType param, const BattleCharacterModel& character,
                                                   MatchUpActionDetailType actionDetailType) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    auto effect = [&](AbilityEffectType type) { return character.GetTotalActiveAbilityEffectValue(type); };
    BigValue value = character.GetCurrentParameter(param);
    // The buff scales the coefficient instead of being added to it: 0.1 raises a lower limit of
    // 0.5 to 0.55.
    float low = (effect(AbilityEffectType::BuffMatchUpPowerRandMinUp) + 1) * GetMinMatchUpCoefficient(param, character);
    float high = (effect(AbilityEffectType::BuffMatchUpPowerRandMaxUp) + 1) *
                 data.Config().adjustableValueMatchUpParamRandValueMax;
    BigValue power = value * data.random.GetRandomValue(low, high);

    // The detail shifts the multiplier by a fixed amount and does not scale the buff. With a buff
    // of 0.1, Nice gives 1.1 + 0.2 = 1.3, and TooBad gives 0.7.
    float multiplier = effect(AbilityEffectType::BuffThroughMatchUpValueUp) + 1;
    switch (static_cast<ThroughDetailType>(actionDetailType)) {
        case ThroughDetailType::Nice: multiplier += 0.2f; break;
        case ThroughDetailType::Bad: multiplier -= 0.2f; break;
        case ThroughDetailType::TooBad: multiplier -= 0.4f; break;
        default: break;
    }
    return power * multiplier;
}

}  // namespace engine_core::in_games
