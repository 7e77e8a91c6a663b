/*
 * Defines the festival tables and the search for open festivals, which joins each timetable row
 * with its festival to learn the kind.
 */
#include "engine_core/master_data/events/festivals.h"

#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Festival)
DEFINE_MASTER_TABLE(FestivalItem)
DEFINE_MASTER_TABLE(FestivalPoint)
DEFINE_MASTER_TABLE(FestivalPrizeContent)
DEFINE_MASTER_TABLE(FestivalPrizeSetting)
DEFINE_MASTER_TABLE(FestivalSpecificChara)
DEFINE_MASTER_TABLE(FestivalTimetable)

List<Ref<const FestivalTimetableMasterObject>> FestivalTimetableMasterContainer::FindOpenOnes(DateTime now) const {
    // Compared with `type` of the festival, not with a member of the timetable.
    constexpr int64_t Usual = 1;
    auto open = List<Ref<const FestivalTimetableMasterObject>>::Empty();
    // The loop takes the rows by reference, because `&row` is handed out below. With a copy it
    // would be the address of a local variable.
    for (const auto& row : Values()) {
        auto festival = FestivalMasterObject::FindRow(row.mFestivalId);
        // The test for null comes first, so a timetable whose festival isn't found is left out.
        // Encloses excludes the exact start and deadline.
        if (festival && festival->type == Usual && Period{row.startAt, row.deadlineAt}.Encloses(now)) open.Add(&row);
    }
    return open;
}

}  // namespace engine_core::master_data
