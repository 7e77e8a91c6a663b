#pragma once

#include <string>

#include "platform/render/material.h"

namespace platform {

class Camera;

// Fills the target with the source, drawn through the material, or as it is. The same texture for both is an error.
// None as the target is the screen, which keeps what shows through.
void DrawThrough(const Ref<Texture>& source, const Ref<Texture>& target, const Ref<Material>& material = {},
                 int32_t pass = 0);

// Changes the whole picture of a camera before it is shown: blurs, grey tones. Runs for cameras with post-processing.
class ScreenPass : public Object {
public:
    explicit ScreenPass(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    bool isEnabled = true;

    // False costs nothing: no texture is taken and nothing is drawn.
    virtual bool IsActive(const Camera& camera) = 0;
    // Reads and rewrites the picture. It is a texture that can be drawn into.
    virtual void Run(const Camera& camera, const Ref<Texture>& picture) = 0;

    // Of the project, in the order in which they run.
    static void Add(Ref<ScreenPass> pass);
    static void Remove(const std::string& name);
    // None for an unknown name.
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
