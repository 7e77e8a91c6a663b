#pragma once

#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/skills/training_skill_data.h"
#include "engine_core/common_ui/modals/window.h"

// Windows with the effects that certain characters, cards and equipment have in a training.
namespace engine_core::common_ui {

// Lists the battle skills that a training can teach. The player marks those that he wants.
struct TrainingRewardBattleSkillsModalArgs {
    common_data::TrainingDeckData deck;
};
WINDOW(TrainingRewardBattleSkills, TrainingRewardBattleSkillsModalArgs)

// Lists the training skills of all cards in a deck, with those that only work in this scenario.
struct OwnedTrainingSkillListInDeckModalArgs {
    common_data::TrainingDeckData deck;
    int64_t scenarioMId = 0;
    // For a running training: the skills that work with the present hand.
    List<common_data::TrainingSkillData> activeSkills = List<common_data::TrainingSkillData>::Empty();
};
WINDOW(OwnedTrainingSkillListInDeck, OwnedTrainingSkillListInDeckModalArgs)

// Lists the link skills that work with a deck.
struct OwnedTrainingLinkSkillListInDeckModalArgs {
    common_data::TrainingDeckData deck;
};
WINDOW(OwnedTrainingLinkSkillListInDeck, OwnedTrainingLinkSkillListInDeckModalArgs)

}  // namespace engine_core::common_ui
