/*
 * Shows a point's picture and a number, which either follows the player's balance or stays fixed.
 * Both ways begin with Show, which renews the token for the point now on display.
 */
#include "engine_core/common_ui/points/possession_point_ui.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PossessionPointUI, possessionText, pointIcon)

CancellationToken PossessionPointUI::Show(int64_t pointMId) {
    CancellationToken token = shown.Renew(DestroyToken());
    Detach(pointIcon->SetDataAsync(pointMId, token));
    return token;
}

void PossessionPointUI::InitializeAutoUpdateUI(int64_t pointMId) {
    // The callback uses `this`, so the subscription runs under the token from Show, which derives
    // from DestroyToken().
    User().PointDataTable().GetData(pointMId)->PossessionCount().Subscribe(
        Show(pointMId), [this](int64_t count) { possessionText->SetNumber(count); });
}

void PossessionPointUI::InitializeStaticUI(int64_t pointMId, int64_t count) {
    Show(pointMId);
    possessionText->SetNumber(count);
}

}  // namespace engine_core::common_ui
