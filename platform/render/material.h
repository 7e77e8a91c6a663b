#pragma once

#include <map>
#include <set>
#include <string>

#include "platform/render/shader.h"
#include "platform/render/texture.h"

namespace platform {

// A shader with its settings. Everybody who refers to the same material shares it. To change it for one object only,
// make a copy.
class Material : public Object {
public:
    explicit Material(Ref<Shader> shader) : shader(std::move(shader)) {}
    // Makes a material with the shader of this name.
    static Ref<Material> Of(const std::string& shader) { return New<Material>(Shader::Find(shader)); }
    Ref<Material> Copy() const;

    const Ref<Shader>& GetShader() const { return shader; }
    void SetShader(Ref<Shader> newShader) { shader = std::move(newShader); }

    void SetNumber(const std::string& name, float value) { SetValue(name, {value}, 1); }
    float Number(const std::string& name) const { return Value(name)[0]; }
    void SetColor(const std::string& name, Color value) { SetValue(name, {value.r, value.g, value.b, value.a}, 4); }
    Color GetColor(const std::string& name) const;
    void SetVector(const std::string& name, Vector2 value) { SetValue(name, {value.x, value.y}, 2); }
    void SetTexture(const std::string& name, Ref<Texture> texture) { textures[name] = std::move(texture); }
    Ref<Texture> GetTexture(const std::string& name) const;

    void SetKeyword(const std::string& keyword, bool on);
    void SetPass(int32_t pass, bool on);
    bool HasPass(int32_t pass) const { return !passesOff.contains(pass); }

    // Destroys the material. References to it are then false, and objects that used it are drawn with the default one.
    void Destroy() { MarkDestroyed(); }

    // Materials with lower numbers are drawn first: 2000 is for opaque ones, 3000 for transparent ones.
    int32_t queue = 3000;

    const std::vector<ShaderValue>& Values() const { return values; }
    const std::map<std::string, Ref<Texture>>& Textures() const { return textures; }
    const std::set<std::string>& Keywords() const { return keywords; }

private:
    void SetValue(const std::string& name, std::array<float, 4> value, int32_t count);
    std::array<float, 4> Value(const std::string& name) const;

    Ref<Shader> shader;
    std::vector<ShaderValue> values;
    std::map<std::string, Ref<Texture>> textures;
    std::set<std::string> keywords;
    std::set<int32_t> passesOff;
};

}  // namespace platform
