/*
 * Gives drawable components their sorting keys, bounds and style, and turns sprites into meshes. A
 * renderer looks up the nearest active sorting group and keeps it until the shared hierarchy
 * version changes, which happens on hierarchy events and when a group is enabled or disabled.
 * Sprites compute their local area first, and both the world bounds and the mesh follow from it.
 */
#include "platform/render/renderer.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/camera.h"
#include "platform/render/sorting_layers.h"

namespace platform {

COMPONENT(Renderer, sortingLayer, sortingOrder, color, material)
COMPONENT(SortingGroup, sortingLayer, sortingOrder)
COMPONENT(SpriteRenderer, sprite, flipX, flipY, drawMode, size)

namespace {

// This number changes whenever the members of groups may have changed.
uint32_t hierarchyVersion = 1;
const int WatchesHierarchy = SceneObject::WatchHierarchy([](SceneObject&) { ++hierarchyVersion; });

// Begins with the object itself, so a group beside a renderer counts too. Inactive groups are
// passed over and the search goes on upwards.
const Drawable* GroupAbove(const SceneObject* object) {
    for (; object; object = object->Parent()) {
        Ref<SortingGroup> group = object->Get<SortingGroup>();
        if (group && group->IsActiveAndEnabled()) return group.get();
    }
    return nullptr;
}

}  // namespace

void Renderer::SetMaterial(Ref<Material> newMaterial) {
    material = std::move(newMaterial);
    ownsMaterial = false;
}

const Ref<Material>& Renderer::OwnMaterial() {
    if (!ownsMaterial) {
        material = material ? material->Copy() : Material::Of("ui");
        ownsMaterial = true;
    }
    return material;
}

Material& Renderer::Overrides() {
    if (!overrides) overrides = New<Material>(nullptr);
    return *overrides;
}

void Renderer::OnDestroyed() {
    if (ownsMaterial) material->Destroy();
}

Bounds Renderer::WorldBounds() const {
    const Matrix& place = GetTransform().LocalToWorld();
    Rect area = LocalArea();
    Vector3 first = place.Point(area.Min());
    // Starting at the first corner keeps the world's origin out of the bounds. Rotation makes the
    // other corners necessary: a centered 2 by 2 square turned by 45 degrees reaches about 1.41 to
    // either side.
    Bounds bounds = {first, first};
    for (Vector2 corner : {Vector2(area.x, area.YMax()), area.Max(), Vector2(area.XMax(), area.y)}) {
        bounds.Include(place.Point(corner));
    }
    return bounds;
}

DrawOrder Renderer::GetDrawOrder() const {
    return {SortingLayers::IndexOf(sortingLayer), sortingOrder, GetTransform().Position().z};
}

const Drawable* Renderer::DrawGroup() const {
    // The exchange stores the current version and returns the old one. That is 0 at first while
    // the counter starts at 1, so the first call searches.
    if (std::exchange(groupVersion, hierarchyVersion) != hierarchyVersion) group = GroupAbove(&Owner());
    return group;
}

DrawStyle Renderer::StyleFor(Ref<Texture> texture) const {
    if (texture) texture->AddLevels();
    return {.texture = std::move(texture), .material = material, .tint = color, .overrides = overrides};
}

DrawOrder SortingGroup::GetDrawOrder() const {
    return {SortingLayers::IndexOf(sortingLayer), sortingOrder, GetTransform().Position().z};
}

const Drawable* SortingGroup::DrawGroup() const {
    // The search starts at the parent, or an active group would find itself.
    return GroupAbove(Owner().Parent());
}

void SortingGroup::OnEnabled() {
    ++hierarchyVersion;
    StartDrawing();
}

void SortingGroup::OnDisabled() {
    ++hierarchyVersion;
    StopDrawing();
}

void SortingGroup::Draw(DrawList& list, const Camera& camera) {
    camera.DrawSorted(list, this);
}

void SpriteRenderer::SetSprite(Ref<Sprite> newSprite) {
    sprite = std::move(newSprite);
}

Rect SpriteRenderer::LocalArea() const {
    if (!sprite) return {};
    Vector2 full = drawMode == SpriteDrawMode::Simple ? sprite->Size() / sprite->PixelsPerUnit() : size;
    Vector2 pivot = sprite->Pivot();
    // Keeps the pivot at the origin, even when flipped. With a width of 2 and a pivot of 0.25, x
    // runs from -0.5 to 1.5, and with flipX from -1.5 to 0.5.
    Vector2 corner = {full.x * (flipX ? pivot.x - 1 : -pivot.x), full.y * (flipY ? pivot.y - 1 : -pivot.y)};
    return {corner.x, corner.y, full.x, full.y};
}

void SpriteRenderer::Draw(DrawList& list, const Camera&) {
    if (!sprite || !sprite->GetTexture()) return;
    Mesh mesh;
    Rect area = LocalArea();
    switch (drawMode) {
        case SpriteDrawMode::Simple: AddSprite(mesh, area, *sprite); break;
        case SpriteDrawMode::Sliced: AddSlicedSprite(mesh, area, *sprite, {}, 1 / sprite->PixelsPerUnit()); break;
        case SpriteDrawMode::Tiled: AddTiledSprite(mesh, area, *sprite, {}, 1 / sprite->PixelsPerUnit()); break;
    }
    // Twice the center minus a position mirrors it within the area. From -1.5 to 0.5 this is -1,
    // so -1.5 becomes 0.5 and the reverse.
    Vector2 middle = area.Center() * 2;
    for (Vertex& vertex : mesh.vertices) {
        if (flipX) vertex.position.x = middle.x - vertex.position.x;
        if (flipY) vertex.position.y = middle.y - vertex.position.y;
    }
    list.Draw(mesh, GetTransform().LocalToWorld(), StyleFor(sprite->GetTexture()));
}

}  // namespace platform
