#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/camera.h"
#include "platform/ui/image.h"

namespace engine_core::utilities {

// Belongs on a camera. Shows its picture in an image of the user interface, in the size that the image has now.
class CameraOutputSender final : public Component {
public:
    static constexpr int32_t ExecutionOrder = 6;

    Ref<Camera> AttachedCamera() const;
    Ref<RawImage> OutputImage() const { return outputImage.Get(); }

    Task<> SetOutputImage(Ref<RawImage> rawImage, CancellationToken token = {});
    void ActivateOutput();
    void DeactivateOutput();
    Task<> ChangeOutputImageColorAsync(Color color, float durationSeconds, CancellationToken token = {});

protected:
    void OnEnabled() override;
    void OnFirstFrame() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    void OnDestroyed() override { ReleaseRenderTexture(); }

private:
    void Initialize();
    void Show(bool on);
    Vector2 TextureSize() const;
    void CreateRenderTexture();
    void ReleaseRenderTexture();

    Maybe<RawImage> outputImage;  // can be set later
    int32_t samples = 1;          // for each pixel; two smooth the edges of figures
    bool activateOutputOnEnable = true;
    bool deactivateOutputOnDisable = true;
    mutable Link<Camera> attachedCamera;
    Ref<Texture> targetRenderTexture;
    bool isCalledInitialize = false;
    bool requestedActivationState = false;
};

}  // namespace engine_core::utilities
