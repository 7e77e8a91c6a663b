/*
 * Defines the battle trait tables and two lookups over them. Both narrow the rows by an indexed
 * field and then compare a second one in a loop, but FindTiming keeps the last match while
 * FindAptitudeType returns the first.
 */
#include "engine_core/master_data/characters/battle_traits.h"

#include "engine_core/in_games/battle/battle_stage_aptitude_type.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaAbilityMotion)
DEFINE_MASTER_TABLE(CharaBattleTag)
DEFINE_MASTER_TABLE(CharaBattleWarField)
DEFINE_MASTER_TABLE(CharaBenchPolicy)
DEFINE_MASTER_TABLE(CharaDeckTacticsAbility)
DEFINE_MASTER_TABLE(CharaNpc)
DEFINE_MASTER_TABLE(CharaVariableConditionElement)

Optional<CharaAbilityMotionMasterContainer::Timing> CharaAbilityMotionMasterContainer::FindTiming(
    int64_t parentMCharaId, int64_t mAbilityId) const {
    // Stays empty when no row fits, which lets the caller tell that apart from a timing of 0.
    Optional<Timing> found;
    for (const auto& row : RowsBy(&CharaAbilityMotionMasterValueObject::parentMCharaId, parentMCharaId)) {
        if (row.mAbilityId != mAbilityId) continue;
        // A negative duration becomes 0 first, because std::clamp needs an upper bound that is not
        // below the lower one.
        int64_t duration = std::max<int64_t>(row.totalDurationMilliseconds, 0);
        // The hit never falls outside the motion: a hit at 800 in a motion of 500 becomes 500. A
        // later matching row overwrites this one.
        found = Timing{std::clamp<int64_t>(row.hitTimingMilliseconds, 0, duration), duration};
    }
    return found;
}

in_games::BattleStageAptitudeType CharaBattleWarFieldMasterContainer::FindAptitudeType(
    int64_t charaBattleWarFieldGroup, in_games::BattleStageType stage) const {
    for (const auto& row :
         RowsBy(&CharaBattleWarFieldMasterValueObject::mCharaBattleWarFieldGroup, charaBattleWarFieldGroup)) {
        // The enum's numbers have to equal the field ids in the table, and appropriateType is
        // likewise cast straight to its enum.
        if (row.mBattleWarFieldId == static_cast<int64_t>(stage))
            return static_cast<in_games::BattleStageAptitudeType>(row.appropriateType);
    }
    // A group without a row for this stage has no aptitude, which is not an error.
    return in_games::BattleStageAptitudeType::None;
}

}  // namespace engine_core::master_data
