#include "engine_core/common_ui/characters/trained_character_sheets.h"

#include "engine_core/common_ui/skills/skill_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserTrainedCharacterData;

COMPONENT(UserTrainedCharacterStatusSheet, statusUI)
COMPONENT(OwnedBattleSkillSheet, skills)
COMPONENT(OwnedSubCaptainBattleSkillSheet, skills)

Task<> UserTrainedCharacterStatusSheet::UpdateUIProtectedAsync(UserTrainedCharacterStatusSheetData data,
                                                               CancellationToken) {
    statusUI->SetData(data.status.ValueOr(data.targetData->FullStatus()),
                      data.targetData->PlainCharacterData()->IsTrainingPlayerPositionGK());
    co_return;
}

Task<> OwnedBattleSkillSheet::UpdateUIProtectedAsync(Ref<UserTrainedCharacterData> data, CancellationToken) {
    skills->SetItemDataList(common_data::DisplaySkills(data->BattleSkillDataList(), data->PlainCharacterMId()));
    OnTap(skills, ShowSkill);
    co_return;
}

Task<> OwnedSubCaptainBattleSkillSheet::UpdateUIProtectedAsync(Ref<UserTrainedCharacterData> data, CancellationToken) {
    auto shown = List<common_data::SkillData>::Empty();
    for (const common_data::OwnedBattleSkillData& owned : data->BattleSkillDataList()) {
        if (owned.Skill().SkillType() == common_data::BattleSkillType::SecondPassive) shown.Add(owned.Display());
    }
    skills->SetItemDataList(shown);
    OnTap(skills, ShowSkill);
    co_return;
}

}  // namespace engine_core::common_ui
