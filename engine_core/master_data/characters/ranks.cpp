/*
 * Turns a value into a grade by comparing it with the minimums of the ranks of one type.
 * FindDataByTypeAndPower finds the rank reached, FindLowestAbove the closest one over a rank
 * number, and the current and next ranks are built from these two.
 */
#include "engine_core/master_data/characters/ranks.h"

#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(CharaRank)
DEFINE_MASTER_TABLE(CharaRankPoint)

int64_t CharaRankMasterValueObject::MinValue() const {
    // Text that can't be read makes the rank reachable for every value from 0 up.
    return ParseInteger<int64_t>(minValue).ValueOr(0);
}

Ref<const CharaRankMasterObject> CharaRankMasterContainer::FindDataByTypeAndPower(Type type, int64_t value) const {
    Ref<const CharaRankMasterObject> reached;
    for (const auto& rank : RowsBy(&CharaRankMasterValueObject::type, int64_t(type))) {
        // The rank number decides, not the order of the rows. With minimums 0, 100 and 500 for
        // ranks 1, 2 and 3, a value of 250 gives rank 2.
        if ((!reached || rank.rankNumber > reached->rankNumber) && rank.MinValue() <= value) reached = &rank;
    }
    return reached;
}

Ref<const CharaRankMasterObject> CharaRankMasterContainer::FindLowestAbove(Type type, int64_t rankNumber) const {
    Ref<const CharaRankMasterObject> lowest;
    for (const auto& rank : RowsBy(&CharaRankMasterValueObject::type, int64_t(type))) {
        if (rank.rankNumber > rankNumber && (!lowest || rank.rankNumber < lowest->rankNumber)) lowest = &rank;
    }
    return lowest;
}

Ref<const CharaRankMasterObject> CharaRankMasterContainer::FindCurrentRankData(Type type, int64_t value) const {
    auto reached = FindDataByTypeAndPower(type, value);
    // The smallest possible number as the bound lets the lowest rank through. The result is still
    // null if the type has no ranks.
    return reached ? reached : FindLowestAbove(type, std::numeric_limits<int64_t>::min());
}

Ref<const CharaRankMasterObject> CharaRankMasterContainer::FindNextRankData(Type type, int64_t value) const {
    auto reached = FindDataByTypeAndPower(type, value);
    auto next = FindLowestAbove(type, reached ? reached->rankNumber : std::numeric_limits<int64_t>::min());
    return next ? next : reached;
}

std::string CharaRankMasterContainer::GetRankNameByRankNumber(Type type, int64_t rankNumber) const {
    for (const auto& rank : RowsBy(&CharaRankMasterValueObject::type, int64_t(type))) {
        if (rank.rankNumber == rankNumber) return rank.name;
    }
    return "-";
}

}  // namespace engine_core::master_data
