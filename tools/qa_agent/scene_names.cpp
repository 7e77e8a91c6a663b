/*
 * Matches the short names that tools use against the paths of touch targets, and measures objects
 * on the screen. `FindObject` asks `IsCalled` about one target after another, unless a path equals
 * the name, which settles it.
 */
#include "tools/qa_agent/scene_names.h"

#include "platform/data/text.h"
#include "platform/ui/canvas.h"
#include "platform/ui/pointers.h"
#include "platform/ui/touch_targets.h"

namespace tools::qa_agent {

bool IsCalled(std::string_view path, std::string_view name) {
    auto numberOf = [](std::string_view text) { return text.substr(std::min(text.find('#'), text.size())); };
    std::string_view number = numberOf(path), wantedNumber = numberOf(name);
    // A path without a number counts as "#0"; a name without one fits any number.
    if (!wantedNumber.empty() && wantedNumber != (number.empty() ? "#0" : number)) return false;
    List<std::string> parts = Split(path.substr(0, path.find('#')), "/");
    List<std::string> wanted = Split(name.substr(0, name.find('#')), "/");
    if (parts.Last() != wanted.Last()) return false;
    int32_t left = wanted.Count() - 1;
    // Goes up from the parent and ticks off the wanted parts from the last to the first. For
    // "Home/Gifts" in "Root/Home/Panel/Gifts", `left` starts at 1, Panel is passed over, and Home
    // makes it 0.
    for (int32_t i = parts.Count() - 2; i >= 0 && left > 0; --i) left -= parts[i] == wanted[left - 1];
    return left == 0;
}

Ref<SceneObject> FindObject(const std::string& name) {
    Ref<SceneObject> found;
    for (const TouchTarget& target : FindTouchTargets()) {
        if (target.path == name) return target.object;
        if (IsCalled(target.path, name)) found = target.object;
    }
    return name.find('#') == name.npos ? Pointers::Find(name) : found;
}

Rect ScreenRectOf(const SceneObject& object) {
    auto* rectangle = dynamic_cast<RectTransform*>(&object.GetTransform());
    if (!rectangle) throw InvalidOperationError("RectTransform is not found.");
    Vector2 low = screen_points::FromLocal(*rectangle, rectangle->GetRect().Min());
    Vector2 high = screen_points::FromLocal(*rectangle, rectangle->GetRect().Max());
    // Corners at (100, 50) and (40, 90) give a width of -60 and a height of 40.
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace tools::qa_agent
