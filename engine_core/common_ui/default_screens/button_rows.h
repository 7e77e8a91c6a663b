#pragma once

#include "engine_core/common_ui/default_screens/control_shelf.h"

namespace engine_core::common_ui {

// Arranges the buttons of a default screen: those that lead to other screens come first, the one that most players want
// comes last, and buttons for what can't be undone are far from it.
class ButtonRows {
public:
    // The rows are as wide as `place`. If a button already lies there, it is used for screens that have no button to
    // close them.
    explicit ButtonRows(Ref<SceneObject> place);

    Ref<SceneObject> Add(const WantedPart& wanted);
    // Makes a menu of the buttons, for a screen that shows little else. Call it when all buttons have been added.
    void MakeMenu(SceneObject& menu);
    void Arrange();

private:
    // Kinds of buttons, in the order in which they are placed.
    enum class Rank { Leads, Final, Plain, Positive };
    static Rank RankOf(const FieldName& name);
    static void PlaceInRows(const List<Ref<SceneObject>>& all, SceneObject& place, int32_t most);

    struct Entry {
        Ref<SceneObject> button;
        Rank rank;
    };
    Ref<SceneObject> place;
    Ref<SceneObject> wayOut;
    List<Entry> buttons = List<Entry>::Empty();
};

}  // namespace engine_core::common_ui
