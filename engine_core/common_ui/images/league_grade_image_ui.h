#pragma once

#include "engine_core/common_ui/images/cancellable_image_base.h"

namespace engine_core::common_ui {

// The picture of a grade in the guilds' league.
class LeagueGradeImageUI : public CancellableImageBase {
public:
    // Shows the grade; 0 hides the picture.
    void Show(int64_t gradeNumber);
};

}  // namespace engine_core::common_ui
