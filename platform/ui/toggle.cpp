#include "platform/ui/toggle.h"

#include "platform/objects/component_class.h"

namespace platform {

COMPONENT(ToggleGroup, allowsNone)
COMPONENT(Toggle, isOn, mark, offMark, group, onValueChanged)

bool ToggleGroup::AnyOn() const {
    return !TogglesOn().IsEmpty();
}

List<Ref<Toggle>> ToggleGroup::TogglesOn() const {
    List<Ref<Toggle>> on = List<Ref<Toggle>>::Empty();
    for (const Link<Toggle>& toggle : toggles) {
        if (toggle && toggle->IsActiveAndEnabled() && toggle->IsOn()) on.Add(toggle.Get());
    }
    return on;
}

void ToggleGroup::SetAllOff() {
    for (const Ref<Toggle>& toggle : TogglesOn()) toggle->SetIsOn(false);
}

void Toggle::OnCreated() {
    SetGroup(group.Get());
}

void Toggle::SetGroup(Ref<ToggleGroup> value) {
    if (group) group->toggles.RemoveAll([this](const Link<Toggle>& other) { return other == this; });
    group = value;
    if (group) group->toggles.Add(this);
}

void Toggle::Set(bool value, bool withEvent) {
    if (isOn == value) return;
    Ref<Toggle> keep(this);
    isOn = value;
    ShowState();
    if (isOn && group) {
        for (const Ref<Toggle>& other : group->TogglesOn()) {
            if (other != this) other->Set(false, withEvent);
        }
    }
    if (!withEvent) return;
    onValueChanged.Invoke(isOn);
    changed.Send(isOn);
}

void Toggle::SetMarks(Ref<SceneObject> on, Ref<SceneObject> off) {
    mark = on;
    offMark = off;
    ShowState();
}

void Toggle::ShowState() {
    if (mark) mark->SetActive(isOn);
    if (offMark) offMark->SetActive(!isOn);
}

void Toggle::OnPointerDown(PointerEvent& event) {
    wasOn = isOn;
    Selectable::OnPointerDown(event);
}

void Toggle::OnPointerClick(PointerEvent& event) {
    // Other code may have switched it during the touch. If it already has the state that the player wanted, nothing
    // more happens.
    bool isDone = std::exchange(wasOn, {}).ValueOr(isOn) != isOn;
    if (isDone || !Accepts(event)) return;
    bool isLast = isOn && group && !group->allowsNone;
    if (!isLast) SetIsOn(!isOn);
}

}  // namespace platform
