#pragma once

#include "platform/ui/graphic.h"

namespace platform {

// Shows the particle system of its object on a canvas.
class ParticleGraphic : public Graphic {
public:
    ParticleGraphic() { raycastTarget = false; }

private:
    void Prepare(float) override { UpdateMaterial(); }
    void Draw(DrawList& list, const Matrix& placement, Color tint) const override;
};

}  // namespace platform
