#include "engine_core/common_ui/images/cancellable_image_base.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CancellableImageBase, targetImage, aspectRatioFitter)

void CancellableImageBase::OnValidate() {
    if (!targetImage) targetImage = Get<Image>();
}

Vector2 CancellableImageBase::GetTextureSize() const {
    return IsImageLoaded() ? targetImage->GetSprite()->Size() : Vector2();
}

CancellationToken CancellableImageBase::BeginLoad(const CancellationToken& token) {
    targetImage->Owner().SetActive(false);
    return currentLoad.Renew(token);
}

bool CancellableImageBase::EndLoad(const Ref<Sprite>& sprite, const CancellationToken& run) {
    if (run.IsCancelled() || !targetImage) throw CancelledError();
    targetImage->SetSprite(sprite);
    // An image without a picture would be a plain area.
    targetImage->SetEnabled(sprite.get() || !targetImage->Style().empty());
    targetImage->Owner().SetActive(true);
    if (sprite && aspectRatioFitter) aspectRatioFitter->SetRatio(GetTextureSize().x / GetTextureSize().y);
    return bool(sprite);
}

Task<bool> CancellableImageBase::LoadAddressableAssetAndSetAsync(std::string address, CancellationToken token) {
    CancellationToken run = BeginLoad(token);
    if (address.empty()) co_return EndLoad({}, run);
    co_return EndLoad(
        co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<Sprite>(std::move(address), run),
        run);
}

Task<bool> CancellableImageBase::LoadWebTextureAssetAndSetAsync(std::string url, CancellationToken token) {
    CancellationToken run = BeginLoad(token);
    Ref<Texture> texture = co_await web_assets::WebTextureLoader::GetTextureAsync(std::move(url), run);
    co_return EndLoad(texture ? New<Sprite>(texture) : Ref<Sprite>(), run);
}

}  // namespace engine_core::common_ui
