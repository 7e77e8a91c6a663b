#include "tools/debug/sign.h"

#include "platform/render/screen.h"
#include "platform/text/text_mesh.h"

namespace tools {

void DrawSign(DrawList& list, std::string_view text, Vector2 place, Color color) {
    Vector2 screen = Screen::Size();
    auto layout = TextLayout::Get(text, {.size = std::clamp(screen.y / 80, 12.0f, 24.0f), .markup = false});
    Vector2 size = layout->size, margin = {size.y / 4, size.y / 8};
    Vector2 free = screen - size - margin * 2;
    Vector2 corner = {std::round(free.x * place.x), std::round(free.y * place.y)};
    Mesh back;
    back.AddQuad(Rect{corner.x, corner.y, size.x + margin.x * 2, size.y + margin.y * 2}, {}, Color(0, 0, 0, 0.6f));
    list.Draw(back, Matrix());
    TextLook look = {.color = color};
    TextPicture::Make(*layout, look, {}, 1).Draw(list, Matrix::Translation(corner + margin), look);
}

}  // namespace tools
