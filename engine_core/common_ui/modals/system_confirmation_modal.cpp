/*
 * Runs the window behind the game's questions and notices. OnPreOpen fills the texts and gives
 * each place for a button either an entry of the arguments or null, which hides it. Taps, holds
 * and the back key all lead to OnClicked, which runs the button's own function or closes the
 * window with the index as the answer. The open and close events set a flag that makes OnClicked
 * ignore input while the window moves.
 */
#include "engine_core/common_ui/modals/system_confirmation_modal.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/objects/component_class.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

COMPONENT(SystemConfirmationButtonGroup, button, buttonText)
COMPONENT(SystemConfirmationModal, titleText, messageText, cautionText, buttonGroups)

void SystemConfirmationButtonGroup::SetButtonParam(const ConfirmationButton* param) {
    Owner().SetActive(param != nullptr);
    if (!param) return;
    struct Look {
        const char* shape;
        const char* type;
    };
    // Indexed by the value of ConfirmationLook, so the entries have to stay in the order Normal,
    // Positive, Negative.
    static constexpr Look looks[] = {{"secondary", "dark-button"}, {"primary", "button"}, {"danger", "button"}};
    const Look& look = looks[size_t(param->look)];
    if (Ref<Image> image = button->Get<Image>()) image->SetStyle(look.shape);
    button->SetInteractable(param->isInteractable);
    buttonText->SetStyle(look.type);
    buttonText->SetText(param->text);
}

Task<> SystemConfirmationModal::OnPreOpen() {
    const Args& arguments = Arguments();
    titleText->SetText(arguments.title);
    messageText->SetText(arguments.content);
    cautionText->SetText(arguments.caution);
    cautionText->SetStyle(arguments.isCautionQuiet ? "caption" : "warning");
    cautionText->Owner().SetActive(!arguments.caution.empty());
    // The number of places sets the limit: buttons beyond it aren't shown. With three places and
    // two buttons, the third place is hidden.
    for (int32_t i = 0; i < buttonGroups.Count(); ++i) {
        const Link<SystemConfirmationButtonGroup>& group = buttonGroups[i];
        group->SetButtonParam(i < arguments.buttons.Count() ? &arguments.buttons[i] : nullptr);
        auto click = [this, i](CancellationToken) { return OnClicked(i); };
        bool mustBeHeld = i < arguments.buttons.Count() && arguments.buttons[i].look == ConfirmationLook::Negative;
        if (mustBeHeld) {
            // The button has to be held for a moment, so that no series of quick taps triggers it by accident.
            group->button->longTapTriggerTime = 0.7f;
            OnHold(group->button, click);
            // A short tap on such a button doesn't answer; it only tells the player to hold it.
            OnTap(group->button, [] {
                apps::UIManager::Instance()->toastManager->ShowMessage(Texts().ToastMessageTable().HoldToConfirm());
            });
        } else {
            OnTap(group->button, click);
        }
    }
    co_return;
}

Task<> SystemConfirmationModal::OnClicked(int32_t index) {
    // Also stops a second tap or the back key while the window is closing, so that a button's
    // function doesn't run twice.
    if (shouldBlockClickEvent) co_return;
    const ConfirmationButton& button = Arguments().buttons[index];
    // The window then stays open unless the function closes it, as the one that Tell sets does.
    if (button.onClicked) co_return co_await button.onClicked(*this);
    CloseWith(index);
}

// The buttons only work after the window has opened completely.
void SystemConfirmationModal::OnBeginOpen() {
    StretchModalBase::OnBeginOpen();
    shouldBlockClickEvent = true;
}
void SystemConfirmationModal::OnOpened() {
    shouldBlockClickEvent = false;
}
void SystemConfirmationModal::OnBeginClose() {
    shouldBlockClickEvent = true;
}
Task<> SystemConfirmationModal::OnClosed() {
    shouldBlockClickEvent = false;
    co_return;
}

}  // namespace engine_core::common_ui
