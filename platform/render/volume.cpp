/*
 * Mixes the settings of all enabled volumes into one set of values for a camera. Kinds of settings
 * have to be registered before OnCreated makes them by name from the profile. Each VolumeValue
 * adds itself to its owner's list, and Blend uses the index in that list to match the values of
 * two objects.
 */
#include "platform/render/volume.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"

namespace platform {

COMPONENT(Volume, weight, priority, size, blendDistance, profile)

namespace {

List<Volume*>& Running() {
    static auto* volumes = new List<Volume*>();
    return *volumes;
}

std::map<std::string, Ref<VolumeSettings> (*)()>& Kinds() {
    static auto* kinds = new std::map<std::string, Ref<VolumeSettings> (*)()>();
    return *kinds;
}

}  // namespace

int VolumeSettings::Register(std::string name, Ref<VolumeSettings> (*make)()) {
    Kinds()[std::move(name)] = make;
    return 0;
}

VolumeValue::VolumeValue(VolumeSettings& owner, float value, float min, float max) : value(value), min(min), max(max) {
    // The list keeps this address, so the value must not move while its owner is in use.
    owner.values.push_back(this);
}

VolumeValue& VolumeValue::operator=(float newValue) {
    value = std::clamp(newValue, min, max);
    return *this;
}

void VolumeSettings::Blend(VolumeSettings& blended, const Camera& camera) {
    List<Volume*> volumes = Running();
    // Higher priorities are mixed in later and so have the stronger influence. The list is a copy,
    // so the running volumes keep their order.
    volumes.Sort([](const Volume* a, const Volume* b) { return a->priority < b->priority; });
    for (const Volume* volume : volumes) {
        float weight = volume->WeightAt(camera.GetTransform().Position());
        if (weight <= 0) continue;
        for (const Ref<VolumeSettings>& some : volume->settings) {
            const VolumeSettings& settings = *some;
            // Only objects of the same type have matching values at the same index.
            if (typeid(settings) != typeid(blended)) continue;
            blended.isEnabled = some->isEnabled;
            for (size_t i = 0; i < some->values.size(); ++i) {
                const VolumeValue& value = *some->values[i];
                // A weight of 0.5 turns 2 and 4 into 3, while 1 replaces the earlier value.
                if (value.isOverridden) *blended.values[i] = Mix<float>(*blended.values[i], value, weight);
            }
        }
    }
}

float Volume::WeightAt(Vector3 place) const {
    // A volume without a size works everywhere.
    if (size == Vector3()) return weight;
    Vector3 from = place - GetTransform().Position();
    Vector3 outside = {std::max(0.0f, std::abs(from.x) - size.x / 2), std::max(0.0f, std::abs(from.y) - size.y / 2),
                       std::max(0.0f, std::abs(from.z) - size.z / 2)};
    float distance = outside.Length();
    if (distance <= 0) return weight;
    // With a size of 10 and a blend distance of 4, a place 6 from the center along one axis is 1
    // outside and gets 0.75 of the weight.
    return distance < blendDistance ? weight * (1 - distance / blendDistance) : 0;
}

void Volume::OnCreated() {
    for (const std::string& name : profile) {
        auto kind = Kinds().find(name);
        if (kind == Kinds().end()) throw KeyNotFoundError("There are no volume settings " + name);
        Ref<VolumeSettings> made = kind->second();
        // Blend skips values without this mark.
        for (VolumeValue* value : made->values) value->isOverridden = true;
        settings.Add(std::move(made));
    }
}

void Volume::OnEnabled() {
    Running().Add(this);
}

void Volume::OnDisabled() {
    Running().Remove(this);
}

}  // namespace platform
