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

// Skills that a trainee has just learned, rare ones on top.
class AcquireSkillRewardUI : public common_ui::TrainingPopupBase {
public:
    Link<OrnTextUI> titleText;
    Link<common_ui::SkillScroll> skills;

    Task<> OpenAndWaitCloseAsync(std::string title, List<common_data::OwnedBattleSkillData> learned,
                                 Ref<common_data::PlainCharacterMasterWrapData> trainee, common_ui::TrainingPace pace,
                                 CancellationToken token);

protected:
    void OnCreated() override;
};

}  // namespace engine_core::pages
