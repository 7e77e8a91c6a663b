#include "engine_core/common_data/shop/billing_reward_bonus_category.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_shop_data.h"
#include "engine_core/common_ui/controls/layout_string_format_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/shop/point_balance_list.h"
#include "engine_core/pages/shop/purchases.h"
#include "engine_core/pages/shop/shop_lists.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::PackReward;
using common_data::PurchaseType;
using common_data::ShownPack;

class ShopPackModal : public ModalBase<ShopPackModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(closeButton, [this] { CloseModal(); });
        OnTap(lawButton, OpenTransactionLawModalAsync);
        OnTap(paymentLawButton, OpenPaymentLawModalAsync);
        OnTap(switchButton, [this] {
            common_data::SwitchWayToPay();
            Show();
        });
        OnTapIn(packs, &ShopPackScrollItem::buyButton,
                [this](const ShownPack& pack, CancellationToken token) { return Buy(pack, std::move(token)); });
        packs->ForEachView(DestroyToken(), [this](ShopPackScrollItem& item) {
            item.TimeLeft().OnEnded().Subscribe(DestroyToken(), [this](Unit) { Show(); });
        });
        shelves = Arguments().shelves;
        Show();
        auto load = picture->SetImageUrlAsync(
            web_assets::WebAssetUrlGetter::GetShopPackBannerTextureUrl(Arguments().imageNumber), DestroyToken());
        co_await web_assets::WebTextureLoader::WaitBriefly(std::move(load), DestroyToken());
    }

private:
    Task<> Buy(ShownPack pack, CancellationToken token) {
        shelves = co_await Arguments().buy(std::move(pack));
        token.ThrowIfCancelled();
        Show();
    }
    void Show() {
        List<ShownPack> shown = shelves.GroupOf(Arguments().shelf, Arguments().imageNumber);
        packs->UpdateItemDataList(shown);
        const common_data::Pack group = shown.IsEmpty() ? common_data::Pack() : shown.First().pack;
        nameText->SetPlainText(common_data::ServerText(group.groupName));
        nameBar->SetActive(!group.groupName.empty());
        description->OpenText(group.groupDescription);
        switchButton->Owner().SetActive(common_data::CanSwitchWayToPay(shown));
        auto ids = List<int64_t>::Empty();
        auto points = List<int64_t>::Empty();
        for (const ShownPack& each : shown) {
            ids.Add(each.pack.mBillingRewardBonusId);
            if (each.price.pointMId != 0) points.Add(each.price.pointMId);
        }
        balances->Show(points);
        balances->Owner().SetActive(!points.IsEmpty());
        User().ShopData().MarkPacksAsSeen(ids);
    }

    Link<CommonWebImage> picture;
    Link<SceneObject> nameBar;
    Link<OrnTextUI> nameText;
    Link<LayoutStringFormatUI> description;
    Link<PointBalanceList> balances;
    Link<ShopPackScroll> packs;
    Link<CommonButton> switchButton;
    Link<CommonButton> lawButton;
    Link<CommonButton> paymentLawButton;
    Link<CommonButton> closeButton;

    common_data::PackShelves shelves;
};
COMPONENT(ShopPackModal, picture, nameBar, nameText, description, balances, packs, switchButton, lawButton,
          paymentLawButton, closeButton)

class MerchandiseListItemUI : public ScrollItemBase<PackReward> {
protected:
    void SetDataProtected(const PackReward& reward, CancellationToken rxToken) override {
        nameText->SetPlainText(reward.Name());
        Detach(icon->LoadAndSettingViewAsync(reward.reward, std::move(rxToken)));
    }

private:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
};
COMPONENT(MerchandiseListItemUI, icon, nameText)
class MerchandiseList : public SelectableUnPoolListUIBase<MerchandiseListItemUI, PackReward> {};
COMPONENT(MerchandiseList)

class ShopProductPurchaseModal : public ModalBase<ShopProductPurchaseModal> {
protected:
    Task<> OnPreOpen() override {
        auto all = common_data::RewardsOf(Arguments().pack);
        auto product = List<PackReward>::Empty(), bonus = List<PackReward>::Empty();
        for (const PackReward& reward : all) (reward.isBonus ? bonus : product).Add(reward);
        Fill(*products, product);
        Fill(*bonuses, bonus);
        bonusTitle->SetActive(!bonus.IsEmpty() && !product.IsEmpty());
        ShowPrice();
        OnTap(lawButton, OpenTransactionLawModalAsync);
        OnTap(paymentLawButton, OpenPaymentLawModalAsync);
        OnTap(purchaseButton, [this] { CloseWith(true); });
        OnTap(cancelButton, [this] { CloseModal(); });
        co_return;
    }

private:
    static void Fill(MerchandiseList& list, const List<PackReward>& rewards) {
        list.SetItemDataList(rewards);
        list.Owner().SetActive(!rewards.IsEmpty());
    }
    void ShowPrice() {
        const auto& texts = Texts().ModalTitleAndMessage();
        const common_data::Pack& pack = Arguments().pack;
        common_data::PackPrice price = common_data::PriceOf(pack, Arguments().way);
        using Category = common_data::BillingRewardBonusCategory;
        bool isPass = pack.GetCategory() == Category::Pass || pack.GetCategory() == Category::BattlePass;
        bool isPoint = price.pointMId != 0 && !price.isFree;
        nameText->SetPlainText(common_data::ServerText(pack.name));
        messageText->SetText(isPass ? texts.ProductPurchasePassMessage() : texts.ProductPurchasePriceMessage());
        descriptionText->SetText(common_data::ServerText(pack.description));
        descriptionText->Owner().SetActive(!pack.description.empty());
        priceText->SetPlainText(price.text);
        priceText->Owner().SetActive(!isPoint);
        pointPrice->Owner().SetActive(isPoint);
        payment->Owner().SetActive(isPoint);
        if (isPoint) {
            pointPrice->SetPoint(price.pointMId);
            pointPrice->SetPossessionCountUI(price.value);
            payment->Show(common_data::PointPayment(price.pointMId, price.value, false));
        }
        auto point = Tables().PointMaster().FindData(price.pointMId);
        bool namesPoint = point && isPoint && Arguments().way == PurchaseType::Point;
        confirmText->SetText(price.isFree ? texts.ProductPurchaseFreeMessage()
                             : namesPoint
                                 ? common_data::ServerText(point->name) + texts.ProductPurchaseExchangeMessage()
                                 : texts.ProductPurchaseBuyMessage());
        cautionText->SetText(isPass ? texts.ProductPurchasePrecautionPassMessage()
                                    : texts.ProductPurchasePrecautionMessage());
        cautionText->Owner().SetActive(!price.isFree);
        purchaseText->SetText(price.isFree ? Texts().Button().FreeBuy() : Texts().Button().DoBuy());
        purchaseButton->SetInteractable(price.canPay);
    }

    Link<OrnTextUI> nameText;
    Link<OrnTextUI> messageText;
    Link<MerchandiseList> products;
    Link<SceneObject> bonusTitle;
    Link<MerchandiseList> bonuses;
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> priceText;
    Link<PossessionPointPreviewUI> pointPrice;
    Link<PaymentUI> payment;
    Link<OrnTextUI> confirmText;
    Link<OrnTextUI> cautionText;
    Link<CommonButton> lawButton;
    Link<CommonButton> paymentLawButton;
    Link<CommonButton> purchaseButton;
    Link<OrnTextUI> purchaseText;
    Link<CommonButton> cancelButton;
};
COMPONENT(ShopProductPurchaseModal, nameText, messageText, products, bonusTitle, bonuses, descriptionText, priceText,
          pointPrice, payment, confirmText, cautionText, lawButton, paymentLawButton, purchaseButton, purchaseText,
          cancelButton)

}  // namespace engine_core::pages
