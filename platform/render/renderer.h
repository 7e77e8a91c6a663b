#pragma once

#include <string>

#include "platform/objects/component.h"
#include "platform/render/draw_list.h"
#include "platform/render/drawable.h"
#include "platform/render/material.h"
#include "platform/render/sprite.h"

namespace platform {

// The base of everything that is drawn at its object's place in the world.
class Renderer : public Component, public Drawable {
public:
    std::string sortingLayer = "Default";
    int32_t sortingOrder = 0;
    Color color = colors::White;

    // The material, which other objects may share. Null means the default one.
    const Ref<Material>& SharedMaterial() const { return material; }
    void SetMaterial(Ref<Material> newMaterial);
    // A material for this renderer alone. The copy is created when it is first needed, and is destroyed with the
    // renderer.
    const Ref<Material>& OwnMaterial();
    // Values for this renderer alone, which replace those of the material without copying it.
    Material& Overrides();
    void ClearOverrides() { overrides = {}; }

    // The area that it covers, in its own space. It is also known while it is inactive.
    virtual Rect LocalArea() const = 0;
    Bounds WorldBounds() const;

    DrawOrder GetDrawOrder() const override;
    int32_t DrawLayer() const override { return Owner().Layer(); }
    Optional<Bounds> DrawBounds() const override { return WorldBounds(); }
    const Drawable* DrawGroup() const override;

protected:
    void OnEnabled() override { StartDrawing(); }
    void OnDisabled() override { StopDrawing(); }
    void OnDestroyed() override;
    DrawStyle StyleFor(Ref<Texture> texture) const;

private:
    Ref<Material> material;
    bool ownsMaterial = false;
    Ref<Material> overrides;
    // The group that was found for this version of the hierarchy.
    mutable const Drawable* group = nullptr;
    mutable uint32_t groupVersion = 0;
};

// Draws all renderers below it together, so that nothing else is drawn between them.
class SortingGroup : public Component, public Drawable {
public:
    std::string sortingLayer = "Default";
    int32_t sortingOrder = 0;

    DrawOrder GetDrawOrder() const override;
    int32_t DrawLayer() const override { return Owner().Layer(); }
    Optional<Bounds> DrawBounds() const override { return {}; }
    const Drawable* DrawGroup() const override;
    void Draw(DrawList& list, const Camera& camera) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

ENUM(SpriteDrawMode, Simple, Sliced, Tiled)

// A sprite in the world. Its pivot is at the object's place.
class SpriteRenderer : public Renderer {
public:
    const Ref<Sprite>& GetSprite() const { return sprite; }
    void SetSprite(Ref<Sprite> newSprite);
    bool flipX = false;
    bool flipY = false;
    SpriteDrawMode drawMode = SpriteDrawMode::Simple;
    // The size in world units, for the sliced and tiled modes.
    Vector2 size = {1, 1};

    Rect LocalArea() const override;
    void Draw(DrawList& list, const Camera& camera) override;

private:
    Ref<Sprite> sprite;
};

}  // namespace platform
