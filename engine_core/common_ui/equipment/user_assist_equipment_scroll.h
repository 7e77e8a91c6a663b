#pragma once

#include "engine_core/common_data/equipment/assist_equipment_sorter.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"

namespace engine_core::common_ui {

// A piece of equipment in a list. In some lists the player can select pieces, for example to sell them.
class AssistEquipmentRow : public Object {
public:
    explicit AssistEquipmentRow(Ref<common_data::UserAssistEquipmentData> equipment, bool isMarked = false)
        : targetData(std::move(equipment)), isMarked(isMarked) {}

    const Ref<common_data::UserAssistEquipmentData> targetData;
    Property<bool> isMarked;
    bool isFormed = false;  // the piece is in one of the player's training decks

    // A piece can't be sold if the player has protected it or uses it in a deck.
    bool CanBeSold() const { return !isFormed && !targetData->IsLocked().Value(); }
};

class UserAssistEquipmentScrollItem : public ScrollItemBase<AssistEquipmentRow> {
public:
    Link<UserAssistEquipmentIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Maybe<SceneObject> marker;
    Maybe<SceneObject> formedBadge;
    // A mark for pieces that the player hasn't looked at yet.
    Maybe<SceneObject> notificationBadge;

protected:
    void SetDataProtected(const Ref<AssistEquipmentRow>& row, CancellationToken rxToken) override;
};
class UserAssistEquipmentScroll : public SortFilterScrollBase<UserAssistEquipmentScrollItem, AssistEquipmentRow,
                                                              common_data::AssistEquipmentSorter> {};

// A list of the pieces that a question is about.
class UserAssistEquipmentListUI
    : public SelectablePoolScrollGridBase<UserAssistEquipmentScrollItem, AssistEquipmentRow> {};

}  // namespace engine_core::common_ui
