/*
 * Writes a balance, and what a change makes of it, into up to two numbers with an arrow between
 * them. SetPossessionCountUI sets the basic state: one number in the normal color, without arrow
 * or second number. The methods for fractions, previews and shortages call it first and then
 * change only what differs, so a component can be used again in another mode. SetPreviewAfterOnly
 * instead hides the current number and the arrow itself.
 */
#include "engine_core/common_ui/points/possession_point_preview_ui.h"

#include <fmt/format.h>

#include "engine_core/common_data/energy_type.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_payment_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PossessionPointPreviewUI, picture, frame, currentCountText, arrow, afterCountText, paidCountText)

namespace {

Color ColorOf(std::string_view key) {
    return value_assets::ColorValueAssetLoader::GetValue(fmt::format("possession_preview.{}", key));
}
// The color of the amount that is left after a payment. It is different if the player has too little.
Color ColorOfRest(int64_t rest) {
    // A rest of exactly 0 is still enough: 100 - 100 gives "spent", while 80 - 100 gives -20 and
    // "shortage".
    return ColorOf(rest < 0 ? "shortage" : "spent");
}
std::string Count(int64_t count) {
    return Format("{0:N0}", count);
}

}  // namespace

void PossessionPointPreviewUI::SetPoint(int64_t pointMId) {
    // The load runs detached, so the caller doesn't wait for the picture.
    if (picture) Detach(picture->SetDataAsync(pointMId, DestroyToken()));
}

void PossessionPointPreviewUI::SetFrameColor(common_data::EnergyType type) {
    using enum common_data::EnergyType;
    // Every type but these two gets the event color.
    frame->SetColor(ColorOf(type == Training ? "training" : type == VersusEnemyRegularMatch ? "match" : "event"));
}

void PossessionPointPreviewUI::SetPossessionCountUI(int64_t count) {
    currentCountText->SetPlainText(Count(count));
    currentCountText->SetColor(ColorOf("normal"));
    // SetPreviewAfterOnly may have hidden this text before.
    currentCountText->Owner().SetActive(true);
    ShowAfter(false);
}

void PossessionPointPreviewUI::SetUserPointCountUI(int64_t pointMId) {
    SetPoint(pointMId);
    SetPossessionCountUI(common_data::Balance(pointMId));
    if (!paidCountText) return;
    // The paid amount belongs to a single point, so it is hidden for all others.
    paidCountText->Owner().SetActive(pointMId == Tables().ConfigMaster().FindGoldPointMId(0));
    paidCountText->SetPlainText(Texts().CommonNoun().ValuePaid() + " " + Count(User().PaymentData().PointPaid()));
}

void PossessionPointPreviewUI::SetPossessionAndRequireUI(int64_t possession, int64_t required) {
    SetPossessionCountUI(possession);
    // Having just enough is no shortage: 10 of 10 stays plain, while in 3 of 10 the 3 gets the
    // color tag.
    const char* format = possession < required ? "<color=#D12C49>{0:N0}</color>/{1:N0}" : "{0:N0}/{1:N0}";
    currentCountText->SetText(Format(format, possession, required));
}

void PossessionPointPreviewUI::SetPreview(int64_t before, int64_t after, bool onlyCurrentIfEqual) {
    SetPossessionCountUI(before);
    // The arrow and the second number are already hidden at this point.
    if (before == after && onlyCurrentIfEqual) return;
    ShowAfter(true);
    afterCountText->SetPlainText(Count(after));
    // From 100 to 150 is a gain, from 100 to 40 is spent, and from 100 to -20 is a shortage. Equal
    // values get here only if `onlyCurrentIfEqual` is false.
    Color color = after > before ? ColorOf("gain") : after < before ? ColorOfRest(after) : ColorOf("normal");
    afterCountText->SetColor(color);
    arrow->SetColor(color);
}

void PossessionPointPreviewUI::SetPreviewAfterOnly(int64_t after) {
    currentCountText->Owner().SetActive(false);
    arrow->Owner().SetActive(false);
    afterCountText->Owner().SetActive(true);
    afterCountText->SetPlainText(Count(after));
    afterCountText->SetColor(ColorOfRest(after));
}

void PossessionPointPreviewUI::SetPreviewShortage(int64_t count) {
    SetPossessionCountUI(count);
    currentCountText->SetColor(ColorOf("shortage"));
}

void PossessionPointPreviewUI::ShowAfter(bool isShown) {
    arrow->Owner().SetActive(isShown);
    afterCountText->Owner().SetActive(isShown);
}

}  // namespace engine_core::common_ui
