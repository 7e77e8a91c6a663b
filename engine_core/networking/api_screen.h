#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {
struct SystemConfirmationModalArgs;
struct SystemErrorModalArgs;
}  // namespace engine_core::common_ui

namespace engine_core::networking {

struct MaintenanceAPIResponse;

// What the server client shows of its work and its troubles, and the ways it can lead the player out of them.
class ApiScreen : public Object {
public:
    // The small loading indicator, which keeps the player from touching anything.
    virtual ScopedHold HoldLoading();

    // Above everything else. The task ends when the question is open, with one that ends when it has closed: with the
    // index of the pressed button, or none if it went without. Cancelling closes it.
    using Answer = Task<Optional<int32_t>>;
    virtual Task<Answer> Ask(common_ui::SystemConfirmationModalArgs question, CancellationToken token = {});
    // The same with the window for failures; whether its button was pressed.
    virtual Task<Task<bool>> OpenError(common_ui::SystemErrorModalArgs error);
    // Ends when it is open.
    virtual Task<> OpenMaintenance(MaintenanceAPIResponse maintenance);

    virtual bool IsTitleScene() const;
    virtual bool IsHomePage() const;
    // A return that is under way goes on.
    virtual void ReturnToTitle();
    // These close all dialogs and end all loading indicators.
    virtual Task<> GoHome();
    virtual Task<> GoToVersusEnemy();
    virtual void EndAllLoading();
};

}  // namespace engine_core::networking
