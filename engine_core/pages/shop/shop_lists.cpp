#include "engine_core/pages/shop/shop_lists.h"

#include "engine_core/common_data/shop/billing_reward_bonus_category.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/pages/shop/shop_windows.h"
#include "engine_core/pages/shop/subscription_ui.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/save_data/seen_ids.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_data;
using web_assets::WebAssetUrlGetter;

COMPONENT(PackMarksUI, appeal, appealText, newBadge, soldOut, cover, coverText)
COMPONENT(PackOfferUI, marks, priceText, pointIcon, buyButton, buyText, leftText, timeLeft, lock, lockText, opening)
COMPONENT(PackRewardItem, icon, paidLabel)
COMPONENT(PackRewardStrip)
COMPONENT(PackRowBase, buyButton, nameText, offer)
COMPONENT(ShopPackScrollItem, rewards, picture)
COMPONENT(ShopPackScroll)
COMPONENT(ShopPassScrollItem, infoButton, picture, description, stampText)
COMPONENT(ShopPassScroll)
COMPONENT(ShopPackBannerScrollItem, picture, nameText, description, timeLeft, marks)
COMPONENT(ShopPackBannerScroll)
COMPONENT(ShopExchangeBanner, picture, nameText)
COMPONENT(ShopExchangeBannerList)
COMPONENT(ShopExchangeScrollDynamicItem, title, titleText, banners)
COMPONENT(ShopExchangeStreetScroll)

namespace {

// Ends that are a year or more away aren't shown: nobody has to hurry.
constexpr int32_t MostDaysLeft = 365;

// In days, hours and minutes.
std::string TimeLeftText(TimeSpan left) {
    const auto& units = Texts().ParamUnitAndFormat();
    std::string text = Texts().CommonNoun().BuyRemainTime();
    if (left.Days() > 0) text += std::to_string(left.Days()) + units.DayUnit();
    if (left.Hours() > 0) text += std::to_string(left.Hours()) + units.HourUnit();
    return text + std::to_string(left.Minutes()) + units.MinuteUnit();
}

// Whether to show now how the pack's lock bursts. Remembers that it has been shown.
bool RememberOpening(const ShownPack& pack) {
    if (pack.stepBefore.empty() || pack.obstacle != PackObstacle::None) return false;
    save_data::SeenIds seen(
        save_data::LocalSaveManager::SaveData().ShopSaveData.shopConfirmedStepUpUnlockEffectBillingRewardIdString);
    if (seen.Contains(pack.pack.mBillingRewardBonusId)) return false;
    seen.Add({pack.pack.mBillingRewardBonusId});
    return true;
}

// How far the player has scrolled the rewards of each pack, as long as the game runs.
std::map<int64_t, float>& StripPlaces() {
    static std::map<int64_t, float> places;
    return places;
}

}  // namespace

void PackMarksUI::Show(PackObstacle obstacle, const std::string& praise, bool isNews) {
    const auto& texts = Texts().CommonMessage();
    appeal->SetActive(!praise.empty());
    appealText->SetText(praise);
    newBadge->SetActive(isNews);
    soldOut->SetActive(obstacle == PackObstacle::SoldOut);
    cover->SetActive(obstacle == PackObstacle::Banned || obstacle == PackObstacle::MonthLimit);
    coverText->SetText(obstacle == PackObstacle::Banned ? texts.PurchaseLimitBan() : texts.PurchaseLimit());
}

void PackOfferUI::Show(const ShownPack& pack, CancellationToken token) {
    bool isSoldOut = pack.obstacle == PackObstacle::SoldOut;
    timeLeft->Show(isSoldOut ? DateTime::Max() : pack.EndAt(), TimeLeftText, MostDaysLeft);
    marks->Show(pack.obstacle, isSoldOut ? std::string() : ServerText(pack.pack.appealText), pack.isNews);
    leftText->SetPlainText(pack.pack.buyLimit < 1 || isSoldOut ? std::string()
                                                               : Format(Texts().CommonMessage().BuyRemainCount(),
                                                                        pack.pack.buyLimit - pack.pack.buyCount));
    ShowPrice(pack, std::move(token));
    ShowLock(pack);
}

void PackOfferUI::ShowPrice(const ShownPack& pack, CancellationToken token) {
    const PackPrice& price = pack.price;
    priceText->SetPlainText(price.text);
    priceText->SetColor(value_assets::ColorValueAssetLoader::GetValue(price.canPay ? "possession_preview.normal"
                                                                                   : "possession_preview.shortage"));
    bool hasIcon = price.pointMId != 0 && !price.isFree;
    pointIcon->Owner().SetActive(hasIcon);
    if (hasIcon) Detach(pointIcon->SetDataAsync(price.pointMId, std::move(token)));
    const auto& texts = Texts().Button();
    buyText->SetText(price.isFree                      ? texts.FreeBuy()
                     : pack.way == PurchaseType::Price ? texts.DoBuy()
                                                       : texts.ExchangeButton());
    buyButton->SetInteractable(pack.obstacle == PackObstacle::None && price.canPay);
}

void PackOfferUI::ShowLock(const ShownPack& pack) {
    lock->SetActive(pack.obstacle == PackObstacle::StepBefore);
    lockText->SetPlainText(Format(Texts().CommonNoun().StepUpLock(), pack.stepBefore));
    opening->SetActive(false);
    opening->SetActive(RememberOpening(pack));
}

void PackRewardItem::SetDataProtected(const PackReward& reward, CancellationToken rxToken) {
    paidLabel->SetActive(reward.isPaid);
    Detach(icon->LoadAndSettingViewAsync(reward.reward, std::move(rxToken)));
}

void PackRowBase::SetDataProtected(const ShownPack& pack, CancellationToken rxToken) {
    nameText->SetPlainText(ServerText(pack.pack.name));
    offer->Show(pack, std::move(rxToken));
}

void ShopPackScrollItem::SetDataProtected(const ShownPack& pack, CancellationToken rxToken) {
    PackRowBase::SetDataProtected(pack, rxToken);
    rewards->SetItemDataList(RewardsOf(pack.pack));
    bool hasPicture = pack.pack.imageNumber > 0 && pack.pack.GetCategory() == BillingRewardBonusCategory::Normal;
    picture->Owner().Parent()->SetActive(hasPicture);
    if (hasPicture) {
        Detach(
            picture->SetImageUrlAsync(WebAssetUrlGetter::GetShopPackBannerTextureUrl(pack.pack.imageNumber), rxToken));
    }
    int64_t id = pack.pack.mBillingRewardBonusId;
    rewards->SetScrollValueNormalized(StripPlaces()[id], false);
    rewards->scrollGrid->OnPositionChanged().Subscribe(
        rxToken, [id](const Vector2& position) { StripPlaces()[id] = position.x; });
}

void ShopPassScrollItem::SetDataProtected(const ShownPack& pass, CancellationToken rxToken) {
    PackRowBase::SetDataProtected(pass, rxToken);
    description->OpenText(pass.pack.groupDescription.empty() ? pass.pack.description : pass.pack.groupDescription);
    infoButton->Owner().SetActive(!pass.pack.detailUrl.empty());
    bool isRunning = IsPassRunning(pass.pack.mBillingRewardBonusId);
    stampText->Bind("CommonNounTexts", isRunning ? "label_badge_effect_activated" : "sold_out");
    Detach(picture->SetImageUrlAsync(WebAssetUrlGetter::GetShopLoginPassBannerTextureUrl(pass.pack.imageNumber),
                                     std::move(rxToken)));
}

void ShopPackBannerScrollItem::SetDataProtected(const PackBanner& banner, CancellationToken rxToken) {
    PackObstacle obstacle = banner.Obstacle();
    nameText->SetPlainText(banner.Name());
    description->OpenText(banner.packs.First().pack.groupDescription);
    marks->Show(obstacle, obstacle == PackObstacle::None ? banner.AppealText() : std::string(), banner.IsNews());
    timeLeft->Show(obstacle == PackObstacle::SoldOut ? DateTime::Max() : banner.EndAt(), TimeLeftText, MostDaysLeft);
    Detach(picture->SetImageUrlAsync(WebAssetUrlGetter::GetShopPackBannerTextureUrl(banner.imageNumber),
                                     std::move(rxToken)));
}

List<ExchangeStreet> ExchangeStreet::OpenOnes() {
    auto streets = List<ExchangeStreet>::Empty();
    for (const auto& store : ExchangeStoreData::OpenOnes()) {
        int64_t type = store->Row().type;
        ExchangeStreet* street = streets.Find(&ExchangeStreet::type, type);
        if (!street) {
            streets.Add({.type = type});
            street = &streets.Last();
        }
        street->stores.Add(store);
    }
    std::ranges::stable_sort(streets, {}, &ExchangeStreet::type);
    return streets;
}

void ShopExchangeBanner::SetDataProtected(const Ref<ExchangeStoreData>& store, CancellationToken rxToken) {
    nameText->SetPlainText(store->Name());
    Detach(picture->SetImageUrlAsync(WebAssetUrlGetter::GetShopExchangeBannerTextureUrl(store->Row().imageNumber),
                                     std::move(rxToken)));
}

void ShopExchangeScrollDynamicItem::SetDataProtected(const ExchangeStreet& street, CancellationToken) {
    enum Type { Other, Limited, Daily, Item };
    const auto& texts = Texts().CommonNoun();
    title->SetStyle(street.type == Limited ? "label-hot" : "label-plain");
    titleText->SetText(street.type == Limited ? texts.ExchangeLimited()
                       : street.type == Daily ? texts.ExchangeDaily()
                       : street.type == Item  ? texts.ItemExchange()
                                              : Texts().Button().Exchange());
    banners->SetItemDataList(street.stores);
    OnTap(banners, [](const Ref<ExchangeStoreData>& store, CancellationToken token) {
        return common_ui::Open<ShopExchangeModal>({store->MId()}, std::move(token));
    });
}

}  // namespace engine_core::pages
