/*
 * Finds the registered full-screen pass and makes its material on the first request, so that later
 * callers share it.
 */
#include "engine_core/rendering/full_screen_pass.h"

namespace engine_core::rendering {

Ref<Material> FullScreenPass::TheMaterial() {
    Ref<FullScreenPass> pass = As<FullScreenPass>(ScreenPass::Find(Name));
    if (!pass) return {};
    if (!pass->material) pass->material = Material::Of("radial_blur_ring");
    return pass->material;
}

}  // namespace engine_core::rendering
