/*
 * Defines the colosseum event tables and answers two questions from them: which row describes a
 * grade, and which prize a ranking earns. The lookups narrow the rows by group id first and then
 * test the other keys in a loop. FindPrize builds on FindPrizes, so both share one filter and
 * order.
 */
#include "engine_core/master_data/guilds/colosseum_events.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(ColosseumEvent)
DEFINE_MASTER_TABLE(ColosseumEventGroupLabel)
DEFINE_MASTER_TABLE(ColosseumEventTimetable)
DEFINE_MASTER_TABLE(ColosseumGrade)
DEFINE_MASTER_TABLE(ColosseumGradeGroup)
DEFINE_MASTER_TABLE(ColosseumGradeRankLabel)
DEFINE_MASTER_TABLE(ColosseumRankingPrize)

Ref<const ColosseumGradeMasterObject> ColosseumGradeMasterContainer::FindGrade(int64_t gradeGroupId,
                                                                               int64_t gradeNumber) const {
    // Binds by reference because the row's address is returned; a by-value loop variable would be
    // gone by then.
    for (const auto& row : RowsBy(&ColosseumGradeMasterValueObject::mColosseumGradeGroupId, gradeGroupId)) {
        if (row.gradeNumber == gradeNumber) return &row;
    }
    return {};
}

List<Ref<const ColosseumRankingPrizeMasterObject>> ColosseumRankingPrizeMasterContainer::FindPrizes(
    int64_t prizeGroupId, int64_t causeType, int64_t gradeNumber) const {
    auto prizes = List<Ref<const ColosseumRankingPrizeMasterObject>>::Empty();
    for (const auto& row :
         RowsBy(&ColosseumRankingPrizeMasterValueObject::mColosseumRankingPrizeGroupId, prizeGroupId)) {
        if (row.causeType == causeType && row.gradeNumber == gradeNumber) prizes.Add(&row);
    }
    // Puts ranges 11-50, 1-1 and 2-10 in the order 1-1, 2-10, 11-50.
    prizes.Sort([](const auto& a, const auto& b) { return a->rankTop < b->rankTop; });
    return prizes;
}

Ref<const ColosseumRankingPrizeMasterObject> ColosseumRankingPrizeMasterContainer::FindPrize(int64_t prizeGroupId,
                                                                                             int64_t causeType,
                                                                                             int64_t gradeNumber,
                                                                                             int64_t ranking) const {
    for (const auto& prize : FindPrizes(prizeGroupId, causeType, gradeNumber)) {
        // Both ends count: with ranges 1-1 and 2-10, rank 10 fails the first and matches the
        // second. If ranges overlap, the smaller rankTop wins.
        if (prize->rankTop <= ranking && ranking <= prize->rankBottom) return prize;
    }
    return {};
}

}  // namespace engine_core::master_data
