#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/selectable.h"

namespace platform {

class Toggle;

// A group of toggles of which only one can be on.
class ToggleGroup : public CanvasPart {
public:
    // Whether all toggles can be off.
    bool allowsNone = false;

    bool AnyOn() const;
    List<Ref<Toggle>> TogglesOn() const;
    // Switches all toggles off, even if one normally has to be on.
    void SetAllOff();

private:
    friend class Toggle;
    List<Link<Toggle>> toggles;
};

class Toggle : public Selectable, public PointerClickHandler {
public:
    BoundEvent<bool> onValueChanged;
    // Sent when the value has changed, also if code has set it.
    Stream<bool> OnValueChanged() const { return changed.Of(*this); }

    bool IsOn() const { return isOn; }
    void SetIsOn(bool value) { Set(value, true); }
    // Changes the value without sending the event.
    void SetIsOnSilently(bool value) { Set(value, false); }

    const Link<ToggleGroup>& Group() const { return group; }
    void SetGroup(Ref<ToggleGroup> value);

    // Sets the objects that are visible while it is on, and while it is off.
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
    Optional<bool> wasOn;  // whether it was on when the finger touched it
    Link<SceneObject> mark;
    Maybe<SceneObject> offMark;
    Maybe<ToggleGroup> group;
    ComponentEvent<bool> changed;
};

}  // namespace platform
