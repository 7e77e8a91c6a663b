/*
 * Films a 3D layout into a texture and shows that texture in a raw image. SetDataAsync replaces
 * the former layout with the one for the exercise type and the trainee's position, and leaves it
 * inactive while the figures load. Open then starts it, and each rate goes on to its events. Open
 * and OnRate use the layout without a check, so SetDataAsync has to come first; Close also works
 * without a layout.
 */
#include "engine_core/pages/exercises/exercise_session_3d_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/pages/exercises/exercise_session_3d_layout_switcher.h"
#include "engine_core/pages/exercises/exercise_session_controllers.h"
#include "engine_core/pages/exercises/exercise_show.h"
#include "engine_core/utilities/device_utility.h"
#include "platform/render/camera.h"
#include "platform/render/screen.h"

namespace engine_core::pages {

COMPONENT(ExerciseSession3dUI, outputRawImage, rendererTargetRoot)

Task<> ExerciseSession3dUI::SetDataAsync(std::shared_ptr<const ExerciseShow> show, CancellationToken token) {
    if (loadedLayoutSwitcher) {
        // This gives the figures back to the pool first. They hang below the layout and would
        // otherwise be destroyed with it.
        loadedLayoutSwitcher->OnClosed();
        Destroy(&loadedLayoutSwitcher->Owner());
        loadedLayoutSwitcher = {};
    }
    std::string address = addressables::AddressableAddressGetter::GetExerciseSession3DLayoutSwitcherPrefabAddress(
        show->exerciseType, show->trainee->GetTrainingPlayerPositionType());
    Ref<SceneObject> asset =
        co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(address, token);
    // Checked before the copy is made, so that a cancelled show leaves no new layout behind.
    token.ThrowIfCancelled();
    if (!asset) throw FileNotFoundError(address);
    Ref<SceneObject> layout = Copy(asset.get(), &rendererTargetRoot->Owner());
    layout->SetLayer(rendererTargetRoot->Owner().Layer(), true);
    loadedLayoutSwitcher = layout->Get<ExerciseSession3dLayoutSwitcher>();
    // The mask has one bit for each layer, so the camera films only the layer of this layout.
    // Layer 8, for example, gives 256.
    loadedLayoutSwitcher->outputCamera->layers = 1 << layout->Layer();
    FitTexture();
    layout->SetActive(false);
    co_await loadedLayoutSwitcher->SetDataAsync(show, rendererTargetRoot, token);
}

// The clips run at their own speed, whatever speed the player has chosen for stories.
void ExerciseSession3dUI::Open(float) {
    loadedLayoutSwitcher->OnOpened();
}

void ExerciseSession3dUI::OnRate(int64_t percentage, float) {
    loadedLayoutSwitcher->OnReceivedEvent(percentage, "");
}

void ExerciseSession3dUI::Close() {
    if (loadedLayoutSwitcher) loadedLayoutSwitcher->OnClosed();
}

void ExerciseSession3dUI::FitTexture() {
    if (!loadedLayoutSwitcher) return;
    constexpr float MaxResolutionPixels = 2048, LowSpecResolutionScale = 0.5f;
    Vector2 size = Screen::Size() * (utilities::DeviceSpecChecker::IsLowSpecDevice() ? LowSpecResolutionScale : 1);
    // The longer side is limited and the shape is kept: 1440 x 3200 is scaled by 0.64 to 922 x
    // 2048. The 1 in the divisor prevents a division by zero when the screen has no size.
    size = size * std::min(1.0f, MaxResolutionPixels / std::max({size.x, size.y, 1.0f}));
    TextureLayout wanted = {.width = std::max(1, static_cast<int32_t>(std::lround(size.x))),
                            .height = std::max(1, static_cast<int32_t>(std::lround(size.y))),
                            .isTarget = true};
    // This runs in every late update, so a new texture is made only when the size has changed. The
    // image then needs the new one, because the old one is destroyed.
    if (!captureRenderTexture || captureRenderTexture->Width() != wanted.width ||
        captureRenderTexture->Height() != wanted.height) {
        if (captureRenderTexture) captureRenderTexture->Destroy();
        captureRenderTexture = New<Texture>(wanted);
        captureRenderTexture->Clear(colors::Clear);
        outputRawImage->SetPicture(captureRenderTexture);
    }
    // Set each time, because a new layout brings a new camera while the texture may stay the same.
    loadedLayoutSwitcher->outputCamera->SetTarget(captureRenderTexture);
}

void ExerciseSession3dUI::OnDestroyed() {
    if (captureRenderTexture) captureRenderTexture->Destroy();
}

}  // namespace engine_core::pages
