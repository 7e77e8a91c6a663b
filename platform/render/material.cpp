#include "platform/render/material.h"

namespace platform {

Ref<Material> Material::Copy() const {
    Ref<Material> copy = New<Material>(shader);
    copy->values = values;
    copy->textures = textures;
    copy->keywords = keywords;
    copy->passesOff = passesOff;
    copy->queue = queue;
    return copy;
}

Color Material::GetColor(const std::string& name) const {
    std::array<float, 4> value = Value(name);
    return {value[0], value[1], value[2], value[3]};
}

Ref<Texture> Material::GetTexture(const std::string& name) const {
    auto found = textures.find(name);
    return found == textures.end() ? Ref<Texture>() : found->second;
}

void Material::SetKeyword(const std::string& keyword, bool on) {
    if (on) {
        keywords.insert(keyword);
    } else {
        keywords.erase(keyword);
    }
}

void Material::SetPass(int32_t pass, bool on) {
    if (on) {
        passesOff.erase(pass);
    } else {
        passesOff.insert(pass);
    }
}

void Material::SetValue(const std::string& name, std::array<float, 4> value, int32_t count) {
    for (ShaderValue& known : values) {
        if (known.name != name) continue;
        known.value = value;
        known.count = count;
        return;
    }
    values.push_back({name, value, count});
}

std::array<float, 4> Material::Value(const std::string& name) const {
    for (const ShaderValue& known : values) {
        if (known.name == name) return known.value;
    }
    return {};
}

}  // namespace platform
