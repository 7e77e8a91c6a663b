#pragma once

#include "engine_core/common_data/gacha/gacha_result_data.h"
#include "engine_core/common_ui/films/timeline_film.h"
#include "platform/skeleton/skeleton_view.h"

namespace engine_core::pages {

// The film of a shot from the pier. It has two cuts, whose numbers hint at how good the prizes are.
class GachaExecutionFilm : public common_ui::TimelineFilm {
public:
    Link<SkeletonGraphic> runner;

    Task<> LoadAsync(common_data::GachaMovie movie, CancellationToken token);

private:
    void Act(std::string animation, bool isLoop);
};

}  // namespace engine_core::pages
