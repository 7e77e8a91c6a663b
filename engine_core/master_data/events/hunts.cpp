/*
 * Defines the hunt tables, reads the id lists stored as text, and decides whether hunts and
 * character bonuses are open at a given time. The two kinds of period treat their limits
 * differently: Encloses leaves out the exact start and end, while Contains includes them.
 */
#include "engine_core/master_data/events/hunts.h"

#include "engine_core/extensions/string_extensions.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(Hunt)
DEFINE_MASTER_TABLE(HuntSpecificChara)
DEFINE_MASTER_TABLE(HuntTimetable)

namespace {

// A text that can't be parsed gives the same result as an empty list, so callers can't tell the
// two apart.
List<int64_t> ReadIds(const std::string& json) {
    return extensions::TryParseJson<List<int64_t>>(json).ValueOr(List<int64_t>::Empty());
}

}  // namespace

bool HuntSpecificCharaMasterValueObject::IsInHeld(DateTime now) const {
    return Period{startAt, endAt}.Encloses(now);
}

List<int64_t> HuntSpecificCharaMasterValueObject::CharacterIds() const {
    return ReadIds(mCharaIdList);
}

List<int64_t> HuntSpecificCharaMasterValueObject::PointIds() const {
    return ReadIds(mPointIdList);
}

Ref<const HuntTimetableMasterObject> HuntTimetableMasterContainer::FindByHunt(int64_t mHuntId) const {
    // Only the first row is used, so a second timetable for the same hunt has no effect here.
    return RowsBy(&HuntTimetableMasterValueObject::mHuntId, mHuntId).First();
}

bool HuntTimetableMasterValueObject::IsInHeld(DateTime now) const {
    // The end for viewing replaces the end of play if it has a date; otherwise `endAt` limits
    // both.
    return startAt.Date() && Period{startAt, viewEndAt.Date() ? viewEndAt : endAt}.Contains(now);
}

bool HuntTimetableMasterValueObject::IsInHeldOrComingSoon(DateTime now) const {
    Period period{startAt, viewEndAt.Date() ? viewEndAt : endAt};
    // Moving `now` forward by a day opens the period a day early without extending its end. With a
    // start on May 10 at 12:00, this is true from May 9 at 12:00. A missing start still gives
    // false.
    return startAt.Date() && period.startAt <= now.AddDays(1) && now <= period.endAt;
}

}  // namespace engine_core::master_data
