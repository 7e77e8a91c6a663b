#pragma once

#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "engine_core/utilities/period.h"

namespace engine_core::master_data {
class BattleReserveFormationMasterObject;
}

namespace engine_core::common_data {

// What the league is doing for the player's guild now. States with `ShiftBattle` are for guilds that play a playoff for
// another grade.
enum class VersusGuildMatchState {
    BeforeSeason,
    SeasonStarted,
    BattleEntry,
    BattleEntranceCountdown,
    BattleStarted,
    BattleEnded,
    SeasonBattleEnded,
    ShiftBattleEntry,
    ShiftBattleEntranceCountdown,
    ShiftBattleStarted,
    ShiftBattleEnded,
    ShiftBattleSeasonEnded,
    SeasonEnded,
    NoGuild,
    ShiftBattleFailed,
    SeasonFailed,
};

enum class VersusGuildMatchScheduleType { FormationLock, EntranceCountdown, Battle };

struct VersusGuildMatchSchedule {
    VersusGuildMatchScheduleType type = {};
    DateTime startAt;
    DateTime endAt;
    int64_t roundNumber = 0;  // counted from 1 within a day; 0 for other types than `Battle`
};

// The league's calendar: the running season of the player's guild, or the next one in the tables. It never changes:
// make a new one to know the present state, which is cheap.
class VersusGuildMatchInfoData {
public:
    // What the entries of a day stand for. `Rounds`: each round of a match. `Matches`: whole matches, as buttons and
    // notices name them. `MatchesOfServer`: the same, with the times that the server has sent if there are any.
    enum class Schedule { Rounds, Matches, MatchesOfServer };

    explicit VersusGuildMatchInfoData(Schedule schedule = Schedule::Rounds);

    bool IsEmpty() const { return !event; }
    // Null before a season.
    const Ref<const ColosseumSeasonData>& SeasonData() const { return seasonData; }
    const Ref<const master_data::ColosseumEventMasterObject>& Event() const { return event; }

    const Period& Season() const { return season; }
    const Period& SeasonBattle() const { return seasonBattle; }
    const Period& ShiftBattle() const { return shiftBattle; }
    const Period& NextSeason() const { return nextSeason; }
    bool IsInSeason() const;
    bool IsOnSeasonBattle() const;
    // Whether the guild plays a playoff for another grade after the season.
    bool CanShiftBattle() const;
    // Whether the playoff has a result.
    bool IsShiftBattleDecided() const;

    // All entries, the earliest first.
    const List<VersusGuildMatchSchedule>& TimeSchedule() const { return timeSchedule; }
    Optional<VersusGuildMatchSchedule> GetNextSchedule() const;
    Optional<VersusGuildMatchSchedule> GetCurrentSchedule() const;
    // From the start of today's first battle to the end of the last one; no value on a day without battles.
    Optional<Period> GetBattlesOfToday() const;
    Optional<DateTime> GetEntranceCountdown(int32_t daysFromToday = 0) const;

    // The season's result is announced on the day after its last battle.
    DateTime GetSeasonResultAnnounceAt() const;
    bool IsInSeasonResultAggregatingPeriod() const;

    VersusGuildMatchState GetVersusGuildMatchState() const;

private:
    void FindSeason();
    void CalculateSeasons();
    void CalculateBattleDays();
    void CalculateSchedule(Schedule schedule);
    bool AddMatchesOfServer();
    // Adds each match of the timetable. If `areWhole` is set, the entries last until the end of the match.
    void AddMatches(const master_data::BattleReserveFormationMasterObject& rules, bool areWhole);
    void AddRounds(const master_data::BattleReserveFormationMasterObject& rules);
    void AddDaily(const ServerDate& lock, const ServerDate& entrance, const ServerDate& start, const ServerDate& end);
    void Add(VersusGuildMatchScheduleType type, DateTime startAt, DateTime endAt, int64_t roundNumber = 0);
    // The days with battles, including that of the playoff if the guild plays one.
    int32_t CountDays() const;
    DateTime GetLastSeasonBattleFinishAt() const;

    Ref<const ColosseumSeasonData> seasonData;
    Ref<const master_data::ColosseumEventMasterObject> event;
    int32_t battleDays = 0;
    Period season, seasonBattle, shiftBattle, nextSeason;
    List<VersusGuildMatchSchedule> timeSchedule = List<VersusGuildMatchSchedule>::Empty();
};

// The tables may forbid changes of the league's formation at some hours of the day.
bool CanEditVersusGuildDeck();

}  // namespace engine_core::common_data
