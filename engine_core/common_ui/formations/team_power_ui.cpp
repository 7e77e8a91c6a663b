/*
 * Shows a team's combat power as a number beside the rank name derived from that same value, so
 * the two always match.
 */
#include "engine_core/common_ui/formations/team_power_ui.h"

#include "engine_core/common_data/decks/formation.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TeamPowerUI, rankText, powerText)

void TeamPowerUI::Show(int64_t combatPower) {
    rankText->SetPlainText(common_data::TeamRankName(combatPower));
    powerText->SetNumber(combatPower);
}

}  // namespace engine_core::common_ui
