#pragma once

#include "engine_core/engine_core.h"
#include "platform/math/vector2_int.h"
#include "platform/render/volume.h"

// Effects on the whole picture of a camera with post-processing. Volumes in the scene define their strength. An effect
// whose main value is 0 isn't drawn.
namespace engine_core::rendering {

// Blurs the picture toward a point.
class RadialBlur final : public VolumeSettings {
public:
    // The center, in pixels from the middle of the picture.
    VolumeValue centerX{*this, 0, -Anywhere, Anywhere};
    VolumeValue centerY{*this, 0, -Anywhere, Anywhere};
    VolumeValue strength{*this, 0, 0, 32};  // whole numbers, like the next value
    VolumeValue sampleCount{*this, 1, 1, 16};
    bool IsActive() const { return strength.AsInteger() > 0; }

private:
    static constexpr float Anywhere = std::numeric_limits<float>::max();
};

class InvertColor final : public VolumeSettings {
public:
    VolumeValue weight{*this, 0, 0, 1};
    bool IsActive() const { return weight > 0; }
};

class Grayscale final : public VolumeSettings {
public:
    VolumeValue weight{*this, 0, 0, 1};
    bool IsActive() const { return weight > 0; }
};

// A strong blur that needs little time, because it works on a smaller picture: both sides are halved `downsample`
// times.
class FastBlur final : public VolumeSettings {
public:
    VolumeValue strength{*this, 0, 0, 16};
    VolumeValue downsample{*this, 0, 0, 4};
    bool IsActive() const { return strength.AsInteger() > 0; }
};

// Copies its values to the settings of the volume on the same object in each frame, so that animations can change them.
class RadialBlurAnimationController final : public Component {
public:
    bool active = false;
    Vector2Int center;
    int32_t strength = 1;
    int32_t sampleCount = 1;

protected:
    void OnCreated() override { volume = Get<Volume>(); }
    void OnUpdate() override;

private:
    Link<Volume> volume;
    Ref<RadialBlur> radialBlur;
};

class InvertColorAnimationController final : public Component {
public:
    bool active = false;
    float weight = 0;

protected:
    void OnCreated() override { volume = Get<Volume>(); }
    void OnUpdate() override;

private:
    Link<Volume> volume;
    Ref<InvertColor> invertColor;
};

}  // namespace engine_core::rendering
