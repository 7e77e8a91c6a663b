/*
 * Declares the windows for one piece of equipment: its details, the question before a sale, and
 * the three steps of drawing its skills again. Their arguments and results are declared with
 * WINDOW in assist_equipment_windows.h. A new draw goes from a chosen RelotteryOffer, through a
 * confirmation that returns the additional rewards, to a comparison of old and new skills. The
 * same offer object travels from the price list into the confirmation's arguments. The detail
 * window's rights to lock, sell and redraw are false unless the caller sets them.
 */
#pragma once

#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/equipment/user_assist_equipment_scroll.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/modals/detail_modal_base.h"
#include "engine_core/common_ui/points/payment_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/scene_cards/exercise_card_list_ui.h"
#include "engine_core/common_ui/skills/skill_groups.h"

namespace engine_core::common_ui {

// All details about a piece of equipment, and what the player can do with it.
class UserAssistEquipmentDetailModal
    : public DetailModalBase<UserAssistEquipmentDetailModal, common_data::UserAssistEquipmentData> {
protected:
    Task<> OnPreOpen() override;
    Task<> SetDataAsync(Ref<common_data::UserAssistEquipmentData> data, CancellationToken token) override;

private:
    void ShowPowers();
    void ShowButtons();
    // Takes the wanted state instead of flipping the present one, so the caller has to pass what
    // the toggle should become.
    Task<> Lock(bool isOn, CancellationToken token);
    Task<> Sell(CancellationToken token);

    Link<UserAssistEquipmentIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> typeText;
    Link<CommonToggle> lockToggle;
    Link<CommonToggle> skillsTab;
    Link<CommonToggle> boardItemsTab;
    Link<SkillGroupScroll> powers;
    Link<OrnTextUI> relotteryText;
    Link<CommonButton> closeButton;
    Link<CommonButton> sellButton;
    Link<CommonButton> relotteryButton;
};

// Its arguments hold a list, so one question can cover several pieces, and its result is a bool.
class UserAssistEquipmentSellConfirmationModal : public ModalBase<UserAssistEquipmentSellConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserAssistEquipmentListUI> equipment;
    Link<GrowthPriceList> gains;
    Link<CommonButton> cancelButton;
    Link<CommonButton> sellButton;
};

// A price for which the skills can be drawn again.
class RelotteryOffer : public Object {
public:
    // Keeps a counted reference to the row, which must not be null because Price() reads it
    // without a check.
    explicit RelotteryOffer(Ref<const master_data::CharaTrainerLotteryReloadMasterObject> row) : row(std::move(row)) {}

    // One pair of point id and amount, built anew at each call: a row with mPointId 7 and value
    // 800 gives {{7, 800}}.
    common_data::PointAmounts Price() const { return {{row->mPointId, row->value}}; }
    // "Use 800 Club Coins to ...?"
    std::string Question() const;

    // Const, so an offer keeps pointing to the same row from the selection to the confirmation.
    const Ref<const master_data::CharaTrainerLotteryReloadMasterObject> row;
};
class RelotteryOfferScrollItem : public ScrollItemBase<RelotteryOffer> {
public:
    Link<GrowthPriceItem> price;

protected:
    void SetDataProtected(const Ref<RelotteryOffer>& offer, CancellationToken) override {
        // Price() has exactly one entry, so the first is the whole price. If an offer ever cost
        // two kinds of points, the second would not appear here.
        price->SetData(GrowthPrice::ListOf(offer->Price()).First());
    }
};
class RelotteryOfferListUI : public SelectableUnPoolListUIBase<RelotteryOfferScrollItem, RelotteryOffer> {};

// The arguments name only the piece, so the offers have to be found by the modal itself. The
// window declares no result.
class UserAssistEquipmentRelotteryPointSelectionModal
    : public ModalBase<UserAssistEquipmentRelotteryPointSelectionModal> {
protected:
    Task<> OnPreOpen() override;
    // Shows the prices again: after a draw the player has fewer points.
    void OnOpened() override;

private:
    bool CanDraw(const Ref<RelotteryOffer>& offer) const;
    Task<> Draw(CancellationToken token);

    Link<UserAssistEquipmentIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<SkillListUI> skills;
    // The skills that each place can get.
    Link<SkillGroupScroll> drawableSkills;
    Link<RelotteryOfferListUI> offers;
    Link<PaymentUI> payment;
    Link<CommonButton> cancelButton;
    Link<CommonButton> confirmButton;
};

// The animation for new skills: the piece, a flash, and the piece again.
class AssistEquipmentRelotteryTransformUI : public Component {
public:
    // Both parameters are taken by value, so the coroutine keeps its own reference to the piece
    // while it waits.
    Task<> PlayAsync(Ref<common_data::UserAssistEquipmentData> equipment, CancellationToken token);

private:
    Link<UserAssistEquipmentIconUI> iconUI;
    Link<CanvasGroup> flash;
    Link<UITransitionAnimator> transition;
};

// Shows the price of a new draw, and sends the request.
class UserAssistEquipmentRelotteryConfirmationModal : public ModalBase<UserAssistEquipmentRelotteryConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // The window's result must keep two cases apart: no value means that nothing was drawn, while
    // an empty list means a draw without additional rewards.
    Task<> Draw(CancellationToken token);

    Link<OrnTextUI> questionText;
    Link<PaymentUI> payment;
    Link<CommonButton> cancelButton;
    Link<CommonButton> confirmButton;
    Link<AssistEquipmentRelotteryTransformUI> effect;
};

// The old skills arrive as a list of their own beside the piece's new data, so the caller has to
// keep them from before the draw. The prizes may be left out, and are then an empty list.
class UserAssistEquipmentRelotteryResultModal : public ModalBase<UserAssistEquipmentRelotteryResultModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UserAssistEquipmentIconUI> iconUI;
    Link<OrnTextUI> nameText;
    Link<SkillListUI> beforeSkills;
    Link<SkillListUI> afterSkills;
    Link<ExerciseCardListUI> exerciseCards;
    // Additional rewards, which a new draw sometimes brings.
    Link<UserRewardScroll> prizes;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
