#include "engine_core/pages/trained_characters/trained_character_lists.h"

#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::RewardData;
using common_data::UserTrainedCharacterData;
using save_data::TrainedCharacterSortFilterUsageType;
using enum TrainedCharacterHubPageType;

COMPONENT(UserTrainedCharacterListPageBase, scroll)
COMPONENT(TrainedCharacterInventoryPage, sellButton, editFavoriteButton)
COMPONENT(TrainedCharacterFavoritePage, confirmButton)
COMPONENT(TrainedCharacterSellPage, confirmButton, editFavoriteButton)

Task<PageResult> UserTrainedCharacterListPageBase::OnPreOpen() {
    scroll->SetUsageType(UsageType());
    OnTap(scroll, [this](const Ref<Row>& row, CancellationToken token) { return OnIconTapped(row, token); });
    OnHold(scroll, [this](const Ref<Row>& row, CancellationToken token) { return ShowDetail(row, token); });
    if (TransitionType() == PageTransitionType::OpenPage) rows.Clear();
    UpdateScroll();
    for (const Ref<Row>& row : rows) {
        if (!KeepsMark(*row)) row->isMarked.Set(IsMarkedAtFirst(*row->targetData));
    }
    co_return PageResult::Success;
}

void UserTrainedCharacterListPageBase::UpdateScroll() {
    std::set<int64_t> formed;
    for (const auto& deck : User().FormationDeckEquipmentData().Decks()) {
        for (const common_data::FormationSlot& slot : deck->Formation().Slots()) {
            if (slot.character) formed.insert(slot.character->TrainedCharacterUId());
        }
    }
    std::map<int64_t, Ref<Row>> known;
    for (const Ref<Row>& row : rows) known[row->targetData->TrainedCharacterUId()] = row;
    rows.Clear();
    for (const Ref<UserTrainedCharacterData>& character : User().TrainedCharacterDataTable().DataList()) {
        Ref<Row>& row = known[character->TrainedCharacterUId()];
        if (!row) {
            row = New<Row>(character);
            row->isMarked.Set(IsMarkedAtFirst(*character));
        }
        row->isFormed = ShowsWhoPlays() && (formed.contains(character->TrainedCharacterUId()) ||
                                            !character->FeatureLockTypeList().IsEmpty());
        rows.Add(row);
    }
    scroll->UpdateItemDataList(rows);
    scroll->ShowPossessionCount(rows.Count(), Tables().ConfigMaster().FindUserTrainedCharacterCountMax());
}

std::set<int64_t> UserTrainedCharacterListPageBase::MarkedUIds() const {
    std::set<int64_t> ids;
    for (const Ref<Row>& row : rows) {
        if (row->isMarked.Value()) ids.insert(row->targetData->TrainedCharacterUId());
    }
    return ids;
}

Task<> UserTrainedCharacterListPageBase::ShowDetail(Ref<Row> row, CancellationToken token) {
    co_await Open<UserTrainedCharacterDetailModal>({.pages = {row->targetData, *scroll, &Row::targetData},
                                                    .canLock = CanLockInDetail(),
                                                    .showsLibrary = LeadsToLibrary()},
                                                   token);
}

TrainedCharacterSortFilterUsageType TrainedCharacterInventoryPage::UsageType() const {
    return TrainedCharacterSortFilterUsageType::TrainedCharacterInventoryPage;
}

Task<PageResult> TrainedCharacterInventoryPage::OnPreOpen() {
    OnTap(sellButton, [this] { Manager()->OpenPage(TrainedCharacterSell); });
    OnTap(editFavoriteButton, [this] { Manager()->OpenPage(TrainedCharacterFavorite); });
    return UserTrainedCharacterListPageBase::OnPreOpen();
}

TrainedCharacterSortFilterUsageType TrainedCharacterFavoritePage::UsageType() const {
    return TrainedCharacterSortFilterUsageType::TrainedCharacterFavoritePage;
}

bool TrainedCharacterFavoritePage::IsMarkedAtFirst(const UserTrainedCharacterData& character) const {
    return character.IsLocked().Value();
}

Task<PageResult> TrainedCharacterFavoritePage::OnPreOpen() {
    OnTap(confirmButton, [this](CancellationToken token) { return Apply(token); });
    PageResult result = co_await UserTrainedCharacterListPageBase::OnPreOpen();
    savedUIds = MarkedUIds();
    confirmButton->SetInteractable(false);
    co_return result;
}

Task<> TrainedCharacterFavoritePage::OnIconTapped(Ref<Row> row, CancellationToken) {
    row->isMarked.Set(!row->isMarked.Value());
    confirmButton->SetInteractable(HasChanges());
    co_return;
}

Task<bool> TrainedCharacterFavoritePage::AskToDiscard(CancellationToken token) {
    return OpenConfirmationClearFavoritesModalAsync(std::move(token));
}

Task<> TrainedCharacterFavoritePage::Apply(CancellationToken token) {
    std::set<int64_t> marked = MarkedUIds();
    // The request contains all favorites, since the server unlocks all other characters.
    co_await networking::CharaVariableLockBulkAPI::ConnectAsync({.idList = {marked.begin(), marked.end()}}, token);
    savedUIds = marked;
    co_await PrevPageAsync(token);
}

TrainedCharacterSortFilterUsageType TrainedCharacterSellPage::UsageType() const {
    return TrainedCharacterSortFilterUsageType::TrainedCharacterSellPage;
}

Task<PageResult> TrainedCharacterSellPage::OnPreOpen() {
    OnTap(confirmButton, [this](CancellationToken token) { return Sell(token); });
    OnTap(editFavoriteButton, [this] { Manager()->OpenPage(TrainedCharacterFavorite); });
    PageResult result = co_await UserTrainedCharacterListPageBase::OnPreOpen();
    UpdateButton();
    co_return result;
}

void TrainedCharacterSellPage::UpdateButton() {
    confirmButton->SetInteractable(!MarkedUIds().empty());
}

Task<> TrainedCharacterSellPage::OnIconTapped(Ref<Row> row, CancellationToken token) {
    // A character who is protected or plays in a team can't be sold. His details show the reason.
    if (!CanBeSold(*row)) co_return co_await ShowDetail(row, token);
    row->isMarked.Set(!row->isMarked.Value());
    UpdateButton();
}

Task<> TrainedCharacterSellPage::Sell(CancellationToken token) {
    const auto& table = User().TrainedCharacterDataTable();
    auto sold = List<Ref<UserTrainedCharacterData>>::Empty();
    auto ids = List<int64_t>::Empty();
    for (int64_t id : MarkedUIds()) {
        if (auto character = table.GetValueOrDefault(id)) {
            sold.Add(character);
            ids.Add(id);
        }
    }
    if (!co_await Open<UserTrainedCharacterSellConfirmationModal>({.characters = sold}, token)) co_return;
    auto gains = List<RewardData>::Empty();
    for (auto [pointMId, value] : common_data::CalcSaleGains(sold)) {
        if (auto point = master_data::PointMasterObject::FindRow(pointMId))
            gains.Add(RewardData::OfPoint(*point, value));
    }
    co_await networking::CharaVariableSellAPI::ConnectAsync({.idList = ids}, token);
    UpdateScroll();
    UpdateButton();
    co_await Open<RewardGotModal>({.rewardDataList = gains}, token);
}

}  // namespace engine_core::pages
