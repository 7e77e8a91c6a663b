#pragma once

#include "engine_core/common_data/characters/character_likeability.h"
#include "engine_core/common_data/rewards/reward_data.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/characters/character_library_windows.h"

namespace engine_core::pages {

struct LevelReward {
    int64_t level = 0;
    common_data::RewardData reward;
    bool hasReceived = false;
    bool isOfLikeability = false;
};
class CharacterLibraryRewardScrollItem : public common_ui::ScrollItemBase<LevelReward> {
protected:
    void SetDataProtected(const LevelReward& reward, CancellationToken rxToken) override;

private:
    Link<common_ui::RewardIconUI> rewardIcon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<SceneObject> receivedObject;
};
class CharacterLibraryRewardScroll
    : public common_ui::SelectablePoolScrollGridBase<CharacterLibraryRewardScrollItem, LevelReward> {};

// A character's bond with the player, and how far it is from the highest level.
struct CharacterBond {
    Ref<common_data::PlainCharacterMasterWrapData> character;
    Ref<common_data::CharacterLikeabilityMasterWrapData> likeability;
    int64_t level = 0;
};
class CharacterLikeabilityScrollItem : public common_ui::ScrollItemBase<CharacterBond> {
protected:
    void SetDataProtected(const CharacterBond& bond, CancellationToken rxToken) override;

private:
    Link<common_ui::PlainCharacterIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<Image> gauge;
};
class CharacterLikeabilityScroll
    : public common_ui::SelectablePoolScrollGridBase<CharacterLikeabilityScrollItem, CharacterBond> {};

class CharacterLibraryRewardListModal : public common_ui::ModalBase<CharacterLibraryRewardListModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> ShowTab(int32_t tab);

    Link<OrnTextUI> titleText;
    Link<SceneObject> tabs;
    Link<common_ui::CommonToggle> trustTab;
    Link<common_ui::CommonToggle> bondsTab;
    // Shown in place of the tabs if the window is about a single character.
    Link<common_ui::CharacterNameUI> nameUI;
    Link<CharacterLibraryRewardScroll> rewards;
    Link<CharacterLikeabilityScroll> bonds;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
