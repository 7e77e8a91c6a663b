#pragma once

#include <map>
#include <set>
#include <string>

#include "platform/objects/ref.h"
#include "platform/render/render_device.h"

namespace platform {

// How surfaces are painted: a text in content/shaders that defines `vec4 Paint()`, the colour of one pixel multiplied
// with its opacity. It finds there what every shader gets: `uv`, `uv1`, `color` of the corner, `_MainTex`, and TEXTURE
// as a keyword when there is one. `#pragma passes 2`, `#pragma blend add|multiply|off` and `#pragma depth` at its
// start say what isn't usual; PASS is the number of the pass.
class Shader : public Object {
public:
    Shader(std::string name, std::string text);

    // The shader of that name; an unknown one is a file not found.
    static Ref<Shader> Find(const std::string& name);
    // Where the texts lie, "content/shaders" unless set.
    static void SetFolder(std::string folder);

    const std::string& Name() const { return name; }
    int32_t Passes() const { return passes; }
    Blend BlendMode() const { return blend; }
    bool UsesDepth() const { return depth; }
    // True if the text speaks of it.
    bool Has(const std::string& property) const { return text.find(property) != std::string::npos; }

    // The compiled form for these keywords.
    uint32_t Program(const std::set<std::string>& keywords, int32_t pass = 0);

private:
    std::string name;
    std::string text;
    int32_t passes = 1;
    Blend blend = Blend::Alpha;
    bool depth = false;
    std::map<std::string, uint32_t> programs;
    int32_t generation = 0;
};

}  // namespace platform
