#include "engine_core/pages/main/home_training_balloons.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(HomeTrainingBalloons, turns, missions, missionsText, festival)

void HomeTrainingBalloons::ShowNews() {
    const auto& manager = common_data::MissionManager::Instance();
    int64_t done = manager.HomeMissionsDone(), all = manager.HomeMissionsInAll();
    missionsText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(done, all));
    bool hasFestival = common_data::TrainingFestivalData::CouldEarnPointsAt(apps::AppTime::Now());

    auto shown = List<Link<CanvasGroup>>::Empty();
    for (const auto& [balloon, isOn] : {std::pair(missions, done < all), {festival, hasFestival}}) {
        balloon->Owner().SetActive(isOn);
        if (isOn) shown.Add(balloon);
    }
    turns->SetParts(std::move(shown));
}

}  // namespace engine_core::pages
