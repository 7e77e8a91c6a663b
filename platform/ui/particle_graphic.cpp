/*
 * Collects the triangles of the particle system on the same object into a mesh and draws them with
 * the graphic's material and color.
 */
#include "platform/ui/particle_graphic.h"

#include "platform/objects/component_class.h"
#include "platform/render/particle_system.h"

namespace platform {

COMPONENT(ParticleGraphic)

void ParticleGraphic::Draw(DrawList& list, const Matrix& placement, Color tint) const {
    Ref<ParticleSystem> system = Get<ParticleSystem>();
    // Without a system or particles, nothing is added to the draw list.
    if (!system || system->Count() == 0) return;
    Mesh triangles;
    system->AddTo(triangles);
    Ref<Texture> texture = system->sprite ? system->sprite->GetTexture() : Ref<Texture>();
    list.Draw(triangles, placement, {.texture = texture, .material = ShownMaterial(), .tint = tint * GetColor()});
}

}  // namespace platform
