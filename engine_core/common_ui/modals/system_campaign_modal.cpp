/*
 * Fills a campaign window and keeps its countdown current. OnPreOpen sets up description, buttons
 * and timer and then waits for the banner; the buttons close the window with a CampaignAnswer.
 * OnUpdate compares the end time with the app's clock and relies on isDisplayTimer, which
 * OnPreOpen takes from the description.
 */
#include "engine_core/common_ui/modals/system_campaign_modal.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemCampaignModal, campaignImage, layoutStringFormatUI, endAtTextRoot, endAtText, closeButton, detailButton)

Task<> SystemCampaignModal::OnPreOpen() {
    const Args& arguments = Arguments();
    LayoutString description = LayoutString::Parse(arguments.description);
    if (!arguments.prizeName.empty()) {
        // Without a prize name the strings stay as they are, placeholders included.
        for (std::string& text : description.strings) {
            text = FormatLeniently(text, arguments.prizeName, arguments.prizeCount);
        }
    }
    layoutStringFormatUI->Open(description);
    isDisplayTimer = !description.timerInvisible;
    detailButton->Owner().SetActive(arguments.hasDetail);
    OnTap(closeButton, [this] { CloseWith(CampaignAnswer::Close); });
    OnTap(detailButton, [this] { CloseWith(CampaignAnswer::Detail); });
    // Sets the countdown and the detail button now, because the wait below can take a while.
    OnUpdate();
    auto picture = campaignImage->SetImageUrlAsync(
        web_assets::WebAssetUrlGetter::GetCampaignBannerPath(arguments.imagePath), DestroyToken());
    co_await web_assets::WebTextureLoader::WaitBriefly(std::move(picture), DestroyToken());
}

// On the last day the window shows the remaining time.
void SystemCampaignModal::OnUpdate() {
    TimeSpan left = Arguments().endAt - apps::AppTime::Now();
    detailButton->SetInteractable(left > TimeSpan());
    // A time that has run out is also less than a day, so the countdown then stays at 00:00:00
    // while the detail button is disabled. With 23 hours and 5 seconds left it shows 23:00:05;
    // with exactly 24 hours it is hidden.
    bool isLastDay = isDisplayTimer && left.TotalDays() < 1;
    endAtTextRoot->SetActive(isLastDay);
    if (!isLastDay) return;
    std::string text = FormatTimeSpan(std::max(left, TimeSpan()), "hh\\:mm\\:ss");
    // Updates within the same second give the same text, which isn't set again.
    if (endAtText->Text() != text) endAtText->SetPlainText(text);
}

}  // namespace engine_core::common_ui
