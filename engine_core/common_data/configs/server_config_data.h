#pragma once

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/networking/records/server_settings.h"

namespace engine_core::common_data {

enum class UnitCharacterPositionType : int32_t;

// Settings that the server has sent at this login. Plain limits and switches are in the table `ConfigMaster`.
class ServerConfigData {
public:
    const networking::NativeApiConf& Conf() const { return conf; }
    const CombatPowerCurve& PowerCurve() const { return powerCurve; }
    // The share of a character's power that counts at this place in a team, in ten-thousandths.
    int64_t GetCombatPowerCoefficientPermyriad(UnitCharacterPositionType position) const;

    void Update(const networking::NativeApiConf& newConf);

private:
    networking::NativeApiConf conf;
    CombatPowerCurve powerCurve = CombatPowerCurve::Default();
};

}  // namespace engine_core::common_data
