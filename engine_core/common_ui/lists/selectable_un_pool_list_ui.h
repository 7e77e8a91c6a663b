#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// A selectable list with a view for each entry, for a small number of entries. If the list gets shorter, it hides the
// views that it doesn't need.
class UntypedUnPoolList : public UntypedSelectableList {
public:
    // The template of the views, and the place where they go.
    Ref<ISelectableListItemUI> listItemUIPrefab;
    Link<Transform> listItemRoot;

protected:
    void OnValidate() override;
    void OnCreated() override;
    void ShowItems(Place place) override;
    void ShowFocus() override;
    Ref<Component> FindView(const Ref<Object>& key) const;
    void DestroyAllItems();

private:
    List<Link<ISelectableListItemUI>> listItemUIList = List<Link<ISelectableListItemUI>>::Empty();
};

// The same list within a scroll view.
class UntypedUnPoolScroll : public UntypedUnPoolList {
public:
    Link<ScrollView> scrollRect;

    void ScrollToHead() { SetScrollValueNormalized(1); }
    void ScrollToEnd() { SetScrollValueNormalized(0); }

protected:
    // Scrolls to a place, from 0 for the beginning to 1 for the end. Works only for lists that scroll in a single
    // direction.
    void SetScrollValueNormalized(float value);
};

}  // namespace engine_core::common_ui
