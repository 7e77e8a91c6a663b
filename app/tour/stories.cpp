#include <fmt/format.h>

#include "app/tour/tour.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/adv/tessaro_adv_world_ui.h"
#include "platform/text/string_tables.h"

namespace app {

namespace {

using engine_core::adv::TessaroAdvManager;

// Plays a story up to the picture at its end, which comes when everybody has left.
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

// Plays two of the characters' stories with everything that the footer offers, then rain, and the ends of scenarios.
CHAPTER(Stories) {
    co_await tour.BeginAtHome();
    // The page is hidden, since stories are drawn behind it.
    (co_await tour.See("MainScene"))->SetActive(false);
    auto story = co_await engine_core::adv::TessaroAdvManager::InSceneAsync({});
    for (auto [language, name] : {std::pair("ja", "first_evening"), {"en", "lucky_socks"}}) {
        StringTables::SelectLocale(language);
        Task<int64_t> play = story->PlayAsync(name, {}, {});
        co_await tour.Show("Screen/Message", fmt::format("story_{}", language), 500);
        // The story plays by itself at the second speed up to the first choice, then by hand again.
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
