#include "benchmarks/figure.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/characters/characters.h"
#include "platform/animation/animator.h"
#include "platform/assets/assets.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/controls.h"

namespace {

using namespace engine_core;
using common_data::UserPlainCharacterData;
using common_ui::UserPlainCharacterScroll;

// The time of a frame, including the work for the drawing.
double TimeOfAFrame() {
    auto start = std::chrono::steady_clock::now();
    FrameLoop::RunFrame(1.0 / 60);
    Screen::Draw();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// The real list of characters, with all parts of its icons, while it scrolls at high speed.
void FlingThroughCharacters(benchmark::State& state) {
    constexpr int64_t Kinds = 40;
    for (int64_t i = 0; i < Kinds; ++i) {
        Tables().CharaMaster().UpdateLocalData(New<master_data::CharaMasterObject>(master_data::CharaMasterValueObject{
            .id = 10011001 + i * 1000, .charaType = 1 + i % 5, .cardType = "1", .mElementId = 1 + i % 3}));
    }
    auto characters = List<Ref<UserPlainCharacterData>>::Empty();
    for (int64_t i = 0; i < 5000; ++i) {
        characters.Add(New<UserPlainCharacterData>(networking::CharaV2Base{
            .id = i + 1, .uMasterId = 1, .mCharaId = 10011001 + i % Kinds * 1000, .level = 1 + i % 90}));
    }
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
    screen->Add<Canvas>();
    auto load = Assets::Load<SceneObject>("Controls/UserPlainCharacterScroll.prefab");
    load.WaitInPlace();
    Ref<UserPlainCharacterScroll> list = Copy(load.Result().get(), screen.get())->Get<UserPlainCharacterScroll>();
    list->SetUsageType(save_data::PlainCharacterSortFilterUsageType::PlainCharacterInventoryPage);
    list->SetItemDataList(characters);
    auto fling = [&] {
        list->ScrollToHead();
        list->scrollGrid->SetVelocity({0, 60000});
        double longest = 0;
        for (int32_t i = 0; i < 120; ++i) longest = std::max(longest, TimeOfAFrame());
        return longest;
    };
    // The first flings also paint the pictures, so they aren't measured.
    for (int32_t i = 0; i < 20; ++i) fling();
    for (auto _ : state) state.SetIterationTime(fling());
    if (list->GetScrollValueNormalized() > 0.9f) state.SkipWithError("The list hasn't moved");
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
}

void AnimateWidgets(benchmark::State& state) {
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
    screen->Add<Canvas>();
    auto roll = Assets::Load<AnimatorController>("Animations/Roll.asset");
    roll.WaitInPlace();
    for (int32_t i = 0; i < 50; ++i) {
        Ref<Image> panel = controls::AddPanel(*screen, "Widget", "icon");
        panel->Owner().Add<Animator>()->SetController(roll.Result());
        controls::AddLabel(panel->Owner(), std::to_string(i));
    }
    TimeOfAFrame();
    for (auto _ : state) TimeOfAFrame();
    World::DestroyScene(true);
    FrameLoop::RunFrame(1.0 / 60);
}

const benchmarks::Reported characters("lists/longest_frame_of_characters", 2, FlingThroughCharacters);
const benchmarks::Milliseconds widgets("ui/50_animated_widgets", 1.5, AnimateWidgets);

}  // namespace
