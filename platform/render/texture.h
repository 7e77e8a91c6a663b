#pragma once

#include <span>

#include "platform/objects/ref.h"
#include "platform/render/render_device.h"

namespace platform {

// A picture on the graphics card. Its first row, v = 0, is the lowest.
class Texture : public Object {
public:
    explicit Texture(const Bitmap& image, bool withMipLevels = false);
    // Makes a texture without a picture. With `isTarget` it can be drawn into.
    explicit Texture(const TextureLayout& layout);
    ~Texture() override;

    // Reads a PNG or JPEG file. Null if it has no picture.
    static Ref<Texture> FromFile(std::span<const uint8_t> file);

    int32_t Width() const { return layout.width; }
    int32_t Height() const { return layout.height; }
    int32_t Levels() const { return layout.levels; }
    bool IsTarget() const { return layout.isTarget; }
    void SetFilter(TextureFilter filter);

    void SetPixels(const Bitmap& image, int32_t level = 0);
    // Adds smaller versions of its picture, so that it doesn't flicker when it is seen from afar.
    void AddLevels();
    // Copies the picture of another texture with the size of this level. It doesn't leave the graphics card.
    void CopyFrom(const Texture& source, int32_t level = 0);
    void Clear(Color color);
    // Reads the picture back. The graphics card has to finish its work first, so this is too slow for every frame.
    Bitmap Pixels() const;
    // The opacity at a place, to find out whether a touch hits a transparent part. The picture is read back once.
    float OpacityAt(Vector2 uv) const;

    // Frees the picture at once. References to the texture are then false.
    void Destroy();

    // The texture's number on the graphics card. 0 once the picture has been freed.
    uint32_t Number() const;

private:
    void CheckLevel(int32_t level, int32_t width, int32_t height) const;

    TextureLayout layout;
    uint32_t number = 0;
    int32_t generation = 0;
    mutable std::vector<uint8_t> opacity;
};

// A texture to draw into, borrowed for a short time. When it is returned, it can be used again.
class TemporaryTexture {
public:
    TemporaryTexture(int32_t width, int32_t height);
    TemporaryTexture(TemporaryTexture&&) = default;
    ~TemporaryTexture();

    const Ref<Texture>& Get() const { return texture; }

private:
    Ref<Texture> texture;
};

// Until the end of the scope, everything is drawn into this texture. Then the previous target is restored.
class TargetScope {
public:
    explicit TargetScope(const Texture& texture);
    ~TargetScope();
    TargetScope(const TargetScope&) = delete;

private:
    uint32_t before;
};

}  // namespace platform
