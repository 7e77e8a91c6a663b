#include "platform/movie/movie_image.h"

#include "platform/objects/component_class.h"
#include "platform/ui/label.h"

namespace platform {

COMPONENT(MovieImage)

void MovieImage::OnCreated() {
    player = Owner().GetOrAdd<MoviePlayer>();
    Ref<SceneObject> line = SceneObject::Create("Caption", &Owner());
    caption = line->Add<Label>();
    caption->SetStyle("title");
    // The outline keeps the text readable on any picture.
    TextLook look = caption->GetTextLook();
    look.outline = 6;
    look.outlineColor = Color::Hex(0x0A1436);
    caption->SetTextLook(look);
    caption->SetAlignment(HorizontalAlignment::Center, VerticalAlignment::Middle);
    // The text is in the lower quarter, with margins at the sides.
    caption->Rectangle().SetAnchors({0.08f, 0.1f}, {0.92f, 0.25f});
    caption->Rectangle().SetOffsets({}, {});
}

void MovieImage::OnUpdate() {
    if (player && caption && caption->Text() != player->Caption()) caption->SetText(player->Caption());
}

Ref<Texture> MovieImage::GetTexture() const {
    return player ? player->Picture(Rectangle().Size()) : Ref<Texture>();
}

void MovieImage::Build(Mesh& mesh, const Rect& area, float) const {
    mesh.AddQuad(area, {0, 0, 1, 1}, colors::White);
}

void MovieImage::Draw(DrawList& list, const Matrix& placement, Color tint) const {
    // Without a picture, this would draw a white area.
    if (GetTexture()) Graphic::Draw(list, placement, tint);
}

}  // namespace platform
