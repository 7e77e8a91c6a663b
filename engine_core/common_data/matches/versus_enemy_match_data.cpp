#include "engine_core/common_data/matches/versus_enemy_match_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/matches/user_versus_enemy_matches_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/events/hunt_prizes.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/events/hunts.h"
#include "platform/data/format.h"
#include "platform/data/number.h"

namespace engine_core::common_data {

using namespace master_data;
using apps::AppTime;
using networking::PrizeJsonWrap;
using Prize = HuntEnemyPrizeMasterValueObject;

namespace {

MasterContainerBase<HuntEnemyMasterObject>::RowsOf EnemiesOf(int64_t huntMId) {
    return Tables().HuntEnemyMaster().RowsBy(&HuntEnemyMasterValueObject::mHuntId, huntMId);
}

}  // namespace

int64_t VersusEnemyMatchTeamData::CombatPowerRecommended() const {
    return ParseInteger(Row().combatPowerRecommended).ValueOr(0);
}

int64_t VersusEnemyMatchData::RecommendedTotalCombatPower() const {
    return ParseInteger(Row().combatPowerRecommended).ValueOr(0);
}

bool VersusEnemyMatchGroupData::IsOfKind(const HuntMasterObject& hunt) {
    return Tables().HuntTimetableMaster().Contains(hunt.id);
}

List<Ref<VersusEnemyMatchGroupData>> VersusEnemyMatchGroupData::OpenOnes() {
    const bool isInTutorial = common_data::IsInTutorial();
    auto groups = List<Ref<VersusEnemyMatchGroupData>>::Empty();
    for (const HuntMasterObject& hunt : Tables().HuntMaster().Values()) {
        if (!IsOfKind(hunt)) continue;
        auto group = New<VersusEnemyMatchGroupData>(&hunt);
        const HuntTimetableMasterValueObject& timetable = group->Timetable();
        // During the tutorial only its own match is offered, and at any date.
        const bool isTutorials = timetable.Is(HuntTimetableMasterValueObject::Type::Tutorial);
        if (isInTutorial ? isTutorials : !isTutorials && timetable.IsInHeld(AppTime::Now())) groups.Add(group);
    }
    std::ranges::stable_sort(groups, std::greater(), [](const auto& group) { return group->Timetable().priority; });
    return groups;
}

std::string VersusEnemyMatchGroupData::PeriodText(bool isNamed) const {
    DateTime start = timetable->startAt.Or(DateTime::Min()), end = timetable->LastPlay();
    if ((end - AppTime::Now()).TotalDays() > 365) return {};
    const auto& texts = Texts().ParamUnitAndFormat();
    if (!isNamed) return texts.FormatEventPeriod(start, end);
    return Format(texts.EventPeriodFormat1(), FormatDate(start, texts.DateTimeFormat1()),
                  FormatDate(end, texts.DateTimeFormat1()));
}

std::string VersusEnemyMatchGroupData::RemainPlaysText() const {
    const auto& texts = Texts().Button();
    bool countsTries = timetable->playCountType == HuntTimetableMasterValueObject::CountsTries;
    return Format(countsTries ? texts.RemainTryCount() : texts.RemainWinCount(), RemainPlayCount());
}

int64_t VersusEnemyMatchGroupData::RemainPlayCount() const {
    const auto& matches = User().VersusEnemyMatchesData();
    return std::max<int64_t>(timetable->dailyPlayCount - matches.PlayCountOf(timetable->id), 0);
}

VersusEnemyMatchType VersusEnemyMatchGroupData::MatchType() const {
    bool isEvent = Row().lotteryType == 1 && timetable->Is(HuntTimetableMasterValueObject::Type::Normal);
    return isEvent ? VersusEnemyMatchType::Event : VersusEnemyMatchType::Regular;
}

bool VersusEnemyMatchGroupData::IsOpen() const {
    return timetable->CanBePlayed(AppTime::Now());
}

bool VersusEnemyMatchGroupData::IsComplete() const {
    return IsTower() && IsTowerComplete(timetable->id);
}

Ref<UserEnergyData> VersusEnemyMatchGroupData::Energy() const {
    auto type = static_cast<EnergyType>(Row().useMStaminaId);
    return User().EnergyDataTable().GetValueOrDefault(type);
}

int64_t VersusEnemyMatchGroupData::FreePlayCount() const {
    Ref<UserEnergyData> energy = Energy();
    return energy && EnergyCost() > 0 ? energy->GetAdditionValueRemainingUse(EnergyCost(), false) : 0;
}

RewardBoosts VersusEnemyMatchGroupData::Boosts() const {
    RewardBoosts boosts(Tables().HuntSpecificCharaMaster(), timetable->id, AppTime::Now());
    const UserTagDataList& tags = User().TagDataList();
    boosts.AddPasses(Tables().PointGetBonusMaster(), {tags.begin(), tags.end()}, AppTime::Now());
    return boosts;
}

DateTime VersusEnemyMatchGroupData::BoostEndAt() const {
    using Boost = HuntSpecificCharaMasterValueObject;
    for (const auto& boost : Tables().HuntSpecificCharaMaster().RowsBy(&Boost::mHuntTimetableId, timetable->id)) {
        if (boost.IsInHeld(AppTime::Now())) return boost.endAt.Or(DateTime::Min());
    }
    return DateTime::Min();
}

List<Ref<VersusEnemyMatchData>> VersusEnemyMatchGroupData::Matches(const List<int64_t>& offeredTeamMIds) const {
    auto matches = List<Ref<VersusEnemyMatchData>>::Empty();
    for (const HuntEnemyMasterObject& enemy : EnemiesOf(MId())) {
        if (!VersusEnemyMatchData::CanWrap(enemy.difficulty)) continue;
        if (!offeredTeamMIds.IsAbsent() && !offeredTeamMIds.Contains(enemy.id)) continue;
        auto* match = matches.Find(&VersusEnemyMatchData::MId, enemy.difficulty);
        if (!match) match = &matches.Add(New<VersusEnemyMatchData>(enemy.difficulty));
        (*match)->teams.Add(New<VersusEnemyMatchTeamData>(&enemy));
    }
    if (MatchType() == VersusEnemyMatchType::Event) {
        std::ranges::stable_sort(matches, {}, [](const auto& match) { return match->Row().difficulty; });
    }
    return matches;
}

bool VersusEnemyMatchGroupData::HasNewMatch() const {
    if (MatchType() != VersusEnemyMatchType::Event || !IsOpen() || !HasPlaysLeft()) return false;
    const auto teams = EnemiesOf(MId());
    return std::ranges::any_of(teams, [&](const auto& team) {
        // The floors of a tower open one after the other.
        bool isOpen = !IsTower() || team.id == teams.First()->id || HasOpened(team.id, timetable->id);
        return isOpen && !WasTried(team.id, timetable->id);
    });
}

VersusEnemyMatchUserStatus VersusEnemyMatchGroupData::StatusOf(const VersusEnemyMatchTeamData& team,
                                                               const List<int64_t>& beatenTeamMIds) const {
    if (beatenTeamMIds.Contains(team.MId())) {
        return IsTower() ? VersusEnemyMatchUserStatus::Passed : VersusEnemyMatchUserStatus::Cleared;
    }
    int64_t before = 0;
    for (const HuntEnemyMasterObject& enemy : EnemiesOf(MId())) {
        if (enemy.id == team.MId()) break;
        before = enemy.id;
    }
    if (IsTower() && before != 0 && !beatenTeamMIds.Contains(before)) return VersusEnemyMatchUserStatus::Locked;

    return WasTried(team.MId(), timetable->id) ? VersusEnemyMatchUserStatus::Lost : VersusEnemyMatchUserStatus::New;
}

List<RewardData> VersusEnemyMatchGroupData::RewardsFor(const VersusEnemyMatchTeamData& team,
                                                       const List<int64_t>& characterMIds) const {
    RewardBoosts boosts = Boosts();
    const bool isFirstTime = IsTower() && !IsComplete();
    auto sets = List<networking::HuntPrizeSet>::Empty();
    for (const auto& prize : Tables().HuntEnemyPrizeMaster().FindObtainable(team.Row(), isFirstTime))
        sets.Add({.type = prize->type, .prizeJsonList = boosts.Apply(prize->prizeJson, characterMIds)});
    return RewardData::ListOf(sets);
}

Optional<RewardData> VersusEnemyMatchGroupData::FirstTimeReward(const VersusEnemyMatchTeamData& team) const {
    for (const auto& prize : Tables().HuntEnemyPrizeMaster().FindObtainable(team.Row(), true)) {
        if (prize->type == Prize::FirstTime && !prize->prizeJson.IsEmpty()) {
            return RewardData::TryCreate(prize->prizeJson.First());
        }
    }
    return {};
}

Optional<RewardData> VersusEnemyMatchGroupData::EventReward(const VersusEnemyMatchTeamData& team) const {
    if (timetable->mPointId == 0) return {};
    for (const auto& prize : Tables().HuntEnemyPrizeMaster().FindObtainable(team.Row(), true)) {
        for (const PrizeJsonWrap& line : prize->prizeJson) {
            if (line.args.mPointId == timetable->mPointId) return RewardData::TryCreate(line);
        }
    }
    return {};
}

}  // namespace engine_core::common_data
