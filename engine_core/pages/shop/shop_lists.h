#pragma once

#include "engine_core/common_data/shop/exchange_store_data.h"
#include "engine_core/common_data/shop/packs.h"
#include "engine_core/common_ui/controls/layout_string_format_ui.h"
#include "engine_core/common_ui/controls/time_left_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/dynamic_scroll_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/points/point_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"

// The lists in the tabs of the shop.
namespace engine_core::pages {

// Marks on anything that is sold: praise, "new", "sold out", or the reason why the player can't buy it.
class PackMarksUI : public Component {
public:
    void Show(common_data::PackObstacle obstacle, const std::string& praise, bool isNews);

private:
    Link<SceneObject> appeal;
    Link<OrnTextUI> appealText;
    Link<SceneObject> newBadge;
    Link<SceneObject> soldOut;
    Link<SceneObject> cover;
    Link<OrnTextUI> coverText;
};

// The part of a pack's row that is about buying: price, time limit, how many are left, and what prevents it.
class PackOfferUI : public Component {
public:
    Link<common_ui::TimeLeftUI> timeLeft;

    void Show(const common_data::ShownPack& pack, CancellationToken token);

private:
    void ShowPrice(const common_data::ShownPack& pack, CancellationToken token);
    void ShowLock(const common_data::ShownPack& pack);

    Link<PackMarksUI> marks;
    Link<OrnTextUI> priceText;
    Link<common_ui::PointIconUI> pointIcon;
    Link<common_ui::CommonButton> buyButton;
    Link<OrnTextUI> buyText;
    Link<OrnTextUI> leftText;
    // The lock of a pack that needs the one before it. When that has been bought, the lock bursts, once.
    Link<SceneObject> lock;
    Link<OrnTextUI> lockText;
    Link<SceneObject> opening;
};

class PackRewardItem : public common_ui::ScrollItemBase<common_data::PackReward> {
protected:
    void SetDataProtected(const common_data::PackReward& reward, CancellationToken rxToken) override;

private:
    Link<common_ui::RewardIconUI> icon;
    Link<SceneObject> paidLabel;
};
class PackRewardStrip : public common_ui::SelectablePoolScrollGridBase<PackRewardItem, common_data::PackReward> {};

// A pack or a pass, with its name and its offer.
class PackRowBase : public common_ui::ScrollItemBase<common_data::ShownPack> {
public:
    Link<common_ui::CommonButton> buyButton;

    common_ui::TimeLeftUI& TimeLeft() const { return *offer->timeLeft; }

protected:
    void SetDataProtected(const common_data::ShownPack& pack, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> nameText;
    Link<PackOfferUI> offer;
};

class ShopPackScrollItem : public PackRowBase {
protected:
    void SetDataProtected(const common_data::ShownPack& pack, CancellationToken rxToken) override;

private:
    Link<PackRewardStrip> rewards;
    // The picture of a pack that stands alone. Packs of a banner share that one's picture.
    Link<common_ui::CommonWebImage> picture;
};
class ShopPackScroll : public common_ui::SelectablePoolScrollGridBase<ShopPackScrollItem, common_data::ShownPack> {};

class ShopPassScrollItem : public PackRowBase {
public:
    Link<common_ui::CommonButton> infoButton;

protected:
    void SetDataProtected(const common_data::ShownPack& pass, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<common_ui::LayoutStringFormatUI> description;
    // A stamp over a pass that can't be bought again yet.
    Link<OrnTextUI> stampText;
};
class ShopPassScroll : public common_ui::SelectablePoolScrollGridBase<ShopPassScrollItem, common_data::ShownPack> {};

class ShopPackBannerScrollItem : public common_ui::ScrollItemBase<common_data::PackBanner> {
public:
    common_ui::TimeLeftUI& TimeLeft() const { return *timeLeft; }

protected:
    void SetDataProtected(const common_data::PackBanner& banner, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> nameText;
    Link<common_ui::LayoutStringFormatUI> description;
    Link<common_ui::TimeLeftUI> timeLeft;
    Link<PackMarksUI> marks;
};
class ShopPackBannerScroll
    : public common_ui::SelectablePoolScrollGridBase<ShopPackBannerScrollItem, common_data::PackBanner> {};

// Exchange stores of one kind.
struct ExchangeStreet {
    int64_t type = 0;
    List<Ref<common_data::ExchangeStoreData>> stores = List<Ref<common_data::ExchangeStoreData>>::Empty();

    static List<ExchangeStreet> OpenOnes();
};
class ShopExchangeBanner : public common_ui::ScrollItemBase<common_data::ExchangeStoreData> {
protected:
    void SetDataProtected(const Ref<common_data::ExchangeStoreData>& store, CancellationToken rxToken) override;

private:
    Link<common_ui::CommonWebImage> picture;
    Link<OrnTextUI> nameText;
};
class ShopExchangeBannerList
    : public common_ui::SelectableUnPoolListUIBase<ShopExchangeBanner, common_data::ExchangeStoreData> {};
class ShopExchangeScrollDynamicItem : public common_ui::ScrollDynamicItemBase<ExchangeStreet> {
protected:
    void SetDataProtected(const ExchangeStreet& street, CancellationToken rxToken) override;

private:
    Link<Image> title;
    Link<OrnTextUI> titleText;
    Link<ShopExchangeBannerList> banners;
};
class ShopExchangeStreetScroll : public common_ui::DynamicScrollBase<ShopExchangeScrollDynamicItem> {};

}  // namespace engine_core::pages
