/*
 * Shows the entered inquiry for a last look and sends it. Cancel goes back to the choice of a
 * topic, the edit button goes back to the text, and the apply button runs SendAsync. That picks
 * one of two requests, depending on whether a usable login session exists, and then tells the
 * player that the inquiry is complete.
 */
#include "engine_core/common_ui/inquiry/inquiry_input_confirmation_modal.h"

#include "engine_core/apps/app_manager.h"
#include "engine_core/common_ui/inquiry/inquiry_input_modal.h"
#include "engine_core/common_ui/inquiry/inquiry_selection_category_modal.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/inquiry.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/api/api_manager.h"
#include "framework/ui/modal_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(InquiryInputConfirmationModal, inquiryTypeText, mailAddressText, bodyText, cancelButton, backEditPhaseButton,
          applyButton)

namespace {

// Matches the windows for the topic, the text and the confirmation. It is handed to the final
// notice as takesAlong.
bool IsOfInquiry(ModalWindow& window) {
    return dynamic_cast<InquiryInputConfirmationModal*>(&window) || dynamic_cast<InquiryInputModal*>(&window) ||
           dynamic_cast<InquirySelectionCategoryModal*>(&window);
}

}  // namespace

Task<> InquiryInputConfirmationModal::OnPreOpen() {
    inquiryTypeText->SetText(NameOfInquiry(Arguments().inquiryType));
    mailAddressText->SetPlainText(Arguments().mailAddressText);
    bodyText->SetPlainText(Arguments().bodyText);
    OnTap(cancelButton, [this] { Cancel(); });
    // Closes only this window, so the input window below still has its texts.
    OnTap(backEditPhaseButton, [this] { CloseModal(); });
    OnTap(applyButton, [this](CancellationToken token) { return SendAsync(token); });
    co_return;
}

// Returns to the choice of a topic.
void InquiryInputConfirmationModal::Cancel() {
    // The input window goes first, while this one is still on top. Otherwise closing this window
    // would lead back to the text and not to the topics.
    Manager()->RemoveTopModalsIgnoreTop(
        [](ModalWindow& window) { return dynamic_cast<InquiryInputModal*>(&window) != nullptr; });
    CloseModal();
}

Task<> InquiryInputConfirmationModal::SendAsync(CancellationToken token) {
    using namespace networking;
    std::string subject = NameOfInquiry(Arguments().inquiryType);
    const Args& message = Arguments();
    DeviceDeviceInfo device = DeviceDeviceInfo::CreateFromSystemInfo();
    const DefaultAPISetting& session = APIManager::Instance().Setting();
    // At the title, the session of an earlier login may no longer be valid.
    bool isAtTitle = apps::AppManager::Instance()->CurrentSceneType() == scenes::SceneType::TitleScene;
    // Both ids are needed for the request with a login. A player at the title takes the other
    // branch even if ids from an earlier login are still set.
    if (!isAtTitle && !session.loginId.empty() && !session.sessionId.empty()) {
        co_await InquirySendDuringLoginAPI::ConnectAsync(
            {.subject = subject, .body = message.bodyText, .mailFrom = message.mailAddressText, .deviceInfo = device},
            token);
    } else {
        using save_data::LocalSaveManager;
        // With damaged account data the save isn't read for a token. The inquiry goes out with an
        // empty one, so these players can write too.
        std::string appToken = LocalSaveManager::IsAccountDamaged() ? "" : LocalSaveManager::ImmutableData().appToken;
        co_await InquirySendAPI::ConnectAsync({.appToken = appToken,
                                               .subject = subject,
                                               .body = message.bodyText,
                                               .mailFrom = message.mailAddressText,
                                               .deviceInfo = device},
                                              token);
    }
    const auto& texts = Texts().ModalTitleAndMessage();
    // Comes after the awaited request, so an exception from it skips the message about completion.
    co_await Tell({.title = texts.InquiryTitle(), .content = texts.InquiryCompleteMessage(), .takesAlong = IsOfInquiry},
                  token);
}

}  // namespace engine_core::common_ui
