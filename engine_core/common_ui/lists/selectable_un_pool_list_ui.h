#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui.h"
#include "platform/ui/scroll_view.h"

namespace engine_core::common_ui {

// A selectable list with one view for each entry, for few of them. A shorter list keeps its views and hides them.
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
    // Scrolls to this share of the length. Only for views that scroll in a single direction.
    void SetScrollValueNormalized(float value);
};

}  // namespace engine_core::common_ui
