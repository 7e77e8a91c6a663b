#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/vector.h"
#include "platform/objects/component.h"
#include "platform/record.h"

namespace engine_core::pages {

// Rows that run in a circle behind a window, like a wheel of fortune. They speed up, keep running, and slow down until
// the chosen row is in the middle. There have to be enough rows to fill the window.
class RouletteAnimationUI : public Component {
public:
    CLASS_ENUM(SpinDirection, Up, Down)

    // The template for the rows. It is hidden.
    Link<SceneObject> itemPrefab;
    Vector2 itemSize = {800, 170};
    float spacing = 0;
    SpinDirection direction = SpinDirection::Down;
    float startSpeed = 1800;  // in units per second
    float maxSpeed = 3200;
    float accelerationTime = 0.25f;
    float decelerationTime = 1.4f;
    // How many full turns the wheel makes before it stops.
    int32_t extraLoopCount = 2;

    // Creates the rows. The callback fills each of them. The row `centered` stands in the middle at the beginning.
    void BuildItems(int32_t count, const std::function<void(int32_t, SceneObject&)>& onBind, int32_t centered = 0);
    void ClearItems();
    int32_t ItemCount() const { return items.Count(); }

    void Play();
    // Stops the wheel at this row. Indexes go around, so -1 is the last row. Does nothing if the wheel isn't running.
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
    // The rotation of the wheel at which this row is in the middle.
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
