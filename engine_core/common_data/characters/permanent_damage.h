#pragma once

#include "engine_core/common_data/characters/character_status.h"

namespace engine_core::master_data {
struct CharaPermanentDamageCorrectionMasterContainer;
struct CharaPermanentDamageRelationMasterContainer;
}  // namespace engine_core::master_data

namespace engine_core::common_data {

class OwnedBattleSkillData;

// Guild battles tire characters for as long as they last. How much a character can still do follows from his damage.
class PermanentDamage {
public:
    // None in an event that tires nobody.
    static Optional<PermanentDamage> OfColosseum(int64_t colosseumEventMId);
    // By these tables, in place of the game's.
    static Optional<PermanentDamage> OfColosseum(
        int64_t colosseumEventMId, const master_data::CharaPermanentDamageRelationMasterContainer& relations,
        const master_data::CharaPermanentDamageCorrectionMasterContainer& corrections);

    // What is left of the most that he can take, in whole percent; more than 100 for a bonus.
    int64_t RemainingHealthPercentage(int64_t damage) const;
    CharacterStatus Apply(const CharacterStatus& status, int64_t damage) const;
    // So much damage changes nothing yet.
    bool IsFresh(int64_t damage) const { return !RatesAt(damage); }
    // Of somebody with this power and these skills while he is unhurt.
    int64_t CalcCombatPower(int64_t combatPower, const CharacterStatus& status,
                            const List<OwnedBattleSkillData>& skills, int64_t damage) const;

private:
    // Of each status, in ten-thousandths; 0 for all of it. None without a correction.
    Optional<CharacterStatus> RatesAt(int64_t damage) const;

    int64_t damageMax = 0;
    // From which damage on they count.
    std::map<int64_t, Optional<CharacterStatus>> rates;
};

}  // namespace engine_core::common_data
