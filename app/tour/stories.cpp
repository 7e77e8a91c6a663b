#include <fmt/format.h>

#include "app/tour/tour.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "platform/text/string_tables.h"

namespace app {

// Two of the players' stories, with everything that the footer offers.
CHAPTER(Stories) {
    co_await tour.BeginAtHome();
    // Stories lie behind the pages of their scene.
    (co_await tour.See("MainScene"))->SetActive(false);
    auto story = co_await engine_core::adv::TessaroAdvManager::InSceneAsync({});
    for (auto [language, name] : {std::pair("ja", "first_evening"), {"en", "lucky_socks"}}) {
        StringTables::SelectLocale(language);
        Task<int64_t> play = story->PlayAsync(name, {}, {});
        co_await tour.Show("Screen/Message", fmt::format("story_{}", language), 500);
        // In the second gear to the first choice, and back to going on by hand.
        for (int i = 0; i < 2; ++i) co_await tour.Tap("Footer/Auto");
        co_await tour.See("Choices/Item");
        for (int i = 0; i < 2; ++i) co_await tour.Tap("Footer/Auto");
        co_await tour.SavePicture(fmt::format("choice_{}", language));
        co_await tour.Tap("Choices/Item");
        co_await tour.Tap("Footer/Log");
        co_await Delay(500);
        co_await tour.SavePicture(fmt::format("log_{}", language));
        co_await tour.Tap("AdvMessageLogModal/Close");
        co_await tour.Tap("Footer/Skip");
        co_await tour.Tap("SystemConfirmationModal/Second");
        co_await play;
        co_await story->transitionManagerUI->FadeInAsync(true, {});
    }
}

}  // namespace app
