/*
 * Finds out which festivals are on, what trainings earn for them and which bonuses the player has
 * running. A TrainingFestivalData wraps one row of the timetable, so one festival can have
 * several. OfScenario leads from a scenario to its festival, and Scenarios goes the opposite way
 * by asking OfScenario about each open scenario. Two ends matter: points stop at deadlineAt, while
 * the festival itself runs until endAt. The bonuses live in the user's data, are filled by the
 * server's replies and are measured against the app's clock.
 */
#include "engine_core/common_data/training/training_festival_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/festival.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/utilities/period.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using namespace master_data;
using namespace networking;
using apps::AppTime;

DEFINE_USER_DATA(TrainingFestivalData, UserTrainingFestivalData)

namespace {

UserTrainingFestivalData& Effects() {
    return User().TrainingFestivalData();
}

}  // namespace

ON_REPLY(TrainingProgress) {
    // This reply carries the full list, so a festival that it doesn't mention loses its bonus. The
    // two replies below change one festival's entry and leave the others alone.
    Effects().SetEffects(response.festivalEffectStatusList);
}
ON_REPLY(FestivalUseFestivalItem) {
    Effects().SetEffect(response.effectStatus.mFestivalId, response.effectStatus);
}
ON_REPLY(FestivalGetFestivalDetail) {
    Effects().SetEffect(response.userStatus.mFestivalId, response.userStatus.effectStatus);
}

List<Ref<TrainingFestivalData>> TrainingFestivalData::RunningOnes() {
    auto running = List<Ref<TrainingFestivalData>>::Empty();
    for (const auto& row : Tables().FestivalTimetableMaster().Values()) {
        auto festival = New<TrainingFestivalData>(row.id);
        if (festival->IsRunning()) running.Add(std::move(festival));
    }
    return running;
}

Ref<TrainingFestivalData> TrainingFestivalData::OfFestival(int64_t festivalMId) {
    auto row = Tables()
                   .FestivalTimetableMaster()
                   .RowsBy(&FestivalTimetableMasterValueObject::mFestivalId, festivalMId)
                   .First();
    return row ? New<TrainingFestivalData>(row->id) : Ref<TrainingFestivalData>();
}

Ref<TrainingFestivalData> TrainingFestivalData::OfScenario(int64_t scenarioMId) {
    // In the prize table, a scenario id of 0 makes a row count for every scenario. The point table
    // is searched for the exact id only.
    constexpr int64_t AllScenarios = 0;
    const auto& prizes = Tables().FestivalPrizeSettingMaster();
    const auto& points = Tables().FestivalPointMaster();
    std::vector<int64_t> festivals;
    for (const auto& row : prizes.Values()) {
        if (row.mTrainingScenarioId == scenarioMId || row.mTrainingScenarioId == AllScenarios)
            festivals.push_back(row.mFestivalId);
    }
    for (const auto& row : points.RowsBy(&FestivalPointMasterValueObject::mTrainingScenarioId, scenarioMId))
        festivals.push_back(row.mFestivalId);
    // Festivals found through prizes come before those found through points, and the first that
    // can still earn wins. An id may be listed twice, which does no harm.
    for (int64_t id : festivals) {
        auto festival = OfFestival(id);
        if (festival && festival->CanEarnPoints()) return festival;
    }
    return {};
}

// Looks at the timetable alone, without the festival's type, and at a given time instead of now.
// Rows without a start date don't count.
bool TrainingFestivalData::CouldEarnPointsAt(DateTime time) {
    const auto& timetables = Tables().FestivalTimetableMaster();
    return std::ranges::any_of(timetables.Values(), [&](const auto& row) {
        return row.startAt.Date() && Period{row.startAt, row.deadlineAt}.Contains(time);
    });
}

// The festival's row must exist, since the result is a reference. RunningOnes returns only periods
// for which this holds, because IsRunning looks the row up and checks it first.
const FestivalMasterObject& TrainingFestivalData::Festival() const {
    return *FestivalMasterObject::FindRow(FestivalMId());
}

Ref<const FestivalItemMasterObject> TrainingFestivalData::BonusItem() const {
    // The item belongs to the period, not to the festival, so the same festival can offer another
    // item next time.
    return Tables().FestivalItemMaster().FindFirst(
        [this](const auto& row) { return row.mFestivalTimetableId == MId(); });
}

bool TrainingFestivalData::IsRunning() const {
    constexpr int64_t Normal = 1;
    auto festival = FestivalMasterObject::FindRow(FestivalMId());
    // The type check keeps out the festivals that only add prizes to other events. CanEarnPoints
    // has no such check, so OfScenario can return one of those.
    return festival && festival->type == Normal && Period{Row().startAt, Row().endAt}.IsOpenBetween();
}

bool TrainingFestivalData::CanEarnPoints() const {
    return Period{Row().startAt, Row().deadlineAt}.IsOpenBetween();
}

std::string TrainingFestivalData::PointPeriodText() const {
    // A missing date is shown as the earliest possible one, because the format needs two real
    // dates.
    return localizations::ParamUnitAndFormatTable().FormatEventPeriod(Row().startAt.Or(DateTime::Min()),
                                                                      Row().deadlineAt.Or(DateTime::Min()));
}

List<Ref<TrainingScenarioMasterWrapData>> TrainingFestivalData::Scenarios() const {
    auto scenarios = TrainingScenarioMasterWrapData::OpenOnes();
    // OfScenario names at most one festival, so a scenario is never listed for two. Festival ids
    // are compared, not periods, so another period of the same festival gives the same scenarios.
    scenarios.RemoveAll([this](const auto& scenario) {
        auto festival = OfScenario(scenario->MId());
        return !festival || festival->FestivalMId() != FestivalMId();
    });
    return scenarios;
}

bool TrainingFestivalData::HasOpenScenario() const {
    return Scenarios().Any([](const auto& scenario) { return !scenario->IsLocked(); });
}

int64_t TrainingFestivalData::MissionCategoryMId(int32_t index) const {
    const List<int64_t>& categories = Row().mDailyMissionCategoryIdList;
    // With a single category in the list, index 0 gives the category for points and index 1 gives
    // 0.
    return index < categories.Count() ? categories[index] : 0;
}

List<Ref<const FestivalSpecificCharaMasterObject>> TrainingFestivalData::Boosts(int64_t scenarioMId) const {
    auto boosts = List<Ref<const FestivalSpecificCharaMasterObject>>::Empty();
    for (const auto& row : Tables().FestivalSpecificCharaMaster().RowsBy(
             &FestivalSpecificCharaMasterValueObject::mFestivalId, FestivalMId())) {
        // A scenario id of 0 switches the filter off. For scenario 7, only rows that name 7 pass;
        // a row with 0 doesn't stand for all scenarios here.
        bool isMeant = scenarioMId == 0 || row.mTrainingScenarioId == scenarioMId;
        // Each boost has its own period, which can be shorter than the festival's.
        if (isMeant && Period{row.startAt, row.endAt}.IsOpenBetween()) boosts.Add(&row);
    }
    return boosts;
}

TrainingFestivalResultType GetFestivalResultType(const List<networking::FestivalPointProgress>& points,
                                                 const List<networking::FestivalPrizeContentPending>& prizes) {
    using enum TrainingFestivalResultType;
    if (points.IsEmpty()) return prizes.IsEmpty() ? NoFestival : OnlyAddReward;
    return prizes.IsEmpty() ? OnlyAddPoint : AddRewardAndPoint;
}

std::unordered_set<int64_t> FindFestivalBoostedCards(int64_t scenarioMId) {
    // A set, because several festivals, or several rows of one, can boost the same card.
    std::unordered_set<int64_t> cards;
    for (const auto& festival : TrainingFestivalData::RunningOnes()) {
        for (const auto& boost : festival->Boosts(scenarioMId)) cards.insert(boost->mCharaId);
    }
    return cards;
}

namespace {

// The sort key for a prize: the id of its point, then the amount. A prize without content comes last.
std::pair<int64_t, int64_t> ContentOf(const List<PrizeJsonWrap>& prizes) {
    // The largest id puts prizes without content behind the others.
    if (prizes.IsEmpty()) return {std::numeric_limits<int64_t>::max(), 0};
    // Only the first content counts. The amount is negated so that more comes first: for point 3,
    // an amount of 500 gives (3, -500), which sorts before (3, -100).
    return {prizes[0].args.mPointId, -prizes[0].args.value};
}

}  // namespace

void SortPrizes(List<FestivalPrizeContent>& prizes) {
    // Keys are compared from left to right, and false sorts before true, hence the negated flags.
    // A stable sort leaves equal prizes in the order in which they came.
    std::ranges::stable_sort(prizes, {}, [](const FestivalPrizeContent& prize) {
        // An unlimited prize is never sold out, even with a count of 0.
        bool isSoldOut = prize.restCount < 1 && !prize.isUnlimited;
        // Stock decides last: among otherwise equal prizes, unlimited ones come first, then those
        // with more left.
        return std::tuple(isSoldOut, !prize.isFeatured, ContentOf(prize.prizeJson), !prize.isUnlimited,
                          -prize.restCount);
    });
}

void SortPrizes(List<FestivalPrizeContentPending>& prizes) {
    // These prizes are sorted without regard to stock, so only the featured flag and the content
    // decide.
    std::ranges::stable_sort(prizes, {}, [](const FestivalPrizeContentPending& prize) {
        return std::pair(!prize.isFeatured, ContentOf(prize.prizeJson));
    });
}

const FestivalEffectStatus* UserTrainingFestivalData::FindEffect(int64_t festivalMId) const {
    auto effect = effects.find(festivalMId);
    return effect == effects.end() ? nullptr : &effect->second;
}

TimeSpan UserTrainingFestivalData::RemainingEffectTime(int64_t festivalMId) const {
    const FestivalEffectStatus* effect = FindEffect(festivalMId);
    // The time is read once, so an effect without an end gives now minus now, which is zero.
    DateTime now = AppTime::Now();
    // An effect that ended five minutes ago gives zero, not minus five minutes.
    return effect ? std::max(effect->expireAt.Or(now) - now, TimeSpan()) : TimeSpan();
}

void UserTrainingFestivalData::SetEffects(const List<FestivalEffectStatus>& statuses) {
    // Without this, bonuses that the server no longer reports would stay. If a festival is listed
    // twice, its last status is kept.
    effects.clear();
    for (const FestivalEffectStatus& status : statuses) effects[status.mFestivalId] = status;
}

}  // namespace engine_core::common_data
