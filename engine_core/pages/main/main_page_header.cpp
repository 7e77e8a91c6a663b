#include "engine_core/pages/main/main_page_header.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/main/main_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(MainPageHeader, combatPowerText, gemText, coinText, gemPlusButton, menuButton)

namespace {

// The club's own money, for training and transfers.
constexpr int64_t CoinPointMId = 2;

}  // namespace

void MainPageHeader::OnCreated() {
    auto showPoint = [&](int64_t pointMId, const Link<OrnTextUI>& text) {
        User().PointDataTable().GetData(pointMId)->PossessionCount().Subscribe(
            DestroyToken(), [text](int64_t count) { text->SetNumber(count); });
    };
    showPoint(Tables().ConfigMaster().FindGoldPointMId(0), gemText);
    showPoint(CoinPointMId, coinText);
    User().ProfileData().CombatPower().Subscribe(DestroyToken(), [this](const std::string& power) {
        combatPowerText->SetNumber(ParseInteger(power).ValueOr(0));
    });

    OnTap(gemPlusButton, [](CancellationToken) { return GoTo(MainPageType::Shop); });
    OnTap(menuButton, [](CancellationToken token) { return common_ui::Open<MainPageMenuModal>({}, token); });
}

}  // namespace engine_core::pages
