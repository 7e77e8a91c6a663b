#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct TrainingConfirmAPIResponse;
struct TrainingStartAPIPost;
}  // namespace engine_core::networking

// The only ways into a training run.
namespace engine_core::pages {

// Pays for a new run and keeps its scenario and decks as the last ones. Ends when the scene is there.
Task<> StartTrainingAsync(networking::TrainingStartAPIPost post, CancellationToken token);
// The run that "training/confirm" tells of, where it was left: into the match if one is open.
Task<> ResumeTrainingAsync(networking::TrainingConfirmAPIResponse run, CancellationToken token);

}  // namespace engine_core::pages
