/*
 * Registers the screen effects with their volume settings and draws them. For each effect,
 * IsActive fetches the settings for the camera, and Run then copies them to a material and draws
 * the picture through it into a temporary texture and back. The animation controllers write their
 * fields to the settings of a volume in each update, which is how animated values reach the
 * passes.
 */
#include "engine_core/rendering/screen_effects.h"

#include "engine_core/rendering/full_screen_pass.h"
#include "platform/animation/animated_property.h"
#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen_pass.h"

namespace engine_core::rendering {

COMPONENT(RadialBlurAnimationController, active, center, strength, sampleCount)
COMPONENT(InvertColorAnimationController, active, weight)

namespace {

// Run picks one of these overloads by the type of its settings, so a new kind of settings needs
// its own.
void SetValues(Material& material, const RadialBlur& settings) {
    material.SetVector("_Center", {settings.centerX, settings.centerY});
    material.SetNumber("_Strength", static_cast<float>(settings.strength.AsInteger()));
    material.SetNumber("_SampleCount", static_cast<float>(settings.sampleCount.AsInteger()));
}
void SetValues(Material& material, const InvertColor& settings) {
    material.SetNumber("_Weight", settings.weight);
}
void SetValues(Material& material, const Grayscale& settings) {
    material.SetNumber("_Weight", settings.weight);
}
void SetValues(Material& material, const FastBlur& settings) {
    material.SetNumber("_Strength", static_cast<float>(settings.strength.AsInteger()));
}

// One pass for one type of settings. IsActive has to be called before Run, because it stores the
// settings that Run reads.
template <class Settings>
class EffectPass final : public ScreenPass {
public:
    EffectPass(std::string name, std::string shader) : ScreenPass(std::move(name)), shader(std::move(shader)) {}

    bool IsActive(const Camera& camera) override {
        settings = VolumeSettings::For<Settings>(camera);
        return settings->isEnabled && settings->IsActive();
    }

    void Run(const Camera&, const Ref<Texture>& picture) override {
        // Made at the first drawing, so an effect that is never active needs no material.
        if (!material) material = Material::Of(shader);
        SetValues(*material, *settings);
        constexpr bool isBlur = std::is_same_v<Settings, FastBlur>;
        int32_t halvings = 0;
        // Only FastBlur has this member. A plain if wouldn't compile for the other settings.
        if constexpr (isBlur) halvings = settings->downsample.AsInteger();
        // Each halving is a shift by one bit: 1920 x 1080 with a value of 2 becomes 480 x 270. The
        // minimum of 1 keeps a tiny picture from shrinking to nothing.
        TemporaryTexture changed(std::max(1, picture->Width() >> halvings), std::max(1, picture->Height() >> halvings));
        DrawThrough(picture, changed.Get(), material);
        // The blur uses its material on the way back too. The others return without one, since a
        // second pass would apply the effect twice, and inverting twice would undo it.
        DrawThrough(changed.Get(), picture, isBlur ? material : Ref<Material>());
    }

private:
    std::string shader;
    Ref<Material> material;
    Ref<Settings> settings;  // the settings of the camera that is drawing
};

// The effects are drawn in the order in which they are added here.
[[maybe_unused]] const bool isSetUp = [] {
    // Runs once, when the static objects of this file are initialized. The constant exists only to
    // trigger this.
    ScreenPass::Add(New<EffectPass<RadialBlur>>("RadialBlur Render Pass", "radial_blur"));
    ScreenPass::Add(New<EffectPass<InvertColor>>("InvertColor Render Pass", "invert_color"));
    ScreenPass::Add(New<EffectPass<Grayscale>>("Grayscale Render Pass", "grayscale"));
    ScreenPass::Add(New<EffectPass<FastBlur>>("FastBlur Render Pass", "fast_blur"));
    ScreenPass::Add(New<FullScreenPass>());
    VolumeSettings::Add<RadialBlur>("RadialBlur");
    VolumeSettings::Add<InvertColor>("InvertColor");
    VolumeSettings::Add<Grayscale>("Grayscale");
    VolumeSettings::Add<FastBlur>("FastBlur");

    using Radial = RadialBlurAnimationController;
    AnimatedProperty::Add<Radial>(
        "blur.strength", [](Radial& blur) { return blur.strength; },
        [](Radial& blur, float value) { blur.strength = static_cast<int32_t>(std::lround(value)); });
    using Invert = InvertColorAnimationController;
    AnimatedProperty::Add<Invert>(
        "invert.weight", [](Invert& invert) { return invert.weight; },
        [](Invert& invert, float value) { invert.weight = value; });
    return true;
}();

}  // namespace

void RadialBlurAnimationController::OnUpdate() {
    if (!volume) return;
    // The search is repeated in each update until the volume has such settings, and the result is
    // then kept.
    if (!radialBlur) radialBlur = volume->Find<RadialBlur>();
    if (!radialBlur) return;
    radialBlur->isEnabled = active;
    radialBlur->centerX = static_cast<float>(center.x);
    radialBlur->centerY = static_cast<float>(center.y);
    radialBlur->strength = static_cast<float>(strength);
    radialBlur->sampleCount = static_cast<float>(sampleCount);
}

void InvertColorAnimationController::OnUpdate() {
    if (!volume) return;
    if (!invertColor) invertColor = volume->Find<InvertColor>();
    if (!invertColor) return;
    // The switch is copied even when it is off, so that an animation can also end the effect.
    invertColor->isEnabled = active;
    invertColor->weight = weight;
}

}  // namespace engine_core::rendering
