#pragma once

#include "engine_core/common_ui/lists/list_item_ui.h"
#include "engine_core/utilities/focusable_data_list.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// Most lists of the game: entries of which one may be focused, the clicks of their views, and a text for when there are
// none. Screens derive theirs from the typed forms in selectable_list_ui_base.h.
class UntypedSelectableList : public Component {
public:
    // Shown while the list is empty.
    Maybe<OrnTextUI> emptyText;
    // Off, a list that is filled focuses nothing: for lists in which no entry stands out. A class sets it when it is
    // made, or a layout does.
    bool beginsFocused = true;

    void ClearItemDataList() { SetItems(List<Ref<Object>>::Empty(), {}); }

    void UnfocusData();
    // An index outside the list ends the focus.
    void FocusData(int32_t dataIndex);
    // Around the ends; nothing happens while nothing is focused.
    void FocusPreviousData();
    void FocusNextData();

    void SetEmptyText(std::string text);

protected:
    using Items = utilities::FocusableLoopDataList<Ref<Object>>;

    // Where the list is scrolled to after it has been filled.
    enum class Place { Start, Same };

    // Focuses the given entry, or the first one if the list doesn't have it.
    void SetItems(List<Ref<Object>> items, const Ref<Object>& firstFocus, Place place = Place::Start);
    const Items& DataItems() const { return items; }
    // The focused entry. While a new list is being filled in, it is still that of the old list.
    const Ref<Object>& FocusedItem() const { return focusedItem; }
    void FocusItem(const Ref<Object>& item);
    int32_t FindItem(const Ref<Object>& key) const;

    // Runs once, when the list is created or gets its first data, whichever comes first.
    virtual void Initialize() {}
    void InitializeIfFirstCall();
    // Called for each view that is made, to pass its clicks on as clicks of the list.
    void InitializeItemUIStreams(ISelectableListItemUI& item);
    // Views that are there and those that are made later, as long as the lifetime lasts.
    void VisitViews(const Lifetime& lifetime, const std::function<void(const Ref<Component>&)>& visitor);
    // Show the new entries, and the new focus.
    virtual void ShowItems(Place place) = 0;
    virtual void ShowFocus() = 0;
    // Hand changes on to the typed list.
    virtual void TellItems() {}
    virtual void TellFocus() {}

    void OnCreated() override { InitializeIfFirstCall(); }

    // Makes a view for the entries of a list without a layout, below the given object. None if its class is unknown.
    virtual std::string ItemClassName() const { return {}; }
    Ref<SceneObject> AddDefaultItem(SceneObject& parent) const;

    ComponentEvent<Ref<Object>> clickedItem;
    ComponentEvent<Ref<Object>> longTappedItem;

private:
    void UpdateFocus();

    Items items;
    Ref<Object> focusedItem;
    List<Link<Component>> views = List<Link<Component>>::Empty();
    ComponentEvent<Ref<Component>> madeView;
    bool isInitialized = false;
};

}  // namespace engine_core::common_ui
