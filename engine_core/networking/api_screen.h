#pragma once

#include "engine_core/engine_core.h"
#include "platform/tasks/scoped_hold.h"

namespace engine_core::networking {

struct MaintenanceAPIResponse;

struct ApiDialog {
    enum class Kind { Confirmation, Error };
    struct Button {
        std::string text;
        bool isPositive = false;
    };

    std::string message;
    List<Button> buttons;
    std::string title;  // empty: the usual one
    Kind kind = Kind::Confirmation;
};

// What the server client shows of its work and its troubles, and the ways it can lead the player out of them.
class ApiScreen : public Object {
public:
    // The small loading indicator, which keeps the player from touching anything.
    virtual ScopedHold HoldLoading();

    // Above everything else. The task ends when the dialog is open, with one that ends when it has closed: with the
    // index of the pressed button, or -1 if it went without. Cancelling closes it.
    virtual Task<Task<int32_t>> Open(ApiDialog dialog, CancellationToken token = {});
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
