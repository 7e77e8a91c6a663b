#include "engine_core/apps/ui_manager.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

// Belongs on a canvas that lies behind the pages. It makes the pages' camera show the canvas, which would otherwise
// cover them.
class PageDepthCanvas : public Component {
protected:
    void OnCreated() override {
        if (apps::UIManager::ExistsInstance()) Get<Canvas>()->camera = apps::UIManager::Instance()->uiCamera;
    }
};
COMPONENT(PageDepthCanvas)

}  // namespace engine_core::common_ui
