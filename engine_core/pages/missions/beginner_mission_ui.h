#pragma once

#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/records/missions.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

class HomeSpeakerUI;

// Shows the condition and the reward of a beginners' mission above the present page.
class BeginnerMissionPopupUI : public Component, public common_ui::TapTarget {
public:
    // Waits for the player's answer. True if he wants to go to where the mission can be done.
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

// Shows a new player what to do next. The missions follow each other, and only one is shown. A touch opens its details,
// or collects the reward if it is finished.
class BeginnerMissionUI : public Component, public common_ui::TapTarget {
public:
    // Shows the next mission. Hidden if there is none.
    void ShowNext();
    // Explains these missions when the player sees them for the first time.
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
    // The character on the home page, who celebrates with the player.
    Maybe<HomeSpeakerUI> speaker;
    Maybe<common_ui::GrowthEffectUI> effect;
    networking::MissionUserAndGuild shown;
    // The next mission is only shown when the celebration has ended.
    Holds celebrations{[this](bool isHeld) {
        if (!isHeld && !IsDestroyed()) ShowNext();
    }};
};

}  // namespace engine_core::pages
