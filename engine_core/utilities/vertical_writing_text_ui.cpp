#include "engine_core/utilities/vertical_writing_text_ui.h"

#include "platform/objects/component_class.h"
#include "platform/ui/label.h"

namespace engine_core::utilities {

COMPONENT(VerticalWritingTextUI, text)

namespace {

// The horizontal middle of a letter. Its four corners begin at the lower left and go clockwise.
float CenterOf(std::span<const Vertex> corners) {
    return (corners[0].position.x + corners[2].position.x) / 2;
}

}  // namespace

void VerticalWritingTextUI::OnEnabled() {
    listener = text->Body().AddListener(&Arrange);
    text->Body().MarkDirty();
}

void VerticalWritingTextUI::OnDisabled() {
    if (!text) return;
    text->Body().RemoveListener(listener);
    text->Body().MarkDirty();
}

void VerticalWritingTextUI::Arrange(TextPicture& picture) {
    if (picture.meshes.IsEmpty() || picture.meshes.First().mesh.vertices.size() < 4) return;
    std::span<const Vertex> first = picture.meshes.First().mesh.vertices;
    float center = CenterOf(first);
    float height = first[1].position.y - first[0].position.y;
    float down = 0;
    for (const TextCharacter& character : picture.characters) {
        if (character.isVisible) {
            std::vector<Vertex>& all = picture.meshes[character.material].mesh.vertices;
            std::span<Vertex> corners = std::span(all).subspan(static_cast<size_t>(character.vertex), 4);
            float right = center - CenterOf(corners);
            for (Vertex& corner : corners) {
                corner.position.x += right;
                corner.position.y -= down;
            }
        }
        down += height;
    }
}

}  // namespace engine_core::utilities
