/*
 * Declares two modals, one with lists of rewards and parts, the other with the details of one
 * point. Both override OnPreOpen and reach their controls through links, which are held here and
 * belong to the layout. The detail modal leaves the balance to PossessionPointPreviewUI.
 */
#pragma once

#include "engine_core/common_ui/lists/part_list.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"

namespace engine_core::common_ui {

class PointInventoryModal : public ModalBase<PointInventoryModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void ShowPoints();

    Link<UserRewardScroll> pieces;
    Link<PartList> parts;
    Link<SceneObject> categoryPart;
    Link<SceneObject> pointPart;
    Link<CommonButton> closeButton;
};

class PointDetailModal : public ModalBase<PointDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // Needs the point's master record, while the window's arguments carry only its id.
    void ShowExpiry(const master_data::PointMasterObject& point);

    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<PossessionPointPreviewUI> possession;
    Link<OrnTextUI> descriptionText;
    Link<OrnTextUI> expiryText;
    // Only for the point that players buy on the website.
    Link<CommonButton> breakdownButton;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
