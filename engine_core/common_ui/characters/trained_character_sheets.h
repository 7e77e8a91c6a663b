#pragma once

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/sheets/sheet_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"

// Sheets about one trained character, for screens that show several one after the other.
namespace engine_core::common_ui {

struct UserTrainedCharacterStatusSheetData {
    Ref<common_data::UserTrainedCharacterData> targetData;
    // Replaces all seven statuses of the character.
    Optional<common_data::CharacterStatus> status = {};
};
class UserTrainedCharacterStatusSheet : public SheetBase<UserTrainedCharacterStatusSheetData> {
protected:
    Task<> UpdateUIProtectedAsync(UserTrainedCharacterStatusSheetData data, CancellationToken token) override;

private:
    Link<CharacterStatusUI> statusUI;
};

// The character's skills for matches. A touch on a skill shows its details.
class OwnedBattleSkillSheet : public SheetBase<common_data::UserTrainedCharacterData> {
protected:
    Task<> UpdateUIProtectedAsync(Ref<common_data::UserTrainedCharacterData> data, CancellationToken token) override;

private:
    Link<SkillScroll> skills;
};

// The skills that the character only has as his team's vice-captain.
class OwnedSubCaptainBattleSkillSheet : public SheetBase<common_data::UserTrainedCharacterData> {
protected:
    Task<> UpdateUIProtectedAsync(Ref<common_data::UserTrainedCharacterData> data, CancellationToken token) override;

private:
    Link<SkillScroll> skills;
};

}  // namespace engine_core::common_ui
