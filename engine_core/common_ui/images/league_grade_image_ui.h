#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// A grade of the guilds' league.
class LeagueGradeImageUI : public CancellableImageBase {
public:
    // 0 hides it.
    void Show(int64_t gradeNumber);
};

}  // namespace engine_core::common_ui
