#pragma once

#include "platform/render/draw_list.h"
#include "platform/render/material.h"
#include "platform/ui/canvas_part.h"

namespace platform {

// Something that a canvas shows in its object's rectangle. This class itself fills the rectangle with a color.
//
// Its mesh is built when it is first drawn. It is only built again after a change: a new size, a new setting, or a call
// of `MarkDirty`.
class Graphic : public CanvasPart {
public:
    // The color. Until it is set, it is white or comes from the style. Changing it doesn't build the mesh again.
    virtual Color GetColor() const { return color ? *color : colors::White; }
    void SetColor(Color value) { color = value; }
    void SetAlpha(float alpha) { color = GetColor().WithAlpha(alpha); }

    // Whether it stops touches. They reach its object and the ancestors of that, but nothing behind it.
    bool raycastTarget = true;

    void MarkDirty() { isDirty = true; }
    // How many meshes all graphics have built since the start.
    static int64_t MeshesBuilt() { return meshesBuilt; }

    // Sets the material. It may be shared with others until `OwnMaterial` creates a copy. Null means the default one.
    void SetMaterial(Ref<Material> value);
    // A material for this graphic alone. It is a copy of the shared one or of the default one, and is destroyed with
    // the graphic.
    Material& OwnMaterial();
    // Call this when a material modifier on this object has to run again before the next frame.
    void MarkMaterialDirty() { isMaterialDirty = true; }

    // The size at which its picture isn't stretched. Zero if there is no picture.
    virtual Vector2 NativeSize() const { return {}; }
    void SetNativeSize();

    // Whether a touch at this place of its rectangle hits it.
    virtual bool IsHitAt(Vector2 local) const;

    const Mesh& GetMesh() const { return mesh; }
    // The texture. Null for plain colors.
    virtual Ref<Texture> GetTexture() const { return {}; }

protected:
    friend class CanvasTree;

    // Builds the mesh if necessary, for a screen with this many pixels in a unit.
    virtual void Prepare(float pixelsPerUnit);
    virtual void Draw(DrawList& list, const Matrix& placement, Color tint) const;
    static void CountBuild() { ++meshesBuilt; }

    // Adds the triangles in the object's own space. They are white if only the graphic's color matters.
    virtual void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const;

    // The scale for which the mesh is built. While the graphic is being zoomed, its old mesh is stretched. It is built
    // again when the zoom has ended.
    float SteadyScale(float pixelsPerUnit);
    float BuiltScale() const { return steadyScale; }
    bool TakeDirty() { return std::exchange(isDirty, false); }
    // Runs the material modifiers if necessary.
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

// Stops touches, but is invisible.
class TouchArea : public Graphic {
private:
    void Prepare(float) override {}
    void Draw(DrawList&, const Matrix&, Color) const override {}
};

// Changes the material of the graphic on the same object before it is drawn. Several modifiers run in the order of the
// components.
class MaterialModifier {
public:
    virtual ~MaterialModifier() = default;
    virtual Ref<Material> Modify(const Ref<Material>& material) = 0;
};

// Changes the triangles of the graphic on the same object. It gets three corners for each triangle, so six for a quad:
// lower left, upper left, upper right, upper right, lower right, lower left.
class MeshEffect {
public:
    virtual ~MeshEffect() = default;
    virtual void Change(List<Vertex>& triangles) = 0;
};

// Draws its graphic with another shader.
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

// Makes its graphic gray, for example if something is locked.
class GreyEffect : public ShaderEffect {
public:
    GreyEffect() : ShaderEffect("grey") {}

private:
    void Set(Material& material) const override { material.SetNumber("_Strength", strength); }
    float strength = 1;  // from 0 (unchanged) to 1
};

// Multiplies the colors behind it with its picture, which makes them darker.
class MultiplyEffect : public ShaderEffect {
public:
    MultiplyEffect() : ShaderEffect("multiply") {}
};

// Blurs its picture. The distance is a fraction of the picture.
class BlurEffect : public ShaderEffect {
public:
    BlurEffect() : ShaderEffect("blur") {}
    void SetDistance(float value);
    // Makes the picture brighter: 0 leaves it as it is, and each 1 doubles its light.
    void SetExposure(float value);

private:
    void Set(Material& material) const override;
    float distance = 0.004f;
    float exposure = 0;
};

}  // namespace platform
