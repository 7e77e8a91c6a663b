#pragma once

#include "engine_core/common_ui/training/training_popup_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
struct TrainingBoardRewardData;
}

namespace engine_core::common_ui {

class TrainingBoardIconUI;
class TrainingCardUI;

// Shows a reward from the board: an item, a die, an event, or an effect on the next exercises.
class TrainingBoardRewardUI : public TrainingPopupBase {
public:
    Link<TrainingBoardIconUI> iconUI;
    // Tells how the player got the reward.
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> messageText;
    // A glow beside rewards that are kept for later exercises.
    Link<SceneObject> stockEffect;

    Task<> OpenAndWaitCloseAsync(common_data::TrainingBoardRewardData reward, TrainingPace pace,
                                 CancellationToken token);
};

// Shows a practice card that the player has got.
class TrainingBoardCardGotUI : public Component {
public:
    Link<TrainingCardUI> cardUI;
    Link<OrnTextUI> messageText;
};

}  // namespace engine_core::common_ui
