#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::common_ui {
struct SystemConfirmationModalArgs;
struct SystemErrorModalArgs;
}  // namespace engine_core::common_ui

namespace engine_core::networking {

struct MaintenanceAPIResponse;

// The parts of the screen that requests need: loading signs, windows, and ways to continue after an error.
class ApiScreen : public Object {
public:
    // Shows the small loading sign and blocks all touches, as long as the result is held.
    virtual ScopedHold HoldLoading();

    // Opens a question above everything else. The outer task ends when it is open, and the inner task when it has
    // closed. The result is the index of the button, or no value if it closes without an answer. Canceling the task
    // closes the window.
    using Answer = Task<Optional<int32_t>>;
    virtual Task<Answer> Ask(common_ui::SystemConfirmationModalArgs question, CancellationToken token = {});
    // Opens the window for failures. The inner task tells whether its button was touched.
    virtual Task<Task<bool>> OpenError(common_ui::SystemErrorModalArgs error);
    // Returns when the window is open.
    virtual Task<> OpenMaintenance(MaintenanceAPIResponse maintenance);

    virtual bool IsTitleScene() const;
    // Whether the game is returning to the title, and the title isn't there yet.
    virtual bool IsLeaving() const;
    virtual bool IsHomePage() const;
    // If the game is already returning to the title, it simply continues.
    virtual void ReturnToTitle();
    // These functions close all windows and end all loading signs.
    virtual Task<> GoHome();
    virtual Task<> GoToVersusEnemy();
    virtual void EndAllLoading();
};

}  // namespace engine_core::networking
