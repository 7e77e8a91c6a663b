#include "platform/render/changed_frames.h"

namespace platform {

struct ChangedFrames::Frame {
    enum class Kind : uint8_t { Clear, SetCamera, Upload, Draw };
    // What belongs to the lists below is counted here, in their order.
    struct Step {
        Kind kind;
        Color color = {};
        bool alsoColor = false;
        Matrix camera = {};
        uint32_t first = 0;
        uint32_t count = 0;
        size_t vertexCount = 0;
        DrawState state = {};
        size_t valueCount = 0;
        size_t textureCount = 0;
    };

    std::vector<Step> steps;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<ShaderValue> values;
    std::vector<ShaderTexture> textures;

    void Clear() {
        steps.clear();
        vertices.clear();
        indices.clear();
        values.clear();
        textures.clear();
    }

    bool IsLike(const Frame& other) const {
        auto parts = [](const Step& step) {
            const DrawState& state = step.state;
            return std::tuple(step.kind, step.color, step.alsoColor, step.first, step.count, step.vertexCount,
                              step.valueCount, step.textureCount, state.program, state.texture, state.blend,
                              state.depth, state.scissor, state.stencil, state.stencilLevel);
        };
        auto isSame = [](const auto& a, const auto& b, auto isLike) {
            return std::equal(a.begin(), a.end(), b.begin(), b.end(), isLike);
        };
        return vertices.size() == other.vertices.size() && indices == other.indices &&
               std::memcmp(vertices.data(), other.vertices.data(), vertices.size() * sizeof(Vertex)) == 0 &&
               isSame(steps, other.steps,
                      [&](const Step& a, const Step& b) { return parts(a) == parts(b) && a.camera == b.camera; }) &&
               isSame(values, other.values,
                      [](const ShaderValue& a, const ShaderValue& b) {
                          return a.name == b.name && a.value == b.value && a.count == b.count;
                      }) &&
               isSame(textures, other.textures, [](const ShaderTexture& a, const ShaderTexture& b) {
                   return a.name == b.name && a.texture == b.texture;
               });
    }

    void DrawOn(RenderDevice& device) const {
        const Vertex* vertex = vertices.data();
        const uint32_t* index = indices.data();
        const ShaderValue* value = values.data();
        const ShaderTexture* texture = textures.data();
        for (const Step& step : steps) {
            switch (step.kind) {
                case Kind::Clear: device.Clear(step.color, step.alsoColor); break;
                case Kind::SetCamera: device.SetCamera(step.camera); break;
                case Kind::Upload:
                    device.Upload({vertex, step.vertexCount}, {index, step.count});
                    vertex += step.vertexCount;
                    index += step.count;
                    break;
                case Kind::Draw: {
                    DrawState state = step.state;
                    state.values = {value, step.valueCount};
                    state.textures = {texture, step.textureCount};
                    device.Draw(state, step.first, step.count);
                    value += step.valueCount;
                    texture += step.textureCount;
                    break;
                }
            }
        }
    }
};

ChangedFrames::ChangedFrames(std::unique_ptr<RenderDevice> card)
    : card(std::move(card)), frame(std::make_unique<Frame>()), shown(std::make_unique<Frame>()) {}

ChangedFrames::~ChangedFrames() = default;

bool ChangedFrames::EndFrame() {
    bool isNew = isStraight || !knowsShown || !frame->IsLike(*shown);
    if (isNew && !isStraight) frame->DrawOn(*card);
    knowsShown = !isStraight;
    isStraight = false;
    std::swap(frame, shown);
    frame->Clear();
    return isNew;
}

RenderDevice& ChangedFrames::Straight() {
    if (!std::exchange(isStraight, true)) frame->DrawOn(*card);
    return *card;
}

void ChangedFrames::TakeTextureCounts() {
    counts.textures = card->Counts().textures;
    counts.textureBytes = card->Counts().textureBytes;
}

void ChangedFrames::SetScreenSize(int32_t width, int32_t height) {
    Straight().SetScreenSize(width, height);
}

uint32_t ChangedFrames::CreateTexture(const TextureLayout& layout) {
    uint32_t texture = card->CreateTexture(layout);
    TakeTextureCounts();
    return texture;
}

void ChangedFrames::WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) {
    Straight().WriteTexture(texture, level, area, pixels);
}

void ChangedFrames::FillMipLevels(uint32_t texture) {
    Straight().FillMipLevels(texture);
}

void ChangedFrames::CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) {
    Straight().CopyToLevel(from, to, level, width, height);
}

void ChangedFrames::SetSampling(uint32_t texture, TextureFilter filter, TextureWrap wrap) {
    Straight().SetSampling(texture, filter, wrap);
}

void ChangedFrames::DestroyTexture(uint32_t texture) {
    Straight().DestroyTexture(texture);
    TakeTextureCounts();
}

uint32_t ChangedFrames::CreateProgram(const std::string& vertexText, const std::string& fragmentText) {
    return card->CreateProgram(vertexText, fragmentText);
}

void ChangedFrames::DestroyProgram(uint32_t program) {
    Straight().DestroyProgram(program);
}

void ChangedFrames::SetTarget(uint32_t texture) {
    if (texture != Target()) Straight().SetTarget(texture);
}

void ChangedFrames::Clear(Color color, bool alsoColor) {
    if (isStraight) return card->Clear(color, alsoColor);
    frame->steps.push_back({.kind = Frame::Kind::Clear, .color = color, .alsoColor = alsoColor});
}

void ChangedFrames::SetCamera(const Matrix& viewProjection) {
    if (isStraight) return card->SetCamera(viewProjection);
    frame->steps.push_back({.kind = Frame::Kind::SetCamera, .camera = viewProjection});
}

void ChangedFrames::Upload(std::span<const Vertex> vertices, std::span<const uint32_t> indices) {
    if (isStraight) return card->Upload(vertices, indices);
    frame->vertices.insert(frame->vertices.end(), vertices.begin(), vertices.end());
    frame->indices.insert(frame->indices.end(), indices.begin(), indices.end());
    frame->steps.push_back(
        {.kind = Frame::Kind::Upload, .count = static_cast<uint32_t>(indices.size()), .vertexCount = vertices.size()});
}

void ChangedFrames::Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) {
    ++counts.draws;
    counts.triangles += indexCount / 3;
    if (isStraight) return card->Draw(state, firstIndex, indexCount);
    frame->values.insert(frame->values.end(), state.values.begin(), state.values.end());
    frame->textures.insert(frame->textures.end(), state.textures.begin(), state.textures.end());
    frame->steps.push_back({.kind = Frame::Kind::Draw,
                            .first = firstIndex,
                            .count = indexCount,
                            .state = state,
                            .valueCount = state.values.size(),
                            .textureCount = state.textures.size()});
}

Bitmap ChangedFrames::Read(const PixelRect& area) {
    return Straight().Read(area);
}

Bitmap ChangedFrames::ReadTexture(uint32_t texture) {
    return Straight().ReadTexture(texture);
}

}  // namespace platform
