/*
 * Changes how pictures are drawn, through shader values, moved vertices or colors. The two shader
 * effects convert their fields into material values in Set, while the tilt edits the triangles it
 * is given. The gray-out works on the graphics' own colors and passes its state on to linked
 * setters.
 */
#include "engine_core/common_ui/images/picture_effects.h"

#include <numbers>

#include "engine_core/value_assets/color_value_asset.h"
#include "platform/objects/component_class.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

COMPONENT(HeartMaskController, heartSize, heartOffset, heartColor, heartSoftness, invertMask, heartScale)
COMPONENT(HsvAdjustmentController, hue, saturation, brightness)
COMPONENT(GrayOutSetter, targetGraphicList, targetSetterList)
COMPONENT(TiltImage, angle, isLeft)

void HeartMaskController::Set(Material& material) const {
    Ref<Image> image = Get<Image>();
    // Without a sprite, the whole texture counts as the picture's area.
    Rect uv = image && image->GetSprite() ? image->GetSprite()->Uv() : Rect{0, 0, 1, 1};
    material.SetColor("_UvArea", {uv.x, uv.y, uv.width, uv.height});
    material.SetVector("_ImageSize", Rectangle().Size());
    // The scale is applied only here, so heartSize keeps its value: 110 by 120 at scale 0.5 gives
    // 55 by 60.
    material.SetVector("_HeartSize", heartSize * heartScale);
    material.SetVector("_HeartOffset", heartOffset);
    material.SetColor("_HeartColor", heartColor);
    material.SetNumber("_Softness", heartSoftness);
    material.SetNumber("_Invert", invertMask);
}

void HsvAdjustmentController::Set(Material& material) const {
    // Degrees become a fraction of a full turn: 90 gives 0.25.
    material.SetNumber("_Hue", hue / 360);
    material.SetNumber("_Saturation", saturation / 100);
    material.SetNumber("_Brightness", brightness / 100);
}

void TiltImage::Change(List<Vertex>& triangles) {
    // minmax needs at least one element.
    if (triangles.IsEmpty()) return;
    auto [lowest, highest] = std::ranges::minmax(triangles, {}, [](const Vertex& corner) { return corner.position.y; });
    float slope = std::tan(static_cast<float>(angle) * std::numbers::pi_v<float> / 180);
    for (Vertex& corner : triangles) {
        // The distance is measured from the edge that stays in place. At 30 degrees the slope is
        // about 0.58, so a corner 100 units from that edge moves about 58 to the right.
        float way = isLeft ? highest.position.y - corner.position.y : corner.position.y - lowest.position.y;
        corner.position.x += slope * way;
    }
}

void GrayOutSetter::SetGrayOut(bool isGray) {
    // This also ends the recursion if two setters refer to each other.
    if (std::exchange(isGrayOut, isGray) == isGray) return;
    // The colors are recorded once, before the first change. Graying always starts from them, so
    // repeated switching doesn't darken the graphics further.
    if (ownColors.IsEmpty()) {
        for (const auto& graphic : targetGraphicList) ownColors.Add(graphic->GetColor());
    }
    Color gray = value_assets::ColorValueAssetLoader::GetValue("icon.gray_out");
    for (int32_t i = 0; i < targetGraphicList.Count(); ++i) {
        targetGraphicList[i]->SetColor(isGray ? ownColors[i] * gray : ownColors[i]);
    }
    for (const auto& other : targetSetterList) other->SetGrayOut(isGray);
}

}  // namespace engine_core::common_ui
