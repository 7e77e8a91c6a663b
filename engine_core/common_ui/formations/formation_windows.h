#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// How a team plays.
struct StrategySelectModalArgs {
    in_games::DeckStrategy current = in_games::DeckStrategy::None;
};
WINDOW(StrategySelect, StrategySelectModalArgs, Optional<in_games::DeckStrategy>)

// Where a team's players stand: the id of another formation.
struct FormationSettingModalArgs {
    common_data::Formation team;
};
WINDOW(FormationSetting, FormationSettingModalArgs, Optional<int64_t>)

// The place of a team's leader.
struct FormationDeckCaptainSettingModalArgs {
    common_data::Formation team;
};
WINDOW(FormationDeckCaptainSetting, FormationDeckCaptainSettingModalArgs, Optional<int32_t>)

// Any team on its pitch.
struct TeamDetailModalArgs {
    common_data::Formation team;
};
WINDOW(TeamDetail, TeamDetailModalArgs)

// What a change would make of a team, and whether the player wants it.
struct FormationChangeConfirmationModalArgs {
    common_data::Formation before;
    common_data::Formation after;
};
WINDOW(FormationChangeConfirmation, FormationChangeConfirmationModalArgs, bool)

}  // namespace engine_core::common_ui
