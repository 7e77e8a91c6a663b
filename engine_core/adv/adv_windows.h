#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "engine_core/save_data/training_local_save_data.h"

namespace engine_core::adv {

// Lists what has been said so far, the oldest line first.
struct AdvMessageLogModalArgs {
    List<save_data::AdvMessageLogSaveData> messageLogDataList;
};

WINDOW(AdvMessageLog, AdvMessageLogModalArgs)

}  // namespace engine_core::adv
