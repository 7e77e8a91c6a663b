#pragma once

#include "engine_core/common_data/guilds/colosseum_season_data.h"
#include "engine_core/utilities/period.h"

namespace engine_core::master_data {
class BattleReserveFormationMasterObject;
}

namespace engine_core::common_data {

// Where a guild is in the league. Of each pair the second is for guilds that play for another division.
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
    int64_t roundNumber = 0;  // of battles
};

// The league's calendar: the running season of the player's guild, or the next one that the tables know. Whoever wants
// to know again makes a new one: it costs next to nothing.
class VersusGuildMatchInfoData {
public:
    // What the entries of a day are about: the rounds of its matches, or whole matches as buttons and notices name
    // them. The server may have told the latter itself.
    enum class Schedule { Rounds, Matches, MatchesOfServer };

    explicit VersusGuildMatchInfoData(Schedule schedule = Schedule::Rounds);

    bool IsEmpty() const { return !event; }
    // None before a season.
    const Ref<const ColosseumSeasonData>& SeasonData() const { return seasonData; }
    const Ref<const master_data::ColosseumEventMasterObject>& Event() const { return event; }

    const Period& Season() const { return season; }
    const Period& SeasonBattle() const { return seasonBattle; }
    const Period& ShiftBattle() const { return shiftBattle; }
    const Period& NextSeason() const { return nextSeason; }
    bool IsInSeason() const;
    bool IsOnSeasonBattle() const;
    // The guild plays for another division after the season.
    bool CanShiftBattle() const;
    // That match has a result.
    bool IsShiftBattleDecided() const;

    // In the order of time.
    const List<VersusGuildMatchSchedule>& TimeSchedule() const { return timeSchedule; }
    Optional<VersusGuildMatchSchedule> GetNextSchedule() const;
    Optional<VersusGuildMatchSchedule> GetCurrentSchedule() const;
    // From the first battle of today to the end of the last one; none on a day without.
    Optional<Period> GetBattlesOfToday() const;
    Optional<DateTime> GetEntranceCountdown(int32_t daysFromToday = 0) const;

    // The season's result is told on the day after its last battle; until then it is being worked out.
    DateTime GetSeasonResultAnnounceAt() const;
    bool IsInSeasonResultAggregatingPeriod() const;

    VersusGuildMatchState GetVersusGuildMatchState() const;

private:
    void FindSeason();
    void CalculateSeasons();
    void CalculateBattleDays();
    void CalculateSchedule(Schedule schedule);
    bool AddMatchesOfServer();
    void AddMatches(const master_data::BattleReserveFormationMasterObject& rules, bool areWhole);
    void AddRounds(const master_data::BattleReserveFormationMasterObject& rules);
    void AddDaily(const ServerDate& lock, const ServerDate& entrance, const ServerDate& start, const ServerDate& end);
    void Add(VersusGuildMatchScheduleType type, DateTime startAt, DateTime endAt, int64_t roundNumber = 0);
    // With the day of the battle for another division, if there is one.
    int32_t CountDays() const;
    DateTime GetLastSeasonBattleFinishAt() const;

    Ref<const ColosseumSeasonData> seasonData;
    Ref<const master_data::ColosseumEventMasterObject> event;
    int32_t battleDays = 0;
    Period season, seasonBattle, shiftBattle, nextSeason;
    List<VersusGuildMatchSchedule> timeSchedule = List<VersusGuildMatchSchedule>::Empty();
};

// Formations for the league are locked at some hours of the day.
bool CanEditVersusGuildDeck();

}  // namespace engine_core::common_data
