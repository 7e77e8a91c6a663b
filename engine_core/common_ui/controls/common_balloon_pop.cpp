#include "engine_core/common_ui/controls/common_balloon_pop.h"

#include "engine_core/value_assets/color_value_asset.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(CommonBalloonPop, balloonColorKey, colorLinkedGraphics)
COMPONENT(CommonWithBalloonButton, balloonPop)

void CommonBalloonPop::OnCreated() {
    if (colorLinkedGraphics.IsEmpty()) return;
    Color color = value_assets::ColorValueAssetLoader::GetValue(balloonColorKey);
    for (const Link<Graphic>& graphic : colorLinkedGraphics) {
        if (graphic) graphic->SetColor(color);
    }
}

}  // namespace engine_core::common_ui
