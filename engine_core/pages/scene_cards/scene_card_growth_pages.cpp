#include "engine_core/pages/scene_cards/scene_card_growth_pages.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/scene_cards/scene_card_modals.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/news.h"
#include "engine_core/pages/tutorial/feature_introductions.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserSceneCardData;

COMPONENT(SceneCardGrowthPageManager)
COMPONENT(SceneCardGrowthSelectionPage, cards)
COMPONENT(SceneCardGrowthDetailPage, flipperUI, cardImage, nameText, levelText, maxLevelText, detailButton, background,
          powers, levelUpTab, liberationTab, levelUpBadge, liberationBadge, growthPanel, levelUpEffect)

namespace {

List<Ref<UserSceneCardData>> Owned() {
    return User().SceneCardDataTable().DataList();
}

}  // namespace

NEWS_AT(FunctionHub, GrowableSceneCards) {
    return User().SceneCardDataTable().DataList().Any([](const auto& card) { return card->CanGrow(); });
}

Destination<SceneCardGrowthPageType> SceneCardGrowthPageManager::FirstPage() const {
    bool hasTarget = Arguments().targetSceneCardMId != 0 && cards.ExistsFocusedData();
    return {hasTarget ? SceneCardGrowthPageType::SceneCardGrowthDetail
                      : SceneCardGrowthPageType::SceneCardGrowthSelection};
}

Task<PageResult> SceneCardGrowthPageManager::OnPreOpen() {
    if (TransitionType() == PageTransitionType::OpenPage)
        cards = ChooseGrowingCards(Owned(), Arguments().targetSceneCardMId, Arguments().candidateSceneCardMIds);
    return ChildPageManagerBase::OnPreOpen();
}

Task<PageResult> SceneCardGrowthSelectionPage::OnPreOpen() {
    OnTap(cards, [this](Ref<UserSceneCardData> card, CancellationToken) {
        latest = {};
        Manager()->cards = {cards->DataList(), card};
        return Manager()->OpenPageAsync(SceneCardGrowthPageType::SceneCardGrowthDetail, Manager()->DestroyToken());
    });
    OnHold(cards, [this](Ref<UserSceneCardData> card, CancellationToken token) {
        return Open<UserSceneCardDetailModal>({.pages = {card, *cards}}, token);
    });
    cards->SetUsageType(save_data::SceneCardSortFilterUsageType::SceneCardGrowthSelectionPage);
    cards->SetItemDataList(Owned());
    co_return PageResult::Success;
}

Task<PageResult> SceneCardGrowthSelectionPage::OnBeforeFadeIn() {
    auto seen = Manager()->cards.FocusedData();
    if (std::exchange(latest, seen) != seen) ShowLatest(*cards, seen);
    return PageBase::OnBeforeFadeIn();
}

Task<PageResult> SceneCardGrowthSelectionPage::OnAfterFadeIn() {
    Detach(OpenLockContentModalAsync(common_data::LockTargetContentType::TrainingDeckSceneCardSlot1, RxToken()));
    co_return PageResult::Success;
}

Task<PageResult> SceneCardGrowthDetailPage::OnPreOpen() {
    OnTap(detailButton, [this](CancellationToken token) {
        return Open<UserSceneCardDetailModal>({.pages = Pages()}, std::move(token));
    });
    return CardGrowthPageBase::OnPreOpen();
}

void SceneCardGrowthDetailPage::ShowCard(CancellationToken token) {
    Detach(cardImage->SetDataAsync(card->CharacterMId(), std::move(token)));
    nameText->SetText(card->SceneCardData()->Name());
    background->SetColor(card->SceneCardData()->GrowthType());
}

void SceneCardGrowthDetailPage::ShowLevel() {
    levelText->SetPlainText(
        Texts().ParamUnitAndFormat().FormatGrowthLevel(card->CurrentLevel().Value(), card->GetCurrentMaxLevel()));
}

void SceneCardGrowthDetailPage::ShowPreview(bool) {
    bool isAtEnd = growthPanel->levelSelectUI->IsMaxLevel();
    // Only liberation changes the highest level.
    maxLevelText->Owner().SetActive(IsLiberating() && !isAtEnd);
    const std::string highest = Texts().ParamUnitAndFormat().CharacterMaxLevelFormat();
    maxLevelText->SetPlainText("▶ " + Format(highest, card->GetMaxLevel(growthPanel->AfterLevel().Value())));
}

GrowthWay SceneCardGrowthDetailPage::Liberation() const {
    return GrowthWay::ByLiberation(card);
}

Task<Optional<common_data::ReceivedRewards>> SceneCardGrowthDetailPage::Ask(int64_t afterLevel,
                                                                            CancellationToken token) {
    SceneCardGrowthModalArgs question{card, afterLevel};
    co_return IsLiberating() ? co_await Open<SceneCardLiberationLevelUpConfirmationModal>(question, token)
                             : co_await Open<SceneCardLevelUpConfirmationModal>(question, token);
}

}  // namespace engine_core::pages
