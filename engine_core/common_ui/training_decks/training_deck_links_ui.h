#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_ui/link_skills/active_links_ui.h"

namespace engine_core::common_ui {

// The link skills that work in a training.
class TrainingDeckLinksUI : public ActiveLinksUI {
public:
    void Show(const common_data::TrainingDeckData& deck);
};

}  // namespace engine_core::common_ui
