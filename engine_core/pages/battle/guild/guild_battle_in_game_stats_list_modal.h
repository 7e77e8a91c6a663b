#pragma once

#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

class InGameStatsColumnsUI;

// The statistics of a player in the whole match. `character` comes from the last segment in which he played.
InGameStatsOfCharacter StatsOfPlayer(const List<Ref<MatchSegment>>& match,
                                     const in_games::BattleCharacterRef& character);

// The statistics of both guilds' players. A substitute comes directly after the one whom he has replaced.
class GuildBattleInGameStatsListModal : public common_ui::ModalBase<GuildBattleInGameStatsListModal> {
public:
    Link<InGameStatsColumnsUI> columns;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
