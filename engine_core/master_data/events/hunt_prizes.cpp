/*
 * Defines the tables for hunt prizes, deck rules and continues, and finds the rewards of a victory
 * over a team. It needs the full definition of the team's row, which the header only announces.
 */
#include "engine_core/master_data/events/hunt_prizes.h"

#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(HuntContinue)
DEFINE_MASTER_TABLE(HuntDeckRegulation)
DEFINE_MASTER_TABLE(HuntDeckRegulationCondition)
DEFINE_MASTER_TABLE(HuntEnemyPrize)

List<Ref<const HuntEnemyPrizeMasterObject>> HuntEnemyPrizeMasterContainer::FindObtainable(
    const HuntEnemyMasterValueObject& enemy, bool withFirstTime) const {
    using Prize = HuntEnemyPrizeMasterValueObject;
    constexpr int64_t win = 1;
    auto prizes = List<Ref<const HuntEnemyPrizeMasterObject>>::Empty();
    // Only prizes of the team's own hunt are looked at, even if a row names the team directly.
    for (const auto& prize : RowsBy(&Prize::mHuntId, enemy.mHuntId)) {
        // A prize with team 0 fits every team of the hunt that has the same difficulty and rarity.
        bool isForHim = prize.mHuntEnemyId == 0 || prize.mHuntEnemyId == enemy.id;
        // The comparison relies on the order of the enum. With `withFirstTime` the limit is 2, so
        // types 2, 11 and 12 pass; without it the limit is 11, and only 11 and 12 pass. Choice,
        // which is 1, is never included.
        if (isForHim && prize.difficulty == enemy.difficulty && prize.rarity == enemy.rarity &&
            prize.type >= (withFirstTime ? Prize::FirstTime : Prize::General) && prize.battleResult == win) {
            prizes.Add(&prize);
        }
    }
    // Greater priorities go first, and equal ones keep the order of the table: 5, 9, 5 becomes 9,
    // 5, 5 with the first 5 still before the second.
    std::ranges::stable_sort(prizes, std::greater(), [](const auto& prize) { return prize->displayPriority; });
    return prizes;
}

}  // namespace engine_core::master_data
