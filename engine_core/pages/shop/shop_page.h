#pragma once

#include "engine_core/common_data/shop/packs.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/shop/point_balance_list.h"
#include "engine_core/pages/shop/shop_lists.h"
#include "platform/ui/toggle.h"

namespace engine_core::pages {

// The shop, as a stall on the harbor market. It has a tab for each kind of goods, and hides empty ones.
class ShopPage : public PageBase<MainRootPageManager, ShopPageArgs> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;
    Task<PageResult> OnClosed() override;

private:
    // Loads the packs. If that fails there are none, but the exchange stores still work.
    Task<> Load(CancellationToken token);
    Task<> LoadPictures(CancellationToken token) const;
    Task<> Welcome(bool isNew, CancellationToken token);
    Task<> BringHome(CancellationToken token);
    void BindTouches();

    bool HasShelf(ShopTopSheetType shelf) const;
    ShopTopSheetType FirstShelf();
    void ShowTabs();
    void ChangeShelf(ShopTopSheetType shelf);
    void ShowShelf();
    // The regular packs are divided further, with a row of tabs of their own.
    void ChangePart(int32_t part);
    void Show();
    void ShowWords();
    bool IsInOpenPart(const common_data::ShownPack& pack) const;
    List<common_data::ShownPack> Rows() const;
    void MarkAsSeen();

    // Returns the packs that there are afterward.
    Task<common_data::PackShelves> Buy(common_data::ShownPack wanted, CancellationToken token);
    Task<> ShowBanner(int64_t imageNumber, CancellationToken token);

    common_data::PackShelves shelves;
    List<int64_t> boughtOutMIds = List<int64_t>::Empty();
    ShopTopSheetType shelf = ShopTopSheetType::None;
    static constexpr int32_t PartCount = 5;
    // Stays as the player has left it, also at his next visit.
    int32_t part = PartCount - 1;

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> explanationText;
    // In the order of `ShopTopSheetType`.
    List<Link<Toggle>> tabs = List<Link<Toggle>>::Empty();
    List<Link<SceneObject>> tabBadges = List<Link<SceneObject>>::Empty();
    Link<SceneObject> partTabRow;
    List<Link<Toggle>> partTabs = List<Link<Toggle>>::Empty();
    List<Link<SceneObject>> partBadges = List<Link<SceneObject>>::Empty();
    Link<PointBalanceList> balances;
    Link<ShopPackBannerScroll> banners;
    Link<ShopPackScroll> packs;
    Link<ShopPassScroll> passes;
    Link<ShopExchangeStreetScroll> stores;
    Link<common_ui::CommonButton> switchButton;
    Link<common_ui::CommonButton> lawButton;
    Link<common_ui::CommonButton> paymentLawButton;
};

}  // namespace engine_core::pages
