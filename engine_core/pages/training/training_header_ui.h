#pragma once

#include "engine_core/common_ui/taps.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
class TrainingProgressData;
struct TrainingEventAdvData;
}  // namespace engine_core::common_data

namespace engine_core::common_ui {
class CommonButton;
class SugorokuBoardMiniMapUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

class TrainingEventAdvCaptionUI;
class TrainingTurnCounterUI;

// The strip at the top of a training. Each page sets its contents before it opens: the remaining turns and the next
// spaces, or the name of a story.
class TrainingHeaderUI : public Component, public common_ui::TapTarget {
public:
    Link<TrainingTurnCounterUI> turnCounterUI;
    Link<common_ui::SugorokuBoardMiniMapUI> miniMapUI;
    Link<TrainingEventAdvCaptionUI> captionUI;
    // The goal of the present section, below the hand. A touch shows all goals of the training.
    Maybe<common_ui::CommonButton> goalButton;
    Maybe<OrnTextUI> goalText;

    Task<> SetTurnAsync(Ref<common_data::TrainingProgressData> newProgress, CancellationToken token);
    Task<> SetEventAsync(common_data::TrainingEventAdvData event, CancellationToken token);
    void SetNothing();

    // Opens the header. Called when the page becomes visible.
    Task<> OpenAsync(CancellationToken token);
    Task<> HideAsync(CancellationToken token);

protected:
    void OnCreated() override;

private:
    Ref<common_data::TrainingProgressData> progress;
    // The number of remaining turns, including this one.
    int64_t remainingTurnCount = 0;
    int64_t maxTurnCount = 0;
};

}  // namespace engine_core::pages
