#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::common_data {

// Tells whether a status counts less because it makes up too large a part of the whole. There are two steps.
enum class CharacterStatusCombatPowerDebuffLevel : int32_t { None, DebuffLevel1, DebuffLevel2 };

// Reduces the power of one-sided characters. The larger a status's share of the sum of all statuses, the less its last
// points count.
class CombatPowerCurve {
public:
    // Creates a curve on which everything counts fully.
    CombatPowerCurve() = default;
    // Each step is a pair in ten-thousandths: the share from which it applies, and how much points count from there on.
    // The shares have to ascend; otherwise this throws an ArgumentError.
    explicit CombatPowerCurve(List<networking::WrapperIntList> steps);
    // The curve that is used until the server sends another one.
    static const CombatPowerCurve& Default();

    const List<networking::WrapperIntList>& Steps() const { return steps; }
    std::pair<int64_t, CharacterStatusCombatPowerDebuffLevel> Weigh(int64_t value, int64_t sum) const;

private:
    List<networking::WrapperIntList> steps = List<networking::WrapperIntList>::Empty();
};

// Calculates the combat power, a single number for the strength of a character. It consists of his statuses and his
// battle skills, but the shooting status doesn't count. In a team it is multiplied by a coefficient for the position,
// in ten-thousandths.
class CharacterCombatPowerCalculator {
public:
    static constexpr int64_t FullCoefficientPermyriad = 10000;

    struct StatusPower {
        int64_t power = 0;
        // Only contains the statuses that count less.
        std::map<CharacterStatusType, CharacterStatusCombatPowerDebuffLevel> debuffs;
    };
    // Uses the curve that the server has sent.
    static StatusPower CalcStatusCombatPower(const CharacterStatus& status,
                                             int64_t coefficientPermyriad = FullCoefficientPermyriad);
    static StatusPower CalcStatusCombatPower(const CharacterStatus& status, int64_t coefficientPermyriad,
                                             const CombatPowerCurve& curve);

    // `Skills` is a list of skills with a function `CalcCombatPower(coefficientPermyriad)`.
    template <class Skills>
    static int64_t CalcCombatPower(const CharacterStatus& status, const Skills& skills,
                                   int64_t coefficientPermyriad = FullCoefficientPermyriad) {
        return CalcStatusCombatPower(status, coefficientPermyriad).power + SkillPower(skills, coefficientPermyriad);
    }
    // The same for a status that has been multiplied by the coefficient already.
    template <class Skills>
    static int64_t CalcCombatPowerByAdjustedStatus(const CharacterStatus& adjustedStatus, const Skills& skills,
                                                   int64_t coefficientPermyriad) {
        return CalcStatusCombatPower(adjustedStatus).power + SkillPower(skills, coefficientPermyriad);
    }

private:
    template <class Skills>
    static int64_t SkillPower(const Skills& skills, int64_t coefficientPermyriad) {
        int64_t power = 0;
        for (const auto& skill : skills) {
            if constexpr (requires { skill->CalcCombatPower(coefficientPermyriad); })
                power += skill->CalcCombatPower(coefficientPermyriad);
            else
                power += skill.CalcCombatPower(coefficientPermyriad);
        }
        return power;
    }
};

}  // namespace engine_core::common_data
