#pragma once

#include "engine_core/common_ui/default_screens/button_rows.h"

namespace engine_core::common_ui {

// Fills a frame with the controls that a component class asks for by its members: texts, numbers and what can be set in
// forms, lists and sheets below them, buttons at the lower end.
//
// A frame has the places "Body" and "Buttons", and may have a "Title" and a button "Back". What already lies in its
// body is no content: it says how the control of that name looks in this frame, also in sheets within.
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
    // Parts for which others of its class have to be there: texts of buttons, and whatever belongs to tabs.
    static bool ComesLater(const WantedPart& wanted);
    bool AddLater(const WantedPart& wanted);
    bool TakeFromFrame(const WantedPart& wanted);
    void AddText(const WantedPart& wanted);
    Ref<SceneObject> FindCounter(const FieldName& name) const;
    void AddPicture(const WantedPart& wanted);
    void AddPlace(const WantedPart& wanted);
    void AddSheet(const WantedPart& wanted);
    // A component with members of its own.
    void AddGroup(const WantedPart& wanted);

    // A copy of a finished control with the member's name.
    Ref<SceneObject> Put(const std::string& control, SceneObject& parent, const FieldName& name) const;
    // The places for the rows of a form, and for what ends it.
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
    // Only whole screens have these: a title, until a member uses it, and a transition.
    Ref<SceneObject> title;
    List<Ref<Component>> frameParts = List<Ref<Component>>::Empty();
    std::map<std::string, Ref<SceneObject>> buttonsByName;
    List<std::pair<std::string, Ref<SceneObject>>> inputs = List<std::pair<std::string, Ref<SceneObject>>>::Empty();
    Ref<SceneObject> sheets;
    std::map<std::string, Ref<SceneObject>> tabsBySubject;
};

}  // namespace engine_core::common_ui
