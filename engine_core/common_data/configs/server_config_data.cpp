/*
 * Stores the settings of each UserGetData reply and rebuilds the curve of combat power from the
 * config table in the same step. The curve is thus as new as the last Update.
 */
#include "engine_core/common_data/configs/server_config_data.h"

#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {

DEFINE_USER_DATA(ConfigData, ServerConfigData)

using namespace networking;

ON_REPLY(UserGetData) {
    User().ConfigData().Update(response.conf);
}

int64_t ServerConfigData::GetCombatPowerCoefficientPermyriad(UnitCharacterPositionType position) const {
    if (position == UnitCharacterPositionType::None) return 0;
    for (const networking::BattleV2RoleNumberStatusRate& role : conf.battleV2.roleNumberStatusRateList) {
        // A rate of 0.7 gives 7000. Rounding matters, since a binary fraction can end just below
        // the whole number.
        if (role.roleNumber == static_cast<int64_t>(position)) return std::llround(double(role.rate) * 10000);
    }
    // Without an entry for the place, the captain counts in full and others count half.
    return position == UnitCharacterPositionType::Captain ? 10000 : 5000;
}

void ServerConfigData::Update(const networking::NativeApiConf& newConf) {
    conf = newConf;
    master_data::ConfigMasterContainer& config = Tables().ConfigMaster();
    try {
        // The curve is built before it is assigned, so an error in a lookup leaves the old one.
        powerCurve = config.FindEnableCombatPowerCoefficient(false)
                         ? CombatPowerCurve(config.FindCombatPowerCoefficientList(CombatPowerCurve::Default().Steps()))
                         : CombatPowerCurve();
    } catch (const Error& error) {
        Log::Warning("The curve of combat power stays as it was: " + error.Text());
    }
}

}  // namespace engine_core::common_data
