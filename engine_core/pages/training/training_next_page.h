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
    bool isAdvice = false;  // a supporter's, before the first turn

    bool operator==(const TrainingNextPage&) const = default;
};

// Chooses the next page of a training by its latest progress and the page that has just ended. There is no such page
// when a scene begins. One reply can need several pages in turn: the result of a section, the next goal, and then the
// event.
TrainingNextPage NextTrainingPage(const common_data::TrainingProgressTurnData& turn,
                                  const common_data::TrainingProgressEventData& event,
                                  Optional<TrainingPageType> ended);

}  // namespace engine_core::pages
