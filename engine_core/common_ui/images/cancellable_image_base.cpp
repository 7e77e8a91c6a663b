#include "engine_core/common_ui/images/cancellable_image_base.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CancellableImageBase, targetImage, aspectRatioFitter)

namespace {

Task<Ref<Sprite>> LoadFromWeb(std::string url, CancellationToken token) {
    Ref<Texture> texture = co_await web_assets::WebTextureLoader::GetTextureAsync(std::move(url), token);
    co_return texture ? New<Sprite>(texture) : Ref<Sprite>();
}

}  // namespace

void CancellableImageBase::OnValidate() {
    if (!targetImage) targetImage = Get<Image>();
}

Vector2 CancellableImageBase::GetTextureSize() const {
    return IsImageLoaded() ? targetImage->GetSprite()->Size() : Vector2();
}

void CancellableImageBase::SetReady(bool value) {
    isReady = value;
    targetImage->SetEnabled(isReady && !isLeftOut);
}

void CancellableImageBase::SetLeftOut(bool value) {
    isLeftOut = value;
    SetReady(isReady);
}

Task<bool> CancellableImageBase::Show(Task<Ref<Sprite>> load, CancellationToken run) {
    // What is there already takes the other's place without a blink.
    if (!load.IsDone() || load.Failure()) SetReady(false);
    co_return EndLoad(co_await load, run);
}

bool CancellableImageBase::EndLoad(const Ref<Sprite>& sprite, const CancellationToken& run) {
    if (run.IsCancelled() || !targetImage) throw CancelledError();
    targetImage->SetSprite(sprite);
    // An image without a picture would be a plain area.
    SetReady(sprite.get() || !targetImage->Style().empty());
    if (sprite && aspectRatioFitter) aspectRatioFitter->SetRatio(GetTextureSize().x / GetTextureSize().y);
    return bool(sprite);
}

Task<bool> CancellableImageBase::LoadAddressableAssetAndSetAsync(std::string address, CancellationToken token) {
    CancellationToken run = currentLoad.Renew(token);
    if (address.empty()) co_return EndLoad({}, run);
    auto& assets = addressables::TessaroAddressableManager::Instance();
    co_return co_await Show(assets.LoadAssetAsync<Sprite>(std::move(address), run), run);
}

Task<bool> CancellableImageBase::LoadWebTextureAssetAndSetAsync(std::string url, CancellationToken token) {
    CancellationToken run = currentLoad.Renew(token);
    return Show(LoadFromWeb(std::move(url), run), run);
}

}  // namespace engine_core::common_ui
