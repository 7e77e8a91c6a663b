#include "engine_core/common_ui/modals/detail_modal_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedDetailModal, flipperUI)

Task<> UntypedDetailModal::CloseIfItFails(Task<> filling) {
    try {
        co_await filling;
    } catch (const CancelledError&) {
        // The next one is on its way.
    } catch (const std::exception& error) {
        Log::Error(Name() + " can't show what was chosen: " + error.what());
        CloseModal();
    }
}

}  // namespace engine_core::common_ui
