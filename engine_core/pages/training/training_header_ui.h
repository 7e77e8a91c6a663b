#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"

namespace engine_core::common_data {
class TrainingProgressData;
struct TrainingEventAdvData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {
class SugorokuBoardMiniMapUI;
}

namespace engine_core::pages {

class TrainingEventAdvCaptionUI;
class TrainingTurnCounterUI;

// The strip at the top of a training. Each page says before it opens what is to show: the turns and the way ahead, or a
// story's name.
class TrainingHeaderUI : public Component {
public:
    Link<TrainingTurnCounterUI> turnCounterUI;
    Link<common_ui::SugorokuBoardMiniMapUI> miniMapUI;
    Link<TrainingEventAdvCaptionUI> captionUI;

    Task<> SetTurnAsync(Ref<common_data::TrainingProgressData> progress, CancellationToken token);
    Task<> SetEventAsync(common_data::TrainingEventAdvData event, CancellationToken token);
    void SetNothing();

    // When the page shows.
    Task<> OpenAsync(CancellationToken token);
    Task<> HideAsync(CancellationToken token);

private:
    // Of the turn that begins.
    int64_t remainingTurnCount = 0;
    int64_t maxTurnCount = 0;
};

}  // namespace engine_core::pages
