#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/modals/window.h"

namespace engine_core::common_ui {

// Lets the user choose a team's strategy.
struct StrategySelectModalArgs {
    in_games::DeckStrategy current = in_games::DeckStrategy::None;
};
WINDOW(StrategySelect, StrategySelectModalArgs, Optional<in_games::DeckStrategy>)

// Lets the user choose a team's formation. Answers with its id.
struct FormationSettingModalArgs {
    common_data::Formation team;
};
WINDOW(FormationSetting, FormationSettingModalArgs, Optional<int64_t>)

// The place of a team's leader.
struct FormationDeckCaptainSettingModalArgs {
    common_data::Formation team;
};
WINDOW(FormationDeckCaptainSetting, FormationDeckCaptainSettingModalArgs, Optional<int32_t>)

// Shows any team on its pitch.
struct TeamDetailModalArgs {
    common_data::Formation team;
};
WINDOW(TeamDetail, TeamDetailModalArgs)

// Shows how a change would affect a team. True if the user wants it.
struct FormationChangeConfirmationModalArgs {
    common_data::Formation before;
    common_data::Formation after;
};
WINDOW(FormationChangeConfirmation, FormationChangeConfirmationModalArgs, bool)

}  // namespace engine_core::common_ui
