#include "engine_core/common_ui/modals/detail_modal_base.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(UntypedDetailModal, flipperUI)

Task<> UntypedDetailModal::CloseIfItFails(Task<> filling) {
    try {
        co_await filling;
    } catch (const CancelledError&) {
        // The player has turned to another entry, which is being loaded now.
    } catch (const std::exception& error) {
        Log::Error(Name() + " can't show what was chosen: " + error.what());
        CloseModal();
    }
}

}  // namespace engine_core::common_ui
