#pragma once

#include "engine_core/common_ui/default_screens/control_shelf.h"

namespace engine_core::common_ui {

// Lays out the entries of a list from the members of their class. An entry becomes a card if it consists of a picture,
// a name and a number. All others become rows.
class ItemBuilder {
public:
    static Ref<SceneObject> Make(const std::string& className);

private:
    ItemBuilder(Ref<SceneObject> root, bool isGrowing) : root(std::move(root)), isGrowing(isGrowing) {}
    void FillCell(const List<WantedPart>& parts);
    void FillRow(const List<WantedPart>& parts);

    // Uses the item itself for this member, or the frame that shows that it is selected. False if neither fits.
    bool TakeFrame(const WantedPart& wanted) const;
    void AddToRow(const WantedPart& wanted);
    const char* ControlFor(const WantedPart& text, bool isFirst) const;
    void AddTexts(const List<WantedPart>& texts) const;
    Ref<SceneObject> Put(const char* control, const char* place, const FieldName& name) const;
    void FitHeight() const;

    Ref<SceneObject> root;
    bool isGrowing;
};

}  // namespace engine_core::common_ui
