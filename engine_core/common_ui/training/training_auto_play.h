#pragma once

#include "engine_core/engine_core.h"
#include "platform/streams/stream.h"

namespace engine_core::common_ui {

// Why a training no longer plays by itself.
enum class TrainingAutoModeReleaseReason : int32_t {
    GoButton,
    MenuButton,
    DiceSelectButton,
    ScreenTap,
    HighRankHand,
    SelectCard,
    Unknown,
};

// Whether a training plays by itself. The root manager has the only one.
class TrainingAutoPlay : public Object {
public:
    const Property<bool>& IsOn() const { return isOn; }
    void Begin();
    // Tells the player why.
    void End(TrainingAutoModeReleaseReason reason);
    // Gives the story the gear of the settings, as a training begins and after each story.
    void SetStoryGear();

private:
    Property<bool> isOn;
};

}  // namespace engine_core::common_ui
