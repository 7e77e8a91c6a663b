/*
 * Declares the two windows for restoring energy with points, and the list that the first one
 * shows. A tapped row leads to the amount selection, whose bool result comes back to Use and
 * decides whether the first window closes too.
 */
#pragma once

#include "engine_core/common_ui/energies/energy_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/master_data/economy/stamina.h"
#include "platform/ui/slider.h"

namespace engine_core::common_ui {

using EnergyCure = Ref<const master_data::StaminaCureMasterObject>;

class EnergyCureScrollItem : public ScrollItemBase<const master_data::StaminaCureMasterObject> {
protected:
    void SetDataProtected(const EnergyCure& cure, CancellationToken rxToken) override;

private:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> effectText;
    Link<OrnTextUI> possessionText;
    // Lies over the item when the balance is below the price of one cure.
    Link<SceneObject> lackMask;
};
class EnergyCureScroll
    : public SelectablePoolScrollGridBase<EnergyCureScrollItem, const master_data::StaminaCureMasterObject> {};

class EnergyCureItemTypeSelectionModal : public ModalBase<EnergyCureItemTypeSelectionModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> Use(EnergyCure cure, CancellationToken token);

    // The panel's height depends on the number of cures.
    Link<SceneObject> panel;
    Link<OrnTextUI> titleText;
    Link<OrnTextUI> explanationText;
    Link<EnergyCureScroll> cures;
    Link<CommonButton> closeButton;
};

class EnergyCureItemAmountSelectionModal : public ModalBase<EnergyCureItemAmountSelectionModal> {
protected:
    Task<> OnPreOpen() override;

private:
    void Show();
    // The largest number of cures that the player can pay for and that has an effect.
    int64_t LargestAmount() const;
    Task<> CureAsync(CancellationToken token);

    Link<RewardIconUI> icon;
    Link<OrnTextUI> explanationText;
    Link<PaymentUI> payment;
    Link<PossessionPointPreviewUI> energyPossessionPreviewUI;
    Link<Slider> slider;
    Link<CommonButton> minusButton;
    Link<CommonButton> plusButton;
    Link<CommonButton> cureButton;
    Link<CommonButton> closeButton;

    // Set at the start of OnPreOpen, which throws if the row doesn't exist; the other methods read
    // it without a check.
    EnergyCure cure;
    // The number of cures, not of energy: 3 with a cure value of 20 restore 60. Changes keep it
    // between 1 and LargestAmount().
    int64_t amount = 1;
};

}  // namespace engine_core::common_ui
