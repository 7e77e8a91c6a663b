#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui.h"
#include "framework/ui/scroll_grid.h"

namespace engine_core::common_ui {

// A selectable list in a pooled grid: it has views for what is in view only. The grid's mark follows the focus, and in
// a grid for one selection the focus follows clicks.
class UntypedPoolScrollGrid : public UntypedSelectableList {
public:
    Link<ScrollGrid> scrollGrid;
    // Moves the entries along their places.
    int32_t itemListOffset = 0;

    // The page before and the new one; the first that a subscriber gets comes after -1.
    Stream<std::pair<int32_t, int32_t>> OnChangePage() const { return changePage.Of(*this).Pairwise(-1); }
    // The entry of the page that a carousel has come to, see `OnTurn` in taps.h.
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
