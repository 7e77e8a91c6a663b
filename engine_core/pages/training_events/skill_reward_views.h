#pragma once

#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/training/training_popup_base.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::common_data {
class PlainCharacterMasterWrapData;
}
namespace engine_core::common_ui {
class CharacterPortrayalNameUI;
class CharacterPortrayalUI;
class SkillScroll;
}  // namespace engine_core::common_ui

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

// Unique skills are learned with a bang: he rushes in, his name behind him. It plays as it is switched on.
class SkillFilmUI : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> figure;
    Link<common_ui::CharacterPortrayalNameUI> lettering;
    float seconds = 2;

    // To its end, or until the player skips it.
    Task<> PlayAsync(Ref<common_data::PlainCharacterMasterWrapData> trainee, common_ui::TrainingPace pace,
                     CancellationToken token);

private:
    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::pages
