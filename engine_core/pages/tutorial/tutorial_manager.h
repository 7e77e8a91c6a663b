#pragma once

#include "engine_core/pages/tutorial/tutorial_guide_ui.h"
#include "framework/core/singleton_component_base.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::networking {
struct HomeGetDataAPIResponse;
}

namespace engine_core::pages {

// Leads a newcomer through his first steps. They are played in the game itself, with replies that were recorded: at
// each place it looks up what its script wants there. Where the script says nothing the game is as ever.
class TutorialManager : public SingletonComponentBase<TutorialManager> {
public:
    TutorialManager() { dontDestroy = true; }

    Link<TutorialGuideUI> guide;

    // Who enters the game is asked who he is, once, and led into the first step that he hasn't finished. False if there
    // is none.
    Task<bool> BeginAsync(CancellationToken token);
    // The player has come to the game today.
    static bool IsFirstDay();
    // None outside of the tutorial.
    const Ref<TutorialSettings>& Settings() const { return settings; }
    // See navigation/places.h.
    Task<> ReachAsync(std::string place, CancellationToken token);
    // The story of the step has been told.
    void EndStory() { EndStep(); }
    // Something in it has failed: it begins anew.
    void RepeatStep();
    // The title comes, or the player goes. The next login begins the step anew.
    void Stop();
    // Touches, the back key and links from outside have to wait.
    bool IsGuarding() const { return guide && guide->IsGuarding(); }

private:
    Task<Ref<TutorialSettings>> LoadSettingsAsync(CancellationToken token);
    const TutorialStep* NextStep() const;
    Task<bool> PrepareAsync(int64_t number, CancellationToken token);
    Task<> EnterNextAsync(CancellationToken token);
    Task<> EnterAsync(CancellationToken token);
    Task<> EnterMatchAsync(CancellationToken token);

    int32_t FindAction(const std::string& place) const;
    Task<> PlayAsync(TutorialAction action, CancellationToken token);
    void EndStep();
    Task<> GoOnAsync(int64_t ended, CancellationToken token);
    Task<> FinishAsync(int64_t number, CancellationToken token);
    // After the last step: what a new player should know, and home.
    Task<> SayFarewellAsync(CancellationToken token);

    Ref<TutorialSettings> settings;
    Optional<TutorialStep> step;
    int32_t nextAction = 0;
    bool isTelling = false;
    RenewableSource runs;
    RenewableSource way;  // from step to step
    ScopedHold replies;
    // How often the step was begun since the game has started: who fails again and again is let through.
    std::pair<int64_t, int32_t> tries;
};

}  // namespace engine_core::pages
