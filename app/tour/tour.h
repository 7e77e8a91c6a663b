#pragma once

#include <set>

#include "platform/data/date_time.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/vector.h"
#include "platform/objects/scene_object.h"

namespace app {

using namespace platform;

// Plays the game with simulated touches, and saves numbered pictures of what a player would see.
//
// Objects are named as in their templates: "LoginPage/StartButton" is a StartButton anywhere below a LoginPage.
// Whatever doesn't come in time ends the tour with an error that says so.
class Tour : public Object {
public:
    // Pictures are numbered from `firstPicture` on.
    Tour(std::string folder, int32_t firstPicture) : folder(std::move(folder)), pictures(firstPicture) {}

    Task<> Until(std::string what, std::function<bool()> isSo);
    struct Moment {
        double time = Clock::RealTime();
        int64_t frame = Clock::FrameCount();
    };
    // Whether nothing has come for too long since this moment.
    bool IsStuckSince(Moment begin) const;
    // The error that says what hasn't come, and what is on the screen instead.
    InvalidOperationError Missing(const std::string& what) const;
    // Waits until the object exists and is active.
    Task<Ref<SceneObject>> See(std::string name);
    // Waits until the object stands still and a touch would reach it, then touches it.
    Task<> Tap(std::string name);
    // Touches an object that is known already.
    Task<> Tap(Ref<SceneObject> object);
    // Drags one object of this name onto another. They are given by their places among those that can be reached.
    Task<> Drag(std::string name, int32_t from, int32_t to);
    // Holds a button down. Buttons for what can't be undone ignore a short touch.
    Task<> Hold(std::string name);
    Task<> Gone(std::string name);
    // Answers the questions for a new player, up to the download.
    Task<> AnswerFirstQuestions();
    // Begins a chapter on the home page, as most do.
    Task<> BeginAtHome();
    // Goes from the login to the home page, past the day's bonus, the news, and what the first visit earns.
    Task<> ComeHome();
    // Begins a new training from the home page, with the characters that the game recommends.
    Task<> BeginTraining();
    // Reads the introduction that a page shows at the first visit.
    Task<> ReadIntroduction(int32_t pages);
    // Reads the help that opens at the first visit, and can be opened again later.
    Task<> ReadHelp(int32_t pages);
    // Types into the field that was touched last.
    Task<> Type(std::string text);
    Task<> SavePicture(std::string title);
    // Plays until the object exists. On the way it touches whatever leads on, and saves a picture of each new page and
    // window.
    Task<> GoOnTo(std::string name, std::string title);
    // Waits for an object, gives it time to move, and saves a picture.
    Task<> Show(std::string name, std::string title, int32_t milliseconds = 800);

    // The time since this run of the game began.
    double Seconds() const { return Clock::RealTime() - start; }

    // The longest time to wait for anything, in seconds. On a busy machine it is longer, so that there are enough
    // frames.
    double patience = 90;
    // The language that the player chooses at the first start.
    std::string language = "en";
    std::string birthYear = "1998";
    // Moves the server's clock on. The game's clock follows with the next answer. Returns the server's new time.
    std::function<DateTime(TimeSpan)> passTime;

private:
    using Finder = std::function<List<Ref<SceneObject>>()>;

    // Waits for this many objects that stand still, and returns their places.
    Task<List<Vector2>> Reach(std::string name, Finder find, int32_t count = 1);
    Task<Vector2> Reach(std::string name);

    std::string folder;
    int32_t pictures;
    Moment latest;  // when something came for which the tour has waited
    std::set<std::string> seen;  // pages and windows whose pictures `GoOnTo` has saved
    const double start = Clock::RealTime();
};

// A chapter is one run of the game, from start to end, in a file of its own:
//
//     CHAPTER(Teams) {
//         co_await tour.BeginAtHome();
//         ...
//     }
//
// List its name in chapters.inc, in the order in which chapters are played.
#define CHAPTER(Name) Task<> Play##Name(Tour& tour)

struct TourChapter {
    std::string_view name;
    Task<> (*play)(Tour& tour);
    bool isNewcomers = false;
};
extern const List<TourChapter> TourChapters;

}  // namespace app
