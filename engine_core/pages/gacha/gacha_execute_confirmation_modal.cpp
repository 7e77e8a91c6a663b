#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_ui/controls/ad_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/common_ui/points/possession_point_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/gacha/gacha_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_data;

class GachaExecuteConfirmationModal : public common_ui::ModalBase<GachaExecuteConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void ShowWords();
    void ShowReplaced();

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> cautionText;
    Link<SceneObject> replaced;
    Link<common_ui::RewardIconUI> replacedIcon;
    Link<SceneObject> cost;
    Link<common_ui::PossessionPointUI> costPoint;
    Link<common_ui::PaymentUI> payment;
    Link<SceneObject> leftDrawsBalloon;
    Link<OrnTextUI> leftDrawsText;
    Link<common_ui::AdButton> adButton;
    Link<common_ui::CommonButton> executeButton;
    Link<OrnTextUI> executeText;
    Link<common_ui::CommonButton> shopButton;
    Link<common_ui::CommonButton> cancelButton;
};
COMPONENT(GachaExecuteConfirmationModal, titleText, messageText, cautionText, replaced, replacedIcon, cost, costPoint,
          payment, leftDrawsBalloon, leftDrawsText, adButton, executeButton, executeText, shopButton, cancelButton)

namespace {

// What the player reads before he pays. If two points share the price, the alternative one is named first. The message
// is put together from its end, which also names the number of prizes.
std::string MessageOf(const PointPayment& payment, int64_t prizeCount) {
    if (payment.price < 1) {
        const auto& count = Texts().ModalTitleAndMessage().GachaExecuteConfirmationCountTitle();
        return Format(count, prizeCount) + "\n" + Texts().Button().Free();
    }
    std::string message;
    bool isFirst = true;
    auto add = [&](const PointPayment::Share& share) {
        auto point = Tables().PointMaster().FindData(share.pointMId);
        std::string name = point ? ServerText(point->name) : "", unit = point ? ServerText(point->unitName) : "";
        std::string amount = Format("{0:N0}", share.amount);
        const auto& messages = Texts().ModalTitleAndMessage();
        std::string piece;
        if (payment.IsShort()) {
            piece = isFirst ? Format(Texts().CommonMessage().NotEnoughPoint(), name)
                            : Format(Texts().CommonNoun().NotEnoughPointWithAlternative(), name, amount, unit);
        } else {
            piece = isFirst ? Format(messages.GachaDrawConfirmMessage(), name, amount, unit, prizeCount)
                            : Format(messages.GachaDrawConfirmWithAlternativeMessage(), name, amount, unit) + "\n";
        }
        message = piece + message;
        isFirst = false;
    };
    bool isPaidByAlternative = payment.alternative.amount > 0;
    if (payment.main.amount > 0 || payment.IsShort() || !isPaidByAlternative) add(payment.main);
    if (isPaidByAlternative) add(payment.alternative);
    return message;
}

std::string RedrawMessageOf(const PointPayment& payment) {
    const std::string& question = Texts().ModalTitleAndMessage().GachaSelectRewardOneRedrawMessage();
    return payment.price < 1 ? question + "\n" + Texts().Button().Free() : question;
}

}  // namespace

Task<> GachaExecuteConfirmationModal::OnPreOpen() {
    const PointPayment& price = Arguments().payment;
    payment->Show(price);
    // The price stands apart where the message doesn't name it.
    bool showsCost = price.price > 0 && (price.IsShort() || Arguments().replaced);
    cost->SetActive(showsCost);
    bool isPaidByAlternative = price.main.amount == 0 && !price.IsShort();
    if (showsCost) {
        costPoint->InitializeStaticUI((isPaidByAlternative ? price.alternative : price.main).pointMId, price.price);
    }
    ShowWords();
    ShowReplaced();
    executeButton->Owner().SetActive(!price.IsShort());
    shopButton->Owner().SetActive(price.IsShort());
    // If the draw is free, no advert is offered in place of paying.
    adButton->SetData(price.price > 0 ? Arguments().adReward : Ref<AdRewardMasterWrapData>());
    OnTap(executeButton, [this] { CloseWith(GachaDecision::Pay); });
    OnTap(shopButton, [this] { CloseWith(GachaDecision::GoToShop); });
    OnTap(adButton->Button(), [this] { CloseWith(GachaDecision::WatchVideo); });
    OnTap(cancelButton, [this] { CloseModal(); });
    co_return;
}

void GachaExecuteConfirmationModal::ShowWords() {
    const auto& texts = Texts().ModalTitleAndMessage();
    const GachaExecuteConfirmationModalArgs& draw = Arguments();
    bool isRedraw = bool(draw.replaced), isShort = draw.payment.IsShort();
    if (isRedraw == isShort) {
        titleText->SetText(texts.ConfirmTitle());
    } else {
        titleText->SetText(isRedraw ? texts.GachaExecuteConfirmationRedrawTitle()
                                    : Format(texts.GachaExecuteConfirmationCountTitle(), draw.prizeCount));
    }
    messageText->SetText(isRedraw && !isShort ? RedrawMessageOf(draw.payment)
                                              : MessageOf(draw.payment, draw.prizeCount));
    cautionText->Owner().SetActive(isRedraw);
    cautionText->SetText(isShort ? texts.GachaRedrawToShopCaution() : texts.GachaRedrawCannotBeCancelMessage());
    executeText->SetText(isRedraw ? Texts().Button().GachaRedraw() : Texts().Button().Ok());
}

void GachaExecuteConfirmationModal::ShowReplaced() {
    const Optional<GachaPrize>& prize = Arguments().replaced;
    bool isShown = prize && !prize->contents.IsEmpty();
    replaced->SetActive(isShown);
    replacedIcon->forceHiddenCount = isShown && prize->contents[0].value < 2;
    if (isShown) Detach(replacedIcon->LoadAndSettingViewAsync(prize->contents[0], DestroyToken()));
    bool isLimited = prize && prize->redraw && prize->redraw->limit;
    leftDrawsBalloon->SetActive(isLimited);
    if (!isLimited) return;
    const GachaRedraw& redraw = *prize->redraw;
    leftDrawsText->SetPlainText(
        Format(Texts().CommonMessage().GachaRemainingDrawCount(), *redraw.limit - redraw.triedCount, *redraw.limit));
}

}  // namespace engine_core::pages
