#pragma once

#include "engine_core/common_data/missions/mission_cache_data.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/modals/window.h"
#include "engine_core/networking/records/rankings/rankings.h"

namespace engine_core::pages {

// The ranking of clubs by the points of their members, and that of the members of the player's own club.
struct TrainingFestivalRankingModalArgs {
    int64_t pointMId = 0;
    networking::GuildBase guilds;
};
WINDOW(TrainingFestivalRanking, TrainingFestivalRankingModalArgs)

// Offers a bonus for points. No value if the player doesn't buy it.
struct TrainingFestivalBonusActivationModalArgs {
    Ref<common_data::TrainingFestivalData> festival;
};
WINDOW(TrainingFestivalBonusActivation, TrainingFestivalBonusActivationModalArgs,
       Optional<networking::FestivalEffectStatus>)

// All rewards for the festival's points.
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
