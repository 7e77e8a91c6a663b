#pragma once

#include <unordered_set>

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::common_data {

class TrainingScenarioMasterWrapData;

// A period in which trainings earn points and prizes for a festival.
class TrainingFestivalData : public MasterWrapData<TrainingFestivalData, master_data::FestivalTimetableMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    // The festivals that are running, in the order of the table. Festivals that only add prizes to other events are
    // left out, since players don't see them as festivals.
    static List<Ref<TrainingFestivalData>> RunningOnes();
    // The first period of this festival in the table; null without one.
    static Ref<TrainingFestivalData> OfFestival(int64_t festivalMId);
    // The festival for which trainings in this scenario earn something now; null without one.
    static Ref<TrainingFestivalData> OfScenario(int64_t scenarioMId);
    // Whether the points of any festival could be earned at that time. A training counts for the festival that ran when
    // it began.
    static bool CouldEarnPointsAt(DateTime time);

    int64_t FestivalMId() const { return Row().mFestivalId; }
    // The data that are the same each time the festival takes place.
    const master_data::FestivalMasterObject& Festival() const;
    // The item that switches on a bonus; null if there is none.
    Ref<const master_data::FestivalItemMasterObject> BonusItem() const;
    std::string Name() const { return ServerText(Row().name); }
    bool IsRunning() const;
    // Whether points can still be earned. In the last days a festival only shows the results.
    bool CanEarnPoints() const;
    std::string PointPeriodText() const;
    // The scenarios in which trainings earn something for this festival now, including locked ones.
    List<Ref<TrainingScenarioMasterWrapData>> Scenarios() const;
    bool HasOpenScenario() const;

    // The categories of missions for the festival's points, and of its other missions; 0 if there are none.
    int64_t PointMissionCategoryMId() const { return MissionCategoryMId(0); }
    int64_t EventMissionCategoryMId() const { return MissionCategoryMId(1); }

    // Characters who earn more points now when they are trained in this scenario. With 0, those who do so in any
    // scenario.
    List<Ref<const master_data::FestivalSpecificCharaMasterObject>> Boosts(int64_t scenarioMId) const;

private:
    int64_t MissionCategoryMId(int32_t index) const;
};

// The cards that some festival boosts in this scenario now.
std::unordered_set<int64_t> FindFestivalBoostedCards(int64_t scenarioMId);

// What a finished training has brought in festivals: rewards, points, or both.
enum class TrainingFestivalResultType : int32_t { NoFestival, OnlyAddReward, AddRewardAndPoint, OnlyAddPoint };
TrainingFestivalResultType GetFestivalResultType(const List<networking::FestivalPointProgress>& points,
                                                 const List<networking::FestivalPrizeContentPending>& prizes);

// Sorts prizes: those that are left come first, and among them the most wanted ones.
void SortPrizes(List<networking::FestivalPrizeContent>& prizes);
void SortPrizes(List<networking::FestivalPrizeContentPending>& prizes);

// The temporary bonuses that the player has started in festivals.
class UserTrainingFestivalData {
public:
    // The festival's bonus; null if the server hasn't sent one.
    const networking::FestivalEffectStatus* FindEffect(int64_t festivalMId) const;
    // How long the festival's bonus still lasts.
    TimeSpan RemainingEffectTime(int64_t festivalMId) const;

    void SetEffects(const List<networking::FestivalEffectStatus>& statuses);
    void SetEffect(int64_t festivalMId, const networking::FestivalEffectStatus& status) {
        effects[festivalMId] = status;
    }

private:
    std::map<int64_t, networking::FestivalEffectStatus> effects;
};

}  // namespace engine_core::common_data
