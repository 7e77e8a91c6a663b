#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/render/camera.h"
#include "platform/render/material.h"

namespace engine_core::rendering {

// Belongs on a camera. Blurs everything around a target, which stays sharp. A sequence fades the blur in, keeps it, and
// fades it out again.
class RadialBlurController final : public Component {
public:
    Ref<Material> radialBlurMaterial;  // if it isn't set, the one of the full-screen pass
    Link<Transform> target;  // if it isn't set, the middle of the screen
    float intensity = 0;
    int32_t samples = 8;
    bool useDither = true;
    float innerRadiusPx = 120;
    float outerRadiusPx = 520;
    float falloffPow = 2;
    float defaultBlurDuration = 1.5f;  // in seconds, like the next two
    float fadeInTime = 0.2f;
    float fadeOutTime = 0.3f;
    float maxBlurIntensity = 0.8f;

    // Starts a sequence. A duration or intensity of 0 or less stands for the default.
    void StartIndependentBlur(float duration, const Ref<Transform>& targetTransform, float blurIntensity);
    void StopIndependentBlur();
    void SetEnableFullScreenRenderable(bool enable);

protected:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDestroyed() override { StopIndependentBlur(); }

private:
    // The same without a target, for events in scenes.
    void StartBlur(float duration, float blurIntensity) { StartIndependentBlur(duration, {}, blurIntensity); }
    Task<> RunSequence(float length, float peak, CancellationToken token);

    Link<Camera> attachedCamera;
    RenewableSource sequence;
};

}  // namespace engine_core::rendering
