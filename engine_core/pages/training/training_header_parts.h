#pragma once

#include "engine_core/engine_core.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_data {
struct TrainingEventAdvData;
}
namespace engine_core::common_ui {
class PlainCharacterIconUI;
class SceneCardIconUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// The number of turns that are left in the section, also as a gauge.
class TrainingTurnCounterUI : public Component {
public:
    Link<Image> turnGaugeImage;
    Link<OrnTextUI> remainingTurnCountText;
    float turnGaugeFillDuration = 1;

    void SetDataSoon(int64_t remainingTurnCount, int64_t maxTurnCount);
    // Shows these turns. The gauge moves to its new value.
    Task<> SetDataAsync(int64_t remainingTurnCount, int64_t maxTurnCount, CancellationToken token);
};

// The name of a story, with the character or scene card that has caused it.
class TrainingEventAdvCaptionUI : public Component {
public:
    Link<OrnTextUI> eventNameText;
    Link<common_ui::PlainCharacterIconUI> causePlainCharacterIconUI;
    Link<common_ui::SceneCardIconUI> causeSceneCardIconUI;

    Task<> SetDataAsync(common_data::TrainingEventAdvData event, CancellationToken token);
};

}  // namespace engine_core::pages
