#pragma once

#include "engine_core/engine_core.h"
#include "platform/streams/stream.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {

// Why a run stops playing by itself.
enum class TrainingAutoModeReleaseReason {
    GoButton,
    MenuButton,
    DiceSelectButton,
    ScreenTap,
    HighRankHand,
    SelectCard,
};

// Whether a run plays by itself. The root manager has the only one.
class TrainingAutoPlay : public Object {
public:
    // Begins with the setting that the save has. If it isn't kept, it always begins switched off, and doesn't change
    // the save.
    explicit TrainingAutoPlay(bool isKept = true);

    const Property<bool>& IsOn() const { return isOn; }
    void Begin();
    // Tells the player why.
    void End(TrainingAutoModeReleaseReason reason);
    // A new run is begun by hand, however the last one was played.
    void WaitForPlayer();
    // Gives stories the speed in the settings. Called when a training begins, and after each story.
    void SetStoryGear();

    // Cards are exchanged without a question. The player can want that alone, too.
    const Property<bool>& ExchangesCards() const { return exchangesCards; }
    void SetExchangesCards(bool isOn);

    // A touch anywhere ends it, except while somebody holds this.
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
