/*
 * Writes the values of a radial blur to its material in each late update. A sequence runs beside
 * this and changes only the intensity, which the next late update passes on. Starting a sequence
 * cancels the one before it, so that two of them never fade the same field.
 */
#include "engine_core/rendering/radial_blur_controller.h"

#include "engine_core/common_ui/render_feature_helper.h"
#include "engine_core/rendering/full_screen_pass.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/objects/transform.h"
#include "platform/render/screen.h"

namespace engine_core::rendering {

COMPONENT(RadialBlurController, radialBlurMaterial, target, intensity, samples, useDither, innerRadiusPx, outerRadiusPx,
          falloffPow, defaultBlurDuration, fadeInTime, fadeOutTime, maxBlurIntensity)
METHODS(RadialBlurController, StartBlur, StopIndependentBlur, SetEnableFullScreenRenderable)

void RadialBlurController::OnCreated() {
    attachedCamera = Get<Camera>();
    intensity = 0;
    // A material that is already set has priority. If there is still none after this, the late
    // update does nothing.
    if (!radialBlurMaterial) radialBlurMaterial = FullScreenPass::TheMaterial();
}

void RadialBlurController::OnLateUpdate() {
    if (!radialBlurMaterial) return;
    Material& material = *radialBlurMaterial;
    Vector2 center = {0.5f, 0.5f};
    // Viewport coordinates run from 0 to 1 across the picture, so 0.5 is the middle.
    if (target && attachedCamera) center = attachedCamera->WorldToViewport(target->Position()).Xy();
    Vector2 screen = Screen::Size();
    // The radii are divided by the shorter side: at 1920 x 1080, 120 pixels become 0.111 and 520
    // become 0.481. The minimum of 1 prevents a division by zero.
    float side = std::max(1.0f, std::min(screen.x, screen.y));
    float inner = innerRadiusPx / side;
    // Keeps the falloff from having no width if the outer radius is set to the inner one or less.
    float outer = std::max(outerRadiusPx / side, inner + 0.0001f);
    int32_t n = std::max(samples, 1);

    material.SetNumber("_Intensity", std::clamp(intensity, 0.0f, 1.0f));
    // The shader gets the number of samples and its reciprocals, so that it doesn't have to divide.
    auto count = static_cast<float>(n);
    // 8 samples give 8, 0.125 and 0.143. With a single sample, the last value is 1, because count
    // - 1 would be 0.
    material.SetColor("_SampleCountParams", {count, 1 / count, n > 1 ? 1 / (count - 1) : 1, 0});
    material.SetVector("_RadialCenter", center);
    material.SetNumber("_InnerRadius", std::clamp(inner, 0.0f, 1.0f));
    material.SetNumber("_OuterRadius", std::clamp(outer, 0.0f, 1.0f));
    material.SetNumber("_FalloffPow", std::max(falloffPow, 0.5f));
    material.SetKeyword("USE_DITHER", useDither);
}

void RadialBlurController::StartIndependentBlur(float duration, const Ref<Transform>& targetTransform,
                                                float blurIntensity) {
    StopIndependentBlur();
    // Without a new target, the one from before stays in use.
    if (targetTransform) target = targetTransform;
    float length = duration > 0 ? duration : defaultBlurDuration;
    float peak = blurIntensity > 0 ? std::min(blurIntensity, 1.0f) : maxBlurIntensity;
    Detach(RunSequence(length, peak, sequence.Renew(DestroyToken())));
}

void RadialBlurController::StopIndependentBlur() {
    sequence.Cancel();
    intensity = 0;
}

void RadialBlurController::SetEnableFullScreenRenderable(bool enable) {
    common_ui::RenderFeatureHelper::SetEnableFullScreenPassRenderFeature(enable);
}

// If this is canceled, it doesn't reset the intensity. The caller has already done that, and a new sequence may have
// begun.
Task<> RadialBlurController::RunSequence(float length, float peak, CancellationToken token) {
    // A fade time of 0 skips the loop, and with it the division by that time.
    for (float elapsed = 0; elapsed < fadeInTime;) {
        elapsed += static_cast<float>(Clock::DeltaTime());
        intensity = peak * std::min(elapsed / fadeInTime, 1.0f);
        co_await NextFrame(token);
    }
    intensity = peak;
    // The length includes both fades: 1.5 seconds with fades of 0.2 and 0.3 leave 1 second at the
    // peak. A shorter length doesn't shorten the fades, so 0.4 still takes 0.5 seconds.
    float hold = length - fadeInTime - fadeOutTime;
    if (hold > 0) co_await Delay(std::lround(hold * 1000), token);
    for (float elapsed = 0; elapsed < fadeOutTime;) {
        elapsed += static_cast<float>(Clock::DeltaTime());
        intensity = peak * (1 - std::min(elapsed / fadeOutTime, 1.0f));
        co_await NextFrame(token);
    }
    intensity = 0;
    sequence.End(token);
}

}  // namespace engine_core::rendering
