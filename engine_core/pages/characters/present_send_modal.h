#pragma once

#include "engine_core/common_data/characters/character_likeability.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/growth/growth_effect_ui.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/pages/characters/character_library_windows.h"
#include "platform/render/particle_system.h"

namespace engine_core::networking {
struct CharaLikeabilityGrowthByPointAPIResponse;
}

namespace engine_core::pages {

class PresentScrollItem : public common_ui::ScrollItemBase<common_data::UserPointData> {
protected:
    void SetDataProtected(const Ref<common_data::UserPointData>& present, CancellationToken rxToken) override;

private:
    Link<common_ui::RewardIconUI> icon;
    Link<OrnTextUI> nameText;
};
class PresentScroll : public common_ui::SelectablePoolScrollGridBase<PresentScrollItem, common_data::UserPointData> {};

class PresentSendModal : public common_ui::ModalBase<PresentSendModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void ShowPresents();
    void ShowPoints(float newPoints);
    bool IsFondest() const;
    void ShowWhetherHeTakes();
    Task<> Send(CancellationToken token);
    // Shows hearts. The better the character likes the present, the more there are.
    Task<> ShowJoy(networking::CharaLikeabilityGrowthByPointAPIResponse joy, CancellationToken token);

    Link<SceneObject> panel;
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::CharacterNameUI> nameUI;
    Link<common_ui::CommonButton> rewardsButton;
    Link<OrnTextUI> levelText;
    Link<Image> gauge;
    Link<OrnTextUI> gainText;
    Link<ParticleSystem> hearts;
    Link<PresentScroll> presents;
    Link<common_ui::CommonButton> sendButton;
    Link<SceneObject> fondestCover;
    Link<common_ui::CommonButton> closeButton;
    Link<common_ui::GrowthEffectUI> levelUpEffect;

    Ref<common_data::CharacterLikeabilityMasterWrapData> likeability;
    Ref<common_data::PlainCharacterMasterWrapData> character;
    // The value of all presents so far. While the gauge is moving, this is the number that it shows at the moment.
    float points = 0;
};

}  // namespace engine_core::pages
