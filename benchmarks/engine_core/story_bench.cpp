/*
 * Measures the player of stories: a message at full speed, the typing of a text, the opening of
 * the log, a frame in the rain and the loading of translations. All but the last build a Stage,
 * which loads the launch scene and opens the story in it, and then play frames of a fixed sixtieth
 * of a second by hand. Where only the longest frame matters, the function takes the time itself
 * and passes it to SetIterationTime.
 */
#include <chrono>

#include "benchmarks/figure.h"
#include "engine_core/adv/adv_config.h"
#include "engine_core/adv/adv_data_file.h"
#include "engine_core/adv/adv_windows.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "platform/device/device.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/scenes/scenes.h"
#include "platform/text/string_tables.h"

namespace {

using namespace engine_core;
using adv::TessaroAdvManager;

class Stage {
public:
    Stage() {
        Device::SetScreen({1080, 1920});
        for (Task<> load = Scenes::Load("Scenes/LaunchScene.scene"); !load.IsDone();) Frame();
        Task<Ref<TessaroAdvManager>> open = TessaroAdvManager::InSceneAsync({});
        while (!open.IsDone()) Frame();
        story = open.Result();
    }
    ~Stage() {
        // The reference is given up before its scene is destroyed, and one more frame runs before
        // another stage can be built.
        story = nullptr;
        World::DestroyScene(true);
        Frame();
    }
    static void Frame() { FrameLoop::RunFrame(1.0 / 60); }

    Ref<TessaroAdvManager> story;
};

// Plays a message of a long story at the highest speed. It is shown, logged and closed within about three frames.
void PlayMessage(benchmark::State& state) {
    Stage stage;
    stage.story->SetAutoMode(save_data::TessaroAdvAutoMode::AutoAndFast);
    // The mark at the beginning and the jump at the end make the story endless, so it can't run
    // out, however many iterations the library chooses.
    std::string text = "enter Kofi left\nmark again\n";
    for (int i = 0; i < 500; ++i) text += "Kofi:\n  en Nobody has ever read what comes now, and nobody ever will.\n";
    Task<int64_t> play = stage.story->PlayAsync(New<adv::AdvDataFile>(text + "go to again\n", "endless"), {},
                                                stage.story->DestroyToken());
    while (stage.story->MessageLogs().IsEmpty()) Stage::Frame();
    // A pass empties the log and waits for the next entry, so it lasts from one logged message to
    // the next. The wait before the loop keeps the start of the story out of the first pass.
    for (auto _ : state) {
        stage.story->ClearLog();
        while (stage.story->MessageLogs().IsEmpty()) Stage::Frame();
    }
}

// The longest frame while three hundred letters with readings appear.
void TypeMessage(benchmark::State& state) {
    Stage stage;
    std::string text;
    // Each sentence has ten letters besides its two punctuation marks, so thirty of them make 300.
    for (int i = 0; i < 30; ++i) text += "<r=みなと>港</r>の灯台が、夜を照らす。";
    adv::AdvMessageWindow& window = *stage.story->messageWindow;
    // No story is played here, so the screen has to be switched on by hand.
    stage.story->screen->SetActive(true);
    for (auto _ : state) {
        stage.story->ShowMessage("Kofi", {}, text, {});
        std::chrono::duration<double> longest{};
        // The first layout of the new text is requested before the clock starts, so it isn't part
        // of a frame.
        window.text->GetTextLayout();
        while (!window.IsEndMessageAnimation()) {
            auto start = std::chrono::steady_clock::now();
            Stage::Frame();
            // Nothing is drawn here, so the layout is requested explicitly to be part of the
            // frame's time.
            window.text->GetTextLayout();
            longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start));
        }
        // The pass counts as its longest frame, in seconds, and not as the sum of its frames.
        state.SetIterationTime(longest.count());
    }
}

// Opens the log of three hundred lines, of which only the last are visible. The window's transition isn't measured.
void OpenLog(benchmark::State& state) {
    Stage stage;
    List<save_data::AdvMessageLogSaveData> said;
    for (int32_t i = 0; i < 300; ++i) said.Add({"Kofi", "Line " + std::to_string(i) + " of a long, long evening.", 8});
    auto& windows = *apps::UIManager::Instance()->modalManager;
    for (auto _ : state) {
        std::chrono::duration<double> longest{};
        Task<> open = common_ui::Open<adv::AdvMessageLogModal>({said}, {});
        for (int i = 0; i < 40; ++i) {
            auto start = std::chrono::steady_clock::now();
            Stage::Frame();
            longest = std::max(longest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start));
        }
        state.SetIterationTime(longest.count());
        // The windows would pile up otherwise. The time of this pass is already set, so closing
        // isn't counted.
        windows.RemoveAllModalWindow();
        while (!open.IsDone()) Stage::Frame();
    }
}

// A frame while it rains on the harbor and a text is visible.
void PlayFrameInRain(benchmark::State& state) {
    Stage stage;
    auto rain = New<adv::AdvDataFile>("place harbor night rain\nKofi:\n  en It's raining.\n", "rain");
    Task<int64_t> play = stage.story->PlayAsync(rain, {}, stage.story->DestroyToken());
    // Both are necessary: 120 frames for the rain to get going, and an entry in the log as proof
    // that the text has come.
    for (int32_t i = 0; i < 120 || stage.story->MessageLogs().IsEmpty(); ++i) Stage::Frame();
    for (auto _ : state) {
        Stage::Frame();
        Screen::Draw();
    }
    // A frame without rain would be quick and say nothing, so the result is rejected.
    if (stage.story->World().rain->Count() == 0) state.SkipWithError("It doesn't rain");
}

// Loads the translations of all stories. The first story needs this additional time if the language isn't Japanese or
// English.
void LoadTranslations(benchmark::State& state) {
    for (auto _ : state) {
        StringTables::SelectLocale("de");
        // Without the reset, only the first pass would have to load the tables.
        StringTables::Reset();
        benchmark::DoNotOptimize(StringTable::Named(adv::TranslatedStories).Find("The captain is early."));
    }
    // The language is shared by the whole program, so it is set to English for whatever runs next.
    StringTables::SelectLocale("en");
}

const benchmarks::Milliseconds rain("story/frame_in_rain", 4, PlayFrameInRain);
const benchmarks::Milliseconds translations("story/load_translations", 20, LoadTranslations);
const benchmarks::Milliseconds message("story/message", 1, PlayMessage);
const benchmarks::Reported typing("story/longest_frame_typing", 1, TypeMessage);

const benchmarks::Reported openLog("story/longest_frame_opening_log", 16, OpenLog);

}  // namespace
