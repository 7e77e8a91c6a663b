/*
 * Makes the camera draw into a texture and shows that texture in an image of the user interface.
 * Setup runs once for each image, at the first frame or when SetOutputImage brings one. After
 * that, late updates replace the texture when its size no longer fits the image. The requested
 * state is remembered, so an image that comes later starts out shown or hidden accordingly.
 */
#include "engine_core/utilities/camera_output_sender.h"

#include "engine_core/utilities/device_utility.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"

namespace engine_core::utilities {

COMPONENT(CameraOutputSender, outputImage, samples, activateOutputOnEnable, deactivateOutputOnDisable)
EXECUTION_ORDER(CameraOutputSender, CameraOutputSender::ExecutionOrder)

Ref<Camera> CameraOutputSender::AttachedCamera() const {
    if (!attachedCamera) attachedCamera = Get<Camera>();
    return attachedCamera.Get();
}

void CameraOutputSender::OnFirstFrame() {
    // Must come before Initialize, which reads it at its end to decide whether to show the
    // picture.
    requestedActivationState = true;
    // The image may have been set before this was activated.
    isCalledInitialize ? ActivateOutput() : Initialize();
}

void CameraOutputSender::OnLateUpdate() {
    // TextureSize gives whole pixels, so this exact comparison doesn't rebuild the texture because
    // of fractions.
    if (targetRenderTexture && outputImage && AttachedCamera()->PixelSize() != TextureSize()) CreateRenderTexture();
}

void CameraOutputSender::OnEnabled() {
    if (isCalledInitialize && activateOutputOnEnable) ActivateOutput();
}

void CameraOutputSender::OnDisabled() {
    if (isCalledInitialize && deactivateOutputOnDisable) DeactivateOutput();
}

void CameraOutputSender::Initialize() {
    // Without an image the flag stays unset, so a later call can still do the setup.
    if (isCalledInitialize || !outputImage) return;
    isCalledInitialize = true;
    AttachedCamera()->background = colors::Clear;
    Show(false);
    CreateRenderTexture();
    Show(requestedActivationState);
}

Task<> CameraOutputSender::SetOutputImage(Ref<RawImage> rawImage, CancellationToken token) {
    outputImage = rawImage;
    ReleaseRenderTexture();
    // Initialize would return at once if this were still set from the previous image.
    isCalledInitialize = false;
    Initialize();
    co_return;
}

void CameraOutputSender::Show(bool on) {
    if (Ref<Camera> camera = AttachedCamera()) camera->SetEnabled(on);
    if (outputImage) outputImage->Owner().SetActive(on);
}

void CameraOutputSender::ActivateOutput() {
    requestedActivationState = true;
    // Without a texture or an image both stay off, but the request is kept for Initialize.
    Show(targetRenderTexture && outputImage);
}

void CameraOutputSender::DeactivateOutput() {
    requestedActivationState = false;
    Show(false);
    // The texture is cleared, since the old picture would otherwise be visible for a moment the next time.
    if (targetRenderTexture) targetRenderTexture->Clear(colors::Clear);
}

Vector2 CameraOutputSender::TextureSize() const {
    constexpr float mostPixels = 1920;
    // On a screen 3840 high the scale is 0.5, so an image of 1000 x 500 gets a texture of 500 x
    // 250, or 250 x 125 on a weak device.
    float scale = std::min(1.0f, mostPixels / std::max(Screen::Size().y, 1.0f));
    if (DeviceSpecChecker::IsLowSpecDevice()) scale *= 0.5f;
    Vector2 size = dynamic_cast<RectTransform&>(outputImage->GetTransform()).Size() * scale;
    // An image without any extent still gets a texture of one pixel.
    return {std::max(1.0f, std::floor(size.x)), std::max(1.0f, std::floor(size.y))};
}

void CameraOutputSender::CreateRenderTexture() {
    ReleaseRenderTexture();
    Vector2 size = TextureSize();
    targetRenderTexture = New<Texture>(TextureLayout{.width = static_cast<int32_t>(size.x),
                                                     .height = static_cast<int32_t>(size.y),
                                                     .isTarget = true,
                                                     .samples = samples});
    AttachedCamera()->SetTarget(targetRenderTexture);
    outputImage->SetPicture(targetRenderTexture);
}

void CameraOutputSender::ReleaseRenderTexture() {
    if (targetRenderTexture) targetRenderTexture->Destroy();
    // Dropping the reference lets a second call, such as the one from OnDestroyed, find nothing to
    // destroy.
    targetRenderTexture = {};
}

Task<> CameraOutputSender::ChangeOutputImageColorAsync(Color color, float durationSeconds, CancellationToken token) {
    // The change stays with this image, even if SetOutputImage sets another one during the wait.
    Ref<RawImage> image = OutputImage();
    if (!image) co_return;
    auto change = tweens::Tint(*image, color, durationSeconds);
    co_await change->SetEase(Ease::Linear).Wait(token);
}

}  // namespace engine_core::utilities
