#pragma once

#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// Shows the points with which the player pays, and how many he will have left or how many he lacks. Its button opens
// the information that the law requires before a payment.
//
//     payment->Show(PointPayment(gemMId, 300, false));
//     OnPay(buyButton, [this] { return payment->Price(); }, [this](CancellationToken token) { return Buy(token); });
class PaymentUI : public Component, public TapTarget {
public:
    void Show(const common_data::PointPayment& payment);
    // The price by points. If the player has too little, the missing part counts for the main point.
    const common_data::PointAmounts& Price() const { return price; }

protected:
    void OnCreated() override;

private:
    Link<PossessionPointPreviewUI> mainPreview;
    // The alternative point, which can stand in for the main one in lotteries.
    Maybe<PossessionPointPreviewUI> alternativePreview;
    Maybe<OrnTextUI> expiryText;
    Maybe<CommonButton> lawButton;

    common_data::PointAmounts price;
};

}  // namespace engine_core::common_ui
