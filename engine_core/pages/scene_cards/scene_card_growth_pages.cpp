#include "engine_core/pages/scene_cards/scene_card_growth_pages.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/scene_cards/scene_card_modals.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserSceneCardData;

COMPONENT(SceneCardGrowthPageManager)
COMPONENT(SceneCardGrowthSelectionPage, cards)
COMPONENT(SceneCardGrowthDetailPage, flipperUI, cardImage, nameText, levelText, maxLevelText, detailButton, skills,
          levelUpTab, liberationTab, levelUpBadge, liberationBadge, growthPanel, levelUpEffect)

namespace {

List<Ref<UserSceneCardData>> Owned() {
    return common_data::UserDataManager::Instance().UserData().SceneCardDataTable().DataList();
}

}  // namespace

SectionArgs<SceneCardGrowthPageType> SceneCardGrowthPageManager::FirstPage() const {
    bool hasTarget = Arguments().targetSceneCardMId != 0 && cards.ExistsFocusedData();
    return {hasTarget ? SceneCardGrowthPageType::SceneCardGrowthDetail
                      : SceneCardGrowthPageType::SceneCardGrowthSelection};
}

Task<PageResult> SceneCardGrowthPageManager::OnPreOpen() {
    if (TransitionType() == PageTransitionType::OpenPage) {
        auto candidates = List<Ref<UserSceneCardData>>::Empty();
        Ref<UserSceneCardData> target;
        for (const Ref<UserSceneCardData>& each : Owned()) {
            bool isTarget = each->CharacterMId() == Arguments().targetSceneCardMId;
            if (isTarget) target = each;
            if (isTarget || Arguments().candidateSceneCardMIds.Contains(each->CharacterMId())) candidates.Add(each);
        }
        cards = target ? Cards(candidates, target) : Cards(Owned());
    }
    return ChildPageManagerBase::OnPreOpen();
}

Task<PageResult> SceneCardGrowthSelectionPage::OnPreOpen() {
    OnTap(cards, [this](Ref<UserSceneCardData> card, CancellationToken) {
        Manager()->cards = {cards->DataList(), card};
        return Manager()->OpenPageAsync(SceneCardGrowthPageType::SceneCardGrowthDetail, Manager()->DestroyToken());
    });
    OnHold(cards, [this](Ref<UserSceneCardData> card, CancellationToken token) {
        return Open<UserSceneCardDetailModal>({.pages = {card, *cards}}, token);
    });
    cards->SetUsageType(save_data::SceneCardSortFilterUsageType::SceneCardGrowthSelectionPage);
    cards->SetItemDataList(Owned());
    cards->UnfocusData();
    co_return PageResult::Success;
}

Task<PageResult> SceneCardGrowthDetailPage::OnPreOpen() {
    flipperUI->SetShowHide(Manager()->cards.Count() > 1);
    flipperUI->OnRequestPrevious().Subscribe(RxToken(), [this](Unit) { Turn(false); });
    flipperUI->OnRequestNext().Subscribe(RxToken(), [this](Unit) { Turn(true); });
    OnTap(detailButton, [this](CancellationToken token) {
        return Open<UserSceneCardDetailModal>({.pages = card}, std::move(token));
    });
    OnTap(growthPanel->levelUpButton, [this](CancellationToken token) { return Grow(std::move(token)); });
    OnChange(liberationTab, [this](bool isOn) {
        isLiberating = isOn;
        ShowGrowth();
    });
    growthPanel->AfterLevel().Subscribe(RxToken(), [this](int64_t) { ShowPreview(); });
    isLiberating = liberationTab->IsOn();
    SetData(Manager()->cards.FocusedData());
    co_return PageResult::Success;
}

void SceneCardGrowthDetailPage::Turn(bool isForwards) {
    isForwards ? Manager()->cards.FocusNextData() : Manager()->cards.FocusPreviousData();
    SetData(Manager()->cards.FocusedData());
}

void SceneCardGrowthDetailPage::SetData(Ref<UserSceneCardData> data) {
    card = std::move(data);
    CancellationToken token = watch.Renew(RxToken());
    Detach(cardImage->SetDataAsync(card->CharacterMId(), token));
    nameText->SetText(card->SceneCardData()->Name());
    ShowGrowth();
    // Replies raise it in place.
    for (const auto* level : {&card->CurrentLevel(), &card->CurrentLiberationLevel()}) {
        level->AsStream().Skip(1).Subscribe(token, [this](int64_t) { ShowGrowth(); });
    }
}

void SceneCardGrowthDetailPage::ShowGrowth() {
    if (!card) return;
    levelText->SetPlainText(localizations::LocalizationManager::Instance().ParamUnitAndFormat().FormatGrowthLevel(
        card->CurrentLevel().Value(), card->GetCurrentMaxLevel()));
    levelUpBadge->SetActive(card->CanNextLevelUp());
    liberationBadge->SetActive(card->CanNextLiberationLevelUp());
    growthPanel->SetWay(isLiberating ? GrowthWay::ByLiberation(card, SceneCardPiecePicture(card->CharacterMId()))
                                     : GrowthWay::ByLevel(card));
    ShowPreview();
}

void SceneCardGrowthDetailPage::ShowPreview() {
    if (!card) return;
    bool isAtEnd = growthPanel->levelSelectUI->IsMaxLevel();
    int64_t after = growthPanel->AfterLevel().Value(), now = card->CurrentLevel().Value();
    skills->SetItemDataList(SceneCardSkills(*card, isLiberating || isAtEnd ? now : after));
    // Liberation only lets the card rise higher.
    maxLevelText->Owner().SetActive(isLiberating && !isAtEnd);
    const std::string highest =
        localizations::LocalizationManager::Instance().ParamUnitAndFormat().CharacterMaxLevelFormat();
    maxLevelText->SetPlainText("▶ " + Format(highest, card->GetMaxLevel(after)));
}

Task<> SceneCardGrowthDetailPage::Grow(CancellationToken token) {
    Ref<UserSceneCardData> grown = card;
    bool byLiberation = isLiberating;
    int64_t before = (byLiberation ? grown->CurrentLiberationLevel() : grown->CurrentLevel()).Value();
    SceneCardGrowthModalArgs question{grown, growthPanel->AfterLevel().Value()};
    bool hasGrown = byLiberation ? co_await Open<SceneCardLiberationLevelUpConfirmationModal>(question, token)
                                 : co_await Open<SceneCardLevelUpConfirmationModal>(question, token);
    if (!hasGrown) co_return;
    const auto& texts = localizations::LocalizationManager::Instance().ModalTitleAndMessage();
    // The one whose moment it is celebrates.
    co_await levelUpEffect->PlayAsync(
        {.characterImageId = grown->SceneCardData()->Row().parentMCharaId,
         .title = byLiberation ? texts.AbilityLiberationLevelUp() : texts.EnhancementLevelUp(),
         .name = grown->SceneCardData()->Name(),
         .beforeLevel = before,
         .afterLevel = question.afterLevel},
        token);
}

}  // namespace engine_core::pages
