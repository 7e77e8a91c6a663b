#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/pages/training/training_menu_windows.h"

namespace engine_core::pages {

using namespace common_ui;

class TrainingProcessCharacterDetailModal : public ModalBase<TrainingProcessCharacterDetailModal> {
protected:
    Task<> OnPreOpen() override {
        const common_data::TrainingProgressData& progress = *Arguments().progress;
        auto trainee = progress.currentTrainingProcessCharacterData;
        auto character = trainee->PlainCharacterData();
        iconUI->SetData(trainee, DestroyToken());
        nameUI->SetData(*character);
        statusUI->SetData(trainee->FullStatus(), character->IsTrainingPlayerPositionGK());
        statusUI->ShowRates(progress.trainingDeckData.trainee->GetGrowthRates());
        skills->SetItemDataList(common_data::DisplaySkills(trainee->BattleSkillDataList(), character->MId()));
        emptyText->SetActive(trainee->BattleSkillDataList().IsEmpty());
        OnTap(skills, ShowSkill);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<UserTrainedCharacterIconUI> iconUI;
    Link<CharacterNameUI> nameUI;
    Link<CharacterStatusUI> statusUI;
    Link<SkillScroll> skills;
    Link<SceneObject> emptyText;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingProcessCharacterDetailModal, iconUI, nameUI, statusUI, skills, emptyText, closeButton)

}  // namespace engine_core::pages
