#include "engine_core/artwork/player.h"
#include "engine_core/artwork/recipes.h"

namespace engine_core::artwork {
namespace {

// Light rays behind a person, in the colours of the shirt.
void DrawRays(Painter& painter, const Player& player, Vector2 center) {
    float w = painter.Width(), h = painter.Height();
    Color deep = Mix(player.shirt, Ink, 0.35f), light = Lighter(player.shirt, 0.45f);
    painter.Fill(Outline::Rectangle({0, 0, w, h}), Paint::Round(center, h * 0.8f, light, deep));
    Outline rays = Outline::Star(center, 12, h * 1.4f, h * 0.02f, 7);
    painter.Fill(rays, Paint::Round(center, h * 0.9f, colors::White.WithAlpha(0.35f), colors::White.WithAlpha(0)));
}

}  // namespace

void DrawCharacterIcon(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    DrawRays(painter, player, {50, 50});
    Painter::Space space(painter, {50, 45}, 30);
    DrawBust(painter, player);
}

void DrawCharacterPortrait(Painter& painter, const Subject& subject) {
    Player player(subject.Number());
    float h = painter.Height();
    DrawRays(painter, player, {50, h * 0.6f});
    Painter::Space space(painter, {50, h * 0.6f}, 27);
    DrawBust(painter, player);
}

}  // namespace engine_core::artwork
