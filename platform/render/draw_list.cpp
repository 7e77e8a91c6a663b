/*
 * Turns draw calls into one list of triangles and a list of batches, reusing what it can from the
 * previous frame. `Begin` sets `turn` to 0 but keeps the old parts. Each added mesh is compared
 * with the part at its turn, which is kept, overwritten in place, or dropped with everything after
 * it. Clips and masks are stacks whose top applies to the next draw. `Flush` uploads the triangles
 * and draws each batch as a range of indices. `Begin` must come first, because drawing needs the
 * bottom clip it creates.
 */
#include "platform/render/draw_list.h"

#include "platform/render/atlas.h"

namespace platform {
namespace {

// Drawing this many pixels with a texture instead of without one costs about as much as another draw call.
constexpr float LargePlainArea = 40'000;

Shader& ShaderOf(const Ref<Material>& material) {
    static auto* usual = new Ref<Shader>(Shader::Find("ui"));
    return material ? *material->GetShader() : **usual;
}

// Writes items at a position. They replace those already there, and the rest is appended.
template <class T>
void Write(std::type_identity_t<std::span<const T>> added, std::vector<T>& all, size_t at) {
    // `at` must not lie behind the end of `all`, or the subtraction wraps around. With 10 items, 5
    // added at 8 replace 2 and append 3.
    size_t known = std::min(added.size(), all.size() - at);
    std::ranges::copy(added.first(known), all.begin() + static_cast<ptrdiff_t>(at));
    all.insert(all.end(), added.begin() + static_cast<ptrdiff_t>(known), added.end());
}

// Four numbers that the processor calculates with at once. When everything moves, most of the frame's time goes into
// transforming corners.
using Four = float __attribute__((vector_size(16)));

}  // namespace

void DrawList::Begin(const Matrix& viewProjection, Vector2 pixels) {
    // A part remembers the view its pixels belong to, and 0 means none yet, so the first picture
    // has to get number 1. An unchanged view keeps its number, and the pixels stay valid.
    if (view == 0 || camera != viewProjection || size != pixels) ++view;
    camera = viewProjection;
    size = pixels;
    // With these entries at 0, x in the picture depends only on x in the world, and y only on y.
    // Only then do two opposite corners of a box give the pixels it covers.
    isFlat = camera.m[1] == 0 && camera.m[3] == 0 && camera.m[4] == 0 && camera.m[7] == 0 && camera.m[8] == 0 &&
             camera.m[9] == 0 && camera.m[11] == 0;
    clips.assign(1, Clip{{0, 0, static_cast<int32_t>(pixels.x), static_cast<int32_t>(pixels.y)}});
    masks.clear();
    batches.clear();
    turn = 0;
}

void DrawList::BeginScreen(Vector2 pixels) {
    Begin(Matrix::Orthographic(0, pixels.x, 0, pixels.y, -10'000, 10'000), pixels);
}

Vector2 DrawList::ToPixel(Vector3 world) const {
    Vector3 projected = camera.Project(world);
    return {(projected.x + 1) / 2 * size.x, (projected.y + 1) / 2 * size.y};
}

float DrawList::PixelsPerUnit(const Matrix& placement) const {
    Vector2 origin = ToPixel(placement.Point({}));
    return std::max((ToPixel(placement.Point({1, 0, 0})) - origin).Length(),
                    (ToPixel(placement.Point({0, 1, 0})) - origin).Length());
}

const PixelRect& DrawList::PixelsOf(Part& part) const {
    if (part.view == view) return part.pixels;
    part.view = view;
    Vector2 from = ToPixel(part.bounds.min), to = ToPixel(part.bounds.max);
    // The camera may show a mirrored picture.
    auto [left, right] = std::minmax(from.x, to.x);
    auto [bottom, top] = std::minmax(from.y, to.y);
    // The limit keeps the conversion to int32_t defined and the widths far from overflow. Rounding
    // goes outward: 10.2 to 20.5 becomes x 10 and width 11.
    auto whole = [](float pixel) { return static_cast<int32_t>(std::clamp(pixel, -1e6f, 1e6f)); };
    int32_t x = whole(std::floor(left)), y = whole(std::floor(bottom));
    return part.pixels = {x, y, whole(std::ceil(right)) - x, whole(std::ceil(top)) - y};
}

Mesh& DrawList::Own() {
    if (triangles.use_count() > 1) triangles = std::make_shared<Mesh>(*triangles);
    return *triangles;
}

// Parts lie in all lists in the order of their turns, so cutting each list where this part starts
// removes it and everything after it. Hidden parts store their positions too, so the cut can also
// be made there.
void DrawList::ForgetFrom(size_t part) {
    if (part >= parts.size()) return;
    const Part& first = parts[part];
    if (triangles.use_count() > 1) {
        auto kept = std::make_shared<Mesh>();
        kept->vertices.reserve(triangles->vertices.size());
        kept->indices.reserve(triangles->indices.size());
        Write(std::span(triangles->vertices).first(first.corner), kept->vertices, 0);
        Write(std::span(triangles->indices).first(first.index), kept->indices, 0);
        triangles = kept;
    } else {
        triangles->vertices.resize(first.corner);
        triangles->indices.resize(first.index);
    }
    given.resize(first.given);
    parts.resize(part);
}

Bounds DrawList::Place(std::span<Vertex> corners, const Part& part) {
    const auto& m = part.placement.m;
    const Four right = {m[0], m[1], m[2]}, up = {m[4], m[5], m[6]}, away = {m[8], m[9], m[10]},
               origin = {m[12], m[13], m[14]};
    constexpr float Endless = std::numeric_limits<float>::infinity();
    Four low = {Endless, Endless, Endless}, high = -low;
    for (Vertex& corner : corners) {
        Vector3& position = corner.position;
        Four p = right * position.x + up * position.y + away * position.z + origin;
        low = p < low ? p : low;
        high = p > high ? p : high;
        position = {p[0], p[1], p[2]};
    }
    if (part.silhouette) {
        for (Vertex& corner : corners) {
            corner.color = {part.tint.r, part.tint.g, part.tint.b, (corner.color * part.tint).a};
            corner.uv = corner.uv1;
        }
    } else {
        if (part.tint != Color32()) {
            for (Vertex& corner : corners) corner.color = corner.color * part.tint;
        }
        // Plain corners point at the white spot of an atlas page, so `BatchFor` can put them into
        // a batch with a texture without touching them again.
        if (part.isPlain) {
            for (Vertex& corner : corners) corner.uv = Atlas::White;
        }
    }
    return {{low[0], low[1], low[2]}, {high[0], high[1], high[2]}};
}

// Without a flat camera the covered pixels aren't known, so the part counts as visible. Edges that
// only touch don't overlap: pixels 0 to 10 are outside of a clip that starts at 10.
bool DrawList::IsInClip(Part& part) const {
    if (!isFlat) return true;
    const PixelRect& covered = PixelsOf(part);
    const PixelRect& clip = clips.back().pixels;
    return covered.x < clip.x + clip.width && covered.y < clip.y + clip.height && covered.x + covered.width > clip.x &&
           covered.y + covered.height > clip.y;
}

// Meshes with a number are compared by it, those with 0 by their stored original corners. The
// count of corners is compared first, so `memcmp` stays within both. The clip itself may change,
// as long as the part stays shown or stays hidden.
bool DrawList::IsAsBefore(Part& before, const Part& part, const Mesh& mesh) const {
    return before.number == part.number && before.placement == part.placement && before.tint == part.tint &&
           before.isPlain == part.isPlain && before.silhouette == part.silhouette && before.corners == part.corners &&
           (part.number != 0 ||
            std::memcmp(&given[before.given], mesh.vertices.data(), part.corners * sizeof(Vertex)) == 0) &&
           IsInClip(before) == before.isShown && (!before.isShown || HasSameTriangles(before, mesh));
}

bool DrawList::HasSameTriangles(const Part& before, const Mesh& mesh) const {
    if (before.number != 0 && before.number == mesh.number) return true;
    if (before.indices != mesh.indices.size()) return false;
    const uint32_t* last = &triangles->indices[before.index];
    auto first = static_cast<uint32_t>(before.corner);
    uint32_t differences = 0;
    // Stored indices are already moved by the first corner: a triangle 0, 1, 2 at corner 40 is
    // kept as 40, 41, 42. Any difference leaves a bit set.
    for (size_t i = 0; i < before.indices; ++i) differences |= last[i] ^ (mesh.indices[i] + first);
    return differences == 0;
}

DrawList::Part& DrawList::Add(const Mesh& mesh, const Matrix& placement, const DrawStyle& style) {
    Part part = {.placement = placement,
                 .tint = style.tint,
                 .isPlain = !style.texture,
                 .silhouette = style.silhouette,
                 .number = mesh.number,
                 .corners = mesh.vertices.size(),
                 .indices = mesh.indices.size()};
    Part* before = turn < parts.size() ? &parts[turn] : nullptr;
    if (before && IsAsBefore(*before, part, mesh)) return parts[turn++];

    placed = mesh.vertices;
    part.bounds = Place(placed, part);
    part.isShown = IsInClip(part);
    // If a part only moves or fades, all others can stay where they are.
    bool fits = before && before->corners == part.corners && before->isShown == part.isShown &&
                (before->number == 0) == (part.number == 0) && (!part.isShown || HasSameTriangles(*before, mesh));
    // A part of another size would shift the later ones, so they are all dropped. `before` is no
    // longer valid after this and may be read only if `fits` is true.
    if (!fits) ForgetFrom(turn);
    Mesh& own = Own();
    part.given = fits ? before->given : given.size();
    part.corner = fits ? before->corner : own.vertices.size();
    part.index = fits ? before->index : own.indices.size();
    // Hidden parts keep their originals too, because the next frame compares with them.
    if (part.number == 0) Write(mesh.vertices, given, part.given);
    if (part.isShown) Write(placed, own.vertices, part.corner);
    if (part.isShown && !fits) {
        Write(mesh.indices, own.indices, part.index);
        for (size_t i = 0; i < part.indices; ++i) own.indices[part.index + i] += static_cast<uint32_t>(part.corner);
    }
    if (!fits) parts.emplace_back();
    return parts[turn++] = part;
}

void DrawList::Draw(const Mesh& mesh, const Matrix& placement, const DrawStyle& style) {
    const PixelRect& clip = clips.back().pixels;
    // The reference still holds a pointer but tests as false. Unlike a missing texture, which
    // gives a plain area, this draws nothing.
    bool isGone = style.texture.get() && !style.texture;
    if (mesh.IsEmpty() || clip.IsEmpty() || style.tint.a <= 0 || isGone) return;

    Matrix place = placement;
    bool isUpright = place.m[1] == 0 && place.m[4] == 0;
    if (style.snap && isFlat && isUpright) {
        Vector2 pixel = ToPixel(place.Point({}));
        // Turns a distance in pixels back into world units. On a screen 800 wide, m[0] is 2 / 800,
        // so one pixel is 2 / (800 * 0.0025) = 1 unit, and an origin at 10.3 moves by -0.3.
        place.m[12] += (std::round(pixel.x) - pixel.x) * 2 / (size.x * camera.m[0]);
        place.m[13] += (std::round(pixel.y) - pixel.y) * 2 / (size.y * camera.m[5]);
    }

    Part& part = Add(mesh, place, style);
    if (!part.isShown) return;
    PixelRect covered = isFlat ? PixelsOf(part) : PixelRect();
    // The area is multiplied as float, because two sides of up to 2,000,000 pixels would overflow
    // int32_t.
    Batch& batch = BatchFor(style, static_cast<float>(covered.width) * static_cast<float>(covered.height), part.index);
    batch.indexCount += static_cast<uint32_t>(part.indices);
}

// Only the last batch can be extended. This keeps the order from back to front, and one unbroken
// range of indices holds the whole batch. The caller adds the index count.
DrawList::Batch& DrawList::BatchFor(const DrawStyle& style, float area, size_t firstIndex) {
    auto level = static_cast<int32_t>(masks.size());
    StencilUse stencil = level > 0 ? StencilUse::Inside : StencilUse::None;
    if (!batches.empty()) {
        Batch& last = batches.back();
        bool isSame = last.material == style.material && last.clip == clips.back() && last.stencil == stencil &&
                      last.maskLevel == level && last.pass == style.pass && last.overrides == style.overrides;
        if (isSame && last.texture.get() == style.texture.get()) {
            if (!style.texture) last.plainArea += area;
            return last;
        }
        // Every page of an atlas has a white spot, so plain areas can be drawn together with its pictures. This isn't
        // done for large areas, which are painted twice as fast without a texture.
        if (isSame && !style.material) {
            if (!style.texture && area < LargePlainArea && Atlas::IsPage(*last.texture)) return last;
            // The plain corners already have the white spot as `uv`, so the batch can take over
            // the page afterwards. Their areas add up: three of 15,000 pixels are over the limit
            // and stay without a texture.
            if (!last.texture.get() && last.plainArea < LargePlainArea && Atlas::IsPage(*style.texture)) {
                last.texture = style.texture;
                return last;
            }
        }
    }
    return batches.emplace_back(Batch{style.texture, style.material, clips.back(), stencil, level,
                                      static_cast<uint32_t>(firstIndex), 0, style.texture ? 0 : area, style.pass,
                                      style.overrides});
}

void DrawList::PushClip(const Rect& area, const Matrix& placement, Vector2 softness, float cornerRadius) {
    // All four corners are needed because the placement may rotate the area. The clip is then the
    // upright box around it.
    Vector2 low = {1e9f, 1e9f}, high = {-1e9f, -1e9f};
    for (Vector2 corner : {area.Min(), area.Max(), Vector2(area.x, area.YMax()), Vector2(area.XMax(), area.y)}) {
        Vector2 pixel = ToPixel(placement.Point(corner));
        low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
        high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
    }
    const Clip& outer = clips.back();
    Clip clip = outer;
    auto whole = [](float pixel) { return static_cast<int32_t>(std::lround(std::clamp(pixel, -1e6f, 1e6f))); };
    int32_t left = std::max(whole(low.x), outer.pixels.x), bottom = std::max(whole(low.y), outer.pixels.y);
    int32_t right = std::min(whole(high.x), outer.pixels.x + outer.pixels.width);
    int32_t top = std::min(whole(high.y), outer.pixels.y + outer.pixels.height);
    // Nested clips only shrink. 700 to 900 inside of 0 to 800 leaves a width of 100; 900 to 1000
    // would give -100 and becomes 0, which `Draw` skips.
    clip.pixels = {left, bottom, std::max(0, right - left), std::max(0, top - bottom)};
    if (softness != Vector2() || cornerRadius > 0) {
        // These values are in pixels and aren't cut by the outer clip, so the fade stays at the
        // rectangle's own edge. A hard clip keeps the soft edge copied from the outer one.
        float scale = PixelsPerUnit(placement);
        Vector2 middle = (low + high) / 2, half = (high - low) / 2;
        clip.soft = true;
        clip.area = {middle.x, middle.y, half.x, half.y};
        clip.edge = {softness.x * scale, softness.y * scale, cornerRadius * scale, 0};
    }
    clips.push_back(clip);
}

void DrawList::PopClip() {
    // The bottom clip from `Begin` must stay, because each draw reads `clips.back()`.
    if (clips.size() < 2) throw InvalidOperationError("PopClip without PushClip");
    clips.pop_back();
}

void DrawList::PushMask(const Mesh& shape, const Matrix& placement, const Ref<Texture>& texture) {
    Mask mask = {0, 0, texture};
    if (!shape.IsEmpty()) {
        const Part& part = Add(shape, placement, {.texture = texture});
        if (part.isShown) mask = {static_cast<uint32_t>(part.index), static_cast<uint32_t>(part.indices), texture};
    }
    // The batch carries the level before the push: the outermost shape is drawn at 0, and its
    // content at 1. An empty or hidden shape has no indices, so it raises nothing.
    batches.push_back({texture,
                       {},
                       clips.back(),
                       StencilUse::Raise,
                       static_cast<int32_t>(masks.size()),
                       mask.firstIndex,
                       mask.indexCount,
                       0});
    masks.push_back(mask);
}

void DrawList::PopMask() {
    if (masks.empty()) throw InvalidOperationError("PopMask without PushMask");
    const Mask& mask = masks.back();
    // Draws the same triangles again, now at the inner level, to undo what `PushMask` raised.
    batches.push_back({mask.texture,
                       {},
                       clips.back(),
                       StencilUse::Lower,
                       static_cast<int32_t>(masks.size()),
                       mask.firstIndex,
                       mask.indexCount,
                       0});
    masks.pop_back();
}

void DrawList::Flush() {
    // Old parts that weren't reached must not be uploaded. A `Flush` in the middle of a frame also
    // drops the parts still to come, and they are built anew. `turn`, clips and masks stay, so
    // drawing can go on.
    ForgetFrom(turn);
    if (!batches.empty()) {
        RenderDevice& device = RenderDevice::Current();
        device.SetCamera(camera);
        device.Upload(triangles);
        for (const Batch& batch : batches) DrawBatch(batch);
    }
    batches.clear();
}

void DrawList::DrawBatch(const Batch& batch) {
    std::set<std::string> keywords;
    std::vector<ShaderValue> values;
    std::vector<ShaderTexture> textures;
    Ref<Texture> texture = batch.texture;
    for (const Ref<Material>& material : {batch.material, batch.overrides}) {
        if (!material) continue;
        keywords.insert(material->Keywords().begin(), material->Keywords().end());
        values.insert(values.end(), material->Values().begin(), material->Values().end());
        for (const auto& [name, used] : material->Textures()) {
            if (name == "_MainTex") {
                if (!texture) texture = used;
            } else if (used) {
                textures.push_back({name, used->Number()});
            }
        }
    }

    uint32_t uses = texture ? Shader::Texture : Shader::None;
    bool isMask = batch.stencil == StencilUse::Raise || batch.stencil == StencilUse::Lower;
    if (isMask) {
        uses |= Shader::Mask;
    } else if (batch.clip.soft) {
        uses |= Shader::Clip;
        values.push_back({"clipArea", batch.clip.area, 4});
        values.push_back({"clipEdge", batch.clip.edge, 4});
    }

    Shader& shader = ShaderOf(batch.material);
    // Masks ignore the clip, so raising and lowering cover the same pixels even if the clip has
    // changed in between.
    DrawState state = {.texture = texture ? texture->Number() : 0,
                       .values = values,
                       .textures = textures,
                       .blend = shader.BlendMode(),
                       .depth = shader.UsesDepth(),
                       .scissor = isMask ? Optional<PixelRect>() : batch.clip.pixels,
                       .stencil = batch.stencil,
                       .stencilLevel = batch.maskLevel};
    for (int32_t pass = 0; pass < shader.Passes(); ++pass) {
        // A pass chosen by the draw style is used without asking the material. Without either, all
        // passes are drawn.
        if (batch.pass >= 0 ? pass != batch.pass : batch.material && !batch.material->HasPass(pass)) continue;
        state.program = shader.Program(uses, keywords, pass);
        if (state.program) RenderDevice::Current().Draw(state, batch.firstIndex, batch.indexCount);
    }
}

}  // namespace platform
