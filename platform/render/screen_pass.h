#pragma once

#include <string>

#include "platform/render/material.h"

namespace platform {

class Camera;

// Draws the source over the whole target, with this material or without one. They must be different textures. If the
// target is null, it is the screen, and its old picture stays visible behind transparent parts.
void DrawThrough(const Ref<Texture>& source, const Ref<Texture>& target, const Ref<Material>& material = {},
                 int32_t pass = 0);

// Changes the whole picture of a camera before it is shown, for example by blurring it or making it gray. This only
// happens for cameras with post-processing.
class ScreenPass : public Object {
public:
    explicit ScreenPass(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    bool isEnabled = true;

    // Whether the pass has anything to do. If not, it costs nothing.
    virtual bool IsActive(const Camera& camera) = 0;
    // Changes the picture, which is a texture that can be drawn into.
    virtual void Run(const Camera& camera, const Ref<Texture>& picture) = 0;

    // Adds a pass of the project. They run in this order.
    static void Add(Ref<ScreenPass> pass);
    static void Remove(const std::string& name);
    // The pass with this name, or null.
    static Ref<ScreenPass> Find(const std::string& name);

    static List<Ref<ScreenPass>> ActiveFor(const Camera& camera);

private:
    std::string name;
};

// Draws the picture through one material.
class MaterialPass : public ScreenPass {
public:
    MaterialPass(std::string name, Ref<Material> material)
        : ScreenPass(std::move(name)), material(std::move(material)) {}

    Ref<Material> material;

    bool IsActive(const Camera&) override { return static_cast<bool>(material); }
    void Run(const Camera& camera, const Ref<Texture>& picture) override;
};

}  // namespace platform
