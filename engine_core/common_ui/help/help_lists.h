#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// An entry of the server's lists.
struct HelpData {
    std::string sort;
    std::string categoryName;
    std::string title;
    std::string body;
    // The file of a picture, or none.
    std::string image;
    // "openModal:withdraw" is the one action there is.
    std::string onClick;
};
RECORD(HelpData, sort, categoryName, title, body, image, onClick)

// The list at this address; empty without a sound one. What was there once opens at once, also without a network: each
// run of the game renews it.
Task<List<HelpData>> GetHelpListAsync(std::string url, CancellationToken token);

}  // namespace engine_core::common_ui
