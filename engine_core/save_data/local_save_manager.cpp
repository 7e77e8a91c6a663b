#include "engine_core/save_data/local_save_manager.h"

#include "engine_core/secrets.h"
#include "platform/loop/frame_loop.h"
#include "platform/scenes/scenes.h"

template class platform::Singleton<
    framework::LocalSaveManager<engine_core::save_data::LocalSaveData, engine_core::save_data::ImmutableSaveData>>;
template class framework::LocalSaveManager<engine_core::save_data::LocalSaveData,
                                           engine_core::save_data::ImmutableSaveData>;

namespace engine_core::save_data {
namespace {

bool isSaveDue = false;

void SaveIfDue() {
    if (std::exchange(isSaveDue, false)) LocalSaveManager::Instance().Save();
}

[[maybe_unused]] const int startsAnew = Scenes::BeforeFirstScene([] { LocalSaveManager::ReleaseInstance(); });
[[maybe_unused]] const int saved[] = {FrameLoop::AddHook(FrameStep::EndOfFrame, 1000, SaveIfDue),
                                      FrameLoop::AddQuitHook(-1000, SaveIfDue)};

}  // namespace

LocalSaveSetting::LocalSaveSetting() {
    saveDataFileName = "saveData";
    // this spelling has to stay, because installed games have files with this name
    immutableSaveDataFileName = "immutableSveData";
    saveKey = Secrets::Get().save;
    immutableDataKey = Secrets::Get().immutableSave;
}

void LocalSaveManager::SaveSoon() {
    isSaveDue = true;
}

bool LocalSaveManager::HasAccount() {
    return IsAccountDamaged() || ImmutableData().HasAppToken();
}

bool LocalSaveManager::IsAccountDamaged() {
    try {
        ImmutableData();
        return false;
    } catch (const Error& error) {
        Log::Warning("The account can't be read: " + error.Text());
        return true;
    }
}

void LocalSaveManager::DeleteAllSaveData() {
    Instance().DeleteImmutableData();
    DeleteSaveData();
}

void LocalSaveManager::DeleteSaveData() {
    Instance().DeleteData();
    ResetAllConfig();
}

void LocalSaveManager::ResetAllConfig() {
    SaveData().LocalConfigData = LocalConfigData();
    Instance().Save();
    LocalConfigData::ApplyConfig();
}

}  // namespace engine_core::save_data
