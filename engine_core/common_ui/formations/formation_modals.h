/*
 * Declares the dialogs for a team's strategy, formation and leader, with the rows and lists that
 * two of them scroll through. A modal builds row values, the scroll passes each to an item's
 * SetDataProtected, and taps bring the row back to the modal. The windows' arguments and results
 * are declared in formation_windows.h, so callers don't need these classes.
 */
#pragma once

#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/formations/formation_windows.h"
#include "engine_core/common_ui/formations/team_power_ui.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

struct StrategyRow {
    in_games::DeckStrategy strategy = in_games::DeckStrategy::None;
    // Marks the choice in force when the dialog opened. It drives the badge, and a tap on such a
    // row closes without a result.
    bool isCurrent = false;
};
class StrategySelectScrollItem : public ScrollItemBase<StrategyRow> {
protected:
    void SetDataProtected(const StrategyRow& row, CancellationToken rxToken) override;

private:
    Link<OrnTextUI> strategyNameText;
    Link<SceneObject> selectedBadgeObject;
};
class StrategySelectScroll : public SelectablePoolScrollGridBase<StrategySelectScrollItem, StrategyRow> {};

class StrategySelectModal : public ModalBase<StrategySelectModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<StrategySelectScroll> strategies;
    Link<CommonButton> closeButton;
};

// A formation with what the team would be worth in it.
struct FormationRow {
    // The whole team and not just an id, since the row shows dots, name and power, and holding it
    // opens the team's details.
    common_data::Formation team;
    bool isCurrent = false;
};
class FormationSettingScrollItem : public ScrollItemBase<FormationRow> {
protected:
    void SetDataProtected(const FormationRow& row, CancellationToken rxToken) override;

private:
    Link<FormationDotsUI> dotsUI;
    Link<OrnTextUI> formationNameText;
    Link<OrnTextUI> descriptionText;
    Link<TeamPowerUI> combatPower;
    Link<SceneObject> selectedBadge;
};
class FormationSettingScroll : public SelectablePoolScrollGridBase<FormationSettingScrollItem, FormationRow> {};

class FormationSettingModal : public ModalBase<FormationSettingModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // Answers with the row's formation id, but only after the user has confirmed the change.
    Task<> Choose(FormationRow row, CancellationToken token);

    Link<FormationSettingScroll> formationScroll;
    Link<CommonButton> closeButton;
};

class FormationDeckCaptainSettingModal : public ModalBase<FormationDeckCaptainSettingModal> {
protected:
    Task<> OnPreOpen() override;

private:
    // The team with the captain chosen so far. It starts as the argument's team and is read again
    // when the user applies.
    common_data::Formation team;

    Link<FormationDeckUI> formationDeckUI;
    Link<CommonButton> closeButton;
    Link<CommonButton> applyButton;
};

class FormationChangeConfirmationModal : public ModalBase<FormationChangeConfirmationModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<FormationDeckUI> formationDeckUI;
    Link<OrnTextUI> formationNameText;
    Link<TeamPowerUI> beforeCombatPower;
    // Both powers are calculated from the two teams in the arguments; nothing is requested for
    // them.
    Link<TeamPowerUI> afterCombatPower;
    Link<OrnTextUI> diffCombatPowerText;
    Link<CommonButton> closeButton;
    Link<CommonButton> applyButton;
};

}  // namespace engine_core::common_ui
