#include "engine_core/common_data/guilds/versus_guild_match_info_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/battles/online_battles.h"
#include "engine_core/master_data/battles/reserve_formations.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using namespace master_data;
using apps::AppTime;
using State = VersusGuildMatchState;
using Type = VersusGuildMatchScheduleType;

namespace {

// More than any season has: damaged tables mustn't lead to an endless calendar.
constexpr int64_t MostBattleDays = 366;

bool IsToday(DateTime time) {
    return time.Date() == AppTime::Now().Date();
}

TimeSpan TimeOfDay(const ServerDate& time) {
    return time.Or(DateTime::Min()).TimeOfDay();
}

TimeSpan Minutes(int64_t minutes) {
    return TimeSpan::FromMinutes(static_cast<double>(minutes));
}

TimeSpan Days(int64_t days) {
    return TimeSpan::FromDays(static_cast<double>(days));
}

}  // namespace

VersusGuildMatchInfoData::VersusGuildMatchInfoData(Schedule schedule) {
    try {
        FindSeason();
        if (!event) return;
        CalculateSeasons();
        CalculateBattleDays();
        CalculateSchedule(schedule);
    } catch (const Error& error) {
        // The tables contradict each other: act as if there were no league.
        event = {};
        static bool isLogged = false;
        if (std::exchange(isLogged, true)) return;
        Log::Write({"The league has no calendar: " + error.Text(), error.Stack(), LogKind::Warning});
    }
}

void VersusGuildMatchInfoData::FindSeason() {
    for (const auto& own : User().ColosseumSeasonDataTable().DataList()) {
        if (!own->IsInSeason() || !own->IsVersusGuild()) continue;
        seasonData = own;
        event = own->Event();
        return;
    }
    constexpr auto Handling = static_cast<int64_t>(ColosseumClientHandlingType::VersusGuild);
    for (const auto& row :
         Tables().ColosseumEventMaster().RowsBy(&ColosseumEventMasterValueObject::clientHandlingType, Handling)) {
        if (row.endAt.Or(DateTime::Min()) < AppTime::Now()) continue;
        if (!event || row.id < event->id) event = &row;
    }
}

void VersusGuildMatchInfoData::CalculateSeasons() {
    DateTime now = AppTime::Now();
    if (seasonData) {
        season = {seasonData->home->startAt, seasonData->home->endAt};
    }
    DateTime start = event->startAt.Or(DateTime::Min());
    constexpr TimeSpan Preparation(1, 0, 0);
    if (event->cycleDays <= 0) {
        nextSeason = {start + Preparation, event->endAt.Or(DateTime::Min())};
    } else {
        TimeSpan cycle = Days(event->cycleDays), length = cycle - Days(event->intervalMarginDays);
        if (start <= now) {
            int64_t cycles = (now - start).Ticks() / cycle.Ticks();
            DateTime current = start + TimeSpan(cycles * cycle.Ticks());
            start = season.Contains(now) || now - current >= length ? current + cycle : current;
        }
        nextSeason = {start + Preparation, start + length - TimeSpan(0, 0, 1)};
    }
    if (!seasonData) season = nextSeason;
}

void VersusGuildMatchInfoData::CalculateBattleDays() {
    auto grade = Tables()
                     .ColosseumGradeMaster()
                     .RowsBy(&ColosseumGradeMasterValueObject::mColosseumGradeGroupId, event->mColosseumGradeGroupId)
                     .First();
    if (!grade || grade->roomCapacity > MostBattleDays) throw InvalidOperationError("The league has no grades");
    // Each club meets each other one once, on one day each. With an odd number one club rests each day.
    battleDays = static_cast<int32_t>(grade->roomCapacity % 2 == 0 ? grade->roomCapacity - 1 : grade->roomCapacity);
    DateTime shiftStart = season.startAt + Days(battleDays) - TimeSpan(1, 0, 0);
    constexpr TimeSpan Second(0, 0, 1);
    seasonBattle = {season.startAt, shiftStart - Second};
    shiftBattle = {shiftStart, shiftStart + Days(1) - Second};
}

void VersusGuildMatchInfoData::CalculateSchedule(Schedule schedule) {
    if (schedule == Schedule::MatchesOfServer && AddMatchesOfServer()) return;
    auto find = [&]<class Row>(Ref<const Row> row) {
        if (!row) throw InvalidOperationError("The league has no rules");
        return row;
    };
    int64_t rulesId = event->inGameSystemId;
    switch (static_cast<ColosseumInGameType>(event->inGameType)) {
        case ColosseumInGameType::Default:
        case ColosseumInGameType::BattleReserveFormation: {
            auto rules = find(BattleReserveFormationMasterObject::FindRow(rulesId));
            if (event->mColosseumEventTimetableGroupId > 0)
                AddMatches(*rules, schedule != Schedule::Rounds);
            else
                AddRounds(*rules);
            return;
        }
        case ColosseumInGameType::BattleGameLift: {
            auto rules = find(BattleGameliftMasterObject::FindRow(rulesId));
            return AddDaily(rules->deckLockAt, rules->battleStartAt, rules->battleStartAtSub, rules->battleFinishAt);
        }
        case ColosseumInGameType::BattleFlagDefense: {
            auto rules = find(GuildBattleFlagDefenseMasterObject::FindRow(rulesId));
            return AddDaily(rules->deckLockAt, rules->admissionStartAt, rules->battleStartAt, rules->battleEndAt);
        }
    }
    throw InvalidOperationError("Unknown kind of league " + std::to_string(event->inGameType));
}

bool VersusGuildMatchInfoData::AddMatchesOfServer() {
    if (!seasonData) return false;
    List<networking::ColosseumBattleScheduleData> matches = seasonData->battleSchedule;
    matches.RemoveAll([](const auto& match) { return match.deckLockAt.empty() || match.battleStartAt.empty(); });
    // The dates are texts whose alphabetical order is that of time.
    matches.Sort([](const auto& a, const auto& b) { return a.deckLockAt < b.deckLockAt; });
    for (const auto& match : matches) {
        DateTime lock = match.deckLockAt.Or(DateTime::Min()), start = match.battleStartAt.Or(DateTime::Min());
        DateTime end = match.battleFinishAt.Or(ServerDate(match.battleStartAtSub).Or(start));
        auto slot = ColosseumEventTimetableMasterObject::FindRow(match.mColosseumEventTimetableId);
        Add(Type::FormationLock, lock, lock);
        Add(Type::Battle, start, end, slot ? slot->slotNumber : 0);
    }
    return !matches.IsEmpty();
}

void VersusGuildMatchInfoData::AddMatches(const BattleReserveFormationMasterObject& rules, bool areWhole) {
    auto timetable = Tables().ColosseumEventTimetableMaster().RowsBy(
        &ColosseumEventTimetableMasterValueObject::mColosseumEventTimetableGroupId,
        event->mColosseumEventTimetableGroupId);
    std::vector<Ref<const ColosseumEventTimetableMasterObject>> slots;
    for (const auto& slot : timetable) {
        if (slot.dayOffset >= 0 && slot.dayOffset < CountDays()) slots.push_back(&slot);
    }
    std::ranges::stable_sort(slots, {}, [](const auto& slot) { return std::pair(slot->dayOffset, slot->slotNumber); });
    for (const auto& slot : slots) {
        TimeSpan toBattle = Minutes(rules.battleStartIntervalMinutes);
        TimeSpan offset = Days(slot->dayOffset) + Minutes(slot->minuteOffset);
        DateTime lock = areWhole ? season.startAt.Date() + offset + Minutes(rules.formationLockMinuteOffset)
                                 : season.startAt + offset - toBattle;
        DateTime start = lock + toBattle;
        Add(Type::FormationLock, lock, lock);
        Add(Type::Battle, start, areWhole ? start + Minutes(rules.roundIntervalMinutes) : start, slot->slotNumber);
    }
}

void VersusGuildMatchInfoData::AddRounds(const BattleReserveFormationMasterObject& rules) {
    auto rounds = Tables().BattleReserveFormationRoundMaster().RowsBy(
        &BattleReserveFormationRoundMasterValueObject::mBattleReserveFormationRoundGroupId,
        rules.mBattleReserveFormationRoundGroupId);
    auto count = std::max<int64_t>(std::ranges::distance(rounds), 1);
    for (int32_t day = 0; day < CountDays(); ++day) {
        DateTime lock = season.startAt.Date() + Days(day) + TimeOfDay(rules.formationLockAt);
        DateTime start = lock + Minutes(rules.battleStartIntervalMinutes);
        Add(Type::FormationLock, lock, lock);
        for (int64_t round = 1; round <= count; ++round, start += Minutes(rules.roundIntervalMinutes)) {
            Add(Type::Battle, start, start, round);
        }
    }
}

void VersusGuildMatchInfoData::AddDaily(const ServerDate& lock, const ServerDate& entrance, const ServerDate& start,
                                        const ServerDate& end) {
    for (int32_t i = 0; i < CountDays(); ++i) {
        DateTime day = season.startAt.Date() + Days(i);
        Add(Type::FormationLock, day + TimeOfDay(lock), day + TimeOfDay(lock));
        Add(Type::EntranceCountdown, day + TimeOfDay(entrance), day + TimeOfDay(entrance));
        Add(Type::Battle, day + TimeOfDay(start), day + TimeOfDay(end), 1);
    }
}

void VersusGuildMatchInfoData::Add(Type type, DateTime startAt, DateTime endAt, int64_t roundNumber) {
    timeSchedule.Add({type, startAt, endAt, roundNumber});
}

int32_t VersusGuildMatchInfoData::CountDays() const {
    bool hasShift = event->gradeShiftType == static_cast<int64_t>(ColosseumGradeShiftType::ShiftBattle);
    return battleDays + (hasShift && CanShiftBattle());
}

bool VersusGuildMatchInfoData::IsInSeason() const {
    return season.IsOpen();
}

bool VersusGuildMatchInfoData::IsOnSeasonBattle() const {
    return seasonBattle.IsOpen();
}

bool VersusGuildMatchInfoData::CanShiftBattle() const {
    return seasonData && seasonData->status &&
           seasonData->status->groupSeasonStatus.shiftMatchInfo.sColosseumGroupStatusId > 0;
}

bool VersusGuildMatchInfoData::IsShiftBattleDecided() const {
    if (!seasonData || !seasonData->status) return false;
    int64_t result = seasonData->status->groupSeasonStatus.shiftMatchInfo.result;
    return result != 0 && result != static_cast<int64_t>(ColosseumResultType::None);
}

Optional<VersusGuildMatchSchedule> VersusGuildMatchInfoData::GetNextSchedule() const {
    const auto* next = timeSchedule.Find([now = AppTime::Now()](const auto& entry) { return entry.startAt > now; });
    return next ? Optional(*next) : Optional<VersusGuildMatchSchedule>();
}

Optional<VersusGuildMatchSchedule> VersusGuildMatchInfoData::GetCurrentSchedule() const {
    DateTime now = AppTime::Now();
    for (int32_t i = 0; i < timeSchedule.Count(); ++i) {
        const auto& entry = timeSchedule[i];
        bool isLast = i + 1 == timeSchedule.Count();
        if (entry.startAt <= now && (isLast ? IsToday(entry.startAt) : now <= timeSchedule[i + 1].startAt))
            return entry;
    }
    return {};
}

Optional<Period> VersusGuildMatchInfoData::GetBattlesOfToday() const {
    Optional<Period> battles;
    for (const auto& entry : timeSchedule) {
        if (entry.type != Type::Battle || !IsToday(entry.startAt)) continue;
        battles = Period{battles ? battles->startAt : entry.startAt, entry.endAt};
    }
    return battles;
}

Optional<DateTime> VersusGuildMatchInfoData::GetEntranceCountdown(int32_t daysFromToday) const {
    const auto* entry = timeSchedule.Find([&](const auto& each) {
        return each.type == Type::EntranceCountdown && IsToday(each.startAt - Days(daysFromToday));
    });
    return entry ? Optional(entry->startAt) : Optional<DateTime>();
}

DateTime VersusGuildMatchInfoData::GetLastSeasonBattleFinishAt() const {
    DateTime finish = seasonBattle.endAt;
    for (const auto& entry : timeSchedule) {
        if (entry.type == Type::Battle && entry.startAt <= seasonBattle.endAt) finish = entry.endAt;
    }
    return finish;
}

DateTime VersusGuildMatchInfoData::GetSeasonResultAnnounceAt() const {
    return GetLastSeasonBattleFinishAt().Date() + Days(1);
}

bool VersusGuildMatchInfoData::IsInSeasonResultAggregatingPeriod() const {
    DateTime now = AppTime::Now();
    return !IsEmpty() && GetLastSeasonBattleFinishAt() <= now && now < GetSeasonResultAnnounceAt();
}

State VersusGuildMatchInfoData::GetVersusGuildMatchState() const {
    if (!User().ProfileData().IsCurrentlyInGuild()) return State::NoGuild;
    if (IsEmpty() || !seasonData || !IsInSeason()) return State::BeforeSeason;
    DateTime now = AppTime::Now();
    bool hasShift = CanShiftBattle();
    if (seasonData->IsMatchingFailed()) {
        bool isShiftTime = event->gradeShiftType == static_cast<int64_t>(ColosseumGradeShiftType::ShiftBattle) &&
                           shiftBattle.Contains(now);
        return isShiftTime ? State::ShiftBattleFailed : State::SeasonFailed;
    }

    auto current = GetCurrentSchedule();
    auto battles = GetBattlesOfToday();
    if (current && current->type == Type::Battle && battles) {
        if (battles->Contains(now)) return hasShift ? State::ShiftBattleStarted : State::BattleStarted;
        if (battles->endAt < now && IsToday(battles->endAt)) {
            if (IsShiftBattleDecided()) return State::ShiftBattleSeasonEnded;
            if (hasShift) return shiftBattle.startAt > now ? State::ShiftBattleEntry : State::ShiftBattleEnded;
            return IsToday(seasonBattle.endAt) ? State::SeasonBattleEnded : State::BattleEnded;
        }
    }

    auto next = GetNextSchedule();
    if (!next) {
        if (IsOnSeasonBattle()) return hasShift ? State::ShiftBattleEntry : State::SeasonBattleEnded;
        return hasShift ? State::ShiftBattleSeasonEnded : State::SeasonEnded;
    }
    if (next->type == Type::Battle)
        return hasShift ? State::ShiftBattleEntranceCountdown : State::BattleEntranceCountdown;
    if (next->type == Type::FormationLock && !IsToday(next->startAt)) return State::BeforeSeason;
    return hasShift ? State::ShiftBattleEntry : State::BattleEntry;
}

bool CanEditVersusGuildDeck() {
    auto rule = Tables()
                    .DeckExtraMaster()
                    .RowsBy(&DeckExtraMasterValueObject::useType, static_cast<int64_t>(DeckType::VersusGuild))
                    .First();
    if (!rule) return true;
    TimeSpan now = AppTime::Now().TimeOfDay();
    auto timeOfDay = [](const std::string& text) {
        return DateTime::ParseExact(text, "HH:mm:ss").ValueOr(DateTime::Min()).TimeOfDay();
    };
    return std::ranges::none_of(rule->lockTimeJson, [&](const auto& hours) {
        return timeOfDay(hours.startAt) < now && now < timeOfDay(hours.endAt);
    });
}

}  // namespace engine_core::common_data
