#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::common_data {
class TrainingProgressData;
class UserTrainedCharacterData;
}  // namespace engine_core::common_data

namespace engine_core::pages {

// Of the section that runs. Between two sections the last one's plays on.
void PlayTrainingSectionMusic(const common_data::TrainingProgressData& progress);
void PlayTrainingFinalResultMusic();
// What the trainee says to the rank that he has reached.
void PlayTrainingFinalResultVoice(const common_data::UserTrainedCharacterData& trainee);

}  // namespace engine_core::pages
