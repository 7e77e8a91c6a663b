/*
 * Loads a sprite from an addressable or web address into an image and keeps one current run per
 * component. Both entry points renew currentLoad first, then go through Show and EndLoad, or
 * through ShowNothing if the address is empty. While a load is pending, a hold keeps the image
 * disabled and lets the loading sign appear after a delay; the result then clears or changes that
 * sign. The image is enabled from two flags, isReady and isLeftOut, so loading and layout can
 * change independently.
 */
#include "engine_core/common_ui/images/cancellable_image_base.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/waits.h"

namespace engine_core::common_ui {

COMPONENT(CancellableImageBase, targetImage, aspectRatioFitter)
COMPONENT(LoadingStatusUI, loadingObject, failedObject)

namespace {

// The url is taken by value because the coroutine can outlive the caller's string.
Task<Ref<Sprite>> LoadFromWeb(std::string url, CancellationToken token) {
    Ref<Texture> texture = co_await web_assets::WebTextureLoader::GetTextureAsync(std::move(url), token);
    // A missing texture becomes a null sprite, which EndLoad turns into the result false.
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
    // Passes the unchanged flag again, just to work out the enabled state anew.
    SetReady(isReady);
    if (status) status->Owner().SetActive(!isLeftOut);
}

Task<bool> CancellableImageBase::Show(Task<Ref<Sprite>> load, CancellationToken run) {
    // A picture that is there already takes the other's place without a blink.
    ScopedHold loading;
    // A load that is done but failed takes this path too, so the old picture is hidden before the
    // wait ends.
    if (!load.IsDone() || load.Failure()) {
        SetReady(false);
        loading = loads.Take();
    }
    bool isFound = EndLoad(co_await load, run);
    // Must come before TellResult: the end of the hold can lead to TellLoading(false), which
    // reports a success and would clear a failure mark set earlier.
    loading.Release();
    TellResult(isFound);
    co_return isFound;
}

bool CancellableImageBase::ShowNothing(const CancellationToken& run) {
    // An empty address is no failure, so the sign is cleared, although the method still returns
    // false.
    TellResult(true);
    return EndLoad({}, run);
}

bool CancellableImageBase::EndLoad(const Ref<Sprite>& sprite, const CancellationToken& run) {
    // The run may have been replaced, or the image destroyed, during the wait. Throwing here keeps
    // an old load from overwriting the newer picture.
    if (run.IsCancelled() || !targetImage) throw CancelledError();
    targetImage->SetSprite(sprite);
    // An image without a picture would be a plain area.
    SetReady(sprite.get() || !targetImage->Style().empty());
    // Without a sprite the size is (0, 0) and the division has no meaning. A sprite of 300 by 150
    // gives 2.
    if (sprite && aspectRatioFitter) aspectRatioFitter->SetRatio(GetTextureSize().x / GetTextureSize().y);
    return bool(sprite);
}

void CancellableImageBase::TellLoading(bool isLoading) {
    if (isLoading) {
        Detach(TellLoadingSoon(patience.Renew(DestroyToken())));
    } else {
        // Ends a wait that is still running, so that the sign can't appear after the load.
        patience.Cancel();
        TellResult(true);
    }
}

// The loading sign only shows after a moment: most pictures are loaded sooner.
Task<> CancellableImageBase::TellLoadingSoon(CancellationToken token) {
    co_await Delay(200, token);
    if (Ref<LoadingStatusUI> shown = Status()) shown->SetLoading();
}

void CancellableImageBase::TellResult(bool isFound) {
    // A success has nothing to clear if no sign was ever made, so none is created for it.
    if (!status && isFound) return;
    if (Ref<LoadingStatusUI> shown = Status()) shown->SetResult(isFound);
}

Ref<LoadingStatusUI> CancellableImageBase::Status() {
    Ref<apps::UIManager> ui = apps::UIManager::Instance();
    // The sign is copied at its first use and then kept. If something is still missing, a later
    // call tries again.
    if (!status && ui && ui->pictureStatus && targetImage) {
        status = Copy(ui->pictureStatus.Get(), &targetImage->Owner());
        // SetLeftOut only reaches a sign that exists, so a new one has to take over the state
        // here.
        status->Owner().SetActive(!isLeftOut);
    }
    return status;
}

Task<bool> CancellableImageBase::LoadAddressableAssetAndSetAsync(std::string address, CancellationToken token) {
    // Renewed before the check for an empty address, so that clearing the picture also ends an
    // older load.
    CancellationToken run = currentLoad.Renew(token);
    if (address.empty()) co_return ShowNothing(run);
    auto& assets = addressables::TessaroAddressableManager::Instance();
    co_return co_await Show(assets.LoadAssetAsync<Sprite>(std::move(address), run), run);
}

Task<bool> CancellableImageBase::LoadWebTextureAssetAndSetAsync(std::string url, CancellationToken token) {
    CancellationToken run = currentLoad.Renew(token);
    if (url.empty()) co_return ShowNothing(run);
    co_return co_await Show(LoadFromWeb(std::move(url), run), run);
}

}  // namespace engine_core::common_ui
