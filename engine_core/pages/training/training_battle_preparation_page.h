#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::common_ui {
class CharacterPortrayalUI;
class CharacterStatusUI;
class CommonToggle;
class FormationCharacterSlotUI;
class SkillScroll;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// A player of a team at his position.
struct TrainingBattleMember {
    common_data::FormationSlot slot;
    bool isCaptain = false;
};
class TrainingBattleCharacterScrollItem : public common_ui::ScrollItemBase<TrainingBattleMember> {
public:
    Link<common_ui::FormationCharacterSlotUI> characterSlotUI;

protected:
    void SetDataProtected(const TrainingBattleMember& member, CancellationToken) override;
};
class TrainingBattleCharacterScroll
    : public common_ui::SelectablePoolScrollGridBase<TrainingBattleCharacterScrollItem, TrainingBattleMember> {};

// The page before a match in a training. It shows one team at a time, with the trainee or the opponents' captain.
class TrainingBattlePreparationPage : public TrainingTipPageBase {
public:
    Link<SceneObject> playerFrameRoot;
    Link<SceneObject> enemyFrameRoot;
    Link<common_ui::CharacterPortrayalUI> playerPortrayalUI;
    Link<common_ui::CharacterPortrayalUI> enemyPortrayalUI;
    // The card of a team. It turns over when the other team is shown.
    Link<Animator> card;
    Link<OrnTextUI> teamNameText;
    Link<OrnTextUI> characterNameText;
    Link<OrnTextUI> characterNickNameText;
    Link<common_ui::CharacterStatusUI> characterStatusUI;
    Link<common_ui::SkillScroll> battleSkills;
    // The strategy of the player's own team. The server uses it, and it can't be changed here.
    Link<SceneObject> strategy;
    Link<OrnTextUI> strategyText;
    Link<TrainingBattleCharacterScroll> characters;
    Link<common_ui::CommonButton> teamChangeButton;
    Link<OrnTextUI> teamChangeText;
    Link<common_ui::CommonButton> teamDetailButton;
    Link<common_ui::CommonButton> matchExitConditionButton;
    Link<common_ui::CommonToggle> battleSkipToggle;
    Link<common_ui::CommonButton> battleStartButton;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<> PlayMusicAsync(CancellationToken token) override;

private:
    struct Side {
        common_data::Formation team;
        Ref<common_data::UserTrainedCharacterData> leader;  // null for a team without players
    };
    void ShowSide();

    Side player;
    Side enemy;
    bool isEnemyTeam = false;
};

}  // namespace engine_core::pages
