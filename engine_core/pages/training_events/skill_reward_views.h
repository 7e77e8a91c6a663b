#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::common_ui {
class SkillScroll;
}

namespace engine_core::pages {

// Shows skills that the trainee has just learned, the rarest at the top.
class AcquireSkillRewardUI : public common_ui::TrainingPopupBase {
public:
    Link<OrnTextUI> titleText;
    Link<common_ui::SkillScroll> skills;

    Task<> OpenAndWaitCloseAsync(std::string title, List<common_data::OwnedBattleSkillData> learned,
                                 Ref<common_data::PlainCharacterMasterWrapData> trainee, common_ui::TrainingPace pace,
                                 CancellationToken token);

protected:
    virtual void ShowRows(List<common_data::SkillData> rows, common_ui::TrainingPace pace);

private:
    // Adjusts the panel's height to the rows. It is never higher than in its template.
    void Fit(const List<common_data::SkillData>& rows);

    Optional<Vector2> fullSize;
};

// The same, but each skill appears separately.
class InstructionSkillRewardUI : public AcquireSkillRewardUI {
public:
    float skillListItemOpenInterval = 0.1f;

protected:
    void ShowRows(List<common_data::SkillData> rows, common_ui::TrainingPace pace) override;

private:
    Task<> RevealAsync(List<common_data::SkillData> rows, common_ui::TrainingPace pace, CancellationToken token);

    RenewableSource revealing;
};

}  // namespace engine_core::pages
