/*
 * Measures the club match pages: the longest frame while an entry is taken out of the team, and
 * how much memory grows over fifty rounds through several pages. Both figures start from a member
 * who has joined the match and stands on the team page. They drive the pages with taps and let
 * them settle between the steps, so that late work of one step doesn't fall into the next.
 */
#include <malloc.h>

#include "app/tour/club_match.h"
#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/home.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/pointers.h"
#include "sandbox/league/season.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;
using common_ui::GuildBattleFormationCharacterSlotUI;

// A member of a club, in the morning of a season's second day.
struct Member : Veteran {
    // The hours are needed by the base class, before the member itself exists, which is why the
    // function is static.
    Member() : Veteran(HoursToTheSecondDay()) {
        Run(Join());
        GoToTeam();
    }
    static int64_t HoursToTheSecondDay() {
        DateTime now = framework::ServerDate::Now();
        auto season = sandbox::LeagueCalendar::Of(sandbox::LeagueCalendar::At(now).season + 1);
        // 33 hours after midnight of the first day is 9:00 on the second. The cast drops the
        // fraction, so the time reached lies up to an hour earlier: 50.7 hours become 50, which
        // leads to 8:18.
        return static_cast<int64_t>((season.startAt.Date().AddHours(33) - now).TotalHours());
    }
    static Task<> Join() {
        benchmarks::Save::SaveData().TutorialSaveData.ViewedUnlockGuideContentTypeList = {
            common_data::LockTargetContentType::GvG};
        co_await app::FindClubMatch();
        // The home data is requested after the match has been found, so that the reply can already
        // reflect it.
        co_await networking::HomeGetDataAPI::ConnectAsync({}, {});
    }
    void GoToTeam() const {
        Run(GoTo(To<MainPageType::GuildBattle>({.page = GuildBattlePageType::GuildBattleFormationTop})));
        Run(tour->See("GuildBattleFormationTopPage/Pitch"));
        Settle();
    }
    static void Settle() {
        for (int32_t i = 0; i < 60; ++i) {
            // The pauses add up to at least 120 ms of real time, which also lets work beside the
            // frame loop finish.
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            PlayFrame();
        }
    }
    void Enter() const {
        // Fills the first visible empty slot. There has to be one, because the tap on it leads to
        // the page where Confirm is tapped.
        for (const auto& slot : World::FindAll<GuildBattleFormationCharacterSlotUI>()) {
            if (!slot->Owner().IsActiveInHierarchy() || !slot->IsEmpty()) continue;
            Run(tour->Tap(Ref<SceneObject>(&slot->Owner())));
            break;
        }
        Run(tour->Tap("GuildBattleFormationDeckEditSelectionPage/Confirm"));
        Run(tour->See("GuildBattleFormationTopPage/Pitch"));
        Settle();
    }
};

// The longest frame while an entry is removed from the team.
double FrameOfAnEdit() {
    Member member;
    double best = std::numeric_limits<double>::infinity();
    for (int32_t i = 0; i < 5; ++i) {
        member.Enter();
        // The tap only starts here and is carried on by the frames of the loop, so the frame that
        // handles it is timed too.
        Task<> touch = member.tour->Tap("GuildBattleFormationTopPage/Head/Reset");
        Ref<OrnTextUI> entered = Pointers::Find("GuildBattleFormationTopPage/Entered/Value")->Get<OrnTextUI>();
        const std::string before = entered->Text();
        double longest = 0;
        // The comparison adds 0 or 1, so counting starts once the tap is done and the number has
        // changed. If that happens in frame 4, the loop ends after frame 13.
        for (int32_t framesAfter = 0; framesAfter < 10; framesAfter += touch.IsDone() && entered->Text() != before) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            double start = Clock::RealTime();
            Veteran::PlayFrame();
            longest = std::max(longest, (Clock::RealTime() - start) * 1000);
        }
        // The smallest of the five longest frames counts, as other work of the machine rarely
        // disturbs every round: 9, 6, 7, 12 and 8 give 6.
        best = std::min(best, longest);
    }
    return best;
}

// Compares the memory after 50 visits to the board, the team, the club and its chat with that after 5.
double MemoryOfManyVisits() {
    Member member;
    double afterFew = 0;
    for (int32_t visit = 1; visit <= 50; ++visit) {
        Veteran::Run(GoHome());
        Veteran::Run(member.tour->See("HomePage"));
        member.GoToTeam();
        Veteran::Run(member.tour->Tap("GuildBattleFormationTopPage/Title/Back"));
        Veteran::Run(member.tour->See("GuildBattleRankingBoardPage"));
        Member::Settle();
        Veteran::Run(GoToGuild());
        Veteran::Run(member.tour->See("GuildMemberTopPage"));
        Member::Settle();
        Veteran::Run(GoTo(MainPageType::Community));
        Veteran::Run(member.tour->See("CommunityPage"));
        Member::Settle();
        // The first visits load what stays in memory, so the baseline is taken after the fifth.
        // The result is a ratio: 200 MB that grow to 208 MB give 1.04.
        if (visit == 5) afterFew = static_cast<double>(mallinfo2().uordblks);
    }
    return static_cast<double>(mallinfo2().uordblks) / afterFew;
}

const benchmarks::Factor edit("league/longest_frame_of_an_edit", 8, FrameOfAnEdit);
const benchmarks::Factor memory("league/memory_after_50_visits", 1.05, MemoryOfManyVisits);

}  // namespace
