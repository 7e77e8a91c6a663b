#pragma once

#include <set>
#include <string>

#include "platform/objects/ref.h"
#include "platform/render/render_device.h"

namespace platform {

// Defines how surfaces are painted. It is a text in content/shaders with a function `vec4 Paint()`, which returns the
// color of one pixel, multiplied with its opacity. All shaders can use `uv`, `uv1`, `color` (that of the corner) and
// `_MainTex`. The keyword TEXTURE is defined if there is a texture. At its start, a shader can have `#pragma passes 2`,
// `#pragma blend add|multiply|off` and `#pragma depth`. PASS is the number of the current pass.
class Shader : public Object {
public:
    Shader(std::string name, std::string text);

    // The shader with this name. Raises a file-not-found error for an unknown one.
    static Ref<Shader> Find(const std::string& name);

    const std::string& Name() const { return name; }
    int32_t Passes() const { return passes; }
    Blend BlendMode() const { return blend; }
    bool UsesDepth() const { return depth; }

    // The ways in which a shader can be used. They are also keywords in its text.
    enum Use : uint32_t { None = 0, Texture = 1, Clip = 2, Mask = 4 };
    // The compiled program for a use and the keywords of a material.
    uint32_t Program(uint32_t uses, const std::set<std::string>& keywords = {}, int32_t pass = 0);

private:
    std::string name;
    std::string text;
    int32_t passes = 1;
    Blend blend = Blend::Alpha;
    bool depth = false;
    struct Variant {
        uint32_t uses;
        int32_t pass;
        std::set<std::string> keywords;
        uint32_t program;
    };
    std::vector<Variant> variants;
    int32_t generation = 0;
};

}  // namespace platform
