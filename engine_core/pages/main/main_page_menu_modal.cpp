#include "engine_core/apps/app_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/account/transfer_windows.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/help/help_windows.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/terms.h"
#include "engine_core/pages/main/main_windows.h"
#include "engine_core/pages/title/title_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;

class MainPageMenuModal : public ModalBase<MainPageMenuModal> {
protected:
    Task<> OnPreOpen() override {
        OnTap(profileButton, [](CancellationToken token) { return Open<UserProfileModal>({}, token); });
        OnTap(friendsButton, [](CancellationToken) { return GoTo(MainPageType::Community); });
        OnTap(transferButton,
              [](CancellationToken token) { return Open<UserTransferenceMethodSettingModal>({}, token); });
        OnTap(inventoryButton, [](CancellationToken token) { return Open<PointInventoryModal>({}, token); });
        OnTap(helpButton, [](CancellationToken token) { return Open<SystemHelpModal>({}, token); });
        OnTap(faqButton,
              [](CancellationToken token) { return Open<SystemHelpModal>({.mode = HelpModalMode::FAQ}, token); });
        OnTap(configurationButton, [](CancellationToken token) { return Open<SystemConfigurationModal>({}, token); });
        OnTap(languageSelectButton, [](CancellationToken token) { return Open<LanguageSelectModal>({}, token); });
        OnTap(inquiryButton, [](CancellationToken token) { return Open<InquirySelectionCategoryModal>({}, token); });
        OnTap(termsButton, OpenTermsModalAsync);
        OnTap(licenseButton, OpenLicenseModalAsync);
        OnTap(returnToTitleButton, OpenReturnToTitleModalAsync);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    static Task<> OpenTermsModalAsync(CancellationToken token);
    static Task<> OpenLicenseModalAsync(CancellationToken token);
    static Task<> OpenReturnToTitleModalAsync(CancellationToken token);

    Link<CommonButton> profileButton;
    Link<CommonButton> friendsButton;
    Link<CommonButton> transferButton;
    Link<CommonButton> inventoryButton;
    Link<CommonButton> helpButton;
    Link<CommonButton> faqButton;
    Link<CommonButton> inquiryButton;
    Link<CommonButton> configurationButton;
    Link<CommonButton> termsButton;
    Link<CommonButton> licenseButton;
    Link<CommonButton> returnToTitleButton;
    Link<CommonButton> languageSelectButton;
    Link<CommonButton> closeButton;
};
COMPONENT(MainPageMenuModal, profileButton, friendsButton, transferButton, inventoryButton, helpButton, faqButton,
          inquiryButton, configurationButton, termsButton, licenseButton, returnToTitleButton, languageSelectButton,
          closeButton)

Task<> MainPageMenuModal::OpenTermsModalAsync(CancellationToken token) {
    using namespace networking;
    auto terms = co_await TermsGetTermsAPI::ConnectAsync({.inflowRouteType = "MAIN"}, token);
    co_await Open<SystemTermsModal>({.terms = terms.serviceTerms,
                                     .privacyPolicy = terms.privacyPolicy,
                                     .paymentLaw = terms.paymentLaw,
                                     .type = TermsType::Confirm},
                                    token);
}

Task<> MainPageMenuModal::OpenLicenseModalAsync(CancellationToken token) {
    auto reply = co_await networking::TermsGetLicenceAPI::ConnectAsync({}, token);
    co_await Open<SystemArticleModal>({.title = Texts().Button().CopyrightInfo(), .content = reply.licence}, token);
}

Task<> MainPageMenuModal::OpenReturnToTitleModalAsync(CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    const auto& buttons = Texts().Button();
    Question question{.title = texts.ConfirmTitle(), .content = texts.ToTitleMessage(), .yes = buttons.Ok()};
    if (co_await Confirm(question, token)) apps::AppManager::ReturnToTitle();
}

}  // namespace engine_core::pages
