#include <fmt/format.h>

#include "app/tour/tour.h"

namespace app {

// The same player starts the game again. There is nothing to choose and nothing to download.
CHAPTER(SecondStart) {
    co_await tour.See("LoginPage/LoginButton");
    co_await tour.Gone("LaunchScreen");
    fmt::print("Start to title: {:.2f} s\n", tour.Seconds());
    co_await tour.SavePicture("title_again");
    double tap = tour.Seconds();
    co_await tour.BeginAtHome();
    fmt::print("Tap to main scene: {:.2f} s\n", tour.Seconds() - tap);
    co_await Delay(1000);
    co_await tour.SavePicture("home_again");
}

}  // namespace app
