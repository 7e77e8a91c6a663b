#include "engine_core/common_ui/controls/text_chromatic_outline.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TextChromaticOutline, leftColor, leftOffset, rightColor, rightOffset)

void TextChromaticOutline::OnEnabled() {
    TextBody& body = Get<Label>()->Body();
    listener = body.AddListener([this](TextPicture& picture) { AddCopies(picture); });
    body.MarkDirty();
}

void TextChromaticOutline::OnDisabled() {
    Ref<Label> label = Get<Label>();
    if (!label) return;
    label->Body().RemoveListener(listener);
    label->Body().MarkDirty();
}

void TextChromaticOutline::AddCopies(TextPicture& picture) const {
    for (int32_t material = 0; material < picture.meshes.Count(); ++material) {
        const Mesh letters = std::exchange(picture.meshes[material].mesh, {});
        Mesh& mesh = picture.meshes[material].mesh;
        for (const auto& [color, offset] : {std::pair(leftColor, leftOffset), std::pair(rightColor, rightOffset)}) {
            for (const TextCharacter& letter : picture.characters) {
                if (!letter.isVisible || letter.material != material) continue;
                std::array<Vertex, 4> copy;
                std::copy_n(letters.vertices.begin() + letter.vertex, copy.size(), copy.begin());
                for (Vertex& corner : copy) {
                    corner.position += Vector3(offset);
                    corner.color = color.WithAlpha(color.a * Color(corner.color).a);
                }
                mesh.AddQuad(copy[0], copy[1], copy[2], copy[3]);
            }
        }
        // The original letters stay first in the mesh, where other code expects them, and are drawn above the copies.
        auto first = static_cast<uint32_t>(mesh.vertices.size());
        mesh.vertices.insert(mesh.vertices.end(), letters.vertices.begin(), letters.vertices.end());
        for (uint32_t index : letters.indices) mesh.indices.push_back(first + index);
        for (TextCharacter& letter : picture.characters) {
            if (letter.material == material) letter.vertex += static_cast<int32_t>(first);
        }
    }
}

}  // namespace engine_core::common_ui
