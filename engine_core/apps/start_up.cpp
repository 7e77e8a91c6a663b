#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/app_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/configs/client_system_config.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/languages/lang_master_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/api_error_handler.h"
#include "engine_core/networking/api_handler.h"
#include "engine_core/networking/api_setting.h"
#include "engine_core/networking/error_codes.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/scenes/title_scene_event_receiver.h"
#include "engine_core/services/adjust_manager.h"
#include "engine_core/services/store_config_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "framework/api/api_manager.h"
#include "platform/data/culture.h"
#include "platform/device/device.h"
#include "platform/device/disk.h"
#include "platform/loop/frame_loop.h"
#include "platform/services/crash_log_service.h"
#include "platform/text/string_tables.h"

// The steps from the first scene to the title, in a fixed order.
namespace engine_core::apps {

using addressables::AddressableAddressGetter;
using addressables::AddressableUtility;
using addressables::AssetLoaderType;
using addressables::TessaroAddressableManager;
using save_data::LocalSaveManager;
using utilities::LanguageUtility;

namespace {

constexpr int FramesPerSecond = 60;
constexpr int64_t PauseWithoutWindow = 3000;  // milliseconds

// Asks the player to try a failed step again, since the game can't begin without it.
Task<> AskForRetry(bool isDiskFull, CancellationToken token) {
    try {
        const auto& texts = Texts().ModalTitleAndMessage();
        common_ui::Notice notice{
            .title = texts.ErrorTitle(),
            .content = isDiskFull ? texts.ErrorDiskFullMessage() : texts.ErrorMasterDownloadFailedMessage(),
            .close = Texts().Button().Retry()};
        co_await Tell(std::move(notice), common_ui::WindowStack::Urgent, token);
        co_return;
    } catch (const std::exception& error) {
        token.ThrowIfCancelled();
        Log::Error(std::string("Nobody can be asked: ") + error.what());
    }
    co_await Delay(PauseWithoutWindow, token);
}

Task<> UntilItSucceeds(Task<> (*step)(CancellationToken), CancellationToken token) {
    for (;;) {
        token.ThrowIfCancelled();
        bool isDiskFull = false;
        try {
            co_await step(token);
            co_return;
        } catch (const std::exception& error) {
            token.ThrowIfCancelled();
            Log::Error(std::string("The game can't start yet: ") + error.what());
            isDiskFull = dynamic_cast<const DiskFullError*>(&error) != nullptr;
        }
        co_await AskForRetry(isDiskFull, token);
    }
}

// Runs a step without which the game can be played, too. A failure is only logged.
Task<> OrGoOn(Task<> step, CancellationToken token) {
    try {
        co_await step;
    } catch (const std::exception& error) {
        token.ThrowIfCancelled();
        Log::Warning(std::string("The game starts without a service: ") + error.what());
    }
}

void InitializeLocalSaveData() {
    LocalSaveManager::Instance().SetSettingData(save_data::LocalSaveSetting());
    save_data::LocalConfigData::ApplyConfig();
}

Task<> InitializeCrashLog(CancellationToken token) {
    co_await CrashLogService::Instance().Start(token);
}

Task<> InitializeAddressableManagerAsync(CancellationToken token) {
    AddressableManager::SetOnOperationError(AddressableUtility::OnOperationError);
    AddressableManager::SetOnOperationComplete(AddressableUtility::OnOperationComplete);
    AddressableUtility::SetReturnToTitle(AppManager::ReturnToTitle);
    co_await AddressableManager::InitializeAsync({}, token);
    // The windows for failures are loaded now, because they couldn't be loaded after a failure.
    Ref<common_ui::FrontModalManager> windows = UIManager::Instance()->frontModalManager.Get();
    if (windows) {
        co_await windows->KeepTemplatesAsync(
            {common_ui::ModalType::SystemConfirmation, common_ui::ModalType::SystemError});
    }
}

Task<> InitializeSystemConfigAsync(CancellationToken token) {
    return common_data::ClientSystemConfigManager::Instance().InitializeAsync(std::move(token));
}

Task<> InitializeMasterDataManagerAsync(CancellationToken token) {
    co_await Tables().PrepareAsync(token);
    master_data::LangMasterManager::Instance().Prepare();
}

void InitializeApiManager() {
    APIManager& api = APIManager::Instance();
    api.SetSetting(New<networking::ApiSetting>());
    api.Handlers().SetHandler(New<networking::ApiHandler>());
    auto errors = New<networking::ApiErrorHandler>();
    // While no packs can be bought, the exchange stores still work, so the page stays open.
    errors->SetUniqueErrorHandleFunc(
        networking::ErrorCode::ShopMaintenance, [](const auto&, int64_t, std::string message) {
            return common_ui::Tell({.content = std::move(message)}, common_ui::WindowStack::Front, {});
        });
    api.SetErrorHandler(errors);
}

Task<> LoadValueAssetAsync(CancellationToken token) {
    auto& assets = TessaroAddressableManager::Instance();
    value_assets::ColorValueAssetLoader::LoadAsset(co_await assets.LoadAssetAsync<value_assets::ColorValueAsset>(
        AddressableAddressGetter::GetUIColorAddress(), token));
    co_await assets.ReleaseAsync(AssetLoaderType::Default, token);
}

void SelectLanguage() {
    auto language = LocalSaveManager::SaveData().SelectLanguage;
    if (language != localizations::SupportedLanguage::None) {
        StringTables::SelectLocale(LanguageUtility::GetLanguageCode(language));
    }
    Culture::SetDevice(StringTables::SelectedLocale());
    // The server answers in this language.
    APIManager::Instance().Setting().lang = LanguageUtility::GetLanguageCodeForAPI(LanguageUtility::SelectedLanguage());
}

Task<> LoadTitleScene(CancellationToken) {
    co_await scenes::SceneManager::LoadSceneAsync(scenes::SceneType::TitleScene,
                                                  New<scenes::TitleSceneEventReceiver::Args>(true));
}

}  // namespace

Task<> AppManager::InitializeAsync(CancellationToken token) {
    secondsUntilStart = Clock::RealTime();
    // The game is on its way to the title already.
    ScopedHold returning = returns.Take();
    InitializeLocalSaveData();
    Ref<UIManager> ui = UIManager::Instance();
    ui->Initialize();
    if (!LocalSaveManager::SaveData().IsWatchSplashAndOP) ui->OpenLaunchScreen();
    FrameLoop::SetTargetFrameRate(FramesPerSecond);
    SetMultiTouchEnabled(false);

    Device::LowMemory().Subscribe(*this,
                                  [](Unit) { CrashLogService::Instance().AddBreadcrumb("Low memory detected!"); });
    Task<> crashLog = OrGoOn(InitializeCrashLog(token), token);
    co_await UntilItSucceeds(InitializeAddressableManagerAsync, token);
    co_await UntilItSucceeds(InitializeSystemConfigAsync, token);
    co_await UntilItSucceeds(InitializeMasterDataManagerAsync, token);
    co_await crashLog;
    InitializeApiManager();
    Detach(services::AdjustManager::Instance().InitializeAsync(token));

    co_await UntilItSucceeds(LoadValueAssetAsync, token);
    co_await OrGoOn(services::PushNotificationSetUp::PreInitializeNotification(token), token);
    co_await OrGoOn(services::StoreConfigManager::Instance().InitializeAsync(token), token);
    isInitialized = true;
    SelectLanguage();
    co_await UntilItSucceeds(LoadTitleScene, token);
}

}  // namespace engine_core::apps
