#pragma once

#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/records/missions.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

class HomeSpeakerUI;

// Shows what a mission of the chain needs and brings, above the present page.
class BeginnerMissionPopupUI : public Component, public common_ui::TapTarget {
public:
    // Returns when the player has answered. True if he wants to be led to where the mission is done.
    Task<bool> AskAsync(Ref<const master_data::DailyMissionMasterObject> mission, CancellationToken token);
    bool IsOpen() const { return holds.AreAny(); }
    void Close() { answer = false; }

protected:
    void OnCreated() override;
    // Ends the question when the page is hidden.
    void OnDisabled() override { Close(); }

private:
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> hintText;
    Link<common_ui::UserRewardScroll> rewards;
    Link<common_ui::CommonButton> goButton;
    Link<common_ui::CommonButton> closeButton;
    Link<common_ui::UITransitionAnimator> transition;
    Optional<bool> answer;
    ShownWhileHeld holds{*this};
};

// Shows a new player what to do next: a chain of missions, one at a time. A touch shows details, or collects the reward
// of a finished one.
class BeginnerMissionUI : public Component, public common_ui::TapTarget {
public:
    // Hidden without a mission.
    void ShowNext();
    // Explains these missions to a player who has never seen one.
    Task<> IntroduceAsync(CancellationToken token);
    const Link<BeginnerMissionPopupUI>& Popup() const { return popup; }

protected:
    void OnCreated() override;

private:
    bool IsDone() const;
    Task<> ShowDetails(CancellationToken token);
    Task<> Receive(CancellationToken token);

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> stateText;
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<common_ui::CommonButton> button;
    Maybe<BeginnerMissionPopupUI> popup;
    // Celebrates with the player.
    Maybe<HomeSpeakerUI> speaker;
    Maybe<common_ui::GrowthEffectUI> effect;
    networking::MissionUserAndGuild shown;
    // The next one waits for the end of it.
    Holds celebrations{[this](bool isHeld) {
        if (!isHeld && !IsDestroyed()) ShowNext();
    }};
};

}  // namespace engine_core::pages
