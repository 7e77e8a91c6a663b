#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/task.h"

namespace engine_core::common_data {
enum class LockTargetContentType : int64_t;
}

// What a page shows to players who come to it for the first time. Each ends when the player has closed it, and only
// then is it remembered; what was seen before ends at once.
namespace engine_core::pages {

// Of something that the player has just unlocked; nothing while it is locked.
Task<> OpenLockContentModalAsync(common_data::LockTargetContentType contentType, CancellationToken token);

Task<> OpenGachaTutorialAsync(CancellationToken token);
Task<> OpenCharacterLibraryTutorialAsync(CancellationToken token);
// With the festival's own texts and pictures.
Task<> OpenHowToPlayTrainingFestivalAsync(std::string helpDescriptionList, std::string helpImageIdList,
                                          CancellationToken token);

}  // namespace engine_core::pages
