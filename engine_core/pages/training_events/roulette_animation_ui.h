#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/vector.h"
#include "platform/objects/component.h"
#include "platform/record.h"

namespace engine_core::pages {

// Rows that run round and round behind a window. They speed up, run, and run out at the row that was asked for, or
// stand there at once. They meet at their ends: enough of them have to be there to fill the window.
class RouletteAnimationUI : public Component {
public:
    CLASS_ENUM(SpinDirection, Up, Down)

    // Copied for each row; lies switched off beside them.
    Link<SceneObject> itemPrefab;
    Vector2 itemSize = {800, 170};
    float spacing = 0;
    SpinDirection direction = SpinDirection::Down;
    float startSpeed = 1800;  // a second
    float maxSpeed = 3200;
    float accelerationTime = 0.25f;
    float decelerationTime = 1.4f;
    // Whole turns before it stands.
    int32_t extraLoopCount = 2;

    // The callback fills a row. The given one stands in the middle.
    void BuildItems(int32_t count, const std::function<void(int32_t, SceneObject&)>& onBind, int32_t centered = 0);
    void ClearItems();
    int32_t ItemCount() const { return items.Count(); }

    void Play();
    // Counted round: -1 is the last row. Asked of one that doesn't run it changes nothing.
    void StopAtIndex(int32_t index);
    void StopNow(int32_t index);
    bool IsSpinning() const { return phase != Phase::Still; }
    bool IsDecelerating() const { return phase == Phase::RunningOut; }

protected:
    void OnUpdate() override;

private:
    enum class Phase { Still, Running, RunningOut };
    float Step() const { return itemSize.y + spacing; }
    float LoopLength() const { return Step() * static_cast<float>(items.Count()); }
    // The rotation at which this row is in the middle, within one turn.
    float PlaceOf(int32_t index) const;
    void PlaceRows();

    List<Ref<SceneObject>> items;
    Phase phase = Phase::Still;
    float turned = 0;
    float elapsed = 0;  // the seconds since the phase began
    float stop = 0;  // the rotation at which it stops
    float travel = 0;  // how far it turns while it slows down
};

}  // namespace engine_core::pages
