#pragma once

#include "platform/objects/bound_event.h"
#include "platform/ui/component_event.h"
#include "platform/ui/label.h"
#include "platform/ui/selectable.h"

namespace platform {

// Belongs to the template of a dropdown's list, and names the object that is copied for each option. That object has a
// button and a label.
class DropdownList : public CanvasPart {
public:
    Link<SceneObject> item;
};

// Chooses one of several options from a list that opens over everything else.
class Dropdown : public Selectable, public PointerClickHandler {
public:
    const List<std::string>& Options() const { return options; }
    void SetOptions(List<std::string> value);

    // The index of the chosen option; -1 for none.
    int32_t Value() const { return value; }
    void SetValue(int32_t index) { Set(index, true); }
    void SetValueSilently(int32_t index) { Set(index, false); }

    BoundEvent<int32_t> onValueChanged;
    // Sends the present value first, then changes.
    Stream<int32_t> OnValueChanged() const;

    // Sets the label that shows the chosen option.
    void SetCaption(Ref<Label> label);
    void SetArrow(Ref<SceneObject> object) { arrow = object; }

    bool IsOpen() const { return bool(list); }
    void Open();
    void Close();
    // Closes the list that is open on the screen, as the back key does. False if there is none.
    static bool CloseAny();

    void OnPointerClick(PointerEvent& event) override;

protected:
    void OnEnabled() override { Set(value, false); }
    void OnDisabled() override;

    // Creates the object that stops touches outside of the list. Touching it closes the list.
    virtual Ref<SceneObject> CreateBlocker(SceneObject& canvas);
    // Creates the list, as a copy of the template or in the theme's own style. It is placed below the control.
    virtual Ref<DropdownList> CreateList();

private:
    void Set(int32_t index, bool withEvent);
    void Fill(DropdownList& list);
    void TurnArrow();
    // Moves the list above the control if there is no room below.
    void KeepOnScreen(DropdownList& list);

    List<std::string> options;
    int32_t value = 0;
    Link<Label> caption;
    Maybe<DropdownList> listTemplate;
    // An arrow, which is upside down while the list is open.
    Maybe<SceneObject> arrow;

    Link<SceneObject> blocker;
    Link<DropdownList> list;
    ComponentEvent<int32_t> changed;
};

}  // namespace platform
