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
enum class TextureWrap { Clamp, Repeat };

struct TextureLayout {
    int32_t width = 0;
    int32_t height = 0;
    int32_t levels = 1;
    TextureFilter filter = TextureFilter::Linear;
    TextureWrap wrap = TextureWrap::Clamp;
    // Can be drawn into: with 24 bits of depth and a stencil.
    bool isTarget = false;
    // So many for each pixel of a target, which smooths the edges of its triangles. Sprites are smooth with one.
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

// What one draw call needs besides its triangles.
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

// The graphics card behind a narrow door. What it is asked to do before a window is open, or on a machine that can't
// draw, is accepted and counted by a device that does nothing else. Numbers it gives out are valid for this device
// only.
class RenderDevice {
public:
    virtual ~RenderDevice() = default;

    static RenderDevice& Current();
    // Changes whenever another device takes over; what was made on an older one is gone.
    static int32_t Generation();
    static void SetCurrent(std::unique_ptr<RenderDevice> device);

    virtual bool CanDraw() const = 0;
    virtual void SetScreenSize(int32_t width, int32_t height) = 0;

    virtual uint32_t CreateTexture(const TextureLayout& layout) = 0;
    // Pixels are multiplied with their opacity.
    virtual void WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) = 0;
    virtual void FillMipLevels(uint32_t texture) = 0;
    // The whole first level of one texture into a level of its size in another.
    virtual void CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) = 0;
    virtual void SetSampling(uint32_t texture, TextureFilter filter, TextureWrap wrap) = 0;
    virtual void DestroyTexture(uint32_t texture) = 0;

    // Fails with the compiler's text.
    virtual uint32_t CreateProgram(const std::string& vertexText, const std::string& fragmentText) = 0;
    virtual void DestroyProgram(uint32_t program) = 0;

    // 0 is the screen. Changing the target finishes the picture of the one before.
    virtual void SetTarget(uint32_t texture) = 0;
    virtual uint32_t Target() const = 0;
    virtual void Clear(Color color, bool alsoColor = true) = 0;
    virtual void SetCamera(const Matrix& viewProjection) = 0;

    // The triangles that following draw calls take their ranges from. Nobody changes them any more.
    virtual void Upload(const std::shared_ptr<const Mesh>& triangles) = 0;
    virtual void Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) = 0;

    // The picture of the current target, or of a texture, multiplied with its opacity. The target stays.
    virtual Bitmap Read(const PixelRect& area) = 0;
    virtual Bitmap ReadTexture(uint32_t texture) = 0;

    const RenderCounts& Counts() const { return counts; }
    void ResetDrawCounts() { counts.draws = counts.triangles = 0; }

protected:
    RenderCounts counts;
};

}  // namespace platform
