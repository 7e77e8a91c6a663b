#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/label.h"
#include "platform/ui/selectable.h"

namespace platform {

// On the template of a dropdown's list: which object in it is copied for each option. That one has a button and a
// label.
class DropdownList : public CanvasPart {
public:
    Link<SceneObject> item;
};

// Chooses one of several options from a list that opens over everything else.
class Dropdown : public Selectable, public PointerClickHandler {
public:
    const List<std::string>& Options() const { return options; }
    void SetOptions(List<std::string> value);

    // -1 while nothing is chosen.
    int32_t Value() const { return value; }
    void SetValue(int32_t index) { Set(index, true); }
    void SetValueSilently(int32_t index) { Set(index, false); }

    BoundEvent<int32_t> onValueChanged;
    // Gives the current value first.
    Stream<int32_t> OnValueChanged() const;

    // Shows the option that is chosen.
    void SetCaption(Ref<Label> label);
    void SetArrow(Ref<SceneObject> object) { arrow = object; }

    bool IsOpen() const { return bool(list); }
    void Open();
    void Close();

    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnEnabled() override { Set(value, false); }
    void OnDisabled() override;

    // What stops touches on everything but the list, and closes it.
    virtual Ref<SceneObject> CreateBlocker(SceneObject& canvas);
    // A copy of the template, else the theme's own. It is placed below the control.
    virtual Ref<DropdownList> CreateList();

private:
    void Set(int32_t index, bool withEvent);
    void Fill(DropdownList& list);
    void TurnArrow();
    // Above the control where there is no room below it.
    void KeepOnScreen(DropdownList& list);

    List<std::string> options;
    int32_t value = 0;
    Link<Label> caption;
    Maybe<DropdownList> listTemplate;
    // Stands on its head while the list is open.
    Maybe<SceneObject> arrow;

    Link<SceneObject> blocker;
    Link<DropdownList> list;
    ComponentEvent<int32_t> changed;
};

}  // namespace platform
