#pragma once

#include "engine_core/common_data/training/training_card_hands.h"

namespace engine_core::pages {

// Describes the effects that the combos of a hand have on a practice. Each combo has a line, and the rarest comes
// first. New ones are highlighted, and those that would be lost are gray.
std::string HandEffects(const common_data::CompletedHands& now, const common_data::CompletedHands& then,
                        const common_data::TrainingCardHands::Additions& additions);

}  // namespace engine_core::pages
