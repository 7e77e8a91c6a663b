#include "framework/ui/modal_window.h"

#include "framework/ui/modal_manager.h"

namespace framework {

Ref<ModalManager<>> ModalWindow::Manager() const {
    return manager;
}

void ModalWindow::Close(std::function<void()> onCompleted) {
    Detach(manager->CloseModalAsync(this, std::move(onCompleted)));
}

Task<Ref<Object>> ModalWindow::CloseAsync() {
    co_await manager->CloseModalAsync(this);
    co_return closedParameter;
}

Task<Ref<Object>> ModalWindow::WaitCloseAsync(CancellationToken token) {
    co_await WaitUntil(
        [this] {
            bool hasEnded =
                state == ModalState::Closed || state == ModalState::Removed || state == ModalState::OpenError;
            return hasEnded || !Manager();
        },
        token);
    co_return closedParameter;
}

Task<> ModalWindow::OnPreOpen() {
    co_return;
}
Task<> ModalWindow::OnOpen() {
    co_return;
}
Task<> ModalWindow::OnPreClose() {
    co_return;
}
Task<> ModalWindow::OnClosed() {
    co_return;
}
Task<bool> ModalWindow::OnPreReopen() {
    co_return true;
}

}  // namespace framework
