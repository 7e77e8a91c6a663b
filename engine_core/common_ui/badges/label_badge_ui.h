#pragma once

#include "engine_core/common_ui/badges/taking_turns.h"
#include "engine_core/common_ui/lists/part_list.h"
#include "platform/record.h"

namespace engine_core::common_ui {

ENUM(LabelBadgeType, Current, NoFormed, NotEarned, Achievement, Formed, Next, Selected, Setting, EffectActivated,
     Activator, Boost, MutualFollowers, Follower, Friend, SelectedTrainingSkillIsActivating,
     SelectedTrainingBoardItemIsActivating, ExerciseCoach, ExerciseSuperCoach, ExercisePieceEffect, HaveNo, New, Clear,
     Captain, SubCaptain, Have, NextLoginBonus, Team, FirstAttack, Change, UnAssigned, Reward, MatchInProgress,
     MatchEnded)

// A short label on an icon, a row or a tab, such as "New" or "Captain". If there are several, they take turns.
class LabelBadgeUI : public Component {
public:
    // Makes a copy of `label` for each text. `label` itself stays hidden.
    Link<PartList> labels;
    Link<SceneObject> label;
    Link<TakingTurns> turns;

    // An empty list hides it.
    void SetLabelBadge(const List<LabelBadgeType>& types);
    void SetLabelBadge(LabelBadgeType type) { SetLabelBadge(List<LabelBadgeType>{type}); }

private:
    List<LabelBadgeType> shown = List<LabelBadgeType>::Empty();
};

}  // namespace engine_core::common_ui
