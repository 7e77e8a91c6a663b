#pragma once

#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/master_data/training/card_role_combos.h"
#include "engine_core/networking/records/training/cards.h"

// Hands of cards as lists explain them.
namespace engine_core::common_ui {

struct TrainingHandCard {
    OwnedExerciseCardMinimumData card;
    // In examples: the same number stands for the same person. -1: whoever.
    int32_t person = -1;
    // Any exercise will do: only who brings the card counts.
    bool isAnyExercise = false;
};

struct TrainingHandRow {
    int64_t comboMId = 0;
    List<TrainingHandCard> cards;
};

// All begin with the rarest. Hands that anybody can complete come as examples, one for each way.
List<TrainingHandRow> GenericHandRows();
// Combos that these characters can complete together.
List<TrainingHandRow> ComboHandRows(const List<int64_t>& characterMIds);
List<TrainingHandRow> CompletedHandRows(const List<networking::TrainingCard>& hand);

}  // namespace engine_core::common_ui
