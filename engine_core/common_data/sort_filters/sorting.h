#pragma once

#include <unordered_set>

#include "engine_core/engine_core.h"

namespace engine_core::save_data {
enum class SortOrderType : int32_t;
enum class PlainCharacterSortPriorityType : int32_t;
enum class TrainedCharacterSortPriorityType : int32_t;
enum class SceneCardSortPriorityType : int32_t;
enum class AssistEquipmentSortPriorityType : int32_t;
enum class TrainingRewardBattleSkillSortPriorityType : int32_t;
}  // namespace engine_core::save_data

// How lists of what a player owns are sorted and filtered. Each kind of thing has a sorter:
//
//     struct PlainCharacterSorter {
//         using Usage = save_data::PlainCharacterSortFilterUsageType;
//         static int64_t IdOf(const UserPlainCharacterData& character);
//         static bool Passes(const UserPlainCharacterData& character, const PlainCharacterFilterData& filter);
//         static SortKeys KeysOf(const UserPlainCharacterData& character, const PlainCharacterSortData& sort);
//     };
namespace engine_core::common_data {

// Values that decide the place of an entry, the most important first. Smaller values come first. Entries with the same
// values keep their order.
using SortKeys = std::array<int64_t, 6>;

// A key that puts higher values first. Unlike a minus sign it also works for the lowest number.
constexpr int64_t Descending(int64_t key) {
    return ~key;
}
int64_t Ordered(int64_t key, save_data::SortOrderType order);
save_data::SortOrderType Reversed(save_data::SortOrderType order);

// Whether an entry passes one group of a filter. A group without choices lets everything pass.
template <class T>
bool Accepts(const List<T>& group, const std::type_identity_t<T>& value) {
    return group.IsEmpty() || group.Contains(value);
}

// Entries that ignore the player's choice of sorting or filter. They are given by the ids of the sorter.
struct SortExceptions {
    // These come first, in this order, whatever the sorting and the filter say.
    List<int64_t> heldInFront = List<int64_t>::Empty();
    // Every filter lets them through.
    std::unordered_set<int64_t> alwaysShown = {};
};

// The rows that pass the filter, sorted. `itemOf` returns the item that a row shows.
template <class TSorter, class TRow, class TSettings, class TItemOf>
List<TRow> FilterAndSort(const List<TRow>& rows, const TSettings& settings, const SortExceptions& exceptions,
                         TItemOf itemOf) {
    List<TRow> sorted = List<TRow>::Empty();
    std::unordered_set<int64_t> held;
    for (int64_t id : exceptions.heldInFront) {
        const TRow* row = rows.Find([&](const TRow& each) { return TSorter::IdOf(itemOf(each)) == id; });
        if (row && held.insert(id).second) sorted.Add(*row);
    }
    std::vector<std::pair<SortKeys, const TRow*>> rest;
    for (const TRow& row : rows) {
        const auto& item = itemOf(row);
        int64_t id = TSorter::IdOf(item);
        if (held.contains(id)) continue;
        if (exceptions.alwaysShown.contains(id) || TSorter::Passes(item, settings.FilterData)) {
            rest.emplace_back(TSorter::KeysOf(item, settings.SortData), &row);
        }
    }
    std::stable_sort(rest.begin(), rest.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    sorted.reserve(sorted.size() + rest.size());
    for (const auto& [keys, row] : rest) sorted.Add(*row);
    return sorted;
}
// Filters and sorts a list of objects.
template <class TSorter, class TItem, class TSettings>
List<Ref<TItem>> FilterAndSort(const List<Ref<TItem>>& items, const TSettings& settings,
                               const SortExceptions& exceptions = {}) {
    return FilterAndSort<TSorter>(items, settings, exceptions,
                                  [](const Ref<TItem>& item) -> const TItem& { return *item; });
}

// The words for a sort key and for an order.
std::string LabelOf(save_data::PlainCharacterSortPriorityType key);
std::string LabelOf(save_data::TrainedCharacterSortPriorityType key);
std::string LabelOf(save_data::SceneCardSortPriorityType key);
std::string LabelOf(save_data::AssistEquipmentSortPriorityType key);
std::string LabelOf(save_data::TrainingRewardBattleSkillSortPriorityType key);
std::string LabelOf(save_data::SortOrderType order);

}  // namespace engine_core::common_data
