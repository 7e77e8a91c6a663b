/*
 * Connects the parts of a battle through assignable functions, one for each kind of event. A
 * listener puts its function into a slot; the matching callback method is then called where the
 * event occurs and passes its arguments on through `Raise`. Nothing is queued or stored, so an
 * event without a listener is lost, and a listener has to be in place before the event occurs.
 */
#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_instance.h"

namespace engine_core::in_games {

struct BattleMatchUpCommandData;

// Passes events from the simulation to the views and the battle scene. Each event has at most one listener, which is
// called immediately.
class BattleEventDispatcher : public BattleInstance<BattleEventDispatcher> {
public:
    template <class... Arguments>
    using Slot = std::function<void(Arguments...)>;

    // The thread holds a reference to this object until another instance is set or released. All
    // slots start empty, so listeners have to register again with a new dispatcher.
    BattleEventDispatcher() { SetInstance(this); }

    Slot<> onSetBattleData;
    Slot<> onAutoPlayActivatedAction;
    Slot<DigestType> onDigestActivatedAction;
    Slot<> onAddLogAction;
    // The listener gets a reference to the caller's data and has to copy whatever it needs after
    // the call.
    Slot<const BattleMatchUpCommandData&> onClickCommandButtonAction;
    Slot<> onBattleStartAction;
    Slot<> onBattleEndAction;
    Slot<int64_t, int64_t, bool> onActivateUseAbilityUIAction;  // character, ability, whether it swipes by itself
    Slot<> onActivateActiveAbilityAction;
    Slot<bool> onSwipedAbilityAction;
    Slot<> onCalledNextMatchUpAction;
    Slot<> onClickFooterSkipButtonAction;
    Slot<> onContinueNextSegmentAction;
    // Raised by `OnClickReplayDigestCallback`, which passes its index on unchecked.
    Slot<int32_t> replayDigestAction;

    void OnSetBattleDataCallback() { Raise(onSetBattleData); }
    void OnAutoPlayActivatedCallback() { Raise(onAutoPlayActivatedAction); }
    void OnDigestActivatedCallback(DigestType digestType) { Raise(onDigestActivatedAction, digestType); }
    void OnAddLogCallback() { Raise(onAddLogAction); }
    void OnClickCommandButtonCallback(const BattleMatchUpCommandData& commandData) {
        Raise(onClickCommandButtonAction, commandData);
    }
    void OnBattleStartCallback() { Raise(onBattleStartAction); }
    void OnBattleEndCallback() { Raise(onBattleEndAction); }
    void OnActivateUseAbilityUICallback(int64_t charaId, int64_t abilityId, bool autoSwipe) {
        Raise(onActivateUseAbilityUIAction, charaId, abilityId, autoSwipe);
    }
    void OnActivateActiveAbilityCallback() { Raise(onActivateActiveAbilityAction); }
    void OnSwipedAbilityCallback(bool isSwiped) { Raise(onSwipedAbilityAction, isSwiped); }
    void OnCalledNextMatchUpCallback() { Raise(onCalledNextMatchUpAction); }
    void OnClickFooterSkipButtonCallback() { Raise(onClickFooterSkipButtonAction); }
    void OnContinueNextSegmentCallback() { Raise(onContinueNextSegmentAction); }
    void OnClickReplayDigestCallback(int32_t index) { Raise(replayDigestAction, index); }

private:
    template <class Listener, class... Arguments>
    static void Raise(const Listener& listener, const Arguments&... arguments) {
        // Calling an empty `std::function` would throw, so an unused slot is skipped.
        if (!listener) return;
        // A copy, because the listener may replace itself or the whole dispatcher.
        Listener called = listener;
        // From here on only the copy and the arguments are used, no member. An exception from the
        // listener reaches whoever raised the event.
        called(arguments...);
    }
};

}  // namespace engine_core::in_games
