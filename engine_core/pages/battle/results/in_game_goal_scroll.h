#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/pages/battle/stage/battle_display_data.h"

namespace engine_core::pages {

// A row with a goal of each team. Each goal has its minute and the scorer.
class InGameGoalScrollItem : public common_ui::ScrollItemBase<InGameGoalScrollRowData> {
public:
    Link<SceneObject> playerGoal;
    Link<OrnTextUI> playerTimeText;
    Link<OrnTextUI> playerNameText;
    Link<SceneObject> enemyGoal;
    Link<OrnTextUI> enemyTimeText;
    Link<OrnTextUI> enemyNameText;

protected:
    void SetDataProtected(const InGameGoalScrollRowData& row, CancellationToken rxToken) override;
};
class InGameGoalScroll : public common_ui::SelectablePoolScrollGridBase<InGameGoalScrollItem, InGameGoalScrollRowData> {
};

}  // namespace engine_core::pages
