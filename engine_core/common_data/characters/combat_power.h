#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::common_data {

// How much less a status counts because it makes up so much of the whole.
enum class CharacterStatusCombatPowerDebuffLevel : int32_t { None, DebuffLevel1, DebuffLevel2 };

// A status counts the less, the more of the sum of all statuses it makes up: each part of it has a weight of its own.
class CombatPowerCurve {
public:
    // Everything counts fully.
    CombatPowerCurve() = default;
    // Pairs of ten-thousandths: from which share of the sum on, and how much that part counts. Shares that fall are an
    // ArgumentError.
    explicit CombatPowerCurve(List<networking::WrapperIntList> steps);
    // Until the server sends another.
    static const CombatPowerCurve& Default();

    const List<networking::WrapperIntList>& Steps() const { return steps; }
    std::pair<int64_t, CharacterStatusCombatPowerDebuffLevel> Weigh(int64_t value, int64_t sum) const;

private:
    List<networking::WrapperIntList> steps = List<networking::WrapperIntList>::Empty();
};

// One number for how strong a character is: his statuses and his battle skills. The shooting status has no power of its
// own. Places in a team count with a coefficient in ten-thousandths.
class CharacterCombatPowerCalculator {
public:
    static constexpr int64_t FullCoefficientPermyriad = 10000;

    struct StatusPower {
        int64_t power = 0;
        // Only those that count less.
        std::map<CharacterStatusType, CharacterStatusCombatPowerDebuffLevel> debuffs;
    };
    // By the server's curve.
    static StatusPower CalcStatusCombatPower(const CharacterStatus& status,
                                             int64_t coefficientPermyriad = FullCoefficientPermyriad);
    static StatusPower CalcStatusCombatPower(const CharacterStatus& status, int64_t coefficientPermyriad,
                                             const CombatPowerCurve& curve);

    // With skills that have a CalcCombatPower(coefficientPermyriad).
    template <class Skills>
    static int64_t CalcCombatPower(const CharacterStatus& status, const Skills& skills,
                                   int64_t coefficientPermyriad = FullCoefficientPermyriad) {
        return CalcStatusCombatPower(status, coefficientPermyriad).power + SkillPower(skills, coefficientPermyriad);
    }
    // The same of a status that the coefficient is in already.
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
