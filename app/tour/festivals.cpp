#include "app/tour/tour.h"
#include "engine_core/common_data/training/training_festival_data.h"
#include "engine_core/navigation/go_to.h"
#include "sandbox/tallies.h"

namespace app {

// Shows a festival with its page and windows, and lights one more lantern.
CHAPTER(Festivals) {
    constexpr int64_t Look = 1500;
    // No festival gives points in the last two days of its fortnight. The chapter then begins on the next Monday.
    constexpr int64_t Fortnight = 14;
    constexpr double LastDays = 2;
    const DateTime now = tour.passTime({});
    const DateTime next = sandbox::StartOfRound(Fortnight, now).AddDays(Fortnight);
    if ((next - now).TotalDays() < LastDays) tour.passTime(next.AddHours(12) - now);
    co_await tour.BeginAtHome();
    // Festivals for which the tour's player can't train yet are left out.
    auto festivals = engine_core::common_data::TrainingFestivalData::RunningOnes();
    festivals.RemoveAll([](const auto& festival) { return !festival->HasOpenScenario(); });
    co_await engine_core::GoToFestival(festivals.First()->FestivalMId());
    co_await tour.GoOnTo("TrainingFestivalPage/Play/Training", "festival_help");
    co_await tour.Show("TrainingFestivalPage/Ways", "festival", Look);
    for (const auto& [button, window] : {std::pair("Boosts", "TrainingFestivalBoostTargetModal"),
                                         {"Extras", "TrainingFestivalExtraRewardListModal"},
                                         {"Rewards", "TrainingFestivalRewardListModal"}}) {
        co_await tour.Tap(std::string("TrainingFestivalPage/Ways/") + button);
        co_await tour.Show(std::string(window) + "/Close", std::string("festival_") + button);
        co_await tour.Tap(std::string(window) + "/Close");
        co_await tour.Gone(window);
    }
    co_await tour.Tap("TrainingFestivalPage/Play/Bonus");
    co_await tour.Show("TrainingFestivalBonusActivationModal/Light", "festival_bonus");
    co_await tour.Tap("TrainingFestivalBonusActivationModal/Light");
    co_await tour.Show("SystemConfirmationModal/First", "festival_bonus_lit");
    co_await tour.Tap("SystemConfirmationModal/First");
    co_await tour.Show("TrainingFestivalPage/Burning", "festival_with_its_bonus", Look);
}

}  // namespace app
