#pragma once

#include "platform/math/vector2_int.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

// Draws the ground of the whole town as a single picture. Land is higher than water, so its edges are visible.
class SugorokuBoardGroundRenderer : public Renderer {
public:
    struct Place {
        Vector2Int cell;
        int64_t ground = 0;  // a number of `town_ground`
    };
    Task<> SetDataAsync(List<Place> places, CancellationToken token);

    Rect LocalArea() const override { return area; }
    void Draw(DrawList& list, const Camera& camera) override;

private:
    // All places with the same ground. The lowest layer comes first.
    struct Layer {
        Ref<Texture> texture;
        Mesh mesh;
    };
    List<Layer> layers;
    Rect area;
};

}  // namespace engine_core::pages
