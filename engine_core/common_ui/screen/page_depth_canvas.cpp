#include "engine_core/apps/ui_manager.h"
#include "platform/objects/component_class.h"
#include "platform/ui/canvas.h"

namespace engine_core::common_ui {

// Beside a canvas that lies behind pages: it is shown by the camera that shows them, or it would cover them all.
class PageDepthCanvas : public Component {
protected:
    void OnCreated() override {
        if (apps::UIManager::ExistsInstance()) Get<Canvas>()->camera = apps::UIManager::Instance()->uiCamera;
    }
};
COMPONENT(PageDepthCanvas)

}  // namespace engine_core::common_ui
