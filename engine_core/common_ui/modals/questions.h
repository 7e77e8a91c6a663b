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
    Negative,  // for what can't be undone: the button has to be held
};

// Texts that are left out have the usual wording.
struct Question {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution only adds something, and warns of nothing.
    bool isCautionQuiet = false;
    std::string yes = {};
    std::string no = {};
    // Questions about steps that can't be undone say Negative.
    ConfirmationLook look = ConfirmationLook::Positive;
    // False switches "yes" off.
    bool canAgree = true;
};
// No if the window goes without an answer.
Task<bool> Confirm(Question question, WindowStack stack, CancellationToken token);
Task<bool> Confirm(Question question, CancellationToken token);

struct Notice {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution only adds something, and warns of nothing.
    bool isCautionQuiet = false;
    std::string close = {};
    // Which windows below it close with it, from the top down until one is to stay.
    std::function<bool(ModalWindow&)> takesAlong = {};
};
Task<> Tell(Notice notice, WindowStack stack, CancellationToken token);
Task<> Tell(Notice notice, CancellationToken token);

struct ConfirmationButton {
    std::string text;
    ConfirmationLook look = ConfirmationLook::Normal;
    bool isInteractable = true;
    // If set, this runs, and the window doesn't close with the button's index.
    std::function<Task<>(SystemConfirmationModal&)> onClicked = {};
};
struct SystemConfirmationModalArgs {
    std::string title = {};
    std::string content = {};
    std::string caution = {};
    // Whether the caution only adds something, and warns of nothing.
    bool isCautionQuiet = false;
    // There can be one to three buttons.
    List<ConfirmationButton> buttons = List<ConfirmationButton>::Empty();
};
WINDOW(SystemConfirmation, SystemConfirmationModalArgs, Optional<int32_t>)

// For answers other than yes and no. Answers with the index of the button; no value if the window closed in another
// way.
Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, WindowStack stack, CancellationToken token);
Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, CancellationToken token);

}  // namespace engine_core::common_ui
