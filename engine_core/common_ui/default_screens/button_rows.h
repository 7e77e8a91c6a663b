#pragma once

#include "engine_core/common_ui/default_screens/control_shelf.h"

namespace engine_core::common_ui {

// The buttons of a default screen: those that lead away first, the one that most players want last, and what can't be
// undone far from it.
class ButtonRows {
public:
    // Rows are as wide as the place. A button that lies there already is for screens without a way out of their own.
    explicit ButtonRows(Ref<SceneObject> place);

    Ref<SceneObject> Add(const WantedPart& wanted);
    // When all are there. The many ways on from a screen that shows little else can be its content.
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
