#pragma once

#include "engine_core/master_data/guilds/colosseum_events.h"
#include "engine_core/networking/records/colosseum/seasons.h"

namespace engine_core::common_data {

enum class ColosseumClientHandlingType : int64_t { VersusGuild = 3, GuildBattleSharedDeck = 5 };
enum class ColosseumGradeShiftType : int64_t { Point = 1, ShiftBattle = 2, Reset = 97 };
enum class ColosseumInGameType : int64_t { Default = 1, BattleReserveFormation, BattleGameLift, BattleFlagDefense };
enum class ColosseumRankingPrizeCauseType : int64_t {
    PersonalRanking = 1,
    PersonalGuildRanking,
    PersonalScoreRanking,
    GuildRanking,
    GuildPointGuildRanking,
};
enum class ColosseumResultType : int64_t {
    Win = 1,
    Lose,
    Draw,
    WalkoverWin = 11,
    WalkoverLose,
    Void,
    None = 99,
};

// A season of a league, as far as the server has told. Each reply makes new objects.
struct ColosseumSeasonData : Object {
    int64_t seasonId = 0;
    int64_t colosseumEventMId = 0;
    Optional<networking::ColosseumSeasonHome> home;
    // `unreadStatus` is a result that the player hasn't seen yet, `status` how he stands now.
    Optional<networking::ColosseumUserSeasonStatus> unreadStatus;
    Optional<networking::ColosseumUserSeasonStatus> status;
    List<networking::ColosseumBattleScheduleData> battleSchedule;

    bool IsInSeason() const;
    // Whether the player's guild doesn't take part.
    bool IsMatchingFailed() const;
    // Null if the tables don't know the event yet.
    Ref<const master_data::ColosseumEventMasterObject> Event() const;
    bool IsVersusGuild() const;
};

class UserColosseumSeasonDataTable {
public:
    void SetData(const networking::ColosseumHomeData& colosseum);
    // The seasons in the order in which the server named them.
    const List<Ref<ColosseumSeasonData>>& DataList() const { return seasons; }
    // When the server has last named the seasons; no value before that.
    const Optional<DateTime>& NamedAt() const { return namedAt; }

private:
    ColosseumSeasonData& FindOrAdd(int64_t seasonId, int64_t colosseumEventMId);

    Optional<DateTime> namedAt;
    List<Ref<ColosseumSeasonData>> seasons = List<Ref<ColosseumSeasonData>>::Empty();
};

}  // namespace engine_core::common_data
