#pragma once

#include <set>

#include "platform/data/date_time.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/vector.h"
#include "platform/objects/scene_object.h"

namespace app {

using namespace platform;

// Plays the game with a finger made of code, and saves numbered pictures of what a player would see.
//
// Objects are named as in their templates: "LoginPage/StartButton" is a StartButton anywhere below a LoginPage.
// Whatever doesn't come in time ends the tour with an error that says so.
class Tour : public Object {
public:
    // Pictures are numbered from `firstPicture` on.
    Tour(std::string folder, int32_t firstPicture) : folder(std::move(folder)), pictures(firstPicture) {}

    Task<> Until(std::string what, std::function<bool()> isSo);
    // Until the object is there and switched on.
    Task<Ref<SceneObject>> See(std::string name);
    // Until the object stands still and a touch would reach it, then touches it.
    Task<> Tap(std::string name);
    // The same with an object that is known already.
    Task<> Tap(Ref<SceneObject> object);
    // From one object of this name to another one, by their places among those that can be reached.
    Task<> Drag(std::string name, int32_t from, int32_t to);
    // As for what can't be undone.
    Task<> Hold(std::string name);
    Task<> Gone(std::string name);
    // What the server wants to know of a new player, up to the download.
    Task<> AnswerFirstQuestions();
    // As most chapters begin.
    Task<> BeginAtHome();
    // From the login through the day's bonus, if there is one, the news, and what the first visit earns.
    Task<> ComeHome();
    // From home into a new training, with whom the game recommends.
    Task<> BeginTraining();
    // What a page shows to those who come for the first time.
    Task<> ReadIntroduction(int32_t pages);
    // Into the field that was tapped last.
    Task<> Type(std::string text);
    Task<> SavePicture(std::string title);
    // Until the object is there. On the way it touches whatever leads on, and saves a picture of each page and window
    // that it hasn't seen before.
    Task<> GoOnTo(std::string name, std::string title);
    // Of what comes into sight, once it has had its time to move.
    Task<> Show(std::string name, std::string title, int32_t milliseconds = 800);

    // Since this run of the game began.
    double Seconds() const { return Clock::RealTime() - start; }

    // How long to wait for anything, in seconds; on a busy machine longer, until it has had the frames for it.
    double patience = 90;
    // That the player chooses at the first start.
    std::string language = "en";
    std::string birthYear = "1998";
    // Lets so much time pass for the server, and with its next answer for the game. Returns the server's time then.
    std::function<DateTime(TimeSpan)> passTime;

private:
    using Finder = std::function<List<Ref<SceneObject>>()>;

    // Where they are, once there are so many and none of them moves.
    Task<List<Vector2>> Reach(std::string name, Finder find, int32_t count = 1);
    Task<Vector2> Reach(std::string name);

    std::string folder;
    int32_t pictures;
    std::set<std::string> seen;  // by `GoOnTo`
    const double start = Clock::RealTime();
};

// One run of the game, from start to end, in a file of its own:
//
//     CHAPTER(Teams) {
//         co_await tour.BeginAtHome();
//         ...
//     }
//
// Its name goes into chapters.inc, where it is to be played.
#define CHAPTER(Name) Task<> Play##Name(Tour& tour)

struct TourChapter {
    std::string_view name;
    Task<> (*play)(Tour& tour);
    bool isNewcomers = false;
};
extern const List<TourChapter> TourChapters;

}  // namespace app
