#include <fmt/format.h>

#include "app/tour/tour.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/adv/tessaro_adv_world_ui.h"
#include "platform/text/string_tables.h"

namespace app {

namespace {

using engine_core::adv::TessaroAdvManager;

// To the picture with which a scenario ends: everybody leaves before it.
Task<> ShowFinale(Tour& tour, Ref<TessaroAdvManager> story, std::string name) {
    using engine_core::save_data::TessaroAdvAutoMode;
    story->SetAutoMode(TessaroAdvAutoMode::AutoAndFast);
    Task<int64_t> play = story->PlayAsync(name + "_6", {}, {});
    co_await tour.Tap("Choices/Item");
    co_await tour.Until("the finale", [] { return !World::Find<engine_core::adv::AdvCharacter>(); });
    story->SetAutoMode(TessaroAdvAutoMode::Manual);
    co_await Delay(5000);
    co_await tour.SavePicture("finale_" + name);
    co_await story->SkipAsync({});
    co_await play;
    co_await story->transitionManagerUI->FadeInAsync(true, {});
}

}  // namespace

// Two of the players' stories, with everything that the footer offers; rain, and how scenarios end.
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
    StringTables::SelectLocale(tour.language);
    Task<int64_t> rain = story->PlayAsync("storm_season_2", {}, {});
    co_await tour.Show("Screen/Message", "story_rain", 3000);
    co_await story->SkipAsync({});
    co_await tour.Tap("Choices/Item");
    co_await story->SkipAsync({});
    co_await rain;
    co_await story->transitionManagerUI->FadeInAsync(true, {});
    for (const char* name : {"square_week", "harbor_preseason", "lighthouse_cup", "storm_season"})
        co_await ShowFinale(tour, story, name);
}

}  // namespace app
