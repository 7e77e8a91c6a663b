#pragma once

#include "sandbox/training/run.h"

namespace sandbox {

// The effects of cards in trainings, with the types of training_status_type_detail.json. The bonuses are in points, all
// others in ten-thousandths.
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

// Adds up all effects in this run: skills of cards and equipment, links between them, opened collections, and the
// enhanced places of the main deck. The player is also told what each card does.
void CollectEffects(TrainingStep& step, const networking::DeckBase& mainDeck);

int64_t EffectOf(const TrainingRun& run, TrainingEffect effect);
// The value, raised by this effect.
int64_t Raised(int64_t value, const TrainingRun& run, TrainingEffect effect);

}  // namespace sandbox
