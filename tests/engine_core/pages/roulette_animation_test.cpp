/*
 * Spins a wheel of five rows by hand-run frames and checks where it stops. A spin starts with Play
 * and ends either by slowing down towards a requested row or at once. The row that counts is the
 * one whose centre lies at height zero.
 */
#include "engine_core/pages/training_events/roulette_animation_ui.h"

#include <gmock/gmock.h>

#include "platform/loop/frame_loop.h"
#include "platform/objects/transform.h"

namespace engine_core::pages {
namespace {

class Roulette : public testing::Test {
protected:
    void SetUp() override {
        Ref<SceneObject> window = SceneObject::CreateRectangle("Window");
        wheel = window->Add<RouletteAnimationUI>();
        // The inactive row serves as the template. BuildItems hands over the rows by callback, and
        // their order in the list is the index that the tests compare.
        wheel->itemPrefab = SceneObject::CreateRectangle("Row", window.get()).get();
        wheel->itemPrefab->SetActive(false);
        wheel->BuildItems(5, [this](int32_t, SceneObject& row) { rows.Add(&row); });
    }
    void TearDown() override {
        World::DestroyScene(true);
        FrameLoop::RunFrame(0);
    }
    static void Frames(int32_t count) {
        for (int32_t i = 0; i < count; ++i) FrameLoop::RunFrame(1.0 / 60);
    }
    int32_t Centered() const {
        return rows.FindIndex([](const Link<SceneObject>& row) {
            return std::abs(static_cast<RectTransform&>(row->GetTransform()).AnchoredPosition().y) < 0.01f;
        });
    }

    Link<RouletteAnimationUI> wheel;
    List<Link<SceneObject>> rows;
};

TEST_F(Roulette, RunsOutAtTheRowThatWasAskedFor) {
    for (auto direction : {RouletteAnimationUI::SpinDirection::Down, RouletteAnimationUI::SpinDirection::Up}) {
        wheel->direction = direction;
        // Indices outside the wheel wrap round: -1 gives (-1 + 5) % 5 = 4, and 6 gives row 1.
        for (int32_t row : {3, -1, 0, 6}) {
            wheel->StopAtIndex(2);  // the wheel doesn't turn yet, so this is ignored
            EXPECT_FALSE(wheel->IsSpinning());
            wheel->Play();
            Frames(37);
            wheel->StopAtIndex(row);
            wheel->StopAtIndex(row + 1);  // too late, so this is ignored
            // Half a second after the request the wheel is still slowing down, and after one and a
            // half seconds it must stand.
            Frames(30);
            EXPECT_TRUE(wheel->IsDecelerating());
            Frames(60);
            EXPECT_FALSE(wheel->IsSpinning());
            EXPECT_EQ(Centered(), (row + 5) % 5);
        }
    }
}

TEST_F(Roulette, StandsAtOnce) {
    wheel->Play();
    Frames(10);
    // No frame is run after this, so the row must be in place when the call returns.
    wheel->StopNow(4);
    EXPECT_FALSE(wheel->IsSpinning());
    EXPECT_EQ(Centered(), 4);
    wheel->ClearItems();
    // Without rows there is nothing to turn, so Play has no effect.
    wheel->Play();
    EXPECT_FALSE(wheel->IsSpinning());
}

}  // namespace
}  // namespace engine_core::pages
