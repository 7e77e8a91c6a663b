#pragma once

#include "engine_core/networking/records/events/hunts.h"
#include "platform/streams/stream.h"

namespace engine_core::common_data {

// What the server has told of the player's matches against the game's own teams.
class UserVersusEnemyMatchesData {
public:
    // An event has matches that the player hasn't tried, and he may play today.
    Property<bool> showBadge{false};
    // An event is open.
    Property<bool> showPop{false};

    // Of today.
    int64_t PlayCountOf(int64_t timetableMId) const;
    void EndMatch(int64_t timetableMId, int64_t playCount);
    void SetResults(const List<networking::HuntResultStatus>& results);

    // A match that was left before its end, to be gone on with or given up. Without one its enemy is 0.
    networking::HuntUserPending interruptedMatch;

private:
    void UpdateNotices();

    std::map<int64_t, int64_t> playCounts;  // by timetable
};

// This device remembers which teams the player has met in an event.
bool WasTried(int64_t teamMId, int64_t timetableMId);
void RememberTried(const List<int64_t>& teamMIds, int64_t timetableMId);
// A tower's match that the player can play now. True the first time.
bool RememberOpening(int64_t teamMId, int64_t timetableMId);
// A tower without a match that is left. True the first time; a tower that has grown can be completed again.
bool RememberTower(int64_t timetableMId, bool isComplete);
bool IsTowerComplete(int64_t timetableMId);

}  // namespace engine_core::common_data
