#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::pages {

// What completed hands do to an exercise, a line each, the rarest first: new ones shine, lost ones are gray.
std::string HandEffects(const common_data::CompletedHands& now, const common_data::CompletedHands& then,
                        const common_data::TrainingCardHands::Additions& additions);

}  // namespace engine_core::pages
