#include "engine_core/common_ui/modals/system_confirmation_modal.h"

#include "engine_core/extensions/common_button_extensions.h"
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
    cautionText->Owner().SetActive(!arguments.caution.empty());
    for (int32_t i = 0; i < buttonGroups.Count(); ++i) {
        const Link<SystemConfirmationButtonGroup>& group = buttonGroups[i];
        group->SetButtonParam(i < arguments.buttons.Count() ? &arguments.buttons[i] : nullptr);
        // Also from within another button's action, which waits for the answer.
        extensions::OnClickAsObservableAsync(
            *group->button, [this, i](CancellationToken token) { return OnClicked(i, std::move(token)); }, true);
    }
    co_return;
}

Task<> SystemConfirmationModal::OnClicked(int32_t index, CancellationToken token) {
    token.ThrowIfCancelled();
    if (shouldBlockClickEvent) co_return;
    const ConfirmationButton& button = Arguments().buttons[index];
    if (button.onClicked) co_await button.onClicked(*this);
}

// Presses count only while it is open and rests.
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

namespace {

Task<> Answer(SystemConfirmationModal& modal, int32_t button) {
    modal.SetCloseParameter(button);
    modal.Close();
    co_return;
}

Task<> Choose(std::shared_ptr<int32_t> answer, int32_t button) {
    if (*answer < 0) *answer = button;
    co_return;
}

}  // namespace

Task<Ref<ModalWindow>> OpenConfirmation(ModalManagerBase& manager, SystemConfirmationModalArgs question,
                                        bool isUrgent) {
    for (int32_t i = 0; i < question.buttons.Count(); ++i) {
        question.buttons[i].onClicked = [i](SystemConfirmationModal& modal) { return Answer(modal, i); };
    }
    Ref<Object> arguments = Box(std::move(question));
    return isUrgent ? manager.OpenUrgentModalAsync(ModalType::SystemConfirmation, std::move(arguments))
                    : manager.OpenModalAsync(ModalType::SystemConfirmation, std::move(arguments));
}

Task<int32_t> WaitForAnswer(Ref<ModalWindow> window, CancellationToken token) {
    try {
        Ref<Object> answer = co_await window->WaitCloseAsync(token);
        const int32_t* button = Unbox<int32_t>(answer);
        co_return button ? *button : -1;
    } catch (...) {
        // Nobody waits for the answer any more.
        if (window) window->Close();
        throw;
    }
}

Task<int32_t> AskConfirmation(ModalManagerBase& manager, SystemConfirmationModalArgs question, CancellationToken token,
                              bool isUrgent) {
    token.ThrowIfCancelled();
    co_return co_await WaitForAnswer(co_await OpenConfirmation(manager, std::move(question), isUrgent), token);
}

Task<> TellPlayer(ModalManagerBase& manager, std::string title, std::string content, CancellationToken token) {
    std::string close = localizations::LocalizationManager::Instance().Button().Close();
    co_await AskConfirmation(
        manager, {.title = std::move(title), .content = std::move(content), .buttons = {{.text = close}}}, token);
}

ConfirmationSequence::~ConfirmationSequence() {
    if (shown) shown->Close();
}

Task<int32_t> ConfirmationSequence::Ask(SystemConfirmationModalArgs question, CancellationToken token) {
    token.ThrowIfCancelled();
    auto answer = std::make_shared<int32_t>(-1);
    for (int32_t i = 0; i < question.buttons.Count(); ++i) {
        question.buttons[i].onClicked = [answer, i](SystemConfirmationModal&) { return Choose(answer, i); };
    }
    Ref<ModalWindow> next = co_await manager->OpenModalAsync(ModalType::SystemConfirmation, Box(std::move(question)));
    Ref<ModalWindow> before = shown;
    shown = next;
    if (before) manager->RemoveModals([&](ModalWindow& window) { return &window == before.get(); });
    co_await WaitUntil([&] { return *answer >= 0 || !shown; }, token);
    co_return *answer;
}

}  // namespace engine_core::common_ui
