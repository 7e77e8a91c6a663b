#pragma once

#include "engine_core/common_data/sort_filters/sorting.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/lists/sort_filter_panel_ui.h"
#include "engine_core/common_ui/lists/sort_filter_windows.h"
#include "engine_core/common_ui/taps.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::common_ui {

// The part of `SortFilterScrollBase` that doesn't depend on the class of its rows.
class UntypedSortFilterScroll : public UntypedPoolScrollGrid, public TapTarget {
public:
    Maybe<SortFilterPanelUI> sortFilterPanelUI;
    Maybe<OrnTextUI> possessionCountText;

    // Shows how many things the player has, and how many he can have.
    void ShowPossessionCount(int64_t count, int64_t maximum);

    // Reverses the order, like the button in the panel. The save remembers it.
    void ReverseSortOrder();
    // Sent when the player has changed the sorting or the filter. The list already shows the result.
    Stream<> OnSortFilter() const { return sortFiltered.Of(*this); }

protected:
    void Initialize() override;
    virtual Task<bool> Choose(CancellationToken token) = 0;
    virtual void ReverseSavedOrder() = 0;
    // Sorts and filters the list again.
    virtual void Arrange() = 0;

private:
    Task<> ChooseAndArrange(CancellationToken token);

    ComponentEvent<> sortFiltered;
};

// A list that the player can sort and filter. Its rows can be given in any order. The player's choice is saved for each
// usage. Rows are sorted by their own data, or by their member `targetData` if they have one.
//
//     class UserSceneCardScroll : public SortFilterScrollBase<UserSceneCardScrollItem, SceneCardRow, SceneCardSorter>
//     {};
//
//     cards->SetUsageType(SceneCardSortFilterUsageType::SceneCardGrowthSelectionPage);
//     cards->SetItemDataList(rows);
template <class TScrollItem, class TScrollItemData, class TSorter>
class SortFilterScrollBase : public SelectableListUIBase<TScrollItem, TScrollItemData, UntypedSortFilterScroll> {
    using Base = SelectableListUIBase<TScrollItem, TScrollItemData, UntypedSortFilterScroll>;

public:
    using Data = typename Base::Data;
    using Sorter = TSorter;
    using Usage = typename TSorter::Usage;

    // These two take effect when the list gets its next rows.
    void SetUsageType(Usage value) { usage = value; }
    void SetExceptions(common_data::SortExceptions value) { exceptions = std::move(value); }

    // Fills the list. The entry with the focus keeps it, even if it is in another row now.
    void SetItemDataList(const List<Data>& rows) {
        entries = EntriesOf(rows);
        Arrange(this->FocusedItem());
    }
    void SetItemDataList(const List<Data>& rows, const Data& firstFocusData)
        requires IsSharedEntry<TScrollItemData>
    {
        entries = EntriesOf(rows);
        Arrange(EntryOf(firstFocusData));
    }
    void UpdateItemDataList(const List<Data>& rows) {
        entries = EntriesOf(rows);
        Arrange(this->FocusedItem(), Base::Place::Same);
    }

private:
    static const auto& ItemOf(const Ref<Object>& entry) {
        if constexpr (IsSharedEntry<TScrollItemData>) {
            return ItemIn(static_cast<const TScrollItemData&>(*entry));
        } else {
            return ItemIn(UnboxOrDefault<TScrollItemData>(entry));
        }
    }
    static const auto& ItemIn(const TScrollItemData& row) {
        if constexpr (requires { *row.targetData; }) {
            return *row.targetData;
        } else {
            return row;
        }
    }
    auto& Settings() const {
        return save_data::LocalSaveManager::SaveData().SortFilterSaveData.GetSortFilterData(usage);
    }

    Task<bool> Choose(CancellationToken token) final { return ChooseSortAndFilter(usage, std::move(token)); }
    void ReverseSavedOrder() final {
        auto& order = Settings().SortData.SortOrderType;
        order = common_data::Reversed(order);
        save_data::LocalSaveManager::SaveSoon();
    }
    void Arrange() final {
        // The player's selection also stays in lists that begin without one.
        Ref<Object> focus = Arrange(this->FocusedItem());
        if (focus) this->FocusItem(focus);
    }
    // Returns the entry that has kept the focus; null if it isn't shown any more.
    Ref<Object> Arrange(Ref<Object> focus, typename Base::Place place = Base::Place::Start) {
        const auto& settings = Settings();
        List<Ref<Object>> shown = common_data::FilterAndSort<TSorter>(entries, settings, exceptions, ItemOf);
        if (focus && !shown.Contains(focus)) {
            int64_t id = TSorter::IdOf(ItemOf(focus));
            const Ref<Object>* same = shown.Find([&](const auto& each) { return TSorter::IdOf(ItemOf(each)) == id; });
            focus = same ? *same : nullptr;
        }
        this->SetEmptyText(EmptyListText(usage, !entries.IsEmpty()));
        this->ShowEntries(std::move(shown), focus, place);
        if (this->sortFilterPanelUI) {
            this->sortFilterPanelUI->Show(settings.SortData.SortOrderType,
                                          common_data::LabelOf(settings.SortData.SortPriorityType),
                                          settings.FilterData.IsFilter());
        }
        return focus;
    }

    Usage usage = {};
    common_data::SortExceptions exceptions;
    List<Ref<Object>> entries = List<Ref<Object>>::Empty();
};

}  // namespace engine_core::common_ui
