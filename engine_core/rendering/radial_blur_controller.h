#pragma once

#include "engine_core/engine_core.h"
#include "platform/objects/component.h"
#include "platform/render/camera.h"
#include "platform/render/material.h"

namespace engine_core::rendering {

// On a camera: blurs everything around a target, which stays sharp. A sequence fades the blur in, holds it and fades it
// out again.
class RadialBlurController final : public Component {
public:
    Ref<Material> radialBlurMaterial;  // if it isn't set, the one of the full-screen pass
    Link<Transform> target;  // the middle of the screen without one
    float intensity = 0;
    int32_t samples = 8;
    bool useDither = true;
    float innerRadiusPx = 120;
    float outerRadiusPx = 520;
    float falloffPow = 2;
    float defaultBlurDuration = 1.5f;  // seconds, as the next two
    float fadeInTime = 0.2f;
    float fadeOutTime = 0.3f;
    float maxBlurIntensity = 0.8f;

    // A duration or intensity of 0 or less means the usual one.
    void StartIndependentBlur(float duration, const Ref<Transform>& targetTransform, float blurIntensity);
    void StopIndependentBlur();
    void SetEnableFullScreenRenderable(bool enable);

protected:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDestroyed() override { StopIndependentBlur(); }

private:
    // For events in scene data, which can't name a target.
    void StartBlur(float duration, float blurIntensity) { StartIndependentBlur(duration, {}, blurIntensity); }
    Task<> RunSequence(float length, float peak, CancellationToken token);

    Link<Camera> attachedCamera;
    RenewableSource sequence;
};

}  // namespace engine_core::rendering
