#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/selection_ui.h"
#include "engine_core/common_ui/lists/list_item_ui.h"
#include "engine_core/common_ui/taps.h"
#include "framework/ui/list_entry.h"
#include "framework/ui/scroll_dynamic_item.h"
#include "framework/ui/scroll_grid_item.h"

namespace engine_core::common_ui {

// The part of `ScrollItemBase` that doesn't depend on the class of the entry.
class UntypedScrollItem : public ScrollGridItem, public ISelectableListItemUI, public TapTarget {
public:
    // The button that reports clicks and long touches of the entry.
    Maybe<CommonButton> button;
    Maybe<SelectionUI> selectionUI;

    const Ref<Object>& CurrentItem() const final { return currentItem; }
    void SetItem(const Ref<Object>& data) final;
    Stream<Ref<Object>> OnClickItem() const final { return clicked.Of(*this); }
    Stream<Ref<Object>> OnLongTapItem() const final { return longTapped.Of(*this); }
    void SetShowHide(bool isShow) final { Owner().SetActive(isShow); }
    void Show() { SetShowHide(true); }
    void Hide() { SetShowHide(false); }
    void Focus() final;
    void DeFocus() final;

protected:
    // Shows an entry. The token is canceled when the item shows another entry or is destroyed.
    virtual void ShowItem(const Ref<Object>& data, CancellationToken rxToken) = 0;
    void SetIsPlayButtonSeOnTrigger(bool isPlay);
    // Does what a click on the entry does. Parts of the entry with a button of their own call it.
    void Click();

    // Derived classes that override it call this one first.
    void OnCreated() override;
    void OnDestroyed() override { binding.Cancel(); }
    void OnSetView(const Ref<Object>& value) override;
    void OnSelectedItem() override { Focus(); }
    void OnDeselectItem() override { DeFocus(); }

private:
    Ref<Object> currentItem;
    ComponentEvent<Ref<Object>> clicked;
    ComponentEvent<Ref<Object>> longTapped;
    RenewableSource binding;
};

// A cell or row of a list. Its entries are objects or plain records. Derived classes show an entry in
// `SetDataProtected`; its token is canceled when another entry follows.
template <class TScrollItemData>
class ScrollItemBase : public UntypedScrollItem {
public:
    using Data = EntryData<TScrollItemData>;

    // Null before the first entry.
    Data CurrentData() const { return DataOf<TScrollItemData>(CurrentItem()); }
    void SetData(const Data& data) { SetItem(EntryOf(data)); }
    // Sent for a click on the entry. In a grid the entry is already selected then.
    Stream<Data> OnClick() const { return ItemsAs<TScrollItemData>(OnClickItem()); }
    Stream<Data> OnLongTap() const { return ItemsAs<TScrollItemData>(OnLongTapItem()); }

protected:
    virtual void SetDataProtected(const Data& data, CancellationToken rxToken) = 0;

private:
    void ShowItem(const Ref<Object>& entry, CancellationToken rxToken) final {
        if constexpr (IsSharedEntry<TScrollItemData>) {
            SetDataProtected(Cast<TScrollItemData>(entry), std::move(rxToken));
        } else {
            SetDataProtected(DataOf<TScrollItemData>(entry), std::move(rxToken));
        }
    }
};

// Base for rows of different sizes. They have no button, and can't be marked as selected.
template <class TScrollItemData>
class ScrollDynamicItemBase : public ScrollDynamicItem, public TapTarget {
public:
    using Data = EntryData<TScrollItemData>;

    // Null before the first entry.
    Data CurrentData() const { return DataOf<TScrollItemData>(currentItem); }
    void SetData(const Data& data) { OnSetView(EntryOf(data)); }
    void SetShowHide(bool isShow) { Owner().SetActive(isShow); }
    void Show() { SetShowHide(true); }
    void Hide() { SetShowHide(false); }

protected:
    virtual void SetDataProtected(const Data& data, CancellationToken rxToken) = 0;

    void OnSetView(const Ref<Object>& value) override {
        if (!value.get()) throw ArgumentNullError("value");
        CancellationToken token = binding.Renew();
        currentItem = value;
        SetDataProtected(CurrentData(), std::move(token));
    }
    void OnDestroyed() override { binding.Cancel(); }

private:
    Ref<Object> currentItem;
    RenewableSource binding;
};

}  // namespace engine_core::common_ui
