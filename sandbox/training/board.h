#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Every place gets what its drawing promises.
void LayBoard(TrainingStep& step);

// On some boards something new turns up every few turns.
void ChangeBoard(TrainingStep& step);

// The dice to begin with.
void DealDice(TrainingStep& step);
// A die with its numbers, rolled already: whoever takes the run up again rolls the same.
networking::TrainingCardDice RolledDie(int64_t diceId, Luck& luck);
// False if the stock is full.
bool AddDie(TrainingStep& step, int64_t diceId);
// One of those that the scenario supplies.
int64_t DrawDie(TrainingStep& step);
// The one whose number the player chooses.
int64_t SelectableDie();

}  // namespace sandbox
