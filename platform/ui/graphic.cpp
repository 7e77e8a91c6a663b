#include "platform/ui/graphic.h"

#include "platform/math/records.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas_tree.h"
#include "platform/ui/layout.h"

namespace platform {

COMPONENT(Graphic, color, material, raycastTarget)
COMPONENT(TouchArea)
COMPONENT(GreyEffect, strength)
COMPONENT(MultiplyEffect)
COMPONENT(BlurEffect, distance, exposure)

CanvasPart::CanvasPart() {
    CanvasTree::MarkChanged();
}

CanvasPart::~CanvasPart() {
    CanvasTree::MarkChanged();
}

RectTransform& CanvasPart::Rectangle() const {
    auto* rectangle = dynamic_cast<RectTransform*>(&GetTransform());
    if (!rectangle) throw InvalidOperationError("\"" + Name() + "\" lies below no canvas and has no rectangle");
    return *rectangle;
}

void Graphic::SetMaterial(Ref<Material> value) {
    material = std::move(value);
    ownsMaterial = false;
    isMaterialDirty = true;
}

Material& Graphic::OwnMaterial() {
    if (!ownsMaterial) {
        SetMaterial(material ? material->Copy() : Material::Of("ui"));
        ownsMaterial = true;
    }
    return *material;
}

void Graphic::OnDestroyed() {
    if (ownsMaterial && material) material->Destroy();
}

void Graphic::UpdateMaterial() {
    if (!std::exchange(isMaterialDirty, false)) return;
    shownMaterial = material;
    for (const Ref<MaterialModifier>& modifier : Owner().GetAll<MaterialModifier>()) {
        auto* component = dynamic_cast<Component*>(modifier.get());
        if (!component || component->IsEnabled()) shownMaterial = modifier->Modify(shownMaterial);
    }
}

void Graphic::SetNativeSize() {
    Vector2 size = NativeSize();
    if (size == Vector2()) return;
    Rectangle().SetAnchors(Rectangle().AnchorMin(), Rectangle().AnchorMin());
    Rectangle().SetSize(size);
}

bool Graphic::IsHitAt(Vector2 local) const {
    return Rectangle().GetRect().Contains(local);
}

float Graphic::SteadyScale(float pixelsPerUnit) {
    // The scale differs slightly between places on the screen, because of rounding.
    auto isNear = [&](float other) { return std::abs(other - pixelsPerUnit) <= 0.002f * pixelsPerUnit; };
    bool stands = isNear(std::exchange(lastScale, pixelsPerUnit));
    bool isFar = pixelsPerUnit >= steadyScale * 2 || pixelsPerUnit <= steadyScale / 2;
    if ((stands && !isNear(steadyScale)) || isFar) steadyScale = pixelsPerUnit;
    return steadyScale;
}

void Graphic::Prepare(float pixelsPerUnit) {
    UpdateMaterial();
    const Rect area = Rectangle().GetRect();
    float scale = SteadyScale(pixelsPerUnit);
    if (!TakeDirty() && area == builtArea && scale == builtScale) return;
    builtArea = area;
    builtScale = scale;
    CountBuild();
    mesh.Clear();
    if (area.IsEmpty()) return;
    Build(mesh, area, scale);
    ApplyMeshEffects(mesh);
    mesh.SetNewNumber();
}

void Graphic::Build(Mesh& into, const Rect& area, float) const {
    into.AddQuad(area, {}, {});
}

void Graphic::ApplyMeshEffects(Mesh& changed) const {
    List<Ref<MeshEffect>> effects = Owner().GetAll<MeshEffect>();
    if (effects.IsEmpty()) return;
    List<Vertex> triangles = List<Vertex>::Empty();
    triangles.reserve(changed.indices.size());
    for (uint32_t index : changed.indices) triangles.Add(changed.vertices[index]);
    for (const Ref<MeshEffect>& effect : effects) {
        auto* component = dynamic_cast<Component*>(effect.get());
        if (!component || component->IsEnabled()) effect->Change(triangles);
    }
    changed.vertices.assign(triangles.begin(), triangles.end());
    changed.indices.resize(changed.vertices.size() / 3 * 3);
    for (size_t i = 0; i < changed.indices.size(); ++i) changed.indices[i] = static_cast<uint32_t>(i);
}

void Graphic::Draw(DrawList& list, const Matrix& placement, Color tint) const {
    list.Draw(mesh, placement, {.texture = GetTexture(), .material = shownMaterial, .tint = GetColor() * tint});
}

Ref<Material> ShaderEffect::Modify(const Ref<Material>& material) {
    Ref<Material> changed = material ? material->Copy() : Material::Of(shader);
    changed->SetShader(Shader::Find(shader));
    Set(*changed);
    return changed;
}

void ShaderEffect::Refresh() const {
    for (const Ref<Graphic>& graphic : Owner().GetAll<Graphic>()) graphic->MarkMaterialDirty();
}

void BlurEffect::SetDistance(float value) {
    distance = value;
    Refresh();
}

void BlurEffect::SetExposure(float value) {
    exposure = value;
    Refresh();
}

void BlurEffect::Set(Material& material) const {
    material.SetVector("_Step", {distance, distance});
    material.SetNumber("_Exposure", exposure);
}

}  // namespace platform
