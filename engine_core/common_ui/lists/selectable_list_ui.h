#pragma once

#include "engine_core/common_ui/lists/list_item_ui.h"
#include "engine_core/utilities/focusable_data_list.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

// The base of most lists in the game. One of the entries can have the focus. The list reports clicks on its entries,
// and has a text for the case that it is empty. Screens use the typed classes in selectable_list_ui_base.h.
class UntypedSelectableList : public Component {
public:
    // The text for an empty list.
    Maybe<OrnTextUI> emptyText;
    // Whether the first entry gets the focus when the list is filled. Turn it off for lists in which no entry is
    // highlighted, in the layout or in the class's constructor.
    bool beginsFocused = true;

    void ClearItemDataList() { SetItems(List<Ref<Object>>::Empty(), {}); }

    void UnfocusData();
    // An index outside the list ends the focus.
    void FocusData(int32_t dataIndex);
    // These functions move the focus to a neighbor. After the last entry comes the first one. If nothing has the focus,
    // nothing happens.
    void FocusPreviousData();
    void FocusNextData();

    void SetEmptyText(std::string text);

protected:
    using Items = utilities::FocusableLoopDataList<Ref<Object>>;

    // Whether the list starts at its beginning when it is filled, or stays where it is.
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
    // Call this for each new view, so that the list reports its clicks.
    void InitializeItemUIStreams(ISelectableListItemUI& item);
    // Calls the function for each view, including those that are made later, until the lifetime ends.
    void VisitViews(const Lifetime& lifetime, const std::function<void(const Ref<Component>&)>& visitor);
    // Show the new entries, and the new focus.
    virtual void ShowItems(Place place) = 0;
    virtual void ShowFocus() = 0;
    // These functions pass changes on to the typed list.
    virtual void TellItems() {}
    virtual void TellFocus() {}

    void OnCreated() override { InitializeIfFirstCall(); }

    // The class from which a list without a layout makes its views. Empty if it can't make any.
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
