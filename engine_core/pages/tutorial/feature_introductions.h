#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

// Introductions that a page shows when the player opens it for the first time. Each function returns when the player
// has closed it, and only then remembers that he has seen it. If he has seen it before, it returns at once.
namespace engine_core::pages {

// Introduces something that the player has just unlocked. Does nothing while it is locked.
Task<> OpenLockContentModalAsync(common_data::LockTargetContentType contentType, CancellationToken token);

Task<> OpenGachaTutorialAsync(CancellationToken token);
Task<> OpenCharacterLibraryTutorialAsync(CancellationToken token);
// Uses the texts and pictures of this festival.
Task<> OpenHowToPlayTrainingFestivalAsync(std::string helpDescriptionList, std::string helpImageIdList,
                                          CancellationToken token);

}  // namespace engine_core::pages
