/*
 * Manages pictures on the graphics card, along with targets that are borrowed and returned. Each
 * texture remembers the device generation in which it was made. In a later generation its number
 * counts as 0, and the methods then skip their work on the device. Colors are multiplied by their
 * opacity when written and divided by it when read back. TemporaryTexture takes targets from a
 * shared list of spares and puts them back, while TargetScope switches the device's target.
 */
#include "platform/render/texture.h"

namespace platform {
namespace {

struct Spare {
    Ref<Texture> texture;
    int32_t generation;
};

// This is enough for the passes of one frame. Further textures that are returned are deleted.
constexpr size_t MostSpares = 8;

std::vector<Spare>& Spares() {
    static auto* spares = new std::vector<Spare>();
    // Spares of an earlier generation are dropped at every access, so callers only see ones that
    // still have a picture.
    std::erase_if(*spares, [](const Spare& spare) { return spare.generation != RenderDevice::Generation(); });
    return *spares;
}

int32_t LevelsOf(int32_t width, int32_t height) {
    int32_t levels = 1;
    // The longer side decides. 300 by 100 is halved eight times until 1 is reached, with fractions
    // dropped, so it has nine levels.
    for (int32_t side = std::max(width, height); side > 1; side /= 2) ++levels;
    return levels;
}

}  // namespace

Texture::Texture(const Bitmap& image, bool withMipLevels)
    : Texture(TextureLayout{.width = image.width,
                            .height = image.height,
                            .levels = withMipLevels ? LevelsOf(image.width, image.height) : 1}) {
    SetPixels(image);
    // The smaller levels are made from the first one, so its pixels have to be written before.
    if (withMipLevels) RenderDevice::Current().FillMipLevels(number);
}

Texture::Texture(const TextureLayout& layout) : layout(layout), generation(RenderDevice::Generation()) {
    if (layout.width <= 0 || layout.height <= 0) throw ArgumentOutOfRangeError("layout", "A texture needs a size");
    number = RenderDevice::Current().CreateTexture(layout);
}

Texture::~Texture() {
    Destroy();
}

Ref<Texture> Texture::FromFile(std::span<const uint8_t> file) {
    Optional<Bitmap> image = Bitmap::Decode(file);
    return image ? New<Texture>(*image) : Ref<Texture>();
}

void Texture::SetFilter(TextureFilter filter) {
    // The filter is stored even without a picture, and AddLevels passes it on to the texture that
    // it creates.
    layout.filter = filter;
    if (Number()) RenderDevice::Current().SetFilter(number, layout.filter);
}

void Texture::CheckLevel(int32_t level, int32_t width, int32_t height) const {
    if (level < 0 || level >= layout.levels) throw ArgumentOutOfRangeError("level");
    // A side never gets shorter than 1: level 2 of an 8 by 2 texture is 2 by 1.
    if (width != std::max(1, layout.width >> level) || height != std::max(1, layout.height >> level)) {
        throw ArgumentError("level", "The picture has another size than that level of the texture");
    }
}

void Texture::CopyFrom(const Texture& source, int32_t level) {
    CheckLevel(level, source.Width(), source.Height());
    if (!Number() || !source.Number()) return;
    RenderDevice::Current().CopyToLevel(source.Number(), number, level, source.Width(), source.Height());
    // OpacityAt reads the picture again once this is empty.
    opacity.clear();
}

void Texture::SetPixels(const Bitmap& image, int32_t level) {
    CheckLevel(level, image.width, image.height);
    if (!Number()) return;
    std::vector<Color32> pixels = image.pixels;
    // (200, 100, 0, 128) is stored as about (100, 50, 0, 128). The opacity itself is multiplied by
    // 255 and so stays the same.
    for (Color32& pixel : pixels) pixel = pixel * Color32(pixel.a, pixel.a, pixel.a, 255);
    RenderDevice::Current().WriteTexture(number, level, {0, 0, image.width, image.height}, pixels.data());
    opacity.clear();
}

void Texture::AddLevels() {
    if (layout.levels > 1 || layout.isTarget || !Number()) return;
    RenderDevice& device = RenderDevice::Current();
    uint32_t single = number;
    // The count has to be set first, because the new texture is created from the layout.
    // Afterwards the texture has another number, and one that was fetched earlier is no longer
    // valid.
    layout.levels = LevelsOf(layout.width, layout.height);
    number = device.CreateTexture(layout);
    device.CopyToLevel(single, number, 0, layout.width, layout.height);
    device.FillMipLevels(number);
    device.DestroyTexture(single);
}

void Texture::Clear(Color color) {
    if (!layout.isTarget) {
        SetPixels(Bitmap(layout.width, layout.height, color));
        return;
    }
    TargetScope scope(*this);
    RenderDevice::Current().Clear(color);
}

Bitmap Texture::Pixels() const {
    if (!Number()) return Bitmap(layout.width, layout.height, Color32(0, 0, 0, 0));
    Bitmap image = RenderDevice::Current().ReadTexture(number);
    for (Color32& pixel : image.pixels) {
        // Without opacity there is nothing to divide by, and full opacity changes nothing. In
        // between, rounding can lose a little: 100 at an opacity of 128 becomes 199, even if it
        // was 200 before.
        if (pixel.a == 0 || pixel.a == 255) continue;
        auto divide = [&](uint8_t part) { return static_cast<uint8_t>(std::min(255, part * 255 / pixel.a)); };
        pixel = {divide(pixel.r), divide(pixel.g), divide(pixel.b), pixel.a};
    }
    return image;
}

float Texture::OpacityAt(Vector2 uv) const {
    if (opacity.empty()) {
        for (Color32 pixel : Pixels().pixels) opacity.push_back(pixel.a);
    }
    auto place = [](float share, int32_t size) {
        // The clamp keeps the far edge inside: 1.0 on a width of 64 gives 64 and is reduced to 63.
        return static_cast<size_t>(std::clamp(static_cast<int32_t>(share * static_cast<float>(size)), 0, size - 1));
    };
    size_t row = place(uv.y, layout.height) * static_cast<size_t>(layout.width);
    return static_cast<float>(opacity[row + place(uv.x, layout.width)]) / 255;
}

void Texture::Destroy() {
    // Number() is asked instead of the field, so a number from an earlier generation is never
    // given to the present device. Setting it to 0 lets the destructor run after an explicit call
    // without freeing anything twice.
    if (Number()) RenderDevice::Current().DestroyTexture(number);
    number = 0;
    MarkDestroyed();
}

uint32_t Texture::Number() const {
    return generation == RenderDevice::Generation() ? number : 0;
}

TemporaryTexture::TemporaryTexture(int32_t width, int32_t height) {
    std::vector<Spare>& spares = Spares();
    auto fits = [&](const Spare& spare) {
        // Only the size is compared, because all spares were made as targets here. A reused one
        // isn't cleared, so it may still show its last picture.
        return spare.texture->Width() == width && spare.texture->Height() == height;
    };
    auto found = std::find_if(spares.begin(), spares.end(), fits);
    if (found == spares.end()) {
        texture = New<Texture>(TextureLayout{.width = width, .height = height, .isTarget = true});
        return;
    }
    texture = std::move(found->texture);
    spares.erase(found);
}

TemporaryTexture::~TemporaryTexture() {
    if (!texture || !texture->Number()) return;
    std::vector<Spare>& spares = Spares();
    // The spare that was returned first makes room, so at most eight are kept.
    if (spares.size() >= MostSpares) spares.erase(spares.begin());
    spares.push_back({std::move(texture), RenderDevice::Generation()});
}

// The previous target is noted before the check. If that throws, the target hasn't changed and no
// destructor runs.
TargetScope::TargetScope(const Texture& texture) : before(RenderDevice::Current().Target()) {
    if (!texture.IsTarget()) throw InvalidOperationError("The texture wasn't made to be drawn into");
    RenderDevice::Current().SetTarget(texture.Number());
}

TargetScope::~TargetScope() {
    // Nested scopes have to end in reverse order, or an outdated target would be restored.
    RenderDevice::Current().SetTarget(before);
}

}  // namespace platform
