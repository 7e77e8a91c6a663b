#pragma once

#include "engine_core/engine_core.h"
#include "platform/animation/timeline_director.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// A film with whatever the game lays over it, as a template: a timeline that stops at each of its marks until the
// player touches the screen. The marks stand on its track "PauseSignalTrack" and call `StopAtMark`. The tracks "track0"
// and "track1" get their movies when the film is prepared.
class TimelineFilm : public Component {
public:
    // All that the film shows, and only while it plays.
    Link<SceneObject> root;
    Link<TimelineDirector> director;

    // What comes before it, while touches don't count.
    virtual Task<> IntroduceAsync(CancellationToken token);
    // Ends with the film, or when a touch has ended it.
    Task<> PlayAsync(CancellationToken token);
    // A touch: goes on from a mark, else jumps to the next one. After the last it ends the film.
    virtual void GoOn();

protected:
    void OnCreated() override { root->SetActive(false); }
    // One that is missing leaves its part of the film dark.
    Task<> LoadMovieAsync(std::string track, std::string address, CancellationToken token);
    bool WaitsForTouch() const { return isAtMark || director->Time() >= director->Duration(); }

private:
    void StopAtMark() { SetAtMark(true); }
    void SetAtMark(bool value);

    bool isAtMark = false;
    bool isCutShort = false;
};

}  // namespace engine_core::common_ui
