#pragma once

#include "platform/movie/movie_player.h"
#include "platform/ui/graphic.h"

namespace platform {

class Label;

// Shows the movie of the player on its object, in the shape of its rectangle, and the captions near the lower edge.
class MovieImage final : public Graphic {
public:
    Ref<Texture> GetTexture() const override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void Build(Mesh& mesh, const Rect& area, float pixelsPerUnit) const override;
    void Draw(DrawList& list, const Matrix& placement, Color tint) const override;

private:
    Link<MoviePlayer> player;
    Link<Label> caption;
};

}  // namespace platform
