#pragma once

#include "engine_core/common_ui/default_screens/button_rows.h"

namespace engine_core::common_ui {

// Fills a frame with controls for the members of a component class: texts, numbers and settings as a form, lists and
// sheets below it, and buttons at the lower end.
//
// A frame has the places "Body" and "Buttons", and can have a "Title" and a button "Back". Objects that already lie in
// its body aren't content: they define how the control with that name looks in this frame and in its sheets.
class ScreenBuilder {
public:
    static void FillFrame(SceneObject& frame, Component& component) { FillFrame(frame, component, {}, 0); }
    // Fills a part of a screen, such as a row.
    static void FillPart(SceneObject& frame, Component& component) { FillFrame(frame, component, {}, 1); }

private:
    using Looks = std::map<std::string, Ref<SceneObject>>;

    ScreenBuilder(SceneObject& frame, Component& component, Looks looks, int32_t depth);
    static void FillFrame(SceneObject& frame, Component& component, const Looks& looks, int32_t depth);
    void TakeLooks();
    void Fill();

    void Add(const WantedPart& wanted);
    // Whether this part has to be made after others: the text of a button, or a part that belongs to a tab.
    static bool ComesLater(const WantedPart& wanted);
    bool AddLater(const WantedPart& wanted);
    bool TakeFromFrame(const WantedPart& wanted);
    void AddText(const WantedPart& wanted);
    Ref<SceneObject> FindCounter(const FieldName& name) const;
    void AddPicture(const WantedPart& wanted);
    void AddPlace(const WantedPart& wanted);
    void AddSheet(const WantedPart& wanted);
    // Adds a component that has members of its own.
    void AddGroup(const WantedPart& wanted);

    // A copy of a finished control with the member's name.
    Ref<SceneObject> Put(const std::string& control, SceneObject& parent, const FieldName& name) const;
    // The places for the rows of a form, and for the buttons below it.
    SceneObject& Rows();
    SceneObject& BelowForm();
    // A place for a part that takes all the room that is left.
    SceneObject& RestOfBody();
    SceneObject& ParentFor(const WantedPart& wanted);

    SceneObject& frame;
    Component& component;
    Looks looks;
    int32_t depth;
    Ref<SceneObject> body;
    ButtonRows buttons;
    Ref<SceneObject> rows;
    bool isFull = false;
    // Only whole screens have a title and a transition. The title is free until a member uses it.
    Ref<SceneObject> title;
    List<Ref<Component>> frameParts = List<Ref<Component>>::Empty();
    std::map<std::string, Ref<SceneObject>> buttonsByName;
    List<std::pair<std::string, Ref<SceneObject>>> inputs = List<std::pair<std::string, Ref<SceneObject>>>::Empty();
    Ref<SceneObject> sheets;
    std::map<std::string, Ref<SceneObject>> tabsBySubject;
};

}  // namespace engine_core::common_ui
