/*
 * Builds the common questions and notices out of one window. Confirm and Tell turn their texts
 * into a list of buttons and hand it to Choose, which opens SystemConfirmationModal. The result is
 * the index of the pressed button or no value; Confirm reduces it to a bool, and Tell drops it.
 */
#include "engine_core/common_ui/modals/questions.h"

#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/localizations/localization_manager.h"
#include "framework/ui/modal_manager.h"

namespace engine_core::common_ui {

namespace {

// An empty text counts as left out, so a caller can't ask for an empty title or label.
std::string Or(std::string text, const std::string& usual) {
    return text.empty() ? usual : std::move(text);
}

// The windows below have to go first: the call leaves out the top window, which is this notice
// only until it closes. The function is taken by value, so the coroutine keeps its own copy
// meanwhile.
Task<> CloseWithOthers(SystemConfirmationModal& notice, std::function<bool(ModalWindow&)> takesAlong) {
    notice.Manager()->RemoveTopModalsIgnoreTop(takesAlong);
    notice.Close();
    co_return;
}

}  // namespace

Task<bool> Confirm(Question question, WindowStack stack, CancellationToken token) {
    constexpr int32_t Yes = 1;
    const auto& usual = Texts().Button();
    // The order of the list fixes the answers: "no" is index 0, which the back key also triggers,
    // and "yes" is index 1, which has to match Yes.
    Optional<int32_t> answer =
        co_await Choose({.title = std::move(question.title),
                         .content = std::move(question.content),
                         .caution = std::move(question.caution),
                         .isCautionQuiet = question.isCautionQuiet,
                         .buttons = {{.text = Or(std::move(question.no), usual.Cancel())},
                                     {Or(std::move(question.yes), usual.Ok()), question.look, question.canAgree}}},
                        stack, token);
    // An Optional without a value doesn't equal 1, so closing the window in another way counts as
    // "no".
    co_return answer == Yes;
}

Task<> Tell(Notice notice, WindowStack stack, CancellationToken token) {
    ConfirmationButton close{.text = Or(std::move(notice.close), Texts().Button().Close())};
    if (notice.takesAlong) {
        // A button with onClicked doesn't close the window by itself, so CloseWithOthers has to do
        // it.
        close.onClicked = [takesAlong = std::move(notice.takesAlong)](SystemConfirmationModal& window) {
            return CloseWithOthers(window, takesAlong);
        };
    }
    co_await Choose({.title = std::move(notice.title),
                     .content = std::move(notice.content),
                     .caution = std::move(notice.caution),
                     .isCautionQuiet = notice.isCautionQuiet,
                     .buttons = {std::move(close)}},
                    stack, token);
}

Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, WindowStack stack, CancellationToken token) {
    question.title = Or(std::move(question.title), Texts().ModalTitleAndMessage().ConfirmTitle());
    return Open<SystemConfirmationModal>(std::move(question), {.stack = stack}, std::move(token));
}

Task<bool> Confirm(Question question, CancellationToken token) {
    return Confirm(std::move(question), WindowStack::Normal, std::move(token));
}
Task<> Tell(Notice notice, CancellationToken token) {
    return Tell(std::move(notice), WindowStack::Normal, std::move(token));
}
Task<Optional<int32_t>> Choose(SystemConfirmationModalArgs question, CancellationToken token) {
    return Choose(std::move(question), WindowStack::Normal, std::move(token));
}

}  // namespace engine_core::common_ui
