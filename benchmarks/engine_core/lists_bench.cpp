/*
 * Measures how scroll lists and text labels cope with many items: a fling, the recycling of empty
 * rows, the refresh of a grid, a chat with rows of different heights, and 500 labels that change
 * at once. Grid sets up a screen with a vertical list of 5000 players and clears the scene when it
 * goes out of scope. The rows count their bindings in a static counter, by which the fling and the
 * recycling notice a list that stands still instead of reporting a fast time.
 */
#include "benchmarks/allocations.h"
#include "benchmarks/figure.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/scroll_dynamic.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/controls.h"

namespace {

using namespace engine_core;
using common_ui::CommonButton;

// Serves as the item of both kinds of rows. The chat only fills the name.
struct Player final : Object {
    std::string name;
    std::string level;
};

// A row with a picture, two texts and a button.
class PlayerRow : public common_ui::ScrollItemBase<Player> {
public:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;

    // Shared by all rows and never reset, so only differences between two readings mean something.
    static inline int64_t bindings = 0;

protected:
    void SetDataProtected(const Ref<Player>& data, CancellationToken) override {
        ++bindings;
        // Rows of a grid without content have no labels. They are counted, and nothing else is
        // done for them.
        if (!nameText) return;
        nameText->SetPlainText(data->name);
        levelText->SetText(data->level);
    }
};
COMPONENT(PlayerRow, nameText, levelText)

class ChatRow : public common_ui::ScrollDynamicItemBase<Player> {
public:
    Link<OrnTextUI> text;

protected:
    void SetDataProtected(const Ref<Player>& data, CancellationToken) override {
        text->SetPlainText(data->name);
        // The text must be set before this, because the wanted height follows from it.
        UITransform().SetHeight(text->WantedSize(Axis::Vertical).preferred);
    }
};
COMPONENT(ChatRow, text)

class Grid {
public:
    Grid(Vector2 cell, bool hasContent) : row(SceneObject::CreateTemplate("Row")) {
        Ref<PlayerRow> item = row->Add<PlayerRow>();
        item->UITransform().SetSizeDelta(cell);
        if (hasContent) {
            row->Add<Image>()->SetStyle("row");
            item->button = row->Add<CommonButton>();
            item->nameText = SceneObject::Create("Name", row.get())->Add<OrnTextUI>();
            item->levelText = SceneObject::Create("Level", row.get())->Add<OrnTextUI>();
            controls::AddPanel(*row, "Icon", "icon");
        }
        screen->Add<Canvas>();
        view = controls::AddList(*screen);
        grid = view->Owner().Add<ScrollGrid>();
        // The grid takes over the fields of the plain view, among them the viewport that is used
        // below. The copied content belongs to the view and is destroyed, so the grid gets an
        // empty one of its own right after.
        CopyFields(*view, *grid);
        DestroyNow(&view->content->Owner());
        grid->content = SceneObject::Create("Content", &grid->viewport->Owner())->Get<RectTransform>();
        Destroy(view);
        grid->itemPrefab = item;
        grid->type = GridSettings::ScrollType::Vertical;
        for (int32_t i = 0; i < 5000; ++i) {
            Ref<Player> player = New<Player>();
            player->name = "Player " + std::to_string(i);
            player->level = "Lv. " + std::to_string(i % 100);
            players.Add(player);
        }
        // One frame lets the new objects settle before the items arrive, and the one after
        // SetItems keeps the first filling of the list out of the measurements.
        FrameLoop::RunFrame(1.0 / 60);
        grid->SetItems(players, true);
        FrameLoop::RunFrame(1.0 / 60);
    }
    ~Grid() {
        World::DestroyScene(true);
        FrameLoop::RunFrame(1.0 / 60);
    }

    // The template and the screen are both created before the constructor's body runs, which
    // relies on them.
    Ref<SceneObject> row;
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
    Ref<ScrollView> view;
    Ref<ScrollGrid> grid;
    List<Ref<Player>> players;
};

// The longest frame of a fling through hundreds of rows, including the work for the drawing. The list is flung ten
// times, and the fastest time of each frame counts, because the machine may do other work in between.
void Fling(benchmark::State& state) {
    Grid list({1000, 90}, true);
    for (auto _ : state) {
        std::array<double, 120> seconds;
        // A starting value above any expected frame. A frame that takes longer than a second in
        // all ten flings would count as one second.
        seconds.fill(1);
        for (int32_t fling = 0; fling < 10; ++fling) {
            // Scrolling back to the top isn't measured.
            list.grid->SetScrollValueNormalized(1, true);
            // This frame and its drawing absorb the jump to the top, and the bindings are read
            // only afterwards, so the jump doesn't count as movement.
            FrameLoop::RunFrame(1.0 / 60);
            Screen::Draw();
            // At this speed, a frame of 1/60 second moves the list by up to 1000 units, which is
            // about 11 rows of 90.
            list.grid->SetVelocity({0, 60000});
            int64_t before = PlayerRow::bindings;
            for (double& fastest : seconds) {
                auto start = std::chrono::steady_clock::now();
                FrameLoop::RunFrame(1.0 / 60);
                Screen::Draw();
                std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start;
                // Each fling starts at the top and uses the same time steps, so the same index
                // stands for the same stretch of the list. Times of 3.1, 0.9 and 1.2 ms for one
                // index leave 0.9.
                fastest = std::min(fastest, passed.count());
            }
            if (PlayerRow::bindings - before < 200) return state.SkipWithError("The list hasn't moved");
        }
        // Reports the slowest of the 120 fastest times, in place of the time that the whole
        // iteration with its ten flings takes.
        state.SetIterationTime(std::ranges::max(seconds));
    }
}

// The rows are empty, so this only measures the work of the list itself.
void RecycleRows(benchmark::State& state) {
    Grid list({1000, 90}, false);
    int64_t rows = 0, allocations = 0;
    for (auto _ : state) {
        list.grid->SetScrollValueNormalized(1, true);
        list.grid->SetVelocity({0, 60000});
        // The rows bound by the jump to the top are handled in this frame, before both counters
        // are read.
        FrameLoop::RunFrame(1.0 / 60);
        int64_t rowsBefore = PlayerRow::bindings, before = benchmarks::Allocations();
        for (int32_t i = 0; i < 60; ++i) FrameLoop::RunFrame(1.0 / 60);
        rows += PlayerRow::bindings - rowsBefore;
        allocations += benchmarks::Allocations() - before;
    }
    // Needs a check of its own, because without rows the comparison below would be 0 > 0 and a
    // list at rest would pass.
    if (rows == 0) return state.SkipWithError("The list hasn't moved");
    // Allows one allocation for each row and a tenth more for everything else: 600 rows may take
    // 660.
    if (allocations > rows * 11 / 10) state.SkipWithError("More is allocated for a row than the token of its binding");
}

void RefreshGrid(benchmark::State& state) {
    Grid list({130, 380}, true);
    for (auto _ : state) {
        list.grid->Refresh(true);
        FrameLoop::RunFrame(1.0 / 60);
    }
    // 8 columns and 6 rows make the 48 cells in the figure's name. With another viewport, the
    // times couldn't be compared.
    if (list.grid->ItemCount() != Vector2Int{8, 6}) state.SkipWithError("The viewport has another size");
}

// A chat of 1,000 messages, each as high as its text.
void LoadChat(benchmark::State& state) {
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen"), row = SceneObject::CreateTemplate("Row");
    screen->Add<Canvas>();
    Ref<ScrollDynamic> chat = SceneObject::Create("Chat", screen.get())->Add<ScrollDynamic>();
    static_cast<RectTransform&>(chat->GetTransform()).SetSize({800, 1200});
    chat->content = SceneObject::Create("Content", &chat->Owner())->Get<RectTransform>();
    Ref<ScrollDynamicDefaultItemSelector> selector = chat->Owner().Add<ScrollDynamicDefaultItemSelector>();
    Ref<ChatRow> item = row->Add<ChatRow>();
    item->text = row->Add<OrnTextUI>();
    // The height of 40 is only a start, since each row sets its own when it is bound.
    item->UITransform().SetSizeDelta({800, 40});
    selector->item = item;
    chat->itemSelector = selector;
    List<Ref<Player>> messages;
    for (int32_t i = 0; i < 1000; ++i) {
        messages.Add(New<Player>());
        // Message 0 has one word and message 39 has forty, which are 240 characters. Message 40
        // begins again with one, so the heights vary throughout the chat.
        for (int32_t word = 0; word <= i % 40; ++word) messages.Last()->name += "Goal! ";
    }
    for (auto _ : state) {
        chat->SetItems(messages);
        // Loads the rows outside the viewport too, so that the time covers all messages.
        chat->ForceLoadAll();
    }
    if (chat->GetScrollDynamicItems().Count() != 1000) state.SkipWithError("Something is missing");
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
}

// Each of 500 labels gets a text that it hasn't shown before.
void ChangeLabels(benchmark::State& state, const char* format, bool hasRuby) {
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
    screen->Add<Canvas>();
    List<Ref<OrnTextUI>> labels;
    for (int32_t i = 0; i < 500; ++i) {
        labels.Add(SceneObject::Create("Text", screen.get())->Add<OrnTextUI>());
        labels.Last()->SetIsEnableRuby(hasRuby);
    }
    // Goes on counting across the iterations: the first one shows 1 to 500, the second 501 to
    // 1000. Starting again would repeat texts, and a kept layout could then make the work look
    // cheaper.
    int32_t number = 0;
    for (auto _ : state) {
        for (const Ref<OrnTextUI>& label : labels) label->SetText(Format(format, ++number));
        // The frame and the drawing are part of the time, so work that a label puts off until then
        // is counted as well.
        FrameLoop::RunFrame(1.0 / 60);
        Screen::Draw();
    }
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
}

void ChangePlainLabels(benchmark::State& state) {
    ChangeLabels(state, "Player {0}", false);
}

void ChangeReadings(benchmark::State& state) {
    ChangeLabels(state, "<r=せんしゅ>選手</r> {0}", true);
}

void ChangeThaiLabels(benchmark::State& state) {
    // Thai sets vowels and tone marks above and below its consonants and has no spaces between
    // words, which asks more of shaping and line breaking than Latin text.
    ChangeLabels(state, "ผู้เล่นหมายเลข {0}", false);
}

// Registered differently from the others, because this function sets the time of its iterations
// itself.
const benchmarks::Reported fling("lists/longest_frame_of_a_fling", 1, Fling);
const benchmarks::Milliseconds recycle("lists/rows_without_content", 1, RecycleRows);
const benchmarks::Milliseconds refresh("lists/refresh_48_cells", 4, RefreshGrid);
const benchmarks::Milliseconds chat("lists/load_1000_messages", 12, LoadChat);
// Half of a frame, so that a page whose texts all change still moves smoothly.
const benchmarks::Milliseconds plain("lists/500_labels", 8, ChangePlainLabels);
const benchmarks::Milliseconds readings("lists/500_labels_with_readings", 8, ChangeReadings);
const benchmarks::Milliseconds thai("lists/500_labels_in_thai", 8, ChangeThaiLabels);

}  // namespace
