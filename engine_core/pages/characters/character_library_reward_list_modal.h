#pragma once

#include "engine_core/common_data/rewards/reward_data.h"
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

class CharacterLibraryRewardListModal : public common_ui::ModalBase<CharacterLibraryRewardListModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> titleText;
    Link<CharacterLibraryRewardScroll> rewards;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
