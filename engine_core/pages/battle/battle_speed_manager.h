#pragma once

#include <array>

#include "platform/animation/tween.h"
#include "platform/objects/component.h"
#include "platform/streams/stream.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::pages {

// The speed of a battle, for which the player can choose one of three values. When it is switched on, all tweens follow
// it. Soccer matches use a `BattleConductor` and not this class.
class BattleSpeedManager : public Component {
public:
    static constexpr std::array BattleSpeedRates = {1.5f, 2.0f, 4.0f};
    static constexpr float InGameVersusGuildBattleSpeed = 1.5f;

    // The manager of the scene; null without one.
    static Ref<BattleSpeedManager> Instance() { return registered; }

    int32_t CurrentSpeedRateIndex() const { return speedRateIndex; }
    // The present speed; 0 while the battle is paused.
    float CurrentSpeedRate() const;
    // Sent for each change of the speed, and also in the first frame.
    Stream<Unit> OnSpeedRateChanged() const { return speedRateChanged; }
    // Chooses one of the speeds. Does nothing if there is none with this index.
    void SetSpeedRateByIndex(int32_t index, bool forceNotify);

    void ActivateSpeed();
    void DeactivateSpeed();
    void Pause() { SetPaused(true); }
    void Resume() { SetPaused(false); }
    // In battles between clubs the speed is the same for all players. Only waits still depend on the chosen speed.
    void SetSpeedForInGameVersusGuildBattle();
    // Gives tweens their own speed, until the battle's speed changes the next time.
    void ResetTimeScale() const;

    // Waits for a time at the speed of the battle. While the battle is paused, this time doesn't pass.
    Task<> DelayAsync(int32_t milliseconds, CancellationToken token) const;

protected:
    void OnCreated() override { registered = this; }
    void OnFirstFrame() override { SetSpeedRateByIndex(0, true); }
    void OnDestroyed() override { speedControl.Release(); }

private:
    float ChosenRate() const { return BattleSpeedRates[static_cast<size_t>(speedRateIndex)]; }
    void SetPaused(bool value);
    void SetTimeScale() const;

    static inline Link<BattleSpeedManager> registered;

    int32_t speedRateIndex = 0;
    bool isPaused = false;
    bool isBetweenGuilds = false;
    Subject<> speedRateChanged;
    // When the control ends, for whatever reason, tweens get their own speed back.
    Holds speedControls{[](bool isOn) {
        if (!isOn) Tween::SetTimeScale(1);
    }};
    ScopedHold speedControl;
};

}  // namespace engine_core::pages
