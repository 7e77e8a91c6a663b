#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_ui/link_skills/active_links_ui.h"

namespace engine_core::common_ui {

// The link skills that work in a training.
class TrainingDeckLinksUI : public ActiveLinksUI {
public:
    void Show(const common_data::TrainingDeckData& deck);

private:
    // Lists the link skills. The player can unlock more there, so they are counted again afterward.
    Task<> OpenList(common_data::TrainingDeckData deck, CancellationToken token);
};

}  // namespace engine_core::common_ui
