#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_ui/modals/window.h"

// Windows with what certain characters, cards and equipment bring into a training.
namespace engine_core::common_ui {

// The battle skills that it can teach, and all others. The player ticks those that he wants.
struct TrainingRewardBattleSkillsModalArgs {
    common_data::TrainingDeckData deck;
};
WINDOW(TrainingRewardBattleSkills, TrainingRewardBattleSkillsModalArgs)

// The training skills of everybody and everything in it, with what they do in that scenario alone.
struct OwnedTrainingSkillListInDeckModalArgs {
    common_data::TrainingDeckData deck;
    int64_t scenarioMId = 0;
    // In a running training: the skills that work in the present hand.
    List<common_data::TrainingSkillData> activeSkills = List<common_data::TrainingSkillData>::Empty();
};
WINDOW(OwnedTrainingSkillListInDeck, OwnedTrainingSkillListInDeckModalArgs)

// The link skills that work in it.
struct OwnedTrainingLinkSkillListInDeckModalArgs {
    common_data::TrainingDeckData deck;
};
WINDOW(OwnedTrainingLinkSkillListInDeck, OwnedTrainingLinkSkillListInDeckModalArgs)

}  // namespace engine_core::common_ui
