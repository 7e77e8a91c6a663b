#include "engine_core/pages/main/home_lists.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using addressables::TessaroAddressableManager;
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
    picture->SetSprite({});
    Detach(LoadPicture(picture, data->CharacterMId(), rxToken));
}

Task<> HomeCharacterItem::LoadPicture(Link<Image> picture, int64_t characterMId, CancellationToken token) {
    Ref<Sprite> sprite = co_await TessaroAddressableManager::Instance().LoadAssetAsync<Sprite>(
        AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(characterMId), token);
    if (picture && !token.IsCancelled()) picture->SetSprite(sprite);
}

void HomeBannerItem::SetDataProtected(const networking::NewsBanner& banner, CancellationToken rxToken) {
    titleText->SetPlainText(banner.description);
    picture->SetPicture({});
    Detach(LoadPicture(picture, banner.imagePath, rxToken));
}

Task<> HomeBannerItem::LoadPicture(Link<RawImage> picture, std::string path, CancellationToken token) {
    Ref<Texture> texture = co_await web_assets::WebTextureLoader::GetTextureAsync(
        web_assets::WebAssetUrlGetter::GetCampaignBannerPath(path), token);
    if (picture && !token.IsCancelled()) picture->SetPicture(texture);
}

}  // namespace engine_core::pages
