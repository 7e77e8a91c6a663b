#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/link_skills/active_links_ui.h"

namespace engine_core::common_ui {

// The link skills that work in a team for matches.
class TeamLinksUI : public ActiveLinksUI {
public:
    void Show(const common_data::Formation& team);
};

}  // namespace engine_core::common_ui
