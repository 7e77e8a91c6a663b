#include "engine_core/pages/equipment/assist_equipment_room.h"

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/pages/main/page_links.h"

namespace engine_core::pages {

int64_t MaxAssistEquipmentCount() {
    return master_data::MasterManager::Instance().ConfigMaster().FindUserAssistEquipmentCountMax(300);
}

Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token) {
    const auto& owned = common_data::UserDataManager::Instance().UserData().AssistEquipmentDataTable();
    if (owned.DataList().Count() + addCount <= MaxAssistEquipmentCount()) co_return true;
    const auto& texts = localizations::LocalizationManager::Instance();
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    bool isHome = !pages || pages->IsShown(MainPageType::Home);
    co_await common_ui::Tell({.title = texts.ModalTitleAndMessage().AssistEquipOverLimitTitle(),
                              .content = texts.ModalTitleAndMessage().AssistEquipOverLimitContent(),
                              .close = isHome ? texts.Button().Close() : texts.Button().ToHome()},
                             token);
    if (!isHome) co_await GoHome();
    co_return false;
}

}  // namespace engine_core::pages
