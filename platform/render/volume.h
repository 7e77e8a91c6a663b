#pragma once

#include <vector>

#include "platform/math/vector.h"
#include "platform/objects/component.h"

namespace platform {

class Camera;
class VolumeSettings;

// A setting of a full-screen pass that volumes can change gradually. It is limited to its range, and only has an effect
// if it is overridden.
class VolumeValue {
public:
    VolumeValue(VolumeSettings& owner, float value, float min, float max);
    VolumeValue(const VolumeValue&) = delete;
    VolumeValue& operator=(const VolumeValue&) = delete;

    operator float() const { return value; }
    VolumeValue& operator=(float newValue);
    // The value as a whole number: it is rounded only when it is read.
    int32_t AsInteger() const { return static_cast<int32_t>(std::lround(value)); }

    bool isOverridden = false;

private:
    float value;
    float min;
    float max;
};

// The settings of one full-screen pass. A class derives from it and lists its values as members:
//
//     class Sepia : public VolumeSettings { public: VolumeValue weight{*this, 0, 0, 1}; };
//
// Its .cpp contains a line that makes it known to scene data: VolumeSettings::Add<Sepia>("Sepia").
class VolumeSettings : public Object {
public:
    bool isEnabled = true;

    template <class T>
    static int Add(std::string name) {
        return Register(std::move(name), []() -> Ref<VolumeSettings> { return New<T>(); });
    }

    // The settings for a camera: the default ones, changed by each volume that contains the camera, in the order of
    // their priorities.
    template <class T>
    static Ref<T> For(const Camera& camera) {
        Ref<T> blended = New<T>();
        Blend(*blended, camera);
        return blended;
    }

private:
    friend class Volume;
    friend class VolumeValue;
    static int Register(std::string name, Ref<VolumeSettings> (*make)());
    static void Blend(VolumeSettings& blended, const Camera& camera);

    std::vector<VolumeValue*> values;
};

// Changes the look of cameras that are inside it. If it has no size, it applies everywhere.
class Volume : public Component {
public:
    float weight = 1;
    int32_t priority = 0;
    // The size of the volume around its place; zero means everywhere. Outside of it the settings fade over this
    // distance.
    Vector3 size;
    float blendDistance = 0;

    // Created from the names in scene data. All their values count as overridden.
    List<Ref<VolumeSettings>> settings;
    template <class T>
    Ref<T> Find() const {
        for (const Ref<VolumeSettings>& some : settings) {
            if (Ref<T> found = As<T>(some)) return found;
        }
        return {};
    }

    // The strength of the settings at a place, from 0 to 1.
    float WeightAt(Vector3 place) const;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    List<std::string> profile;
};

}  // namespace platform
