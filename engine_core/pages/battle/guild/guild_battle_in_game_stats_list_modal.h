#pragma once

#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

class InGameStatsColumnsUI;

// Of somebody who plays in it, as he was in his last segment.
InGameStatsOfCharacter StatsOfPlayer(const List<Ref<MatchSegment>>& match,
                                     const in_games::BattleCharacterRef& character);

// What the members of both guilds did. Whoever has replaced somebody stands right behind him.
class GuildBattleInGameStatsListModal : public common_ui::ModalBase<GuildBattleInGameStatsListModal> {
public:
    Link<InGameStatsColumnsUI> columns;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
