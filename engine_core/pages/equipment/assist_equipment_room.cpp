#include "engine_core/pages/equipment/assist_equipment_room.h"

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/system_confirmation_modal.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::pages {

namespace {

Task<bool> HasRoom(int64_t addCount, std::string note, CancellationToken token) {
    const auto& owned = User().AssistEquipmentDataTable();
    if (owned.DataList().Count() + addCount <= MaxAssistEquipmentCount()) co_return true;
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    bool isHome = !pages || pages->IsShown(MainPageType::Home);
    const auto& buttons = Texts().Button();
    enum { Back, ToEquipment };
    // The back key only closes the window, so the player can stay where he is.
    auto goBackByTouch = [](common_ui::SystemConfirmationModal& window) static -> Task<> {
        if (!window.IsBackKey()) window.SetCloseParameter(Optional<int32_t>(Back));
        window.Close();
        co_return;
    };
    Optional<int32_t> answer = co_await common_ui::Choose(
        {.title = Texts().ModalTitleAndMessage().AssistEquipOverLimitTitle(),
         .content = Texts().ModalTitleAndMessage().AssistEquipOverLimitContent(),
         .caution = std::move(note),
         .isCautionQuiet = true,
         .buttons = {{.text = isHome ? buttons.Close() : buttons.ToHome(), .onClicked = goBackByTouch},
                     {buttons.AssistEquipment(), common_ui::ConfirmationLook::Positive}}},
        token);
    if (answer == ToEquipment) co_await GoToFunctionHub(FunctionHubPageType::AssistEquipment);
    if (answer == Back && !isHome) co_await GoHome();
    co_return false;
}

}  // namespace

int64_t MaxAssistEquipmentCount() {
    return Tables().ConfigMaster().FindUserAssistEquipmentCountMax();
}

int64_t CountAssistEquipment(const List<common_data::RewardData>& rewards) {
    int64_t count = 0;
    for (const common_data::RewardData& reward : rewards) {
        if (reward.type == common_data::RewardType::AssistEquipment) count += reward.value;
    }
    return count;
}

Task<bool> HasRoomForAssistEquipment(int64_t addCount, CancellationToken token) {
    return HasRoom(addCount, "", std::move(token));
}

Task<bool> HasRoomToReceive(List<common_data::RewardData> rewards, CancellationToken token) {
    int64_t count = CountAssistEquipment(rewards);
    co_return count == 0 ||
        co_await HasRoom(count, Texts().ModalTitleAndMessage().AssistEquipWaitsForRoom(), std::move(token));
}

}  // namespace engine_core::pages
