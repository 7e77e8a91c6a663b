#include "engine_core/pages/equipment/assist_equipment_pages.h"

#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/lists/sort_filter_windows.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/chara_variable_trainer.h"
#include "engine_core/pages/equipment/assist_equipment_room.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserAssistEquipmentData;

COMPONENT(AssistEquipmentPageManager)
COMPONENT(AssistEquipmentInventoryPage, equipment, favoriteButton, sellButton, bulkSellButton)
COMPONENT(AssistEquipmentFavoritePage, equipment, applyButton)
COMPONENT(AssistEquipmentSellPage, equipment, selectedText, clearButton, sellButton)

NEWS_AT(FunctionHub, Equipment) {
    constexpr auto Content = common_data::LockTargetContentType::TrainingDeckAssistEquipmentSlots;
    if (!User().ContentLockStatusData().IsUnlocked(Content)) return false;
    const auto& save = save_data::LocalSaveManager::SaveData().UserSaveData;
    return User().AssistEquipmentDataTable().DataList().Any(
        [&](const auto& equipment) { return save.HasNewAssistEquipment(equipment->AssistEquipmentUId()); });
}

Task<PageResult> AssistEquipmentListPageBase::OnPreOpen() {
    equipment->SetUsageType(UsageType());
    OnTap(equipment,
          [this](Ref<Row> row, CancellationToken token) { return Choose(std::move(row), std::move(token)); });
    OnHold(equipment,
           [this](Ref<Row> row, CancellationToken token) { return ShowDetail(std::move(row), std::move(token)); });
    rows.Clear();
    ShowEquipment();
    co_return PageResult::Success;
}

void AssistEquipmentListPageBase::ShowEquipment() {
    std::unordered_map<int64_t, Ref<Row>> known;
    for (const Ref<Row>& row : rows) known.emplace(row->targetData->AssistEquipmentUId(), row);
    rows = List<Ref<Row>>::Empty();
    for (const Ref<UserAssistEquipmentData>& each : User().AssistEquipmentDataTable().DataList()) {
        Ref<Row>& row = known[each->AssistEquipmentUId()];
        if (!row) row = New<Row>(each, IsMarkedAtFirst(*each));
        row->isFormed = User().TrainingSupportBoosterDeckEquipmentData().IsFormed(*each);
        rows.Add(row);
    }
    equipment->UpdateItemDataList(rows);
    equipment->ShowPossessionCount(rows.Count(), MaxAssistEquipmentCount());
    ShowMarks();
}

Task<> AssistEquipmentListPageBase::ShowDetail(Ref<Row> row, CancellationToken token) {
    co_await Open<UserAssistEquipmentDetailModal>({.pages = {row->targetData, *equipment, &Row::targetData},
                                                   .canLock = CanLock(),
                                                   .canSell = true,
                                                   .canRelottery = true},
                                                  token);
    ShowEquipment();
}

List<Ref<UserAssistEquipmentData>> AssistEquipmentListPageBase::Marked() const {
    auto marked = List<Ref<UserAssistEquipmentData>>::Empty();
    for (const Ref<Row>& row : rows) {
        if (row->isMarked.Value()) marked.Add(row->targetData);
    }
    return marked;
}

Task<PageResult> AssistEquipmentInventoryPage::OnPreOpen() {
    auto leadsTo = [this](AssistEquipmentPageType page) { return [this, page] { Manager()->OpenPage(page); }; };
    OnTap(favoriteButton, leadsTo(AssistEquipmentPageType::AssistEquipmentFavorite));
    OnTap(sellButton, leadsTo(AssistEquipmentPageType::AssistEquipmentSell));
    OnTap(bulkSellButton, [this](CancellationToken token) { return SellInBulk(std::move(token)); });
    return AssistEquipmentListPageBase::OnPreOpen();
}

Task<> AssistEquipmentInventoryPage::SellInBulk(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    while (co_await Open<AssistEquipmentBulkSellFilterModal>({Usage::AssistEquipmentBulkSellModal}, token)) {
        // The filter is read each time, because the settings of other lists may have replaced the object.
        const auto& filter = save_data::LocalSaveManager::SaveData()
                                 .SortFilterSaveData.GetSortFilterData(Usage::AssistEquipmentBulkSellModal)
                                 .FilterData;
        auto targets = List<Ref<UserAssistEquipmentData>>::Empty();
        for (const Ref<Row>& row : Rows()) {
            // A filter that lets everything pass counts as not set.
            bool isMeant = filter.IsFilter() && common_data::AssistEquipmentSorter::Passes(*row->targetData, filter);
            if (isMeant && row->CanBeSold()) targets.Add(row->targetData);
        }
        if (targets.IsEmpty()) {
            co_await Tell({.title = texts.NoSaleTargetTitle(), .content = texts.NoSaleTargetContent()}, token);
        } else if (co_await SellEquipment(targets, [this] { ShowEquipment(); }, token)) {
            co_return;
        }
    }
}

// Favorites.

Task<PageResult> AssistEquipmentFavoritePage::OnPreOpen() {
    OnTap(applyButton, [this](CancellationToken token) { return Apply(std::move(token)); });
    return AssistEquipmentListPageBase::OnPreOpen();
}

Task<> AssistEquipmentFavoritePage::Choose(Ref<Row> row, CancellationToken) {
    row->isMarked.Set(!row->isMarked.Value());
    ShowMarks();
    co_return;
}

bool AssistEquipmentFavoritePage::HasChanges() const {
    return Rows().Any([](const Ref<Row>& row) { return row->isMarked.Value() != row->targetData->IsLocked().Value(); });
}

Task<bool> AssistEquipmentFavoritePage::AskToDiscard(CancellationToken token) {
    return OpenConfirmationClearFavoritesModalAsync(std::move(token));
}

Task<> AssistEquipmentFavoritePage::Apply(CancellationToken token) {
    auto ids = List<int64_t>::Empty();
    for (const auto& each : Marked()) ids.Add(each->AssistEquipmentUId());
    co_await networking::CharaVariableTrainerLockBulkAPI::ConnectAsync({.idList = ids}, token);
    co_await PrevPageAsync(token);
}

// Sale.

Task<PageResult> AssistEquipmentSellPage::OnPreOpen() {
    OnTap(clearButton, [this] {
        for (const Ref<Row>& row : Rows()) row->isMarked.Set(false);
        ShowMarks();
    });
    OnTap(sellButton, [this](CancellationToken token) { return Sell(std::move(token)); });
    return AssistEquipmentListPageBase::OnPreOpen();
}

Task<> AssistEquipmentSellPage::Choose(Ref<Row> row, CancellationToken token) {
    if (!row->CanBeSold()) return ShowDetail(std::move(row), std::move(token));
    row->isMarked.Set(!row->isMarked.Value());
    ShowMarks();
    return {};
}

void AssistEquipmentSellPage::ShowMarks() {
    // Equipment that was locked in the meantime isn't sold.
    for (const Ref<Row>& row : Rows()) {
        if (!row->CanBeSold()) row->isMarked.Set(false);
    }
    int32_t count = Marked().Count();
    selectedText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(count, Rows().Count()));
    clearButton->SetInteractable(count > 0);
    sellButton->SetInteractable(count > 0);
}

Task<> AssistEquipmentSellPage::Sell(CancellationToken token) {
    co_await SellEquipment(Marked(), [this] { ShowEquipment(); }, token);
}

}  // namespace engine_core::pages
