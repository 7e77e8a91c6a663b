#include "engine_core/pages/title/title_page_menu_modal.h"

#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/account/transfer_windows.h"
#include "engine_core/common_ui/help/help_windows.h"
#include "engine_core/common_ui/inquiry/inquiry_windows.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/title/title_login_page.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/services/ad_reward_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "engine_core/web_assets/web_texture_loader.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

using namespace common_ui;
using addressables::AddressableUtility;
using apps::AppManager;
using apps::UIManager;
using services::AdRewardManager;

COMPONENT(TitlePageMenuModal, transferButton, cacheClearButton, assetAllDownloadButton, userDeleteButton, inquiryButton,
          faqButton, gdprResetButton, closeButton, playOpeningButton)

namespace {
const localizations::ButtonTable& Buttons() {
    return Texts().Button();
}

}  // namespace

Task<> TitlePageMenuModal::OnPreOpen() {
    auto bind = [&](const Link<CommonButton>& button, Task<> (TitlePageMenuModal::*entry)(CancellationToken)) {
        OnTap(button, [this, entry](CancellationToken) { return (this->*entry)(Arguments().page->DestroyToken()); });
    };
    bind(cacheClearButton, &TitlePageMenuModal::CacheClearAsync);
    bind(assetAllDownloadButton, &TitlePageMenuModal::AssetAllDownloadAsync);
    bind(userDeleteButton, &TitlePageMenuModal::DeleteUserAsync);
    bind(gdprResetButton, &TitlePageMenuModal::ResetConsentAsync);
    bind(playOpeningButton, &TitlePageMenuModal::PlayOpMovie);
    OnTap(inquiryButton, [](CancellationToken token) { return Open<InquirySelectionCategoryModal>({}, token); });
    OnTap(faqButton,
          [](CancellationToken token) { return Open<SystemHelpModal>({.mode = HelpModalMode::FAQ}, token); });
    OnTap(transferButton, [](CancellationToken token) { return Open<UserTransferenceInputModal>({}, token); });
    OnTap(closeButton, [this] { CloseModal(); });

    userDeleteButton->SetInteractable(save_data::LocalSaveManager::HasAccount());
    gdprResetButton->Owner().SetActive(AdRewardManager::Instance().IsPrivacyOptionsRequired());
    co_return;
}

Task<> TitlePageMenuModal::ResetConsentAsync(CancellationToken token) {
    if (!co_await Confirm({.content = Texts().ModalTitleAndMessage().GdprResetConfirm()}, token)) co_return;
    AdRewardManager::Instance().ResetConsent();
    co_await AdRewardManager::Instance().OpenCheckConsentStateAsync(token);
}

Task<> TitlePageMenuModal::CacheClearAsync(CancellationToken token) {
    Question question{.title = Texts().ModalTitleAndMessage().CacheClearTitle(),
                      .content = Texts().ModalTitleAndMessage().CacheClearConfirmMessage(),
                      .caution = Texts().ModalTitleAndMessage().CacheClearConfirmCaution(),
                      .isCautionQuiet = true,
                      .yes = Buttons().Decide()};
    if (!co_await Confirm(question, token)) co_return;
    {
        ScopedHold loading = UIManager::Instance()->OpenSmallLoadingUI();
        List<Task<>> releases = {sounds::VoiceManager::Instance()->ReleaseLoadedAssetAsync(token),
                                 sounds::SfxManager::Instance()->ReleaseLoadedAssetAsync(token),
                                 sounds::MusicManager::Instance()->ReleaseLoadedAssetAsync(token),
                                 sounds::AmbienceManager::Instance()->ReleaseLoadedAssetAsync(token)};
        for (const auto& [name, type] : NamesOf(addressables::AssetLoaderType()).All()) {
            releases.Add(addressables::TessaroAddressableManager::Instance().ReleaseAsync(
                static_cast<addressables::AssetLoaderType>(type), token));
        }
        co_await WhenAll(std::move(releases));
        co_await AddressableManager::CleanAllBundleCacheAsync();
        Tables().DeleteMaster();
        web_assets::WebTextureLoader::ClearCaches();
    }
    co_await Tell({.title = Texts().ModalTitleAndMessage().CacheClearTitle(),
                   .content = Texts().ModalTitleAndMessage().CacheClearSuccessMessage()},
                  token);
}

Task<> TitlePageMenuModal::AssetAllDownloadAsync(CancellationToken token) {
    int64_t size = 0;
    {
        ScopedHold loading = UIManager::Instance()->OpenSmallLoadingUI();
        if (co_await AddressableUtility::UpdateContentCatalogAsync(token) == OperationResult::Failed) co_return;
        size = co_await AddressableUtility::GetDownloadSizeAsync({AddressableUtility::RemoteAllBundleKey}, token);
    }
    if (size > 0) {
        bool isComplete = false;
        co_await AddressableUtility::ConfirmAndDownloadAssetAsync(
            {.keys = {AddressableUtility::RemoteAllBundleKey},
             .title = Texts().ModalTitleAndMessage().BatchDownloadTitle(),
             .message = Format(Texts().ModalTitleAndMessage().BatchDownloadConfirmMessage(),
                               AddressableUtility::ToMegabytes(size)),
             .onCompleted =
                 [&] {
                     isComplete = true;
                     UIManager::Instance()->modalManager->CloseTopModalWindow();
                 },
             .needTouchGuard = true},
            token);
        if (!isComplete) co_return;
    }
    co_await Tell({.title = Texts().ModalTitleAndMessage().BatchDownloadTitle(),
                   .content = size > 0 ? Texts().ModalTitleAndMessage().BatchDownloadSuccessMessage()
                                       : Texts().ModalTitleAndMessage().BatchDownloadAlreadyMessage()},
                  token);
}

Task<> TitlePageMenuModal::DeleteUserAsync(CancellationToken token) {
    for (const std::string& content :
         {Texts().ModalTitleAndMessage().UserDeleteConfirm(), Texts().ModalTitleAndMessage().UserDeleteReconfirm()}) {
        Question question{.title = Texts().ModalTitleAndMessage().AccountDeleteTitle(),
                          .content = content,
                          .caution = Texts().ModalTitleAndMessage().UserDeleteCaution(),
                          .yes = Texts().ModalTitleAndMessage().AccountDeleteTitle(),
                          .look = ConfirmationLook::Negative};
        if (!co_await Confirm(question, token)) co_return;
    }
    AppManager::DeleteUserAccount();
    AppManager::Instance()->UnregisterPushMessages();
    co_await Tell({.title = Texts().ModalTitleAndMessage().UserDeleteFinished(),
                   .content = Texts().ModalTitleAndMessage().UserDeleteSuccess(),
                   .close = Buttons().Ok()},
                  token);
    AppManager::ReturnToTitle();
}

Task<> TitlePageMenuModal::PlayOpMovie(CancellationToken token) {
    Ref<TitleLoginPage> page = Arguments().page;
    Ref<TitleRootPageManager> manager = page->Manager();
    co_await CloseAsync();
    page->StopTitleMovie();
    manager->opMovieUI->Owner().SetActive(true);
    sounds::MusicManager::Instance()->StopAll();
    co_await manager->opMovieUI->PrepareAsync(token);
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::OP, "Music_OP");
    co_await manager->opMovieUI->PlayAsync(token);
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Title, "Music_Title");
    Detach(page->PlayTitleMovieAsync(token));
}

}  // namespace engine_core::pages
