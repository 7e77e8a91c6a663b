#pragma once

#include "engine_core/pages/tutorial/tutorial_guide_ui.h"
#include "framework/core/singleton_component_base.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::networking {
struct HomeGetDataAPIResponse;
}

namespace engine_core::pages {

// Leads a new player through his first steps. He plays them in the real game, but with recorded replies instead of the
// server's. Pages report which place the player has reached, and the manager looks up what the tutorial's script says
// there. Where it says nothing, the game works as usual.
class TutorialManager : public SingletonComponentBase<TutorialManager> {
public:
    TutorialManager() { dontDestroy = true; }

    Link<TutorialGuideUI> guide;

    // Call this when a player enters the game. A new one is asked who he is, and led into the first step that he hasn't
    // finished. False if there is none.
    Task<bool> BeginAsync(CancellationToken token);
    // Whether the player has begun to play today.
    static bool IsFirstDay();
    // Null outside of the tutorial.
    const Ref<TutorialSettings>& Settings() const { return settings; }
    // Called when the player reaches a place, see navigation/places.h.
    Task<> ReachAsync(std::string place, CancellationToken token);
    // Call this when the story of the step has been told.
    void EndStory() { EndStep(); }
    // Begins the step again, after something in it has failed.
    void RepeatStep();
    // Ends the tutorial for now, since the player leaves the game or returns to its title. The next login begins the
    // step again.
    void Stop();
    // While this is true, the back key and links from outside are ignored.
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
    // After the last step: shows what a new player should know, and leads home.
    Task<> SayFarewellAsync(CancellationToken token);

    Ref<TutorialSettings> settings;
    Optional<TutorialStep> step;
    int32_t nextAction = 0;
    bool isTelling = false;
    RenewableSource runs;
    RenewableSource way;  // runs the way from one step to the next
    ScopedHold replies;
    // The last step and how often it has begun since the game was started. A step that fails again and again is passed
    // over.
    std::pair<int64_t, int32_t> tries;
};

}  // namespace engine_core::pages
