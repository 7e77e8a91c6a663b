#include "engine_core/pages/equipment/assist_equipment_room.h"

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::pages {

int64_t MaxAssistEquipmentCount() {
    return Tables().ConfigMaster().FindUserAssistEquipmentCountMax();
}

Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token) {
    const auto& owned = User().AssistEquipmentDataTable();
    if (owned.DataList().Count() + addCount <= MaxAssistEquipmentCount()) co_return true;
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    bool isHome = !pages || pages->IsShown(MainPageType::Home);
    co_await common_ui::Tell({.title = Texts().ModalTitleAndMessage().AssistEquipOverLimitTitle(),
                              .content = Texts().ModalTitleAndMessage().AssistEquipOverLimitContent(),
                              .close = isHome ? Texts().Button().Close() : Texts().Button().ToHome()},
                             token);
    if (!isHome) co_await GoHome();
    co_return false;
}

}  // namespace engine_core::pages
