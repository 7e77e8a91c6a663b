#include "platform/render/render_device.h"

namespace platform {
namespace {

class NullDevice final : public RenderDevice {
public:
    bool CanDraw() const override { return false; }
    void SetScreenSize(int32_t, int32_t) override {}
    uint32_t CreateTexture(const TextureLayout& layout) override {
        textures[++last] = layout;
        counts.textureBytes += Bytes(layout);
        ++counts.textures;
        return last;
    }
    void WriteTexture(uint32_t, int32_t, const PixelRect&, const Color32*) override {}
    void FillMipLevels(uint32_t) override {}
    void CopyToLevel(uint32_t, uint32_t, int32_t, int32_t, int32_t) override {}
    void SetFilter(uint32_t, TextureFilter) override {}
    void DestroyTexture(uint32_t texture) override {
        auto found = textures.find(texture);
        if (found == textures.end()) return;
        counts.textureBytes -= Bytes(found->second);
        --counts.textures;
        textures.erase(found);
    }
    uint32_t CreateProgram(const std::string&, const std::string&) override { return ++last; }
    void DestroyProgram(uint32_t) override {}
    void SetTarget(uint32_t texture) override { target = texture; }
    uint32_t Target() const override { return target; }
    void Clear(Color, bool) override {}
    void SetCamera(const Matrix&) override {}
    void Upload(const std::shared_ptr<const Mesh>&) override {}
    void Draw(const DrawState&, uint32_t, uint32_t indexCount) override {
        ++counts.draws;
        counts.triangles += indexCount / 3;
    }
    Bitmap Read(const PixelRect& area) override { return Bitmap(area.width, area.height, Color32(0, 0, 0, 0)); }
    Bitmap ReadTexture(uint32_t texture) override {
        const TextureLayout& layout = textures.at(texture);
        return Bitmap(layout.width, layout.height, Color32(0, 0, 0, 0));
    }

private:
    static int64_t Bytes(const TextureLayout& layout) { return int64_t{4} * layout.width * layout.height; }

    uint32_t last = 0;
    uint32_t target = 0;
    std::unordered_map<uint32_t, TextureLayout> textures;
};

struct Holder {
    std::unique_ptr<RenderDevice> device = std::make_unique<NullDevice>();
    int32_t generation = 1;
};

// This is never destroyed, because other static objects may still have textures when the program ends.
Holder& Held() {
    static auto* holder = new Holder();
    return *holder;
}

}  // namespace

RenderDevice& RenderDevice::Current() {
    return *Held().device;
}

int32_t RenderDevice::Generation() {
    return Held().generation;
}

void RenderDevice::SetCurrent(std::unique_ptr<RenderDevice> device) {
    Held().device = device ? std::move(device) : std::make_unique<NullDevice>();
    ++Held().generation;
}

}  // namespace platform
