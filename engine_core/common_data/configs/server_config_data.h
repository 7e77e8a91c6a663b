#pragma once

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/networking/records/server_settings.h"

namespace engine_core::common_data {

enum class UnitCharacterPositionType : int32_t;

// What the server has set at this login. Plain limits and switches are in the table `ConfigMaster`.
class ServerConfigData {
public:
    const networking::NativeApiConf& Conf() const { return conf; }
    const CombatPowerCurve& PowerCurve() const { return powerCurve; }
    // How much of a character's power counts in its place of a team.
    int64_t GetCombatPowerCoefficientPermyriad(UnitCharacterPositionType position) const;

    void Update(const networking::NativeApiConf& newConf);

private:
    networking::NativeApiConf conf;
    CombatPowerCurve powerCurve = CombatPowerCurve::Default();
};

}  // namespace engine_core::common_data
