#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/screen_pass.h"

namespace engine_core::rendering {

// The only pass of the project for effects that a material describes. RadialBlurController changes its material.
class FullScreenPass final : public MaterialPass {
public:
    static constexpr const char* Name = "FullScreenPass";
    FullScreenPass() : MaterialPass(Name, {}) {}

    // The material of the pass, made when it is first needed. Null if the project has no such pass.
    static Ref<Material> TheMaterial();

    bool IsActive(const Camera&) override { return material && material->Number("_Intensity") > 0; }
};

}  // namespace engine_core::rendering
