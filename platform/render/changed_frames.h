#pragma once

#include "platform/math/rect.h"
#include "platform/render/gl_device.h"

namespace platform {

// Sits between the game and the graphics card, and draws only the parts of the picture that have changed. On most
// screens only a figure moves a little, so this saves much of the battery.
//
// Everything that is drawn on the screen is collected until the frame ends. What is drawn into a texture is collected
// until the target changes. When the content of a texture changes, only the areas that show it are drawn again.
class ChangedFrames final : public RenderDevice {
public:
    explicit ChangedFrames(std::unique_ptr<ScreenDevice> card);
    ~ChangedFrames() override;

    // Returns false if the frame looks like the previous one. Nothing has been drawn on the screen then.
    bool EndFrame();
    // Call this when the system has lost the visible picture.
    void DrawNextFrame();

    bool CanDraw() const override { return card->CanDraw(); }
    void SetScreenSize(int32_t width, int32_t height) override;
    uint32_t CreateTexture(const TextureLayout& layout) override;
    void WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) override;
    void FillMipLevels(uint32_t texture) override;
    void CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) override;
    void SetFilter(uint32_t texture, TextureFilter filter) override;
    void DestroyTexture(uint32_t texture) override;
    uint32_t CreateProgram(const std::string& vertexText, const std::string& fragmentText) override;
    void DestroyProgram(uint32_t program) override;
    void SetTarget(uint32_t texture) override;
    uint32_t Target() const override { return target; }
    void Clear(Color color, bool alsoColor) override;
    void SetCamera(const Matrix& viewProjection) override;
    void Upload(const std::shared_ptr<const Mesh>& triangles) override;
    void Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) override;
    Bitmap Read(const PixelRect& area) override;
    Bitmap ReadTexture(uint32_t texture) override;

private:
    class Contents;
    class ChangedArea;
    struct Frame;
    struct Picture;

    Picture& Current();
    // Draws the steps collected for a picture, and passes all further ones directly to the graphics card.
    void GoStraight(uint32_t picture);
    // Draws pictures that use the texture before it changes.
    void BeforeChangeOf(uint32_t texture);
    // Draws the collected changes into the texture that was the target.
    void FinishTexture();
    void TakeTextureCounts();

    std::unique_ptr<ScreenDevice> card;
    std::unique_ptr<Contents> contents;
    // The pictures by the number of their texture. 0 is the screen.
    std::unordered_map<uint32_t, std::unique_ptr<Picture>> pictures;
    uint32_t target = 0;
    // Whether the picture kept by the graphics card is the visible one.
    bool isKept = false;
};

}  // namespace platform
