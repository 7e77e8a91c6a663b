#pragma once

#include "engine_core/common_data/gacha/gacha_setting_data.h"
#include "engine_core/common_ui/badges/taking_turns.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/timely_ui.h"
#include "engine_core/common_ui/points/possession_point_ui.h"

namespace engine_core::pages {

// The button that draws a lottery. It names the number of prizes and the price, also when two points share it. Balloons
// tell in turn what else matters, such as a discount.
class GachaDrawButtonUI : public common_ui::TimelyUI {
public:
    Link<common_ui::CommonButton> button;

    // Hides the button if there is no such draw.
    void SetDraw(Ref<common_data::GachaSettingData> newGacha, Optional<common_data::GachaDraw> newDraw);

protected:
    // Shows the balloons, since a chance time can end while the player looks at its lottery.
    void ShowNow() override;

private:
    void ShowPrice();

    // Null and no value while the button is hidden.
    Ref<common_data::GachaSettingData> gacha;
    Optional<common_data::GachaDraw> draw;

    Link<OrnTextUI> prizeCountText;
    Link<common_ui::PossessionPointUI> price;
    Link<common_ui::PossessionPointUI> alternativePrice;
    Link<common_ui::TakingTurns> balloons;
    Link<CanvasGroup> rush;
    Link<CanvasGroup> boxReset;
    Link<CanvasGroup> video;
    Link<OrnTextUI> videoText;
    Link<CanvasGroup> discount;
    Link<OrnTextUI> discountText;
    Link<CanvasGroup> personalLimit;
    Link<OrnTextUI> personalLimitText;
    Link<CanvasGroup> alternative;
};

}  // namespace engine_core::pages
