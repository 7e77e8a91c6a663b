/*
 * Measures the pages of rankings: the longest frame while a list of characters appears, the
 * longest frame of a swipe between banners, and the growth of the memory over many visits. Each
 * function starts its own Veteran and finds its way by taps on named buttons. Open and Settle
 * bring a page to rest before a measurement, so that earlier loading and the automatic help don't
 * disturb it.
 */
#include <malloc.h>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/ranking.h"
#include "engine_core/networking/prepared_replies.h"
#include "platform/ui/pointers.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// Waits until everything has loaded and nothing moves.
void Settle() {
    // The pauses give loading at least 180 ms of real time, as frames alone could pass faster than
    // files arrive.
    for (int32_t i = 0; i < 90; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        Veteran::PlayFrame();
    }
}

// On the first visit, the help opens automatically.
void Open(Veteran& veteran, const std::string& button) {
    Veteran::Run(veteran.tour->Tap(button));
    Settle();
    // After each tap the page has to settle, or the search could find the same help again while it
    // is still closing.
    while (Ref<SceneObject> help = Pointers::Find("TutorialHowToPlayModal/Close", true)) {
        Veteran::Run(veteran.tour->Tap(help));
        Settle();
    }
}

// The time from the server's reply with a hundred characters until their list is visible.
double MillisecondsToCharacters() {
    // The reply is fetched and written as JSON before the measurement, and so is the first visit
    // to the list. The other category is opened last, so that the measured tap really changes the
    // page. The result is the longest of 120 frames, in milliseconds.
    Veteran veteran;
    auto reply = networking::RankingGetUserCommonRankListAPI::ConnectAsync(
        {.mRankingClientPreviewId = 2, .additionalParam = -1}, {});
    Veteran::Run(reply);
    const std::string json = platform::WriteJson(reply.Result());
    Open(veteran, "HomePage/Notices/Ranking");
    Open(veteran, "RankingPage/Categories/Characters");
    Open(veteran, "RankingPage/Categories/Power");
    ScopedHold replies =
        networking::PrepareReplies({{.path = "ranking/getUserCommonRankList", .reply = {json}, .repeats = true}});
    Task<> touch = veteran.tour->Tap("RankingPage/Categories/Characters");
    double longest = 0;
    for (int32_t i = 0; i < 120; ++i) {
        double start = Clock::RealTime();
        Veteran::PlayFrame();
        longest = std::max(longest, (Clock::RealTime() - start) * 1000);
    }
    Veteran::Run(touch);
    // Without rows the frames would be cheap, and the result would look good for the wrong reason.
    if (!Pointers::Find("RankingPage/Characters/Rows/Item")) throw InvalidOperationError("No list came");
    return longest;
}

double LongestFrameOfASwipe() {
    Veteran veteran;
    Open(veteran, "HomePage/Notices/Ranking");
    Open(veteran, "RankingPage/Categories/Points");
    double longest = 0;
    for (int32_t swipe = 0; swipe < 10; ++swipe) {
        Task<> touch = veteran.tour->Tap("RankingPage/Banners/Next");
        while (!touch.IsDone()) {
            // The pause is outside the measured time.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            // The first swipes also load pictures, so they aren't counted.
            if (swipe >= 5) longest = std::max(longest, (Clock::RealTime() - start) * 1000);
        }
    }
    return longest;
}

// Compares the memory after 50 visits to both pages with that after 5.
double MemoryOfManyVisits() {
    Veteran veteran;
    // This needs a festival that is running.
    const int64_t festival = common_data::TrainingFestivalData::RunningOnes().First()->FestivalMId();
    double afterFew = 0;
    for (int32_t visit = 1; visit <= 50; ++visit) {
        Open(veteran, "HomePage/Notices/Ranking");
        Veteran::Run(GoHome());
        Veteran::Run(veteran.tour->See("HomePage"));
        Veteran::Run(GoToFestival(festival));
        Settle();
        // Each visit has to end on the home page, because the next one begins with a button there.
        Veteran::Run(GoHome());
        Veteran::Run(veteran.tour->See("HomePage"));
        if (visit == 5) afterFew = static_cast<double>(mallinfo2().uordblks);
    }
    // The result is a ratio of allocated bytes: 100 MB after the fifth visit and 104 MB at the end
    // give 1.04. What the first visits load and keep is in both numbers, so it hardly counts.
    return static_cast<double>(mallinfo2().uordblks) / afterFew;
}

const benchmarks::Factor characters("rankings/longest_frame_of_100_characters", 50, MillisecondsToCharacters);
const benchmarks::Factor swipe("rankings/longest_frame_of_a_swipe", 16, LongestFrameOfASwipe);
const benchmarks::Factor memory("rankings/memory_after_50_visits", 1.1, MemoryOfManyVisits);

}  // namespace
