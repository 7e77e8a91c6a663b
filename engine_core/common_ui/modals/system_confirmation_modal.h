#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/modal_managers.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_ui {

class SystemConfirmationModal;

enum class ConfirmationLook {
    Normal,  // close, cancel, neutral choices
    Positive,  // yes, decide, go on
    Negative,  // what can't be undone
};

struct ConfirmationButton {
    std::string text;
    ConfirmationLook look = ConfirmationLook::Normal;
    // The window stays open unless this closes it.
    std::function<Task<>(SystemConfirmationModal&)> onClicked = {};
    bool isInteractable = true;
};

struct SystemConfirmationModalArgs {
    std::string title;
    std::string content;
    std::string caution;
    // One to three.
    List<ConfirmationButton> buttons;
};

// The place of one button in the window.
class SystemConfirmationButtonGroup : public Component {
public:
    Link<CommonButton> button;
    Link<OrnTextUI> buttonText;

    // None hides the place.
    void SetButtonParam(const ConfirmationButton* param);
};

// The one window in which the game tells or asks the player something.
class SystemConfirmationModal : public StretchModalBase<SystemConfirmationModalArgs> {
public:
    using Args = SystemConfirmationModalArgs;

    Link<OrnTextUI> titleText;
    Link<OrnTextUI> messageText;
    Link<OrnTextUI> cautionText;
    List<Link<SystemConfirmationButtonGroup>> buttonGroups;

protected:
    Task<> OnPreOpen() override;
    Task<> OnClosed() override;
    void OnBeginOpen() override;
    void OnOpened() override;
    void OnBeginClose() override;

private:
    Task<> OnClicked(int32_t index, CancellationToken token);

    bool shouldBlockClickEvent = false;
};

// Asks, and closes the window with the answer: the index of the button, or -1 if the window went without one.
// Only looks and texts of the buttons count. An urgent question comes above whatever is open or opening.
Task<int32_t> AskConfirmation(ModalManagerBase& manager, SystemConfirmationModalArgs question,
                              CancellationToken token = {}, bool isUrgent = false);
// Its two halves: the task ends when the window is open, and when it has closed. A wait that is cancelled closes it.
Task<Ref<ModalWindow>> OpenConfirmation(ModalManagerBase& manager, SystemConfirmationModalArgs question,
                                        bool isUrgent = false);
Task<int32_t> WaitForAnswer(Ref<ModalWindow> window, CancellationToken token = {});
// A notice with a button that closes it.
Task<> TellPlayer(ModalManagerBase& manager, std::string title, std::string content, CancellationToken token = {});

// Questions and notices that follow each other: each takes the place of the one before, so that nothing shows between
// them. The last one closes when this goes.
class ConfirmationSequence : public Object {
public:
    explicit ConfirmationSequence(ModalManagerBase& manager) : manager(&manager) {}
    ~ConfirmationSequence() override;

    // As `AskConfirmation`, but the window stays.
    Task<int32_t> Ask(SystemConfirmationModalArgs question, CancellationToken token = {});

private:
    Ref<ModalManagerBase> manager;
    Link<ModalWindow> shown;
};

}  // namespace engine_core::common_ui
