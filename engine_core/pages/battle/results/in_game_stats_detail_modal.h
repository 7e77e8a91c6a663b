/*
 * Lays out a dialog with one character's statistics in the match: linked widgets for his identity,
 * health and status, a pooled list of name and value pairs, his skills and a replay button.
 * InGameStatsColumnsUI::ShowDetail opens it with an InGameStatsOfCharacter and awaits the result.
 * That result holds a scene if one was picked to be watched again, and is empty otherwise.
 */
#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/formations/guild_battle_formation_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

// A line of the statistics, such as "Pass 6/8".
struct InGameDeed {
    std::string name;
    // Text rather than a number, so that a ratio such as "6/8" fits as well as a plain count.
    std::string value;
};
class InGameDeedScrollItem : public common_ui::ScrollItemBase<InGameDeed> {
public:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> valueText;

protected:
    void SetDataProtected(const InGameDeed& deed, CancellationToken rxToken) override;
};
class InGameDeedScroll : public common_ui::SelectablePoolScrollGridBase<InGameDeedScrollItem, InGameDeed> {};

class InGameStatsDetailModal : public common_ui::ModalBase<InGameStatsDetailModal> {
public:
    Link<common_ui::UserTrainedCharacterIconUI> iconUI;
    Link<common_ui::CharacterNameUI> nameUI;
    Link<OrnTextUI> ownerNameText;
    Link<OrnTextUI> activityPointText;
    Link<common_ui::GuildBattleHealthUI> healthUI;
    Link<common_ui::CharacterStatusUI> statusUI;
    Link<InGameDeedScroll> deeds;
    Link<common_ui::SkillScroll> skills;
    Link<common_ui::CommonButton> replayButton;
    Link<OrnTextUI> replayButtonText;

protected:
    Task<> OnPreOpen() override;

private:
    Task<> ChooseReplay(CancellationToken token);
};

}  // namespace engine_core::pages
