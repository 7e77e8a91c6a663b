/*
 * Moves each row of supporters up and down on a sine wave, higher and faster after Cheer, which
 * wears off within three seconds.
 */
#include "engine_core/pages/battle/stage/battle_crowd.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(BattleCrowd, rows)

void BattleCrowd::OnCreated() {
    for (const auto& row : rows) heights.push_back(row->Rectangle().AnchoredPosition().y);
}

void BattleCrowd::OnUpdate() {
    constexpr float Rocking = 5, Jumping = 26, SecondsOfCheering = 3;
    excitement = std::max(0.0f, excitement - static_cast<float>(Clock::DeltaTime()) / SecondsOfCheering);
    // The phase is accumulated, so a change of pace doesn't make the rows jump. At an excitement
    // of 0.5 it advances by 4.5 per second.
    time += Clock::DeltaTime() * (2.5 + 4 * excitement);
    for (int32_t i = 0; i < rows.Count(); ++i) {
        auto lift = static_cast<float>(std::abs(std::sin(time + i * 1.9)));
        rows[i]->Rectangle().SetAnchoredPosition({0, heights[i] + lift * std::lerp(Rocking, Jumping, excitement)});
    }
}

}  // namespace engine_core::pages
