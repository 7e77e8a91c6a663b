#include "engine_core/common_ui/training/training_scenario_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::TrainingScenarioMasterWrapData;

COMPONENT(TrainingScenarioJacketUI)
COMPONENT(UserTrainingScenarioScrollItem, jacketUI, detailButton, lockCover, lockText)
COMPONENT(UserTrainingScenarioScroll)

Task<bool> TrainingScenarioJacketUI::SetImageAsync(int64_t scenarioMId, CancellationToken token) {
    using Getter = addressables::AddressableAddressGetter;
    return LoadAddressableAssetAndSetAsync(Getter::GetTrainingScenarioJacketTextureAddress(scenarioMId),
                                           std::move(token));
}

void UserTrainingScenarioScrollItem::SetDataProtected(const Ref<TrainingScenarioMasterWrapData>& scenario,
                                                      CancellationToken rxToken) {
    Detach(jacketUI->SetImageAsync(scenario->MId(), rxToken));
    lockCover->SetActive(scenario->IsLocked());
    lockText->SetText(common_data::UnlockConditionOf(scenario->LockType()));
    OnTap(detailButton,
          [scenario](CancellationToken token) { return Open<TrainingScenarioDetailModal>({scenario}, token); });
}

}  // namespace engine_core::common_ui
