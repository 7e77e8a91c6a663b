#pragma once

#include "engine_core/common_ui/modals/window.h"

// Questions and notices to the player, in a window that looks the same everywhere:
//
//     if (!co_await Confirm({.title = texts.SellTitle(), .content = texts.SellMessage()}, token)) co_return;
//     co_await Tell({.content = texts.SoldMessage()}, token);
namespace engine_core::common_ui {

class SystemConfirmationModal;

enum class ConfirmationLook {
    Normal,  // close, cancel, neutral choices
    Positive,  // yes, decide, go on
    Negative,  // for steps that can't be undone: the player has to hold the button
};

// If a text is left out, the usual one is shown.
struct Question {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution is only additional information, and is shown without the color of a warning.
    bool isCautionQuiet = false;
    std::string yes = {};
    std::string no = {};
    // Use `Negative` for steps that can't be undone.
    ConfirmationLook look = ConfirmationLook::Positive;
    // If false, the button "yes" is disabled.
    bool canAgree = true;
};
// True if the player agrees. False if he declines, or if the window closes in any other way.
Task<bool> Confirm(Question question, WindowStack stack, CancellationToken token);
Task<bool> Confirm(Question question, CancellationToken token);

struct Notice {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution is only additional information, and is shown without the color of a warning.
    bool isCautionQuiet = false;
    std::string close = {};
    // Windows below that close together with this one. The function is called for each of them, beginning at the top,
    // until it returns false.
    std::function<bool(ModalWindow&)> takesAlong = {};
};
Task<> Tell(Notice notice, WindowStack stack, CancellationToken token);
Task<> Tell(Notice notice, CancellationToken token);

struct ConfirmationButton {
    std::string text;
    ConfirmationLook look = ConfirmationLook::Normal;
    bool isInteractable = true;
    // If set, this function is called for a click, and the window stays open.
    std::function<Task<>(SystemConfirmationModal&)> onClicked = {};
};
struct SystemConfirmationModalArgs {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution is only additional information, and is shown without the color of a warning.
    bool isCautionQuiet = false;
    // There can be one to three buttons.
    List<ConfirmationButton> buttons = List<ConfirmationButton>::Empty();
};
WINDOW(SystemConfirmation, SystemConfirmationModalArgs, Optional<int32_t>)

// For questions with other answers than yes and no. Returns the index of the button, or no value if the window closed
// in another way.
Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, WindowStack stack, CancellationToken token);
Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, CancellationToken token);

}  // namespace engine_core::common_ui
