#pragma once

#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// What the player pays with, and what is left of it; or that he has too little. Its button has what the law wants him
// to know before.
//
//     payment->Show(PointPayment(gemMId, 300, false));
//     OnPay(buyButton, [this] { return payment->Price(); }, [this](CancellationToken token) { return Buy(token); });
class PaymentUI : public Component, public TapTarget {
public:
    void Show(const common_data::PointPayment& payment);
    // Each point with its share. What is missing counts as the main one's.
    const common_data::PointAmounts& Price() const { return price; }

protected:
    void OnCreated() override;

private:
    Link<PossessionPointPreviewUI> mainPreview;
    // Of the point that stands in for the main one at lotteries.
    Maybe<PossessionPointPreviewUI> alternativePreview;
    Maybe<OrnTextUI> expiryText;
    Maybe<CommonButton> lawButton;

    common_data::PointAmounts price;
};

}  // namespace engine_core::common_ui
