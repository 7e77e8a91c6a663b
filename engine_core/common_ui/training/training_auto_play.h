#pragma once

#include "engine_core/engine_core.h"
#include "platform/streams/stream.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

// The reasons why a training stops playing by itself.
enum class TrainingAutoModeReleaseReason {
    GoButton,
    MenuButton,
    DiceSelectButton,
    ScreenTap,
    HighRankHand,
    SelectCard,
};

// Whether a training plays by itself. There is a single object of this class, which belongs to the root manager.
class TrainingAutoPlay : public Object {
public:
    // Starts with the saved setting. If `isKept` is false, it starts switched off, and never changes the save.
    explicit TrainingAutoPlay(bool isKept = true);

    const Property<bool>& IsOn() const { return isOn; }
    void Begin();
    // Stops the automatic play, and tells the player the reason.
    void End(TrainingAutoModeReleaseReason reason);
    // Stops the automatic play without a message.
    void WaitForPlayer();
    // Gives stories the speed in the settings. Called when a training begins, and after each story. If nothing is kept,
    // they wait for a touch.
    void SetStoryGear();

    // Whether cards are exchanged without a question. The player can also switch this on by itself.
    const Property<bool>& ExchangesCards() const { return exchangesCards; }
    void SetExchangesCards(bool isOn);

    // A touch anywhere stops the automatic play, except while the result is held.
    [[nodiscard]] ScopedHold IgnoreTouches() const { return touchIgnorers.Take(); }
    bool EndsAtTouch() const;

private:
    void Keep(bool rollsDice, bool withCards);

    bool isKept;
    Property<bool> isOn;
    Property<bool> exchangesCards;
    Holds touchIgnorers;
};

}  // namespace engine_core::common_ui
