#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {
struct SystemConfirmationModalArgs;
struct SystemErrorModalArgs;
}  // namespace engine_core::common_ui

namespace engine_core::networking {

struct MaintenanceAPIResponse;

// What requests need of the screen: loading signs, windows, and ways that lead on after a failure.
class ApiScreen : public Object {
public:
    // The small loading indicator, which keeps the player from touching anything.
    virtual ScopedHold HoldLoading();

    // Opens a question above everything else. The outer task ends when it is open, the inner one when it has closed. It
    // gives the index of the button; no value if it closes without one. Canceling closes it.
    using Answer = Task<Optional<int32_t>>;
    virtual Task<Answer> Ask(common_ui::SystemConfirmationModalArgs question, CancellationToken token = {});
    // Opens the window for failures. The inner task tells whether its button was touched.
    virtual Task<Task<bool>> OpenError(common_ui::SystemErrorModalArgs error);
    // Returns when the window is open.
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
