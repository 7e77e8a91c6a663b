#pragma once

#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

enum class HelpModalMode { None, Help, FAQ };

// The server's explanations of the game, by category.
struct SystemHelpModalArgs {
    HelpModalMode mode = HelpModalMode::Help;
    std::string preOpenCategoryName = {};
    // If this is empty, all categories are shown.
    List<std::string> displayCategoryNameList = List<std::string>::Empty();
};
WINDOW(SystemHelp, SystemHelpModalArgs)

}  // namespace engine_core::common_ui
