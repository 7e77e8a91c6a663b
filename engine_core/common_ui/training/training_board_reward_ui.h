#pragma once

#include "engine_core/common_ui/training/training_popup_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
struct TrainingBoardRewardData;
}

namespace engine_core::common_ui {

class TrainingBoardIconUI;
class TrainingCardUI;

// Something that the board has given: an item, a die, an event, a help for the next exercises.
class TrainingBoardRewardUI : public TrainingPopupBase {
public:
    Link<TrainingBoardIconUI> iconUI;
    // Tells how the player got the reward.
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> messageText;
    // Shines beside what is kept for later exercises.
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
