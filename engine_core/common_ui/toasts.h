#pragma once

#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "framework/ui/orn_text_ui.h"
#include "framework/ui/orn_toast.h"

namespace engine_core::common_ui {

ENUM(ToastType, SystemMessage = 0, GotCombatPower = 1)

// Base of toasts that appear and disappear with a transition.
class ToastBase : public OrnToastBase {
public:
    Link<UITransitionAnimator> transition;
    int64_t autoCloseSeconds = 2;

    int64_t AutoCloseSeconds() const override { return autoCloseSeconds; }

protected:
    Task<> OnOpenAsync(CancellationToken token) override;
    Task<> OnCloseAsync(CancellationToken token) override;
};

// A toast with a line of text.
class SystemMessageToast : public ToastBase {
public:
    struct Args {
        std::string message;
    };
    Link<OrnTextUI> messageText;

protected:
    Task<> OnPreOpenAsync(CancellationToken token) override;
};

// Tells how much stronger a character or team has become.
class GotCombatPowerToast : public SystemMessageToast {
public:
    struct Args {
        int64_t gotCombatPower = 0;
    };

protected:
    Task<> OnPreOpenAsync(CancellationToken token) override;
};

class ToastManager : public OrnToastManagerBase<ToastType> {
public:
    void ShowMessage(std::string message) {
        Detach(OpenAndCloseToastAsync(ToastType::SystemMessage, Box(SystemMessageToast::Args{std::move(message)})));
    }
    // Tells the player that something isn't available yet.
    void ShowComingSoon();

protected:
    Task<Ref<OrnToastBase>> LoadToastAssetAsync(ToastType toastType) override;
};

}  // namespace engine_core::common_ui
