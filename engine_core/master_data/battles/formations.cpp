/*
 * Defines the tables for formations and positions and the lookups that turn a character's rank at
 * a position into a power. FindPositionRankId gives a rank id, FindRankOrLowest turns it into a
 * row, FindStatusRate into a factor, and CalcPowerAtPosition applies that factor.
 */
#include "engine_core/master_data/battles/formations.h"

#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(BattleContributionPoint)
DEFINE_MASTER_TABLE(BattleFbCharaPositionMatching)
DEFINE_MASTER_TABLE(BattleFbDeckFormation)
DEFINE_MASTER_TABLE(BattleFbDeckFormationSlot)
DEFINE_MASTER_TABLE(BattleFbPosition)
DEFINE_MASTER_TABLE(BattleFbPositionDefenceArea)
DEFINE_MASTER_TABLE(BattleFbPositionRank)
DEFINE_MASTER_TABLE(BattleTag)
DEFINE_MASTER_TABLE(BattleTagCategory)
DEFINE_MASTER_TABLE(BattleWarField)

int64_t BattleFbCharaPositionMatchingMasterContainer::FindPositionRankId(int64_t mCharaId, int64_t positionId) const {
    for (const auto& row : RowsBy(&BattleFbCharaPositionMatchingMasterValueObject::mCharaId, mCharaId)) {
        if (row.mBattleFbPositionId == positionId) return row.mBattleFbPositionRankId;
    }
    // This matches no ordinary row id, so FindRankOrLowest falls back to the lowest rank when it
    // gets this value.
    return -1;
}

List<Ref<const BattleFbDeckFormationSlotMasterObject>> BattleFbDeckFormationSlotMasterContainer::FindSlots(
    int64_t formationId) const {
    // Starts from an empty list, so a formation without slots gives a list that can still be
    // looped over.
    auto slots = List<Ref<const BattleFbDeckFormationSlotMasterObject>>::Empty();
    for (const auto& row : RowsBy(&BattleFbDeckFormationSlotMasterValueObject::mBattleFbDeckFormationId, formationId)) {
        slots.Add(&row);
    }
    std::ranges::stable_sort(slots, {}, [](const auto& slot) { return slot->index; });
    return slots;
}

Ref<const BattleFbPositionRankMasterObject> BattleFbPositionRankMasterContainer::FindRankOrLowest(
    int64_t rankId) const {
    Ref<const BattleFbPositionRankMasterObject> rank = FindData(rankId);
    if (rank) return rank;
    for (const auto& row : Values()) {
        // Lowest means the smallest statusRate, not the smallest rank number. On a tie the earlier
        // row stays, and a table without rows gives null.
        if (!rank || row.statusRate < rank->statusRate) rank = &row;
    }
    return rank;
}

Ref<const BattleFbPositionRankMasterObject> BattleFbPositionRankMasterContainer::FindByNumber(int64_t number) const {
    Ref<const BattleFbPositionRankMasterObject> best;
    for (const auto& row : Values()) {
        if (row.rank == number) return &row;
        // Remembers the highest rank in case no number matches. With ranks 1, 2 and 4, both 3 and
        // 9 give rank 4.
        if (!best || row.rank > best->rank) best = &row;
    }
    return best;
}

float BattleFbPositionRankMasterContainer::FindStatusRate(int64_t rankId) const {
    Ref<const BattleFbPositionRankMasterObject> rank = FindRankOrLowest(rankId);
    // A statusRate of 8500 gives 0.85. Without any ranks the factor is 1, so the power stays
    // whole.
    return rank ? static_cast<float>(rank->statusRate) / 10000.0f : 1.0f;
}

int64_t BattleFbPositionRankMasterContainer::CalcPowerAtPosition(int64_t combatPower, int64_t rankId) const {
    // The product is made in float: a rate of 5000 and a power of 12000 give 6000. Using double or
    // integers could change the last digit and break the match with the server. Above 16777216,
    // float can't hold every whole number.
    return ToInt64(FindStatusRate(rankId) * static_cast<float>(combatPower));
}

}  // namespace engine_core::master_data
