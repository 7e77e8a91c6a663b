#pragma once

#include <unordered_set>

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/events/festivals.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::common_data {

class TrainingScenarioMasterWrapData;

// A time in which trainings earn points and prizes for a festival.
class TrainingFestivalData : public MasterWrapData<TrainingFestivalData, master_data::FestivalTimetableMasterObject> {
public:
    using MasterWrapData::MasterWrapData;

    // Festivals that run now, in table order. Some festivals only add prizes to other events and are none for the
    // player.
    static List<Ref<TrainingFestivalData>> RunningOnes();
    // The first time of this festival, or none.
    static Ref<TrainingFestivalData> OfFestival(int64_t festivalMId);
    // The festival for which trainings in this scenario earn something now, or none.
    static Ref<TrainingFestivalData> OfScenario(int64_t scenarioMId);
    // Whether some festival's points could be earned at that time: a training counts for when it has begun.
    static bool CouldEarnPointsAt(DateTime time);

    int64_t FestivalMId() const { return Row().mFestivalId; }
    // The data that are the same each time the festival takes place.
    const master_data::FestivalMasterObject& Festival() const;
    // The item that switches on a bonus; null if there is none.
    Ref<const master_data::FestivalItemMasterObject> BonusItem() const;
    std::string Name() const { return ServerText(Row().name); }
    bool IsRunning() const;
    // The last days only show what was earned.
    bool CanEarnPoints() const;
    std::string PointPeriodText() const;
    // The scenarios in which trainings earn something for this festival now, including locked ones.
    List<Ref<TrainingScenarioMasterWrapData>> Scenarios() const;
    bool HasOpenScenario() const;

    // The missions for the festival's points, and those beside; 0 without.
    int64_t PointMissionCategoryMId() const { return MissionCategoryMId(0); }
    int64_t EventMissionCategoryMId() const { return MissionCategoryMId(1); }

    // Characters whose training earns more now, in a scenario or, with 0, in any.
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

// Prizes that are left come first, and of those the ones that players want most.
void SortPrizes(List<networking::FestivalPrizeContent>& prizes);
void SortPrizes(List<networking::FestivalPrizeContentPending>& prizes);

// Bonuses that the player has switched on for a while.
class UserTrainingFestivalData {
public:
    // Null before the server has sent it.
    const networking::FestivalEffectStatus* FindEffect(int64_t festivalMId) const;
    // The time that is left of it.
    TimeSpan RemainingEffectTime(int64_t festivalMId) const;

    void SetEffects(const List<networking::FestivalEffectStatus>& statuses);
    void SetEffect(int64_t festivalMId, const networking::FestivalEffectStatus& status) {
        effects[festivalMId] = status;
    }

private:
    std::map<int64_t, networking::FestivalEffectStatus> effects;
};

}  // namespace engine_core::common_data
