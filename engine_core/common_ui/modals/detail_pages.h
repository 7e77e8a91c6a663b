#pragma once

#include "engine_core/utilities/focusable_data_list.h"
#include "platform/streams/stream.h"

namespace engine_core::common_ui {

// The entry that a detail window shows, and the list for its arrows:
//
//     {.pages = card}                 this one, without arrows
//     {.pages = {card, cards}}        through a plain list
//     {.pages = {card, *cardScroll}}  through the list of the screen below, whose focus goes along
//     {.pages = {card, cards, follow}}  through a plain list, and tells the screen below where it is
//
// If the list has other entries, a function tells how to get the object from an entry: {card, *scroll,
// &DeckSlot::Card}.
template <class T>
class DetailPages {
public:
    template <std::convertible_to<Ref<T>> TData>
    DetailPages(TData only) : DetailPages(Ref<T>(std::move(only)), List<Ref<T>>::Empty()) {}

    // The arrows go around at the ends of the list. Empty entries are skipped.
    DetailPages(Ref<T> first, List<Ref<T>> entries, std::function<void(const Ref<T>&)> follow = {}) {
        if (!first) throw ArgumentNullError("first");
        entries.RemoveAll([](const Ref<T>& entry) { return !entry; });
        Property<Ref<T>> current(first);
        shown = current;
        if (entries.Count() < 2 || !entries.Contains(first)) return;
        turn = [current, follow = std::move(follow),
                list = utilities::FocusableLoopDataList<Ref<T>>(entries, first)](bool isForwards) mutable {
            isForwards ? list.FocusNextData() : list.FocusPreviousData();
            current.Set(list.FocusedData());
            if (follow) follow(list.FocusedData());
        };
    }

    template <class TList, class TShownOf = std::identity>
        requires requires(TList& list) { list.FocusedItemData(); }
    DetailPages(Ref<T> first, TList& list, TShownOf shownOf = {}) : DetailPages(first) {
        int32_t index = list.DataList().FindIndex(shownOf, first);
        if (index < 0) return;
        list.FocusData(index);
        shown = list.FocusedItemData().AsStream().Select(
            [shownOf](const auto& entry) { return entry ? Ref<T>(std::invoke(shownOf, entry)) : Ref<T>(); });
        if (list.DataList().Count() < 2) return;
        turn = [list = Link<TList>(&list)](bool isForwards) {
            if (!list) return;
            isForwards ? list->FocusNextData() : list->FocusPreviousData();
            if constexpr (requires { list->ShowFocusedItem(); }) list->ShowFocusedItem();
        };
    }

    bool CanTurn() const { return bool(turn); }
    void Turn(bool isForwards) const { turn(isForwards); }
    // Sends the present entry at once, then each entry to which the player turns. Null while the list is empty.
    const Stream<Ref<T>>& Shown() const { return shown; }

private:
    Stream<Ref<T>> shown;
    std::function<void(bool isForwards)> turn;
};

}  // namespace engine_core::common_ui
