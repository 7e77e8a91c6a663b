/*
 * Describes the two ways in which a card can grow and shows the chosen one in a panel. A GrowthWay
 * bundles the level range, the price function and the request, so the panel needn't know which
 * kind it shows. SetWay stores it and starts the level selection; from then on each change of the
 * selected level leads to ShowPrices.
 */
#include "engine_core/common_ui/growth/growth_panel_ui.h"

#include "engine_core/common_data/characters/user_card_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/chara.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserCardData;

COMPONENT(GrowthPanelUI, levelSelectUI, prices, maxLevelObject, levelUpButton, actionText)

namespace {

template <class TApi>
Task<common_data::ReceivedRewards> Grow(Ref<UserCardData> card, int64_t afterLevel, CancellationToken token) {
    // The card is a parameter by value, so the coroutine keeps its own reference while the request
    // is under way.
    co_return common_data::ReceivedRewards(
        co_await TApi::ConnectAsync({.uCharaId = card->CharacterUId(), .level = afterLevel}, token));
}

}  // namespace

GrowthWay GrowthWay::ByLevel(Ref<UserCardData> card) {
    return {.action = Texts().Button().Enhance(),
            .range = {card->CurrentLevel().Value(), card->GetCurrentMaxLevel(), card->GetAffordableLevel()},
            .pricesOf = [card](int64_t level) { return GrowthPrice::ListOf(card->GetRequiredPoints(level)); },
            .grow = std::bind_front(Grow<networking::CharaGrowthAPI>, card)};
}

GrowthWay GrowthWay::ByLiberation(Ref<UserCardData> card) {
    return {.action = Texts().Button().Liberate(),
            .range = {card->CurrentLiberationLevel().Value(), card->GetMaxLiberationLevel(),
                      card->GetAffordableLiberationLevel()},
            .pricesOf = [card](int64_t level) -> List<GrowthPrice> {
                // If no number of pieces is known for the level, the price is shown as 0 pieces.
                return {GrowthPrice::OfPieces(card->CharacterMId(), card->GetRequiredPieces(level).ValueOr(0))};
            },
            .grow = std::bind_front(Grow<networking::CharaLiberationAPI>, card)};
}

void GrowthPanelUI::OnCreated() {
    AfterLevel().Subscribe(DestroyToken(), [this](int64_t) { ShowPrices(); });
}

void GrowthPanelUI::SetWay(GrowthWay newWay) {
    // Must come before Initialize, which sets the level and can thereby call ShowPrices through
    // the subscription; that reads the way.
    way = std::move(newWay);
    actionText->SetText(way.action);
    levelSelectUI->Initialize(way.range);
    ShowPrices();
}

void GrowthPanelUI::ShowPrices() {
    // Before the first SetWay there is no price function, and calling an empty std::function
    // throws.
    if (!way.pricesOf) return;
    bool isAtEnd = levelSelectUI->IsMaxLevel();
    levelSelectUI->Owner().SetActive(!isAtEnd);
    prices->Owner().SetActive(!isAtEnd);
    maxLevelObject->SetActive(isAtEnd);
    // The player may look at levels that he can't pay for yet, but the button stays off there:
    // with 25 affordable, level 30 shows its price and can't be bought.
    levelUpButton->SetInteractable(!isAtEnd && AfterLevel().Value() <= way.range.maxAvailableLevel);
    if (!isAtEnd) prices->SetItemDataList(way.pricesOf(AfterLevel().Value()));
}

}  // namespace engine_core::common_ui
