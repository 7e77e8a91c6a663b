#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/link_skills/link_skill_lists.h"
#include "engine_core/common_ui/modals/detail_modal_base.h"
#include "engine_core/common_ui/sheets/sheet_tab.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/training_decks/training_support_deck_ui.h"

namespace engine_core::common_ui {

class UserTrainedCharacterDetailModal
    : public DetailModalBase<UserTrainedCharacterDetailModal, common_data::UserTrainedCharacterData> {
protected:
    Task<> OnPreOpen() override;
    Task<> SetDataAsync(Ref<common_data::UserTrainedCharacterData> data, CancellationToken token) override;

private:
    bool IsOwn() const;
    // Shows the link skills that worked in the character's training.
    void ShowLinks();
    Task<> ShowTotal(CancellationToken token);
    // Sends requests until the server has the state that the player wants. He may touch the switch again meanwhile.
    Task<> Lock(CancellationToken token);

    Link<OrnTextUI> titleText;
    Link<UserTrainedCharacterIconUI> iconUI;
    Link<CharacterNameUI> nameUI;
    Link<OrnTextUI> scenarioNameText;
    Link<SceneObject> characterLevelRoot;
    Link<OrnTextUI> characterLevelText;
    Link<CharacterStatusUI> statusUI;
    Link<SkillScroll> skills;
    // Without a record of his training only the first tab is shown.
    Link<SheetTab> skillsTab;
    Link<SheetTab> supportsTab;
    Link<SheetTab> linkSkillsTab;
    Link<TrainingSupportDeckUI> supports;
    Link<CommonToggle> trainingLinksTab;
    Link<CommonToggle> collectionLinksTab;
    Link<LinkSkillScroll> linkSkills;
    Link<CommonButton> linkSkillTotalButton;
    Link<CommonToggle> lockToggle;
    Link<CommonButton> libraryButton;
    Link<CommonButton> aptitudeButton;
    Link<CommonButton> closeButton;
};

struct StageAptitude {
    std::string position;
    std::string rank;
    bool isLearned = false;
};
class StageAptitudeScrollItem : public ScrollItemBase<StageAptitude> {
protected:
    void SetDataProtected(const StageAptitude& aptitude, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> positionNameText;
    Link<OrnTextUI> aptitudeText;
};
class StageAptitudeScroll : public SelectablePoolScrollGridBase<StageAptitudeScrollItem, StageAptitude> {};

class StageAptitudeListModal : public ModalBase<StageAptitudeListModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<CharacterNameUI> nameUI;
    Link<StageAptitudeScroll> scroll;
    Link<CommonButton> closeButton;
};

class UserTrainedCharacterSellConfirmationModal : public ModalBase<UserTrainedCharacterSellConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserTrainedCharacterScroll> characters;
    Link<GrowthPriceList> gains;
    Link<CommonButton> confirmButton;
    Link<CommonButton> cancelButton;
};

}  // namespace engine_core::common_ui
