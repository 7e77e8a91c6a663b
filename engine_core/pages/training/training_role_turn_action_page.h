#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/pages/training/training_page_bases.h"

namespace engine_core::pages {

// Something that the player can do in a turn.
struct TrainingTurnAction {
    std::string name;
    std::function<Task<>(TrainingRootPageManager&)> take;
};
class TrainingTurnActionItem : public common_ui::ScrollItemBase<TrainingTurnAction> {
public:
    Link<OrnTextUI> nameText;

protected:
    void SetDataProtected(const TrainingTurnAction& action, CancellationToken) override {
        nameText->SetPlainText(action.name);
    }
};
class TrainingTurnActionGrid
    : public common_ui::SelectablePoolScrollGridBase<TrainingTurnActionItem, TrainingTurnAction> {};

// A turn on the board: a roll of the dice, then a card for another one.
class TrainingRoleTurnActionPage : public TrainingTipPageBase {
public:
    Link<OrnTextUI> turnText;
    Link<TrainingTurnActionGrid> actions;

protected:
    Task<PageResult> OnPreOpen() override;

private:
    Task<> Take(TrainingTurnAction action);
    void ShowActions();
};

}  // namespace engine_core::pages
