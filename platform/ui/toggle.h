#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/selectable.h"

namespace platform {

class Toggle;

// Toggles of which one at most is on.
class ToggleGroup : public CanvasPart {
public:
    // A touch may switch the last one off.
    bool allowsNone = false;

    bool AnyOn() const;
    List<Ref<Toggle>> TogglesOn() const;
    // Also where one has to be on.
    void SetAllOff();

private:
    friend class Toggle;
    List<Link<Toggle>> toggles;
};

class Toggle : public Selectable, public PointerClickHandler {
public:
    BoundEvent<bool> onValueChanged;
    // Real changes only, also those made by code.
    Stream<bool> OnValueChanged() const { return changed.Of(*this); }

    bool IsOn() const { return isOn; }
    void SetIsOn(bool value) { Set(value, true); }
    // Without the event.
    void SetIsOnSilently(bool value) { Set(value, false); }

    const Link<ToggleGroup>& Group() const { return group; }
    void SetGroup(Ref<ToggleGroup> value);

    // Shown while it is on, and while it is off.
    void SetMarks(Ref<SceneObject> on, Ref<SceneObject> off = {});

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnEnabled() override { ShowState(); }

private:
    void Set(bool value, bool withEvent);
    void ShowState();

    bool isOn = false;
    Optional<bool> wasOn;  // when the finger went down
    Link<SceneObject> mark;
    Maybe<SceneObject> offMark;
    Maybe<ToggleGroup> group;
    ComponentEvent<bool> changed;
};

}  // namespace platform
