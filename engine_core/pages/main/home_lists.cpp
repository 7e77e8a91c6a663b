#include "engine_core/pages/main/home_lists.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using localizations::LocalizationManager;

COMPONENT(HomeCharacterItem, picture, nameText, levelText)
COMPONENT(HomeCharacterGrid)
COMPONENT(HomeBannerItem, picture, titleText)
COMPONENT(HomeBannerScroll)

void HomeCharacterItem::SetDataProtected(const Ref<common_data::UserPlainCharacterData>& data,
                                         CancellationToken rxToken) {
    nameText->SetPlainText(data->ShortName());
    data->CurrentLevel().Subscribe(rxToken, [this](int64_t level) {
        levelText->SetPlainText(LocalizationManager::Instance().ParamUnitAndFormat().FormatLevel(level));
    });
    Detach(picture->SetAddressAsync(AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(data->CharacterMId()),
                                    rxToken));
}

void HomeBannerItem::SetDataProtected(const networking::NewsBanner& banner, CancellationToken rxToken) {
    titleText->SetPlainText(banner.description);
    Detach(picture->SetImageUrlAsync(web_assets::WebAssetUrlGetter::GetCampaignBannerPath(banner.imagePath), rxToken));
}

}  // namespace engine_core::pages
