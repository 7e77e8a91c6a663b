#include "platform/render/shader.h"

#include <fmt/format.h>

#include <fstream>
#include <sstream>

namespace platform {
namespace {

// Colors are multiplied by their opacity here, so they are interpolated in that form: red 1 with
// alpha 0.5 becomes red 0.5.
constexpr std::string_view VertexStart = R"(
layout(location = 0) in vec3 cornerPosition;
layout(location = 1) in vec4 cornerColor;
layout(location = 2) in vec2 cornerUv;
layout(location = 3) in vec2 cornerUv1;
uniform mat4 viewProjection;
out vec4 color;
out vec2 uv;
out vec2 uv1;
void main() {
    gl_Position = viewProjection * vec4(cornerPosition, 1.0);
    color = vec4(cornerColor.rgb * cornerColor.a, cornerColor.a);
    uv = cornerUv;
    uv1 = cornerUv1;
}
)";

// Clip() returns how much of a pixel remains. With a radius of 10, a pixel 3 away from both edges
// gives 10 - 9.9 + 0.5, about 0.6, and one 2 away gives 0. The final line directive makes compile
// errors count from the start of the shader's own text.
constexpr std::string_view FragmentStart = R"(
in vec4 color;
in vec2 uv;
in vec2 uv1;
out vec4 painted;
uniform sampler2D _MainTex;
#ifdef CLIP
// `clipArea` has the center and half the size of the area in pixels. `clipEdge` has the width of the soft edges and the
// radius of the corners.
uniform vec4 clipArea;
uniform vec4 clipEdge;
float Clip() {
    vec2 inside = clipArea.zw - abs(gl_FragCoord.xy - clipArea.xy);
    vec2 soft = clamp(inside / max(clipEdge.xy, vec2(0.001)), 0.0, 1.0);
    // The edge is one pixel wide, so corners that aren't round have a radius of half a pixel.
    float radius = max(clipEdge.z, 0.5);
    vec2 corner = max(vec2(radius) - inside, 0.0);
    return soft.x * soft.y * clamp(radius - length(corner) + 0.5, 0.0, 1.0);
}
#endif
#line 1
)";

// Clipping scales all four channels, because the color already contains its opacity. The mask test
// comes last, so clipped pixels are discarded as well.
constexpr std::string_view FragmentEnd = R"(
void main() {
    painted = Paint();
#ifdef CLIP
    painted *= Clip();
#endif
#ifdef MASK
    if (painted.a < 0.5) discard;
#endif
}
)";

// The word after `#pragma KEY`. Empty if there is none.
std::string Pragma(const std::string& text, std::string_view key) {
    std::string start = fmt::format("#pragma {}", key);
    size_t found = text.find(start);
    if (found == std::string::npos) return {};
    // Only the next 40 characters are copied, which is enough for one short word.
    std::istringstream rest(text.substr(found + start.size(), 40));
    std::string word;
    rest >> word;
    return word;
}

}  // namespace

Shader::Shader(std::string shaderName, std::string shaderText)
    : name(std::move(shaderName)), text(std::move(shaderText)) {
    // Text that isn't a number counts as 0 and is raised to one pass. Unknown blend words leave
    // the alpha mode.
    if (std::string count = Pragma(text, "passes"); !count.empty()) passes = std::max(1, std::atoi(count.c_str()));
    depth = text.find("#pragma depth") != std::string::npos;
    std::string mode = Pragma(text, "blend");
    if (mode == "add") blend = Blend::Add;
    if (mode == "multiply") blend = Blend::Multiply;
    if (mode == "off") blend = Blend::Off;
}

Ref<Shader> Shader::Find(const std::string& name) {
    static auto* known = new std::map<std::string, Ref<Shader>>();
    // This adds an empty entry for a new name. If the file is missing, the entry stays null and
    // the next call tries again.
    Ref<Shader>& shader = (*known)[name];
    if (shader) return shader;
    std::string path = "content/shaders/" + name + ".glsl";
    std::ifstream file(path);
    if (!file) throw FileNotFoundError(path);
    std::ostringstream text;
    text << file.rdbuf();
    shader = New<Shader>(name, text.str());
    return shader;
}

uint32_t Shader::Program(uint32_t uses, const std::set<std::string>& keywords, int32_t pass) {
    // Program numbers belong to the device that created them, so a new generation makes the stored
    // ones useless.
    if (generation != RenderDevice::Generation()) {
        variants.clear();
        generation = RenderDevice::Generation();
    }
    for (const Variant& known : variants) {
        if (known.uses == uses && known.pass == pass && known.keywords == keywords) return known.program;
    }
    // The version directive has to be the very first line of a GLSL ES 3.00 source, so this part
    // precedes both stages.
    std::string start = fmt::format("#version 300 es\nprecision highp float;\n#define PASS {}\n", pass);
    if (uses & Texture) start += "#define TEXTURE\n";
    if (uses & Clip) start += "#define CLIP\n";
    if (uses & Mask) start += "#define MASK\n";
    for (const std::string& keyword : keywords) start += fmt::format("#define {}\n", keyword);
    // A program that doesn't compile is logged once, and then draws nothing.
    uint32_t program = 0;
    try {
        program = RenderDevice::Current().CreateProgram(
            start + std::string(VertexStart), fmt::format("{}{}{}{}", start, FragmentStart, text, FragmentEnd));
    } catch (const Error& error) {
        Log::Error(fmt::format("Shader {}: {}", name, error.Text()));
    }
    // A failed program is stored as 0 too, which prevents another compilation and log entry for
    // each draw.
    variants.push_back({uses, pass, keywords, program});
    return program;
}

}  // namespace platform
