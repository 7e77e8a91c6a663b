#include "engine_core/networking/api_screen.h"

#include "engine_core/networking/error_replies.h"

namespace engine_core::networking {

ScopedHold ApiScreen::HoldLoading() {
    return {};
}
Task<Task<int32_t>> ApiScreen::Open(ApiDialog, CancellationToken) {
    co_return []() static -> Task<int32_t> { co_return -1; }();
}
Task<> ApiScreen::OpenMaintenance(MaintenanceAPIResponse) {
    co_return;
}
bool ApiScreen::IsTitleScene() const {
    return true;
}
bool ApiScreen::IsHomePage() const {
    return false;
}
void ApiScreen::ReturnToTitle() {}
Task<> ApiScreen::GoHome() {
    co_return;
}
Task<> ApiScreen::GoToVersusEnemy() {
    co_return;
}
void ApiScreen::EndAllLoading() {}

}  // namespace engine_core::networking
