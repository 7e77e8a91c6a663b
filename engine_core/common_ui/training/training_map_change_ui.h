#pragma once

#include "engine_core/common_ui/training/training_popup_base.h"

namespace engine_core::common_data {
enum class SugorokuBoardMapChangeEffectType : int32_t;
}

namespace engine_core::common_ui {

// Announces a change of the board. Each kind of change has a banner of its own.
class SugorokuBoardMapChangeTriggeredUI : public Component {
public:
    Link<TrainingTriggeredUI> gradeUpPieceEffectUI;
    Link<TrainingTriggeredUI> addPieceEffectUI;
    Link<TrainingTriggeredUI> addPieceItemUI;

    // Returns at once if nothing has changed.
    Task<> OpenAndWaitCloseAsync(common_data::SugorokuBoardMapChangeEffectType type, TrainingPace pace,
                                 CancellationToken token);
};

// A banner that can show one of two messages.
class TrainingTwofoldTriggeredUI : public TrainingTriggeredUI {
public:
    Link<SceneObject> message;
    Link<SceneObject> otherMessage;

    Task<> OpenAndWaitCloseAsync(bool isOther, TrainingPace pace, CancellationToken token);
};

}  // namespace engine_core::common_ui
