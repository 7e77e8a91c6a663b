#include "engine_core/common_ui/points/payment_ui.h"

#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using Share = common_data::PointPayment::Share;

COMPONENT(PaymentUI, mainPreview, alternativePreview, expiryText, lawButton)

void PaymentUI::OnCreated() {
    OnTap(lawButton, OpenTransactionLawModalAsync);
}

void PaymentUI::Show(const common_data::PointPayment& payment) {
    const Share &main = payment.main, &other = payment.alternative;
    price.clear();
    if (other.amount > 0) price[other.pointMId] = other.amount;
    if (main.amount + payment.Shortage() > 0) price[main.pointMId] += main.amount + payment.Shortage();

    auto show = [&](PossessionPointPreviewUI& preview, const Share& share) {
        preview.SetPoint(share.pointMId);
        if (payment.IsShort()) {
            preview.SetPreviewShortage(share.before);
        } else {
            preview.SetPreview(share.before, share.After());
        }
    };
    bool othersPaysAll = other.amount > 0 && main.amount == 0 && !payment.IsShort();
    mainPreview->Owner().SetActive(!othersPaysAll && main.pointMId != 0);
    show(*mainPreview, main);
    if (alternativePreview) {
        alternativePreview->Owner().SetActive(other.amount > 0);
        if (other.amount > 0) show(*alternativePreview, other);
    }
    if (expiryText) {
        expiryText->Owner().SetActive(other.amount > 0 && payment.alternativeEndAt.Date());
        const std::string dateFormat = Texts().ParamUnitAndFormat().DateTimeFormat1();
        expiryText->SetText(Format(Texts().CommonMessage().PointExpireDateFormat(),
                                   FormatDate(payment.alternativeEndAt.Or(DateTime()), dateFormat)));
    }
}

}  // namespace engine_core::common_ui
