#pragma once

#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/networking/records/training/cards.h"

// Example hands for the lists that explain them.
namespace engine_core::common_ui {

struct TrainingHandCard {
    OwnedExerciseCardMinimumData card;
    // For examples: cards with the same number belong to the same person. -1 stands for anybody.
    int32_t person = -1;
    // Whether any practice is accepted, so that only the card's owner matters.
    bool isAnyExercise = false;
};

struct TrainingHandRow {
    int64_t comboMId = 0;
    List<TrainingHandCard> cards;
};

// These functions list the rarest hands first. If there are several ways to complete a hand, each has an example.
List<TrainingHandRow> GenericHandRows();
// Combos that these characters can complete together.
List<TrainingHandRow> ComboHandRows(const List<int64_t>& characterMIds);
List<TrainingHandRow> CompletedHandRows(const List<networking::TrainingCard>& hand);

}  // namespace engine_core::common_ui
