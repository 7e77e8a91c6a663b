/*
 * Switches the log and the footer together, and leaves out whichever of them isn't linked.
 */
#include "engine_core/pages/battle/battle_ui_mediator.h"

#include "engine_core/pages/battle/stage/in_game_battle_footer_ui.h"
#include "engine_core/pages/battle/stage/in_game_battle_log_ui.h"

namespace engine_core::pages {

void BattleUIMediator::SetVisibleLowerElements(bool isVisible) const {
    if (logUI) logUI->SetVisible(isVisible);
    if (footerUI) footerUI->SetVisible(isVisible);
}

}  // namespace engine_core::pages
