#pragma once

#include "engine_core/engine_core.h"

namespace engine_core::networking {
struct TrainingConfirmAPIResponse;
struct TrainingStartAPIPost;
}  // namespace engine_core::networking

// These functions are the only ways to enter a training.
namespace engine_core::pages {

// Returns whether the player has room for one more trained character. If not, this tells him, and leads to the page
// where he can sell some.
Task<bool> HasRoomForTraineeAsync(CancellationToken token);
// Starts a new training: pays for it, and remembers its scenario and decks. Returns when its scene has been loaded.
Task<> StartTrainingAsync(networking::TrainingStartAPIPost post, CancellationToken token);
// Continues a training from the reply of "training/confirm", where the player has left it. If a match was running, this
// leads into the match.
Task<> ResumeTrainingAsync(networking::TrainingConfirmAPIResponse run, CancellationToken token);

}  // namespace engine_core::pages
