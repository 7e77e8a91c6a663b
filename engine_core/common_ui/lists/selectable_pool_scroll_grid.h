#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::common_ui {

// A selectable list in a pooled grid, which only has views for visible entries. The grid marks the entry with the
// focus. If the grid allows a selection, a click moves the focus.
class UntypedPoolScrollGrid : public UntypedSelectableList {
public:
    Link<ScrollGrid> scrollGrid;
    // How many places the entries are shifted.
    int32_t itemListOffset = 0;

    // Sent with the old and the new page. For the first change that a subscriber gets, the old page is -1.
    Stream<std::pair<int32_t, int32_t>> OnChangePage() const { return changePage.Of(*this).Pairwise(-1); }
    // Sent with the entry to which a carousel has turned; see `OnTurn` in taps.h.
    Stream<Ref<Object>> OnTurn() const;
    // The entry of the present page; null in an empty list.
    Ref<Object> PageItem() const;
    Stream<> OnBeginDrag() const { return beginDrag.Of(*this); }
    Stream<> OnEndDrag() const { return endDrag.Of(*this); }

    void SetPage(int32_t index, bool isAnimation);
    int32_t GetPage() const { return scrollGrid->CurrentPage(); }
    int32_t GetPageCount() const { return scrollGrid->PageCount(); }
    void NextPage() { scrollGrid->NextPage(); }
    void PreviousPage() { scrollGrid->PrevPage(); }

    void ScrollToHead() { scrollGrid->SetScrollValueNormalized(1, false); }
    void ScrollToEnd() { scrollGrid->SetScrollValueNormalized(0, false); }
    float GetScrollValueNormalized() const { return scrollGrid->GetScrollValueNormalized(); }
    void SetScrollValueNormalized(float value, bool immediatelyCallEvent) {
        scrollGrid->SetScrollValueNormalized(value, immediatelyCallEvent);
    }
    void Refresh(bool isResetScrollPosition) { scrollGrid->Refresh(isResetScrollPosition); }
    void RefreshItemView() { scrollGrid->RefreshItemView(); }

    void ShowFocusedItem();

    bool Vertical() const { return scrollGrid->vertical; }
    void SetVertical(bool value) { scrollGrid->vertical = value; }
    bool Horizontal() const { return scrollGrid->horizontal; }
    void SetHorizontal(bool value) { scrollGrid->horizontal = value; }
    bool IsLoop() const { return scrollGrid->isLoop; }
    void SetIsLoop(bool value) { scrollGrid->isLoop = value; }

protected:
    void OnValidate() override;
    void Initialize() override;
    void ShowItems(Place place) override;
    void ShowFocus() override;
    Ref<Component> FindView(const Ref<Object>& key) const { return scrollGrid->GetItem(key); }

private:
    ComponentEvent<int32_t> changePage;
    ComponentEvent<> beginDrag;
    ComponentEvent<> endDrag;
};

}  // namespace engine_core::common_ui
