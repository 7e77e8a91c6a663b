#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// Fills the places of the board with what its drawing asks for. New things that the trainee hasn't reached yet stay.
void LayBoard(TrainingStep& step);

// Adds new things to the board, which some boards get every few turns.
void ChangeBoard(TrainingStep& step);

// Gives the player the dice with which a run begins.
void DealDice(TrainingStep& step);
// A die whose rolls are already decided: a player who takes the run up again rolls the same.
networking::TrainingCardDice RolledDie(int64_t diceId, Luck& luck);
// Adds a die to the player's stock. False if that is full.
bool AddDie(TrainingStep& step, int64_t diceId);
// Draws one of the dice that the scenario supplies.
int64_t DrawDie(TrainingStep& step);
// The die whose number the player can choose.
int64_t SelectableDie();

}  // namespace sandbox
