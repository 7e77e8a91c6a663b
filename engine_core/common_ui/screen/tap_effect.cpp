#include "engine_core/common_ui/screen/tap_effect.h"

#include "platform/objects/component_class.h"
#include "platform/objects/transform.h"
#include "platform/render/particle_system.h"
#include "platform/ui/pointers.h"

namespace engine_core::common_ui {

COMPONENT(TapEffect)

void TapEffect::OnUpdate() {
    // Only the first finger has an effect.
    const List<Touch>& touches = Pointers::Touches();
    if (touches.IsEmpty() || touches.First().phase != TouchPhase::Began) return;
    GetTransform().SetPosition({touches.First().position.x, touches.First().position.y, 0});
    Get<ParticleSystem>()->Restart();
}

}  // namespace engine_core::common_ui
