#include "platform/render/material.h"

namespace platform {

Ref<Material> Material::Copy() const {
    Ref<Material> copy = New<Material>(shader);
    copy->values = values;
    copy->textures = textures;
    copy->keywords = keywords;
    copy->tags = tags;
    copy->passesOff = passesOff;
    copy->queue = queue;
    return copy;
}

bool Material::HasProperty(const std::string& name) const {
    bool isSet =
        std::any_of(values.begin(), values.end(), [&](const ShaderValue& value) { return value.name == name; });
    return isSet || textures.contains(name) || name == "_MainTex" || (shader && shader->Has(name));
}

Color Material::GetColor(const std::string& name) const {
    std::array<float, 4> value = Value(name);
    return {value[0], value[1], value[2], value[3]};
}

Ref<Texture> Material::GetTexture(const std::string& name) const {
    auto found = textures.find(name);
    return found == textures.end() ? Ref<Texture>() : found->second.texture;
}

void Material::SetTexturePlace(const std::string& name, Vector2 scale, Vector2 offset) {
    textures[name].scale = scale;
    textures[name].offset = offset;
    SetValue(name + "_ST", {scale.x, scale.y, offset.x, offset.y}, 4);
}

void Material::SetKeyword(const std::string& keyword, bool on) {
    if (on) {
        keywords.insert(keyword);
    } else {
        keywords.erase(keyword);
    }
}

std::string Material::Tag(const std::string& tag) const {
    auto found = tags.find(tag);
    return found == tags.end() ? std::string() : found->second;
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
