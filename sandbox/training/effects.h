#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// What cards do in trainings: the types of training_status_type_detail.json. Bonuses are points, the others
// ten-thousandths.
enum class TrainingEffect : int64_t {
    BodyBonus = 11,
    StaminaBonus,
    TechniqueBonus,
    VisionBonus,
    QuicknessBonus,
    PowerBonus,
    Practice = 21,
    SpecialCards,
    ConditionSaver,
    Events,
    Coaches,
    Hands,
};

// Everything that works in this run, added up: skills of cards and equipment, links between them, opened collections,
// and the enhanced places of the main deck. Whatever a card does is also told to the player.
void CollectEffects(TrainingStep& step, const networking::DeckBase& mainDeck);

int64_t EffectOf(const TrainingRun& run, TrainingEffect effect);
// With so much more by this effect.
int64_t Raised(int64_t value, const TrainingRun& run, TrainingEffect effect);

}  // namespace sandbox
