#include "engine_core/pages/main/home_lists.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(HomeBannerItem, picture, titleText)
COMPONENT(HomeBannerScroll)

void HomeBannerItem::SetDataProtected(const networking::NewsBanner& banner, CancellationToken rxToken) {
    titleText->SetText(common_data::ServerText(banner.description));
    Detach(picture->SetImageUrlAsync(web_assets::WebAssetUrlGetter::GetCampaignBannerPath(banner.imagePath), rxToken));
}

}  // namespace engine_core::pages
