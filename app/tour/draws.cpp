/*
 * Makes a draw and follows its film to the result. The opening is pictured at fixed intervals, and
 * the rest by a loop that reacts to what is on the screen.
 */
#include "app/tour/tour.h"
#include "engine_core/navigation/server_actions.h"
#include "platform/tasks/waits.h"
#include "platform/ui/pointers.h"

namespace app {

// Draws from a lottery: the film of a shot into the night, then the characters whom it brings.
CHAPTER(Draws) {
    constexpr int64_t Look = 1500;
    co_await tour.BeginAtHome();
    co_await engine_core::RunServerAction("openPage:gacha:1");
    co_await tour.Tap("GachaPage/Multi/Button");
    co_await tour.Tap("GachaExecuteConfirmationModal/Execute");
    co_await tour.Show("Root/Hint", "draw_pier", Look);
    co_await tour.Tap("Films/Everywhere");
    // No element marks these moments, so they are timed: about 1500, 3000 and 4500 after the tap.
    for (const char* moment : {"draw_shot", "draw_star", "draw_harbor"}) {
        co_await Delay(Look);
        co_await tour.SavePicture(moment);
    }
    // The number of stops isn't fixed here. Each round handles a hint or a window if there is one,
    // then waits, until the result page's Back is found.
    while (!Pointers::Find("GachaResultPage/Back", true)) {
        if (Pointers::Find("Root/Hint")) {
            co_await tour.Show("Root/Hint", "draw_appearance", 100);
            co_await tour.Tap("Films/Everywhere");
        } else if (Pointers::Find("SystemImageModal/Close", true)) {
            co_await tour.Tap("SystemImageModal/Close");
        }
        co_await Delay(Look);
    }
    co_await tour.Show("GachaResultPage/Back", "draw_result");
}

}  // namespace app
