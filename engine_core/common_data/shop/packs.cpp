#include "engine_core/common_data/shop/packs.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/shop/billing_reward_bonus_category.h"
#include "engine_core/common_data/shop/billing_reward_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_shop_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/utilities/endless.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using apps::AppTime;
using framework::ServerDate;
using save_data::LocalSaveManager;

namespace {

save_data::ShopLocalSaveData& Saved() {
    return LocalSaveManager::SaveData().ShopSaveData;
}

bool IsSoldOut(const Pack& pack) {
    return pack.buyLimit > 0 && pack.buyCount >= pack.buyLimit;
}

bool IsFree(const Pack& pack) {
    auto product = BillingRewardData::TryCreate(pack.mBillingRewardId);
    return product && product->IsFree();
}

bool HasPass(const Pack& pack) {
    int64_t tagId = 0;
    for (const auto& pass : Tables().LoginPassMaster().RowsBy(
             &master_data::LoginPassMasterValueObject::mBillingRewardBonusId, pack.mBillingRewardBonusId)) {
        tagId = pass.adminTagId;
    }
    return tagId > 0 && std::ranges::any_of(User().TagDataList(), [&](const networking::NativeApiTag& tag) {
               return tag.adminTagId == tagId && tag.ExpireAtDateTime() > AppTime::Now();
           });
}

bool IsOverMonthLimit(const Pack& pack) {
    const UserPaymentData& payment = User().PaymentData();
    auto product = BillingRewardData::TryCreate(pack.mBillingRewardId);
    return product && payment.HasRegisteredBirthday() &&
           product->Row().price + payment.MonthPayment() > payment.MonthPaymentLimit();
}

bool IsBonus(const networking::PrizeJsonWrap& prize) {
    if (prize.type == "chatStamp" || prize.type == "title" || prize.type == "icon") return false;
    auto point = prize.type == "point" ? Tables().PointMaster().FindData(prize.args.mPointId) : nullptr;
    return !point || point->lawType != 0;
}

}  // namespace

PurchaseType WayToPay() {
    auto way = static_cast<PurchaseType>(Saved().shopCurrentPurchaseType);
    if (way == PurchaseType::ExternalPayment) return way;
    bool isPoint = way == PurchaseType::Point && User().ProfileData().IsCompanyUser();
    return isPoint ? PurchaseType::Point : PurchaseType::Price;
}

void SwitchWayToPay() {
    PurchaseType next = PurchaseType::Price;
    if (WayToPay() == PurchaseType::Price) next = PurchaseType::ExternalPayment;
    if (WayToPay() == PurchaseType::ExternalPayment && User().ProfileData().IsCompanyUser()) next = PurchaseType::Point;
    Saved().isShopPurchaseTypeChangeFlag = true;
    Saved().shopCurrentPurchaseType = static_cast<int64_t>(next);
    LocalSaveManager::SaveSoon();
}

bool CanSwitchWayToPay() {
    int64_t webPoint = WebPaymentPointMId();
    return Saved().isShopPurchaseTypeChangeFlag || User().ProfileData().IsCompanyUser() ||
           (webPoint > 0 && Balance(webPoint) > 0);
}

PackPrice PriceOf(const Pack& pack, PurchaseType way) {
    const auto& texts = Texts().Button();
    auto product = BillingRewardData::TryCreate(pack.mBillingRewardId);
    // The tables lack what this pack sells: it can't be bought.
    if (!product) return {};
    if (way == PurchaseType::Price) {
        bool isFree = product->IsFree();
        return {.text = isFree ? texts.Free() : product->PriceText(), .isFree = isFree, .canPay = true};
    }
    auto offer = way == PurchaseType::ExternalPayment ? product->WebPointOffer() : product->PointOffer();
    if (!offer) return {};
    bool isFree = offer->value == 0;
    return {.pointMId = offer->mPointId,
            .value = offer->value,
            .text = isFree ? texts.Free() : Format("{0:N0}", offer->value),
            .isFree = isFree,
            .canPay = Balance(offer->mPointId) >= offer->value};
}

bool CanSwitchWayToPay(const List<ShownPack>& packs) {
    PurchaseType other = User().ProfileData().IsCompanyUser() ? PurchaseType::Point : PurchaseType::ExternalPayment;
    return CanSwitchWayToPay() &&
           packs.Any([&](const ShownPack& each) { return !PriceOf(each.pack, other).text.empty(); });
}

std::string PackReward::Name() const {
    std::string name = isLocked ? Texts().CommonMessage().LockedItemName() + reward.name : reward.name;
    if (!isPaid) return name;
    return Format(Texts().ParamUnitAndFormat().TextCombineFormatColon(), name, Texts().CommonNoun().ValuePaid());
}

List<PackReward> RewardsOf(const Pack& pack) {
    auto rewards = List<PackReward>::Empty();
    auto add = [&](networking::PrizeJsonWrap prize, int64_t value, bool isPaid) {
        prize.args.value = value;
        if (auto reward = RewardData::TryCreate(prize))
            rewards.Add({*reward, isPaid, prize.args.lockId > 0, !isPaid && IsBonus(prize)});
    };
    auto product = BillingRewardData::TryCreate(pack.mBillingRewardId);
    if (product && !product->IsFree()) {
        int64_t paid = product->Row().paidPointValue;
        for (const auto& prize : product->Row().prizeJson) {
            int64_t given = prize.args.value - paid;
            if (given < 1) {
                add(prize, prize.args.value, true);
                continue;
            }
            if (paid > 0) add(prize, paid, true);
            add(prize, given, false);
        }
    }
    for (const auto& prize : pack.prizeJsonList) add(prize, prize.args.value, false);
    return rewards;
}

DateTime ShownPack::EndAt() const {
    // Among the packs on sale, only passes can be without an end.
    DateTime end = ServerDate(pack.closedDatetime).Or(DateTime::Max());
    if (pack.GetCategory() == BillingRewardBonusCategory::Secret) {
        const auto* offer = User().ShopData().FindOffer(pack.mSaleIntroductionId);
        end = offer ? offer->ExpireAtDateTime() : DateTime::Max();
    }
    return IsEndless(end) ? DateTime::Max() : end;
}

std::string PackBanner::Name() const {
    const Pack& first = packs.First().pack;
    return ServerText(first.groupName.empty() ? first.name : first.groupName);
}

std::string PackBanner::AppealText() const {
    const Pack* best = nullptr;
    auto rank = [](const Pack& pack) { return std::pair(-pack.priority, pack.mBillingRewardBonusId); };
    for (const ShownPack& each : packs) {
        if (!each.pack.appealText.empty() && (!best || rank(each.pack) < rank(*best))) best = &each.pack;
    }
    return best ? ServerText(best->appealText) : std::string();
}

DateTime PackBanner::EndAt() const {
    DateTime last = DateTime::Min();
    for (const ShownPack& each : packs) last = std::max(last, each.EndAt());
    return last;
}

bool PackBanner::IsNews() const {
    return packs.Any([](const ShownPack& each) { return each.isNews; });
}

PackObstacle PackBanner::Obstacle() const {
    PackObstacle obstacle = PackObstacle::SoldOut;
    for (const ShownPack& each : packs) {
        if (each.obstacle == PackObstacle::None || each.obstacle == PackObstacle::StepBefore) return PackObstacle::None;
        obstacle = std::max(obstacle, each.obstacle);
    }
    return obstacle;
}

PackShelves::PackShelves(List<Pack> packs, bool isBanned, List<int64_t> keptMIds)
    : packs(std::move(packs)), isBanned(isBanned), keptMIds(std::move(keptMIds)) {}

ShopTopSheetType PackShelves::ShelfOf(const Pack& pack) {
    switch (pack.GetCategory()) {
        case BillingRewardBonusCategory::Normal: return ShopTopSheetType::Normal;
        case BillingRewardBonusCategory::Recommend: return ShopTopSheetType::Limited;
        case BillingRewardBonusCategory::Beginner: return ShopTopSheetType::Beginner;
        case BillingRewardBonusCategory::Secret: return ShopTopSheetType::Secret;
        case BillingRewardBonusCategory::Pass:
        case BillingRewardBonusCategory::BattlePass:
        case BillingRewardBonusCategory::QuestBattlePass: return ShopTopSheetType::Pass;
        default: return ShopTopSheetType::None;
    }
}

bool PackShelves::HasBanners(ShopTopSheetType shelf) {
    return shelf == ShopTopSheetType::Limited || shelf == ShopTopSheetType::Beginner;
}

const Pack* PackShelves::Find(int64_t packMId) const {
    return packs.Find(&Pack::mBillingRewardBonusId, packMId);
}

// A pass stays listed after it has been bought, so that the player sees which one he has.
bool PackShelves::IsOnSale(const Pack& pack) const {
    if (ShelfOf(pack) == ShopTopSheetType::Pass) return true;
    if (IsSoldOut(pack)) return keptMIds.Contains(pack.mBillingRewardBonusId);
    return ServerDate(pack.closedDatetime).Or(DateTime::Min()) > AppTime::Now();
}

List<int64_t> PackShelves::GoneMIds() const {
    auto ids = List<int64_t>::Empty();
    for (const Pack& pack : packs) {
        if (!IsOnSale(pack)) ids.Add(pack.mBillingRewardBonusId);
    }
    return ids;
}

List<Pack> PackShelves::SeriesOf(const Pack& pack) const {
    auto series = List<Pack>::Empty();
    for (const Pack& other : packs) {
        if (pack.stepGroup != 0 && other.stepGroup == pack.stepGroup &&
            other.mBillingRewardBonusId != pack.mBillingRewardBonusId)
            series.Add(other);
    }
    return series;
}

// The player's way to pay. If none of the packs behind a banner can be paid for in that way, money.
PurchaseType PackShelves::WayFor(const Pack& pack) const {
    PurchaseType way = WayToPay();
    if (!HasBanners(ShelfOf(pack))) return way;
    bool isAnyPayable = packs.Any([&](const Pack& other) {
        return ShelfOf(other) == ShelfOf(pack) && other.imageNumber == pack.imageNumber && IsOnSale(other) &&
               !PriceOf(other, way).text.empty();
    });
    return isAnyPayable ? way : PurchaseType::Price;
}

ShownPack PackShelves::Show(const Pack& pack, PurchaseType way, bool checksLimit) const {
    ShownPack shown{.pack = pack, .way = way, .price = PriceOf(pack, way)};
    List<Pack> series = SeriesOf(pack);
    const Pack* before = nullptr;
    for (const Pack& other : series) {
        if (other.stepNumber < pack.stepNumber && (!before || other.stepNumber > before->stepNumber)) before = &other;
    }
    if (before) shown.stepBefore = ServerText(before->name);

    bool isFree = IsFree(pack);
    if (IsSoldOut(pack) || HasPass(pack)) {
        shown.obstacle = PackObstacle::SoldOut;
    } else if (isBanned && !isFree) {
        shown.obstacle = PackObstacle::Banned;
    } else if (checksLimit && !isFree && IsOverMonthLimit(pack)) {
        shown.obstacle = PackObstacle::MonthLimit;
    } else if (pack.IsStepUpLocked(series)) {
        shown.obstacle = PackObstacle::StepBefore;
    }
    bool canTakeFree = isFree && pack.buyCount < pack.buyLimit;
    shown.isNews = canTakeFree || User().ShopData().IsNew(pack.mBillingRewardBonusId);
    return shown;
}

List<ShownPack> PackShelves::PacksOf(ShopTopSheetType shelf) const {
    auto shown = List<ShownPack>::Empty();
    for (const Pack& pack : packs) {
        if (ShelfOf(pack) != shelf || !IsOnSale(pack)) continue;
        PurchaseType way = WayFor(pack);
        // Packs on banners respect the month's limit for spending also when a point pays.
        bool checksLimit = HasBanners(shelf) ? way != PurchaseType::ExternalPayment : way == PurchaseType::Price;
        shown.Add(Show(pack, way, checksLimit));
    }
    std::ranges::stable_sort(shown, {}, [](const ShownPack& each) {
        return std::tuple(IsSoldOut(each.pack), !IsFree(each.pack), each.obstacle == PackObstacle::StepBefore,
                          -each.pack.priority);
    });
    if (shelf == ShopTopSheetType::Pass) {
        std::ranges::stable_sort(shown, {}, [](const ShownPack& each) { return !HasPass(each.pack); });
    }
    return shown;
}

List<ShownPack> PackShelves::RowsOf(ShopTopSheetType shelf) const {
    List<ShownPack> rows = PacksOf(shelf);
    rows.RemoveAll([&](const ShownPack& each) {
        bool isKept = each.way == PurchaseType::Price ||
                      (each.way == PurchaseType::ExternalPayment && shelf == ShopTopSheetType::Secret);
        return !isKept && each.price.text.empty();
    });
    return rows;
}

List<ShownPack> PackShelves::GroupOf(ShopTopSheetType shelf, int64_t imageNumber) const {
    List<ShownPack> group = RowsOf(shelf);
    group.RemoveAll([&](const ShownPack& each) { return each.pack.imageNumber != imageNumber; });
    return group;
}

List<PackBanner> PackShelves::BannersOf(ShopTopSheetType shelf) const {
    auto banners = List<PackBanner>::Empty();
    for (const ShownPack& each : PacksOf(shelf)) {
        PackBanner* banner = banners.Find(&PackBanner::imageNumber, each.pack.imageNumber);
        if (!banner) {
            banners.Add({.imageNumber = each.pack.imageNumber});
            banner = &banners.Last();
        }
        banner->packs.Add(each);
    }
    return banners;
}

}  // namespace engine_core::common_data
