#include "engine_core/pages/guild_battle/league_notice_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(LeagueNoticeUI)

void LeagueNoticeUI::ShowNow() {
    if (season) Owner().Get<OrnTextUI>()->SetPlainText(wording(*season));
}

}  // namespace engine_core::pages
