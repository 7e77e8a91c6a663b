#include "platform/render/changed_frames.h"

namespace platform {

namespace {

// The box around all that has changed, in pixels.
class ChangedArea {
public:
    explicit ChangedArea(const PixelRect& screen) : screen(screen) {}

    void Add(Vector3 projected) {
        Vector2 pixel = {(projected.x + 1) / 2 * static_cast<float>(screen.width),
                         (projected.y + 1) / 2 * static_cast<float>(screen.height)};
        low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
        high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
    }
    void AddAll() {
        Add({-1, -1, 0});
        Add({1, 1, 0});
    }
    bool IsEmpty() const { return low.x > high.x; }
    // Otherwise a copy of the whole screen costs more than it saves.
    bool IsSmall() const { return (high.x - low.x) * (high.y - low.y) < ScreenSize() / 2; }
    PixelRect Pixels() const {
        auto within = [](float pixel, int32_t most) {
            return static_cast<int32_t>(std::clamp(pixel, 0.0f, static_cast<float>(most)));
        };
        int32_t left = within(std::floor(low.x), screen.width), bottom = within(std::floor(low.y), screen.height);
        return {left, bottom, within(std::ceil(high.x), screen.width) - left,
                within(std::ceil(high.y), screen.height) - bottom};
    }

private:
    float ScreenSize() const { return static_cast<float>(screen.width) * static_cast<float>(screen.height); }

    PixelRect screen;
    Vector2 low = {1e9f, 1e9f};
    Vector2 high = {-1e9f, -1e9f};
};

}  // namespace

struct ChangedFrames::Frame {
    enum class Kind : uint8_t { Clear, Upload, Draw };
    // The rest lies in the lists below, from the places named here on.
    struct Step {
        Kind kind;
        Color color = {};
        bool alsoColor = false;
        Matrix camera = {};
        // As the card is told, counted from the last upload.
        uint32_t firstIndex = 0;
        uint32_t indexCount = 0;
        size_t index = 0;
        size_t vertex = 0;
        size_t vertexCount = 0;
        size_t value = 0;
        size_t texture = 0;
        DrawState state = {};
    };

    std::vector<Step> steps;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<ShaderValue> values;
    std::vector<ShaderTexture> textures;
    Matrix camera;
    // Of the last upload.
    size_t firstVertex = 0;
    size_t firstIndex = 0;

    void Clear() {
        steps.clear();
        vertices.clear();
        indices.clear();
        values.clear();
        textures.clear();
    }

    std::span<const ShaderValue> ValuesOf(const Step& step) const {
        return std::span(values).subspan(step.value, step.state.values.size());
    }
    std::span<const ShaderTexture> TexturesOf(const Step& step) const {
        return std::span(textures).subspan(step.texture, step.state.textures.size());
    }
    const Vertex& Corner(const Step& step, uint32_t number) const {
        return vertices[step.vertex + indices[step.index + number]];
    }

    // All but the triangles.
    bool HasSameLook(const Step& step, const Frame& other, const Step& its) const {
        auto parts = [](const Step& each) {
            const DrawState& state = each.state;
            return std::tuple(each.kind, each.color, each.alsoColor, state.program, state.texture, state.blend,
                              state.depth, state.scissor, state.stencil, state.stencilLevel);
        };
        auto isSameValue = [](const ShaderValue& a, const ShaderValue& b) {
            return a.name == b.name && a.value == b.value && a.count == b.count;
        };
        auto isSameTexture = [](const ShaderTexture& a, const ShaderTexture& b) {
            return a.name == b.name && a.texture == b.texture;
        };
        return parts(step) == parts(its) && step.camera == its.camera &&
               std::ranges::equal(ValuesOf(step), other.ValuesOf(its), isSameValue) &&
               std::ranges::equal(TexturesOf(step), other.TexturesOf(its), isSameTexture);
    }

    // Adds the triangles that the other frame has not, and those that only it has.
    void Compare(const Step& step, const Frame& other, const Step& its, ChangedArea& area) const {
        if (step.kind == Kind::Upload && its.kind == Kind::Upload) return;
        if (!HasSameLook(step, other, its) || step.indexCount != its.indexCount) {
            AddTo(area, step);
            other.AddTo(area, its);
            return;
        }
        for (uint32_t i = 0; i < step.indexCount; i += 3) {
            bool isSame = true;
            for (uint32_t corner = i; corner < i + 3; ++corner) {
                isSame &= std::memcmp(&Corner(step, corner), &other.Corner(its, corner), sizeof(Vertex)) == 0;
            }
            if (isSame) continue;
            for (uint32_t corner = i; corner < i + 3; ++corner) {
                area.Add(step.camera.Project(Corner(step, corner).position));
                area.Add(its.camera.Project(other.Corner(its, corner).position));
            }
        }
    }

    void AddTo(ChangedArea& area, const Step& step) const {
        if (step.kind == Kind::Clear) area.AddAll();
        for (uint32_t i = 0; i < step.indexCount && step.kind == Kind::Draw; ++i) {
            area.Add(step.camera.Project(Corner(step, i).position));
        }
    }

    // Steps are compared in pairs, so one that comes or goes changes all behind it.
    ChangedArea Compare(const Frame& other, const PixelRect& screen) const {
        ChangedArea area(screen);
        size_t common = std::min(steps.size(), other.steps.size());
        for (size_t i = 0; i < common; ++i) Compare(steps[i], other, other.steps[i], area);
        for (size_t i = common; i < steps.size(); ++i) AddTo(area, steps[i]);
        for (size_t i = common; i < other.steps.size(); ++i) other.AddTo(area, other.steps[i]);
        return area;
    }

    void DrawOn(RenderDevice& device) const {
        for (const Step& step : steps) {
            switch (step.kind) {
                case Kind::Clear: device.Clear(step.color, step.alsoColor); break;
                case Kind::Upload:
                    device.Upload(std::span(vertices).subspan(step.vertex, step.vertexCount),
                                  std::span(indices).subspan(step.index, step.indexCount));
                    break;
                case Kind::Draw: {
                    DrawState state = step.state;
                    state.values = ValuesOf(step);
                    state.textures = TexturesOf(step);
                    device.SetCamera(step.camera);
                    device.Draw(state, step.firstIndex, step.indexCount);
                    break;
                }
            }
        }
    }
};

ChangedFrames::ChangedFrames(std::unique_ptr<ScreenDevice> card)
    : card(std::move(card)), frame(std::make_unique<Frame>()), shown(std::make_unique<Frame>()) {}

ChangedFrames::~ChangedFrames() = default;

bool ChangedFrames::EndFrame() {
    ChangedArea area(screen);
    if (isStraight || !knowsShown) {
        area.AddAll();
    } else {
        area = frame->Compare(*shown, screen);
    }
    bool isNew = !area.IsEmpty();
    if (isNew && !isStraight && area.IsSmall()) {
        card->BeginKept(isKept ? area.Pixels() : Optional<PixelRect>());
        frame->DrawOn(*card);
        card->ShowKept();
    } else if (isNew && !isStraight) {
        frame->DrawOn(*card);
    }
    if (isNew) isKept = area.IsSmall();
    knowsShown = !isStraight;
    isStraight = false;
    std::swap(frame, shown);
    frame->Clear();
    return isNew;
}

RenderDevice& ChangedFrames::Straight() {
    if (!std::exchange(isStraight, true)) {
        frame->DrawOn(*card);
        card->SetCamera(frame->camera);
    }
    return *card;
}

void ChangedFrames::TakeTextureCounts() {
    counts.textures = card->Counts().textures;
    counts.textureBytes = card->Counts().textureBytes;
}

void ChangedFrames::SetScreenSize(int32_t width, int32_t height) {
    screen = {0, 0, width, height};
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
    frame->camera = viewProjection;
    if (isStraight) card->SetCamera(viewProjection);
}

void ChangedFrames::Upload(std::span<const Vertex> vertices, std::span<const uint32_t> indices) {
    if (isStraight) return card->Upload(vertices, indices);
    frame->firstVertex = frame->vertices.size();
    frame->firstIndex = frame->indices.size();
    frame->vertices.insert(frame->vertices.end(), vertices.begin(), vertices.end());
    frame->indices.insert(frame->indices.end(), indices.begin(), indices.end());
    frame->steps.push_back({.kind = Frame::Kind::Upload,
                            .indexCount = static_cast<uint32_t>(indices.size()),
                            .index = frame->firstIndex,
                            .vertex = frame->firstVertex,
                            .vertexCount = vertices.size()});
}

void ChangedFrames::Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) {
    ++counts.draws;
    counts.triangles += indexCount / 3;
    if (isStraight) return card->Draw(state, firstIndex, indexCount);
    frame->steps.push_back({.kind = Frame::Kind::Draw,
                            .camera = frame->camera,
                            .firstIndex = firstIndex,
                            .indexCount = indexCount,
                            .index = frame->firstIndex + firstIndex,
                            .vertex = frame->firstVertex,
                            .value = frame->values.size(),
                            .texture = frame->textures.size(),
                            .state = state});
    frame->values.insert(frame->values.end(), state.values.begin(), state.values.end());
    frame->textures.insert(frame->textures.end(), state.textures.begin(), state.textures.end());
}

Bitmap ChangedFrames::Read(const PixelRect& area) {
    return Straight().Read(area);
}

Bitmap ChangedFrames::ReadTexture(uint32_t texture) {
    return Straight().ReadTexture(texture);
}

}  // namespace platform
