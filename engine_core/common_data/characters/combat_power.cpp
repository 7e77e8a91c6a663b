/*
 * Turns a character's statuses into combat power by cutting each value into bands, according to
 * its share of the sum, and weighing the bands by a curve. CalcStatusCombatPower scales the status
 * first, then hands each value with the scaled sum to Weigh, adds up the powers and collects the
 * debuffs. Weigh relies on the pairs and the order of shares that the constructor has checked.
 */
#include "engine_core/common_data/characters/combat_power.h"

#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/utilities/number_utility.h"

namespace engine_core::common_data {

using networking::WrapperIntList;
using utilities::NumberUtility;
using DebuffLevel = CharacterStatusCombatPowerDebuffLevel;

namespace {

// The weight is that of the band in which a value ends. On the default curve, a share above 25%
// and up to 40% gives DebuffLevel1, and a larger one DebuffLevel2.
DebuffLevel DebuffOf(int64_t weight) {
    if (weight <= 3000) return DebuffLevel::DebuffLevel2;
    return weight <= 5000 ? DebuffLevel::DebuffLevel1 : DebuffLevel::None;
}

}  // namespace

CombatPowerCurve::CombatPowerCurve(List<WrapperIntList> steps) : steps(std::move(steps)) {
    int64_t share = 0;
    // Reads the member through `this`, because the parameter of the same name has been moved from.
    // Equal shares pass and make an empty band; a negative first share throws.
    for (const WrapperIntList& step : this->steps) {
        if (step.l.Count() != 2 || step.l[0] < share) throw ArgumentError("steps", "The shares of a curve fall");
        share = step.l[0];
    }
}

const CombatPowerCurve& CombatPowerCurve::Default() {
    static const CombatPowerCurve curve(List<WrapperIntList>{{{0, 10000}},
                                                             {{500, 9000}},
                                                             {{1000, 8000}},
                                                             {{1500, 7000}},
                                                             {{2000, 6000}},
                                                             {{2500, 5000}},
                                                             {{3000, 4000}},
                                                             {{4000, 3000}},
                                                             {{5000, 2000}},
                                                             {{6000, 1500}},
                                                             {{7000, 1000}},
                                                             {{8000, 500}},
                                                             {{9000, 100}},
                                                             {{10000, 0}}});
    return curve;
}

// Works like a tax with brackets: the part of the value inside a band counts with the weight of
// the step that opens the band. With the default curve, a value of 3000 in a sum of 10000 gives
// 500 + 450 + 400 + 350 + 300 + 250 = 2250, and the last weight, 5000, means DebuffLevel1.
std::pair<int64_t, DebuffLevel> CombatPowerCurve::Weigh(int64_t value, int64_t sum) const {
    if (steps.IsEmpty()) return {value, DebuffLevel::None};
    int64_t power = 0, from = 0;
    for (int32_t i = 1; i < steps.Count(); ++i) {
        // std::clamp needs a lower bound that isn't above the upper one, so a band never ends
        // before it starts, even if the sum is negative.
        int64_t to = std::max(from, NumberUtility::MultiplyPermyriadAndRound(sum, steps[i].l[0]));
        int64_t weight = steps[i - 1].l[1];
        power += NumberUtility::MultiplyPermyriadAndRound(std::clamp(value, from, to) - from, weight);
        if (value <= to) return {power, DebuffOf(weight)};
        from = to;
    }
    return {power, DebuffOf(steps[0].l[1])};
}

auto CharacterCombatPowerCalculator::CalcStatusCombatPower(const CharacterStatus& status, int64_t coefficientPermyriad)
    -> StatusPower {
    return CalcStatusCombatPower(status, coefficientPermyriad, User().ConfigData().PowerCurve());
}

auto CharacterCombatPowerCalculator::CalcStatusCombatPower(const CharacterStatus& status, int64_t coefficientPermyriad,
                                                           const CombatPowerCurve& curve) -> StatusPower {
    CharacterStatus scaled = status.MultiplyPermyriadAndRoundDown(coefficientPermyriad);
    int64_t sum = scaled.CalcSimpleSum();
    StatusPower result;
    for (size_t i = 0; i < scaled.Values().size(); ++i) {
        auto type = static_cast<CharacterStatusType>(i);
        auto [power, debuff] = curve.Weigh(scaled[type], sum);
        // Extra1 adds no power, but it is weighed like the others and can still appear among the
        // debuffs.
        if (type != CharacterStatusType::Extra1) result.power += power;
        if (debuff != DebuffLevel::None) result.debuffs.emplace(type, debuff);
    }
    return result;
}

}  // namespace engine_core::common_data
