/*
 * Turns a ring of rows by changing a single number, `turned`, from which PlaceRows derives the
 * position of each row. BuildItems has to come first, since the length of the ring depends on the
 * number of rows; then Play starts the wheel, OnUpdate moves it, and StopAtIndex fixes the
 * rotation at which it ends. StopNow skips the movement and goes straight to a row.
 */
#include "engine_core/pages/training_events/roulette_animation_ui.h"

#include "platform/animation/ease.h"
#include "platform/loop/frame_loop.h"
#include "platform/math/records.h"

namespace engine_core::pages {

COMPONENT(RouletteAnimationUI, itemPrefab, itemSize, spacing, direction, startSpeed, maxSpeed, accelerationTime,
          decelerationTime, extraLoopCount)

namespace {

// The fraction of the way after this time. The movement is fast at the beginning and slows down.
float ShareAfter(float elapsed, float duration) {
    float left = duration > 0 ? std::clamp(1 - elapsed / duration, 0.0f, 1.0f) : 0;
    return 1 - left * left * left;
}

}  // namespace

void RouletteAnimationUI::BuildItems(int32_t count, const std::function<void(int32_t, SceneObject&)>& onBind,
                                     int32_t centered) {
    ClearItems();
    for (int32_t i = 0; i < count; ++i) {
        Ref<SceneObject> row = Copy(itemPrefab.get(), &Owner());
        row->SetActive(true);
        static_cast<RectTransform&>(row->GetTransform()).SetSize(itemSize);
        onBind(i, *row);
        items.Add(row);
    }
    StopNow(centered);
}

void RouletteAnimationUI::ClearItems() {
    for (const Ref<SceneObject>& row : std::exchange(items, {})) Destroy(row);
    // With no rows the length of the ring is 0, so OnUpdate must not go on calculating with it.
    phase = Phase::Still;
}

// The result lies within one turn and is never negative. With 4 rows at a step of 170, a turn is
// 680, and going down, row 1 gives -170, which becomes 510.
float RouletteAnimationUI::PlaceOf(int32_t index) const {
    float sign = direction == SpinDirection::Down ? -1.0f : 1.0f;
    float place = std::fmod(sign * static_cast<float>(index) * Step(), LoopLength());
    return place < 0 ? place + LoopLength() : place;
}

void RouletteAnimationUI::PlaceRows() {
    float sign = direction == SpinDirection::Down ? -1.0f : 1.0f;
    for (int32_t i = 0; i < items.Count(); ++i) {
        // The remainder lies within half a turn around the middle, so a row that leaves at one end
        // comes back at the other. With a step of 170, 4 rows and `turned` at 510 going down, row
        // 1 is at 0, row 0 at 170 and row 2 at -170.
        float height = std::remainder(sign * turned - static_cast<float>(i) * Step(), LoopLength());
        static_cast<RectTransform&>(items[i]->GetTransform()).SetAnchoredPosition({0, height});
    }
}

void RouletteAnimationUI::Play() {
    if (items.IsEmpty()) return;
    phase = Phase::Running;
    elapsed = 0;
}

void RouletteAnimationUI::StopAtIndex(int32_t index) {
    if (phase != Phase::Running) return;
    // The wheel only turns forward, so a row just passed needs almost a full turn. From 600 to 510
    // in a ring of 680 the way ahead is 590, and two extra turns make it 1950. It stops at 2550,
    // which is 510 again after three full turns.
    float ahead = std::fmod(PlaceOf(index) - turned, LoopLength());
    if (ahead < 0) ahead += LoopLength();
    travel = ahead + LoopLength() * static_cast<float>(extraLoopCount);
    stop = turned + travel;
    phase = Phase::RunningOut;
    elapsed = 0;
}

void RouletteAnimationUI::StopNow(int32_t index) {
    if (items.IsEmpty()) return;
    phase = Phase::Still;
    turned = PlaceOf(index);
    PlaceRows();
}

void RouletteAnimationUI::OnUpdate() {
    if (phase == Phase::Still) return;
    auto passed = static_cast<float>(Clock::DeltaTime());
    elapsed += passed;
    if (phase == Phase::Running) {
        turned += std::lerp(startSpeed, maxSpeed, ShareAfter(elapsed, accelerationTime)) * passed;
    } else {
        // Calculated back from the end instead of adding up frames, so the wheel stops exactly at
        // `stop` whatever the frame rate.
        turned = stop - travel * (1 - ShareAfter(elapsed, decelerationTime));
        if (elapsed >= decelerationTime) phase = Phase::Still;
    }
    // Keeps the number small, since large ones lose precision.
    if (phase != Phase::RunningOut) turned = std::fmod(turned, LoopLength());
    PlaceRows();
}

}  // namespace engine_core::pages
