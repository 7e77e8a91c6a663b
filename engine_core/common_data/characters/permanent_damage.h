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
    // The rules of a guild battle event. No value if the event tires nobody.
    static Optional<PermanentDamage> OfColosseum(int64_t colosseumEventMId);
    // The same with these tables in place of the game's.
    static Optional<PermanentDamage> OfColosseum(
        int64_t colosseumEventMId, const master_data::CharaPermanentDamageRelationMasterContainer& relations,
        const master_data::CharaPermanentDamageCorrectionMasterContainer& corrections);

    // The health that is left, in whole percent of the damage that a character can take. A bonus can lift it above 100.
    int64_t RemainingHealthPercentage(int64_t damage) const;
    CharacterStatus Apply(const CharacterStatus& status, int64_t damage) const;
    // The status that this damage has lowered to the given one. Each value may be off by one.
    CharacterStatus Undo(const CharacterStatus& status, int64_t damage) const;
    // Whether this damage has no effect yet.
    bool IsFresh(int64_t damage) const { return !RatesAt(damage); }
    // The combat power that this damage leaves. `combatPower` is that of the character without damage, with these
    // skills.
    int64_t CalcCombatPower(int64_t combatPower, const CharacterStatus& status,
                            const List<OwnedBattleSkillData>& skills, int64_t damage) const;

private:
    // What this damage leaves of each status, in ten-thousandths; 0 stands for all of it. No value if it lowers none.
    Optional<CharacterStatus> RatesAt(int64_t damage) const;

    int64_t damageMax = 0;
    // The rates by the damage from which they hold.
    std::map<int64_t, Optional<CharacterStatus>> rates;
};

}  // namespace engine_core::common_data
