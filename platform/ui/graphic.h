#pragma once

#include "platform/render/draw_list.h"
#include "platform/render/material.h"
#include "platform/ui/canvas_part.h"

namespace platform {

// Something that a canvas shows in its object's rectangle. This class itself fills it with its colour.
//
// Its mesh is built when it is first drawn, and again only after it changed: after a new size, a setter, or
// `MarkDirty`.
class Graphic : public CanvasPart {
public:
    // White, or what its style says, until it is set. Changing it builds nothing anew.
    virtual Color GetColor() const { return color ? *color : colors::White; }
    void SetColor(Color value) { color = value; }
    void SetAlpha(float alpha) { color = GetColor().WithAlpha(alpha); }

    // Touches that hit it go to it and its ancestors, and to nothing behind it.
    bool raycastTarget = true;

    void MarkDirty() { isDirty = true; }
    // How often meshes were built since the start, by all graphics.
    static int64_t MeshesBuilt() { return meshesBuilt; }

    // Shared with others until `OwnMaterial` makes a copy, which ends with the graphic. None is the usual one.
    void SetMaterial(Ref<Material> value);
    // Without one before it is a copy of the usual one.
    Material& OwnMaterial();
    // Material modifiers on this object run before the next picture, and only then.
    void MarkMaterialDirty() { isMaterialDirty = true; }

    // The size at which its picture isn't stretched; nothing without a picture.
    virtual Vector2 NativeSize() const { return {}; }
    void SetNativeSize();

    // Whether a touch at this place of its rectangle hits it.
    virtual bool IsHitAt(Vector2 local) const;

    const Mesh& GetMesh() const { return mesh; }
    // None draws plain colours.
    virtual Ref<Texture> GetTexture() const { return {}; }

protected:
    friend class CanvasTree;

    // Makes the picture if needed, for a screen that shows a unit in so many pixels.
    virtual void Prepare(float pixelsPerUnit);
    virtual void Draw(DrawList& list, const Matrix& placement, Color tint) const;
    static void CountBuild() { ++meshesBuilt; }

    // The triangles in the object's own space, white where only the colour counts.
    virtual void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const;

    // The scale to build for. While something is zoomed its picture is stretched, and built anew once it stands still.
    float SteadyScale(float pixelsPerUnit);
    float BuiltScale() const { return steadyScale; }
    bool TakeDirty() { return std::exchange(isDirty, false); }
    // Runs the material modifiers if need be.
    void UpdateMaterial();
    // The material after all modifiers.
    const Ref<Material>& ShownMaterial() const { return shownMaterial; }
    void ApplyMeshEffects(Mesh& mesh) const;

    void OnDestroyed() override;

    Optional<Color> color;
    Ref<Material> material;

private:
    bool ownsMaterial = false;
    Ref<Material> shownMaterial;
    Mesh mesh;
    Rect builtArea;
    float builtScale = 0;
    float steadyScale = 0;
    float lastScale = 0;
    bool isDirty = true;
    bool isMaterialDirty = true;
    static inline int64_t meshesBuilt = 0;
};

// Stops touches without being seen.
class TouchArea : public Graphic {
private:
    void Prepare(float) override {}
    void Draw(DrawList&, const Matrix&, Color) const override {}
};

// On a graphic's object: gets its material, before it is drawn, and gives the one to use instead. They run in the order
// of the components.
class MaterialModifier {
public:
    virtual ~MaterialModifier() = default;
    virtual Ref<Material> Modify(const Ref<Material>& material) = 0;
};

// On a graphic's object: changes its triangles. It gets three corners for each, six for a quad, from its lower left
// one: lower left, upper left, upper right, upper right, lower right, lower left.
class MeshEffect {
public:
    virtual ~MeshEffect() = default;
    virtual void Change(List<Vertex>& triangles) = 0;
};

// Draws its graphic through a shader of its own.
class ShaderEffect : public CanvasPart, public MaterialModifier {
public:
    Ref<Material> Modify(const Ref<Material>& material) override;

protected:
    explicit ShaderEffect(const char* shader) : shader(shader) {}
    virtual void Set(Material&) const {}
    void Refresh() const;
    void OnEnabled() override { Refresh(); }
    void OnDisabled() override { Refresh(); }

private:
    const char* shader;
};

// Takes the colours away: what is locked or not yet owned.
class GreyEffect : public ShaderEffect {
public:
    GreyEffect() : ShaderEffect("grey") {}

private:
    void Set(Material& material) const override { material.SetNumber("_Strength", strength); }
    float strength = 1;  // from 0, as it is, to 1
};

// Darkens what lies behind by its picture.
class MultiplyEffect : public ShaderEffect {
public:
    MultiplyEffect() : ShaderEffect("multiply") {}
};

// Softens its picture. The distance is in parts of the picture.
class BlurEffect : public ShaderEffect {
public:
    BlurEffect() : ShaderEffect("blur") {}
    void SetDistance(float value);

private:
    void Set(Material& material) const override { material.SetVector("_Step", {distance, distance}); }
    float distance = 0.004f;
};

}  // namespace platform
