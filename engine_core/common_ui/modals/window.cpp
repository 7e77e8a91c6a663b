#include "engine_core/common_ui/modals/window.h"

#include "engine_core/apps/ui_manager.h"

namespace engine_core::common_ui {

Task<Ref<ModalWindow>> OpenWindow(ModalType type, Ref<Object> arguments, WindowPlace place) {
    Ref<apps::UIManager> ui = apps::UIManager::Instance();
    if (place.stack == WindowStack::Urgent) return ui->frontModalManager->OpenUrgentModalAsync(type, arguments);
    if (place.stack == WindowStack::Front) return ui->frontModalManager->OpenModalAsync(type, arguments, place.options);
    return ui->modalManager->OpenModalAsync(type, arguments, place.options);
}

Task<Ref<Object>> detail::WaitForAnswer(Ref<ModalWindow> window, bool answers, EvenIfCancelled token) {
    try {
        co_return co_await window->WaitCloseAsync(token);
    } catch (...) {
        // Nobody waits for the answer any more, so the window closes.
        if (answers && window) window->Close();
        throw;
    }
}

Task<Ref<Object>> detail::OpenAndWait(ModalType type, Ref<Object> arguments, WindowPlace place, bool answers,
                                      CancellationToken token) {
    co_return co_await WaitForAnswer(co_await OpenWindow(type, std::move(arguments), place), answers, token);
}

}  // namespace engine_core::common_ui
