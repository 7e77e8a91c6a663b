#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::common_data {
struct TrainingProgressEventData;
struct TrainingProgressTurnData;
}  // namespace engine_core::common_data

namespace engine_core::pages {

ENUM(TrainingPageType, TrainingEventAdv, TrainingRoleTurnAction, TrainingBattlePreparation, TrainingEventResult,
     TrainingSectionResult, TrainingSectionGoal, TrainingFinalResult, TrainingEventRest)

struct TrainingNextPage {
    TrainingPageType page;
    bool isAdvice = false;  // whether it shows a supporter's advice before the first turn

    bool operator==(const TrainingNextPage&) const = default;
};

// Chooses the next page of a training from the latest progress and the page that has just ended. At the beginning of a
// scene there is no such page. A single reply can lead to several pages in turn: the result of a section, the next
// goal, and then the event.
TrainingNextPage NextTrainingPage(const common_data::TrainingProgressTurnData& turn,
                                  const common_data::TrainingProgressEventData& event,
                                  Optional<TrainingPageType> ended);

}  // namespace engine_core::pages
