#include "platform/render/changed_frames.h"

namespace platform {

// Knows the content of each texture by a number. Each new content gets a higher number than all before.
class ChangedFrames::Contents {
public:
    uint64_t Of(uint32_t texture) const {
        auto found = known.find(texture);
        return found == known.end() ? 0 : found->second.number;
    }
    // The highest of these numbers. If it is the same for the same textures, none of them has changed.
    uint64_t OfAll(std::span<const ShaderTexture> textures) const {
        uint64_t newest = 0;
        for (const ShaderTexture& texture : textures) newest = std::max(newest, Of(texture.texture));
        return newest;
    }
    void Change(uint32_t texture, const Rect& part = {0, 0, 1, 1}) {
        Content& content = known[texture];
        content = {++last, content.number, part};
    }
    // The part of the texture that has changed since it had this content, as fractions of the texture.
    Rect ChangedSince(uint32_t texture, uint64_t number) const {
        auto found = known.find(texture);
        return found != known.end() && found->second.before == number ? found->second.part : Rect{0, 0, 1, 1};
    }

private:
    struct Content {
        uint64_t number = 0;
        uint64_t before = 0;
        Rect part;
    };
    uint64_t last = 0;
    std::unordered_map<uint32_t, Content> known;
};

// The box around all that has changed in a picture, in pixels.
class ChangedFrames::ChangedArea {
public:
    explicit ChangedArea(const PixelRect& picture) : picture(picture) {}

    Vector2 PixelOf(Vector3 projected) const {
        return {(projected.x + 1) / 2 * static_cast<float>(picture.width),
                (projected.y + 1) / 2 * static_cast<float>(picture.height)};
    }
    void Add(Vector2 pixel) {
        low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
        high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
    }
    void AddAll() {
        Add({0, 0});
        Add({static_cast<float>(picture.width), static_cast<float>(picture.height)});
    }
    bool IsEmpty() const { return Pixels().IsEmpty(); }
    // Whether it is worth drawing only this area. For a large one, keeping a copy of the whole picture would cost more.
    bool IsSmall() const {
        PixelRect pixels = Pixels();
        return int64_t{2} * pixels.width * pixels.height < int64_t{1} * picture.width * picture.height;
    }
    bool IsLarge() const { return !IsEmpty() && !IsSmall(); }
    PixelRect Pixels() const {
        auto within = [](float pixel, int32_t most) {
            return static_cast<int32_t>(std::clamp(pixel, 0.0f, static_cast<float>(most)));
        };
        int32_t left = within(std::floor(low.x), picture.width), bottom = within(std::floor(low.y), picture.height);
        return {left, bottom, within(std::ceil(high.x), picture.width) - left,
                within(std::ceil(high.y), picture.height) - bottom};
    }

private:
    PixelRect picture;
    Vector2 low = {1e9f, 1e9f};
    Vector2 high = {-1e9f, -1e9f};
};

// Includes one more pixel on each side, because textures are smoothed when they are drawn.
static Rect ShareOf(const PixelRect& area, Vector2 size) {
    auto x = static_cast<float>(area.x), y = static_cast<float>(area.y);
    return {(x - 1) / size.x, (y - 1) / size.y, static_cast<float>(area.width + 2) / size.x,
            static_cast<float>(area.height + 2) / size.y};
}

struct ChangedFrames::Frame {
    enum class Kind : uint8_t { Clear, Upload, Draw };
    // The steps refer to the lists below by index.
    struct Step {
        Kind kind;
        Color color = {};
        bool alsoColor = false;
        Matrix camera = {};
        size_t upload = 0;
        uint32_t firstIndex = 0;
        uint32_t indexCount = 0;
        size_t value = 0;
        size_t texture = 0;
        uint64_t content = 0;  // the number of the texture's content
        uint64_t otherContents = 0;
        DrawState state = {};
    };

    std::vector<Step> steps;
    std::vector<std::shared_ptr<const Mesh>> uploads;
    std::vector<ShaderValue> values;
    std::vector<ShaderTexture> textures;
    Matrix camera;

    void Clear() {
        steps.clear();
        uploads.clear();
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
        const Mesh& mesh = *uploads[step.upload];
        return mesh.vertices[mesh.indices[step.firstIndex + number]];
    }

    // Whether two steps are equal, apart from their triangles.
    bool HasSameLook(const Step& step, const Frame& other, const Step& its) const {
        auto parts = [](const Step& each) {
            const DrawState& state = each.state;
            return std::tuple(each.kind, each.color, each.alsoColor, each.otherContents, state.program, state.texture,
                              state.blend, state.depth, state.scissor, state.stencil, state.stencilLevel);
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

    bool Uses(uint32_t wanted) const {
        return std::ranges::any_of(steps, [&](const Step& step) { return step.state.texture == wanted; }) ||
               std::ranges::any_of(textures, [&](const ShaderTexture& each) { return each.texture == wanted; });
    }

    static Vector2 PixelOf(const ChangedArea& area, const Step& step, const Vertex& corner) {
        return area.PixelOf(step.camera.Project(corner.position));
    }

    // Whether each pixel only depends on the same place in the texture. Shaders with values of their own may read
    // anywhere.
    bool ReadsInPlace(const Step& step) const {
        return std::ranges::all_of(ValuesOf(step), [](const auto& value) { return value.name.starts_with("clip"); });
    }

    // Adds the area where a triangle shows this part of its texture.
    void AddPart(ChangedArea& area, const Step& step, uint32_t triangle, const Rect& part) const {
        const Vertex *a = &Corner(step, triangle), *b = &Corner(step, triangle + 1), *c = &Corner(step, triangle + 2);
        Vector2 at = PixelOf(area, step, *a), toB = PixelOf(area, step, *b) - at, toC = PixelOf(area, step, *c) - at;
        Vector2 u = b->uv - a->uv, v = c->uv - a->uv;
        float size = u.x * v.y - u.y * v.x;
        bool isWhole = size == 0 || !ReadsInPlace(step);
        Vector2 low = {1e9f, 1e9f}, high = {-1e9f, -1e9f};
        for (Vector2 corner : {part.Min(), part.Max(), Vector2(part.x, part.YMax()), Vector2(part.XMax(), part.y)}) {
            Vector2 d = corner - a->uv;
            Vector2 shown = at + toB * ((d.x * v.y - d.y * v.x) / size) + toC * ((u.x * d.y - u.y * d.x) / size);
            low = {std::min(low.x, shown.x), std::min(low.y, shown.y)};
            high = {std::max(high.x, shown.x), std::max(high.y, shown.y)};
        }
        Vector2 from = {std::min({at.x, at.x + toB.x, at.x + toC.x}), std::min({at.y, at.y + toB.y, at.y + toC.y})};
        Vector2 to = {std::max({at.x, at.x + toB.x, at.x + toC.x}), std::max({at.y, at.y + toB.y, at.y + toC.y})};
        if (!isWhole) {
            from = {std::max(from.x, low.x), std::max(from.y, low.y)};
            to = {std::min(to.x, high.x), std::min(to.y, high.y)};
        }
        if (from.x >= to.x || from.y >= to.y) return;
        area.Add(from);
        area.Add(to);
    }

    // Adds the triangles that exist only in one of the two frames.
    void Compare(const Step& step, const Frame& other, const Step& its, const Contents& contents,
                 ChangedArea& area) const {
        if (!HasSameLook(step, other, its) || step.indexCount != its.indexCount) {
            AddTo(area, step);
            other.AddTo(area, its);
            return;
        }
        if (step.kind != Kind::Draw) return;
        bool isSameContent = step.content == its.content;
        bool areSameTriangles = uploads[step.upload] == other.uploads[its.upload] && step.firstIndex == its.firstIndex;
        if (isSameContent && areSameTriangles) return;
        Rect part = isSameContent ? Rect() : contents.ChangedSince(step.state.texture, its.content);
        // This compares triangles from both ends toward the middle. If everything moves, the area becomes large after a
        // few triangles, and the rest doesn't have to be compared.
        constexpr uint32_t ChangesUntilLook = 16;
        uint32_t count = step.indexCount / 3, changes = 0;
        for (uint32_t turn = 0; turn < count; ++turn) {
            uint32_t i = 3 * (turn % 2 == 0 ? turn / 2 : count - 1 - turn / 2);
            bool isSame = true;
            for (uint32_t corner = i; corner < i + 3; ++corner) {
                isSame &= std::memcmp(&Corner(step, corner), &other.Corner(its, corner), sizeof(Vertex)) == 0;
            }
            if (isSame && !isSameContent) AddPart(area, step, i, part);
            if (isSame) continue;
            for (uint32_t corner = i; corner < i + 3; ++corner) {
                area.Add(PixelOf(area, step, Corner(step, corner)));
                area.Add(PixelOf(area, its, other.Corner(its, corner)));
            }
            if (++changes % ChangesUntilLook == 0 && area.IsLarge()) return;
        }
    }

    void AddTo(ChangedArea& area, const Step& step) const {
        if (step.kind == Kind::Clear) area.AddAll();
        for (uint32_t i = 0; i < step.indexCount && step.kind == Kind::Draw; ++i) {
            area.Add(PixelOf(area, step, Corner(step, i)));
        }
    }

    // Steps are compared in pairs, so after a new or missing step all others differ, too. Once half of the picture has
    // changed, it is drawn completely.
    void Compare(const Frame& other, const Contents& contents, ChangedArea& area) const {
        size_t common = std::min(steps.size(), other.steps.size());
        for (size_t turn = 0; turn < common && !area.IsLarge(); ++turn) {
            size_t i = turn % 2 == 0 ? turn / 2 : common - 1 - turn / 2;
            Compare(steps[i], other, other.steps[i], contents, area);
        }
        for (size_t i = common; i < steps.size() && !area.IsLarge(); ++i) AddTo(area, steps[i]);
        for (size_t i = common; i < other.steps.size() && !area.IsLarge(); ++i) other.AddTo(area, other.steps[i]);
        if (area.IsLarge()) area.AddAll();
    }

    void DrawOn(RenderDevice& device) const {
        for (const Step& step : steps) {
            switch (step.kind) {
                case Kind::Clear: device.Clear(step.color, step.alsoColor); break;
                case Kind::Upload: device.Upload(uploads[step.upload]); break;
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

// The screen, or a texture that is drawn into.
struct ChangedFrames::Picture {
    PixelRect area;
    Frame frame;  // what is being drawn
    Frame shown;
    bool knowsShown = false;
    bool isStraight = false;

    ChangedArea Changes(const Contents& contents) const {
        ChangedArea changes(area);
        if (isStraight || !knowsShown) {
            changes.AddAll();
        } else {
            frame.Compare(shown, contents, changes);
        }
        return changes;
    }
    void End() {
        knowsShown = !isStraight;
        isStraight = false;
        std::swap(frame, shown);
        frame.Clear();
    }
};

ChangedFrames::ChangedFrames(std::unique_ptr<ScreenDevice> card)
    : card(std::move(card)), contents(std::make_unique<Contents>()) {
    pictures[0] = std::make_unique<Picture>();
}

ChangedFrames::~ChangedFrames() = default;

ChangedFrames::Picture& ChangedFrames::Current() {
    return *pictures.at(target);
}

bool ChangedFrames::EndFrame() {
    SetTarget(0);
    Picture& screen = Current();
    ChangedArea area = screen.Changes(*contents);
    bool isNew = !area.IsEmpty();
    if (isNew && !screen.isStraight) {
        card->SetTarget(0);
        if (area.IsSmall()) card->BeginKept(isKept ? area.Pixels() : Optional<PixelRect>());
        screen.frame.DrawOn(*card);
        if (area.IsSmall()) card->ShowKept();
    }
    if (isNew) isKept = area.IsSmall();
    screen.End();
    return isNew;
}

void ChangedFrames::DrawNextFrame() {
    pictures.at(0)->knowsShown = false;
}

void ChangedFrames::GoStraight(uint32_t number) {
    Picture& picture = *pictures.at(number);
    if (std::exchange(picture.isStraight, true)) return;
    card->SetTarget(number);
    picture.frame.DrawOn(*card);
    card->SetCamera(picture.frame.camera);
    if (number != target && Current().isStraight) card->SetTarget(target);
}

void ChangedFrames::BeforeChangeOf(uint32_t texture) {
    for (uint32_t picture : {0u, target}) {
        if (pictures.at(picture)->frame.Uses(texture)) GoStraight(picture);
    }
    auto drawn = pictures.find(texture);
    if (drawn != pictures.end()) drawn->second->knowsShown = false;
}

void ChangedFrames::FinishTexture() {
    Picture& drawn = Current();
    ChangedArea area = drawn.Changes(*contents);
    if (!area.IsEmpty()) {
        if (pictures.at(0)->frame.Uses(target)) GoStraight(0);
        card->SetTarget(target);
        if (!drawn.isStraight) {
            card->SetLimit(area.Pixels());
            drawn.frame.DrawOn(*card);
            card->SetLimit({});
        }
        // This completes the texture's picture.
        card->SetTarget(0);
        contents->Change(target, ShareOf(area.Pixels(), {static_cast<float>(drawn.area.width),
                                                         static_cast<float>(drawn.area.height)}));
    }
    drawn.End();
}

void ChangedFrames::SetTarget(uint32_t texture) {
    if (texture == target) return;
    if (target && texture) {
        // If one texture is drawn while another is, both have to be drawn directly, in this order.
        GoStraight(target);
    } else if (target) {
        FinishTexture();
    }
    target = texture;
    if (Current().isStraight) card->SetTarget(target);
}

void ChangedFrames::TakeTextureCounts() {
    counts.textures = card->Counts().textures;
    counts.textureBytes = card->Counts().textureBytes;
}

void ChangedFrames::SetScreenSize(int32_t width, int32_t height) {
    pictures.at(0)->area = {0, 0, width, height};
    pictures.at(0)->knowsShown = false;
    card->SetScreenSize(width, height);
}

uint32_t ChangedFrames::CreateTexture(const TextureLayout& layout) {
    uint32_t texture = card->CreateTexture(layout);
    contents->Change(texture);
    if (layout.isTarget) {
        pictures[texture] = std::make_unique<Picture>();
        pictures[texture]->area = {0, 0, layout.width, layout.height};
    }
    TakeTextureCounts();
    return texture;
}

void ChangedFrames::WriteTexture(uint32_t texture, int32_t level, const PixelRect& area, const Color32* pixels) {
    BeforeChangeOf(texture);
    card->WriteTexture(texture, level, area, pixels);
    contents->Change(texture);
}

void ChangedFrames::FillMipLevels(uint32_t texture) {
    BeforeChangeOf(texture);
    card->FillMipLevels(texture);
    contents->Change(texture);
}

void ChangedFrames::CopyToLevel(uint32_t from, uint32_t to, int32_t level, int32_t width, int32_t height) {
    if (from == target) GoStraight(target);
    BeforeChangeOf(to);
    card->CopyToLevel(from, to, level, width, height);
    contents->Change(to);
}

void ChangedFrames::SetFilter(uint32_t texture, TextureFilter filter) {
    BeforeChangeOf(texture);
    card->SetFilter(texture, filter);
    contents->Change(texture);
}

void ChangedFrames::DestroyTexture(uint32_t texture) {
    BeforeChangeOf(texture);
    if (texture == target) SetTarget(0);
    pictures.erase(texture);
    card->DestroyTexture(texture);
    TakeTextureCounts();
}

uint32_t ChangedFrames::CreateProgram(const std::string& vertexText, const std::string& fragmentText) {
    return card->CreateProgram(vertexText, fragmentText);
}

void ChangedFrames::DestroyProgram(uint32_t program) {
    // Another program may get the same number.
    for (const auto& [number, picture] : pictures) {
        if (!picture->frame.steps.empty()) GoStraight(number);
        picture->knowsShown = false;
    }
    card->DestroyProgram(program);
}

void ChangedFrames::Clear(Color color, bool alsoColor) {
    Picture& picture = Current();
    // If the color isn't cleared, the old picture of the texture has to stay below the new one.
    if (target && !alsoColor && picture.frame.steps.empty()) GoStraight(target);
    if (picture.isStraight) return card->Clear(color, alsoColor);
    picture.frame.steps.push_back({.kind = Frame::Kind::Clear, .color = color, .alsoColor = alsoColor});
}

void ChangedFrames::SetCamera(const Matrix& viewProjection) {
    Current().frame.camera = viewProjection;
    if (Current().isStraight) card->SetCamera(viewProjection);
}

void ChangedFrames::Upload(const std::shared_ptr<const Mesh>& triangles) {
    Picture& picture = Current();
    Frame& frame = picture.frame;
    if (target && frame.steps.empty()) GoStraight(target);
    if (picture.isStraight) return card->Upload(triangles);
    frame.steps.push_back({.kind = Frame::Kind::Upload, .upload = frame.uploads.size()});
    frame.uploads.push_back(triangles);
}

void ChangedFrames::Draw(const DrawState& state, uint32_t firstIndex, uint32_t indexCount) {
    ++counts.draws;
    counts.triangles += indexCount / 3;
    Picture& picture = Current();
    Frame& frame = picture.frame;
    if (picture.isStraight) return card->Draw(state, firstIndex, indexCount);
    frame.steps.push_back({.kind = Frame::Kind::Draw,
                           .camera = frame.camera,
                           .upload = frame.uploads.size() - 1,
                           .firstIndex = firstIndex,
                           .indexCount = indexCount,
                           .value = frame.values.size(),
                           .texture = frame.textures.size(),
                           .content = contents->Of(state.texture),
                           .otherContents = contents->OfAll(state.textures),
                           .state = state});
    frame.values.insert(frame.values.end(), state.values.begin(), state.values.end());
    frame.textures.insert(frame.textures.end(), state.textures.begin(), state.textures.end());
}

Bitmap ChangedFrames::Read(const PixelRect& area) {
    GoStraight(target);
    return card->Read(area);
}

Bitmap ChangedFrames::ReadTexture(uint32_t texture) {
    if (texture == target) GoStraight(target);
    return card->ReadTexture(texture);
}

}  // namespace platform
