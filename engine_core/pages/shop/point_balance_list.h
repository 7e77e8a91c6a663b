#pragma once

#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/points/possession_point_ui.h"

namespace engine_core::pages {

struct PointOnSight {
    int64_t pointMId = 0;
};
class PointBalanceItem : public common_ui::ScrollItemBase<PointOnSight> {
protected:
    void SetDataProtected(const PointOnSight& point, CancellationToken) override {
        possession->InitializeAutoUpdateUI(point.pointMId);
    }

private:
    Link<common_ui::PossessionPointUI> possession;
};

// The player's balances of all points that matter on a screen.
class PointBalanceList : public common_ui::SelectableUnPoolListUIBase<PointBalanceItem, PointOnSight> {
public:
    // An id that comes several times is shown once.
    void Show(const List<int64_t>& pointMIds);
};

}  // namespace engine_core::pages
