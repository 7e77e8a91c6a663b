#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::pages {

// Describes what the combos of a hand do to a practice, a line for each, the rarest first. New ones are highlighted,
// and lost ones are gray.
std::string HandEffects(const common_data::CompletedHands& now, const common_data::CompletedHands& then,
                        const common_data::TrainingCardHands::Additions& additions);

}  // namespace engine_core::pages
