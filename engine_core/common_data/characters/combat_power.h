#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::common_data {

// A status that makes up too large a part of the whole counts less, in two steps.
enum class CharacterStatusCombatPowerDebuffLevel : int32_t { None, DebuffLevel1, DebuffLevel2 };

// A status counts the less, the more of the sum of all statuses it makes up: each part of it has a weight of its own.
class CombatPowerCurve {
public:
    // Creates a curve on which everything counts fully.
    CombatPowerCurve() = default;
    // Pairs of ten-thousandths: from which share of the sum on, and how much that part counts. Shares that fall are an
    // ArgumentError.
    explicit CombatPowerCurve(List<networking::WrapperIntList> steps);
    // The curve that holds until the server sends another one.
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
