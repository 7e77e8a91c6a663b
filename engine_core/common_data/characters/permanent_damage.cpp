/*
 * Lowers the statuses of a character by the damage he has taken in a guild battle event, and
 * calculates what follows from it. OfColosseum turns table rows into a map from damage thresholds
 * to rates. Apply, Undo and CalcCombatPower all look up their rates through RatesAt, so they agree
 * on when damage starts to matter.
 */
#include "engine_core/common_data/characters/permanent_damage.h"

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/master_data/characters/permanent_damage.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/number_utility.h"
#include "platform/data/number.h"

namespace engine_core::common_data {

using namespace master_data;

Optional<PermanentDamage> PermanentDamage::OfColosseum(int64_t colosseumEventMId) {
    return OfColosseum(colosseumEventMId, Tables().CharaPermanentDamageRelationMaster(),
                       Tables().CharaPermanentDamageCorrectionMaster());
}

Optional<PermanentDamage> PermanentDamage::OfColosseum(
    int64_t colosseumEventMId, const CharaPermanentDamageRelationMasterContainer& relations,
    const CharaPermanentDamageCorrectionMasterContainer& corrections) {
    auto relation = relations.FindOfColosseum(colosseumEventMId);
    if (!relation) return {};
    PermanentDamage rules;
    rules.damageMax = relation->damageMax;
    for (const auto& row :
         corrections.RowsBy(&CharaPermanentDamageCorrectionMasterValueObject::mCharaPermanentDamageCorrectionId,
                            relation->mCharaPermanentDamageCorrectionId)) {
        bool isFresh = row.paramStdMap.empty() || row.paramStdMap == "0";
        // An entry without rates is still stored, because it ends the range of the threshold
        // before it. If two rows name the same damage, the later one replaces the earlier.
        rules.rates[row.damage] = isFresh ? Optional<CharacterStatus>() : CharacterStatus::FromJson(row.paramStdMap);
    }
    return rules;
}

int64_t PermanentDamage::RemainingHealthPercentage(int64_t damage) const {
    // Avoids a division by zero when the event sets no maximum.
    if (damageMax < 1) return 0;
    double left = static_cast<double>(std::max<int64_t>(damageMax - damage, 0));
    // A half goes to the even number: 75 damage of 200 leaves 62.5, which gives 62.
    return static_cast<int64_t>(RoundHalfToEven(left / static_cast<double>(damageMax) * 100));
}

Optional<CharacterStatus> PermanentDamage::RatesAt(int64_t damage) const {
    // Finds the last threshold that isn't above the damage. With thresholds 10, 30 and 60, a
    // damage of 45 uses the entry at 30, 60 uses the one at 60, and 5 has none.
    auto next = rates.upper_bound(damage);
    return next == rates.begin() ? Optional<CharacterStatus>() : std::prev(next)->second;
}

CharacterStatus PermanentDamage::Apply(const CharacterStatus& status, int64_t damage) const {
    Optional<CharacterStatus> rates = RatesAt(damage);
    if (!rates) return status;
    CharacterStatusValues values = status.Values();
    for (size_t i = 0; i < values.size(); ++i) {
        int64_t rate = rates->Values()[i];
        if (rate > 0) values[i] = utilities::NumberUtility::MultiplyPermyriadAndRound(values[i], rate);
    }
    return CharacterStatus(values);
}

CharacterStatus PermanentDamage::Undo(const CharacterStatus& status, int64_t damage) const {
    Optional<CharacterStatus> rates = RatesAt(damage);
    if (!rates) return status;
    CharacterStatusValues values = status.Values();
    for (size_t i = 0; i < values.size(); ++i) {
        int64_t rate = rates->Values()[i];
        // The inverse of Apply; adding half the rate rounds to the nearest number. At a rate of
        // 8500, Apply turns 999 into 849, and (8490000 + 4250) / 8500 gives 999 again.
        if (rate > 0) values[i] = (values[i] * 10000 + rate / 2) / rate;
    }
    return CharacterStatus(values);
}

int64_t PermanentDamage::CalcCombatPower(int64_t combatPower, const CharacterStatus& status,
                                         const List<OwnedBattleSkillData>& skills, int64_t damage) const {
    if (!RatesAt(damage)) return combatPower;
    // Expects the status without damage, since the rates are applied here. The skills keep their
    // full power.
    return CharacterCombatPowerCalculator::CalcCombatPower(Apply(status.WithoutShooting(), damage), skills);
}

}  // namespace engine_core::common_data
