#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "platform/math/matrix.h"
#include "platform/render/bitmap.h"
#include "platform/render/mesh.h"

namespace platform {

enum class TextureFilter { Point, Linear };

struct TextureLayout {
    int32_t width = 0;
    int32_t height = 0;
    int32_t levels = 1;
    TextureFilter filter = TextureFilter::Linear;
    // Whether it can be drawn into. It then has a depth buffer with 24 bits, and a stencil.
    bool isTarget = false;
    // The number of samples for each pixel of a target. They smooth the edges of triangles. If there are only sprites,
    // one is enough.
    int32_t samples = 2;
};

enum class Blend { Alpha, Add, Multiply, Off };
enum class StencilUse { None, Raise, Lower, Inside };

struct PixelRect {
    int32_t x = 0;
    int32_t y = 0;
    int32_t width = 0;
    int32_t height = 0;

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

// A value for a shader, by its name there.
struct ShaderValue {
    std::string name;
    std::array<float, 4> value = {};
    int32_t count = 1;
};

struct ShaderTexture {
    std::string name;
    uint32_t texture = 0;
};

// The settings of one draw call.
struct DrawState {
    uint32_t program = 0;
    uint32_t texture = 0;
    std::span<const ShaderValue> values;
    std::span<const ShaderTexture> textures;
    Blend blend = Blend::Alpha;
    bool depth = false;
    Optional<PixelRect> scissor;
    StencilUse stencil = StencilUse::None;
    int32_t stencilLevel = 0;
};

struct RenderCounts {
    int64_t draws = 0;
    int64_t triangles = 0;
    int64_t textures = 0;
    int64_t textureBytes = 0;
};

// The functions of the graphics card that the engine needs. Without a window, or on a machine that can't draw, another
// device accepts and counts all calls, but does nothing else. The numbers that a device returns are only valid for this
// device.
class RenderDevice {
public:
    virtual ~RenderDevice() = default;

    static RenderDevice& Current();
    // This number changes when another device is used. Everything that was created with an older one is then lost.
    static int32_t Generation();
    static void SetCurrent(std::unique_ptr<RenderDevice> device);

    virtual bool CanDraw() const = 0;
    virtual void SetScreenSize(int32_t width, int32_t height) = 0;

    virtual uint32_t CreateTexture(const TextureLayout& layout) = 0;
    // Writes pixels, which are multiplied by their opacity.
    virtual void WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) = 0;
    virtual void FillMipLevels(uint32_t texture) = 0;
    // Copies the whole first level of a texture to a level of the same size in another one.
    virtual void CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) = 0;
    virtual void SetFilter(uint32_t texture, TextureFilter filter) = 0;
    virtual void DestroyTexture(uint32_t texture) = 0;

    // Compiles a program. If that fails, the error contains the compiler's message.
    virtual uint32_t CreateProgram(const std::string& vertexText, const std::string& fragmentText) = 0;
    virtual void DestroyProgram(uint32_t program) = 0;

    // Sets the texture to draw into. 0 is the screen. This also completes the picture of the previous target.
    virtual void SetTarget(uint32_t texture) = 0;
    virtual uint32_t Target() const = 0;
    virtual void Clear(Color color, bool alsoColor = true) = 0;
    virtual void SetCamera(const Matrix& viewProjection) = 0;

    // Sets the triangles for the following draw calls, which use ranges of them. The mesh must not change any more.
    virtual void Upload(const std::shared_ptr<const Mesh>& triangles) = 0;
    virtual void Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) = 0;

    // These read the picture of the present target or of a texture. Colors are multiplied by their opacity. The target
    // stays the same.
    virtual Bitmap Read(const PixelRect& area) = 0;
    virtual Bitmap ReadTexture(uint32_t texture) = 0;

    const RenderCounts& Counts() const { return counts; }
    void ResetDrawCounts() { counts.draws = counts.triangles = 0; }

protected:
    RenderCounts counts;
};

}  // namespace platform
