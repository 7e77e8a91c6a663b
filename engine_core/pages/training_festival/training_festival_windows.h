#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/rankings/rankings.h"

namespace engine_core::pages {

// Clubs by the points of their people, and everybody in the player's own.
struct TrainingFestivalRankingModalArgs {
    int64_t pointMId = 0;
    networking::GuildBase guilds;
};
WINDOW(TrainingFestivalRanking, TrainingFestivalRankingModalArgs)

// Pays for a bonus: answers with it, or with nothing if the player keeps his points.
struct TrainingFestivalBonusActivationModalArgs {
    Ref<common_data::TrainingFestivalData> festival;
};
WINDOW(TrainingFestivalBonusActivation, TrainingFestivalBonusActivationModalArgs,
       Optional<networking::FestivalEffectStatus>)

// What the festival's points bring, up to the last reward.
struct TrainingFestivalRewardListModalArgs {
    List<common_data::MissionProgressPairData> missions = List<common_data::MissionProgressPairData>::Empty();
    int64_t points = 0;
};
WINDOW(TrainingFestivalRewardList, TrainingFestivalRewardListModalArgs)

// Characters and scene cards that bring more points.
struct TrainingFestivalBoostTargetModalArgs {
    Ref<common_data::TrainingFestivalData> festival;
};
WINDOW(TrainingFestivalBoostTarget, TrainingFestivalBoostTargetModalArgs)

}  // namespace engine_core::pages
