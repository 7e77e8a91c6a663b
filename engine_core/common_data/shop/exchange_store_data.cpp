#include "engine_core/common_data/shop/exchange_store_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/utilities/period.h"

namespace engine_core::common_data {

using namespace master_data;

namespace {

// An end that is missing is none; one that can't be read closes the sale.
template <class Row>
bool IsOnSale(const Row& row) {
    ServerDate start(row.releaseDatetime), end(row.closedDatetime);
    return Period{start.empty() ? DateTime::Min() : start.Or(DateTime::Max()),
                  end.empty() ? DateTime::Max() : end.Or(DateTime::Min())}
        .IsOpen();
}

}  // namespace

List<Ref<ExchangeStoreData>> ExchangeStoreData::OpenOnes() {
    auto open = List<Ref<ExchangeStoreData>>::Empty();
    for (const auto& row : Tables().CommonStoreCategoryMaster().Values()) {
        auto store = New<ExchangeStoreData>(row.id);
        if (store->IsOpen()) open.Add(std::move(store));
    }
    std::ranges::stable_sort(open, std::greater(), [](const auto& store) { return store->Row().sortPriority; });
    return open;
}

bool ExchangeStoreData::IsOpen() const {
    const List<int64_t>& wanted = Row().adminTagIdList;
    const UserTagDataList& tags = User().TagDataList();
    bool isMember =
        wanted.IsEmpty() || std::ranges::any_of(tags, [&](const auto& tag) { return wanted.Contains(tag.adminTagId); });
    return isMember && IsOnSale(Row()) && !Items().IsEmpty();
}

List<Ref<const CommonStoreMasterObject>> ExchangeStoreData::Items() const {
    auto items = List<Ref<const CommonStoreMasterObject>>::Empty();
    for (const auto& row :
         Tables().CommonStoreMaster().RowsBy(&CommonStoreMasterValueObject::mCommonStoreCategoryId, MId())) {
        if (IsOnSale(row)) items.Add(&row);
    }
    std::ranges::stable_sort(items, std::greater(), [](const auto& item) { return item->sortPriority; });
    return items;
}

List<Ref<const CommonStoreLotteryCostMasterObject>> ExchangeStoreData::RefreshSteps() const {
    auto steps = List<Ref<const CommonStoreLotteryCostMasterObject>>::Empty();
    for (const auto& row : Tables().CommonStoreLotteryCostMaster().RowsBy(
             &CommonStoreLotteryCostMasterValueObject::mCommonStoreLotteryCostCategoryId,
             Row().mCommonStoreLotteryCostCategoryId)) {
        steps.Add(&row);
    }
    std::ranges::stable_sort(steps, {}, [](const auto& step) { return step->stepNumber; });
    return steps;
}

// Each step is for so many times; one for 0 times is for all that follow, and so is the last.
Ref<const CommonStoreLotteryCostMasterObject> ExchangeStoreData::RefreshPrice(int64_t refreshCount) const {
    Ref<const CommonStoreLotteryCostMasterObject> price;
    int64_t total = 0;
    for (const auto& step : RefreshSteps()) {
        price = step;
        total += step->availableCount;
        if (step->availableCount == 0 || refreshCount < total) break;
    }
    return price;
}

Optional<int64_t> ExchangeStoreData::RefreshLimit() const {
    int64_t total = 0;
    for (const auto& step : RefreshSteps()) {
        if (step->availableCount == 0) return {};
        total += step->availableCount;
    }
    return total;
}

}  // namespace engine_core::common_data
