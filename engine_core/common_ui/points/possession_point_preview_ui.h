#pragma once

#include "engine_core/common_ui/points/point_icon_ui.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/ui/image.h"

namespace engine_core::common_data {
enum class EnergyType : int32_t;
}

namespace engine_core::common_ui {

// Shows the player's balance, an arrow, and his balance after a change:
//
//     preview->SetPoint(coinMId);
//     preview->SetPreview(has, has - price);
class PossessionPointPreviewUI : public Component {
public:
    // Shows the point's picture. Without it the picture in the layout stays.
    void SetPoint(int64_t pointMId);
    // Gives the frame the color of an energy.
    void SetFrameColor(common_data::EnergyType type);

    void SetPossessionCountUI(int64_t count);
    // Shows the player's present balance. For points that can be bought, it also shows how many of them he has bought.
    void SetUserPointCountUI(int64_t pointMId);
    // Shows a fraction such as "3/10". If the player has too little, the first number has another color.
    void SetPossessionAndRequireUI(int64_t possession, int64_t required);
    // Shows both values. If they are the same and `onlyCurrentIfEqual` is set, there is only one.
    void SetPreview(int64_t before, int64_t after, bool onlyCurrentIfEqual = true);
    // Shows only what will be left afterward.
    void SetPreviewAfterOnly(int64_t after);
    // Shows a single number in the color for "too little".
    void SetPreviewShortage(int64_t count);

private:
    void ShowAfter(bool isShown);

    Maybe<PointIconUI> picture;
    Link<Image> frame;
    Link<OrnTextUI> currentCountText;
    Link<OrnTextUI> arrow;
    Link<OrnTextUI> afterCountText;
    Maybe<OrnTextUI> paidCountText;
};

}  // namespace engine_core::common_ui
