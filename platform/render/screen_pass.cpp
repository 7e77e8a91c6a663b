/*
 * Draws textures through materials and keeps the ordered list of named screen passes. A camera's
 * active passes are picked from that list, and a material pass changes a picture by way of a
 * temporary texture.
 */
#include "platform/render/screen_pass.h"

#include "platform/render/draw_list.h"
#include "platform/render/screen.h"

namespace platform {
namespace {

List<Ref<ScreenPass>>& Passes() {
    static auto* passes = new List<Ref<ScreenPass>>();
    return *passes;
}

}  // namespace

void DrawThrough(const Ref<Texture>& source, const Ref<Texture>& target, const Ref<Material>& material, int32_t pass) {
    if (!source) throw ArgumentNullError("source");
    if (source == target) throw ArgumentError("target", "A texture can't be drawn into itself");
    // Lives until the function returns, so the flush at the end still happens inside the scope of
    // the target.
    std::optional<TargetScope> scope;
    if (target) scope.emplace(*target);
    Vector2 size =
        target ? Vector2(static_cast<float>(target->Width()), static_cast<float>(target->Height())) : Screen::Size();
    if (target) RenderDevice::Current().Clear(colors::Clear);
    static DrawList list;
    list.BeginScreen(size);
    Mesh whole;
    whole.AddQuad({0, 0, size.x, size.y}, {0, 0, 1, 1}, {});
    list.Draw(whole, {}, {.texture = source, .material = material, .pass = pass});
    list.Flush();
}

void ScreenPass::Add(Ref<ScreenPass> pass) {
    // A name occurs once at most. A pass that replaces another one of its name moves to the end of
    // the order.
    Remove(pass->Name());
    Passes().Add(std::move(pass));
}

void ScreenPass::Remove(const std::string& name) {
    Passes().RemoveAll(&ScreenPass::Name, name);
}

Ref<ScreenPass> ScreenPass::Find(const std::string& name) {
    const Ref<ScreenPass>* found = Passes().Find(&ScreenPass::Name, name);
    return found ? *found : Ref<ScreenPass>();
}

List<Ref<ScreenPass>> ScreenPass::ActiveFor(const Camera& camera) {
    auto active = List<Ref<ScreenPass>>::Empty();
    for (const Ref<ScreenPass>& pass : Passes()) {
        // A disabled pass isn't even asked whether it is active.
        if (pass->isEnabled && pass->IsActive(camera)) active.Add(pass);
    }
    return active;
}

void MaterialPass::Run(const Camera&, const Ref<Texture>& picture) {
    TemporaryTexture changed(picture->Width(), picture->Height());
    // A texture can't be its own source, so the changed picture goes to a second texture of the
    // same size and is then copied back without the material.
    DrawThrough(picture, changed.Get(), material);
    DrawThrough(changed.Get(), picture);
}

}  // namespace platform
