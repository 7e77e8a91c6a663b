#include "engine_core/pages/shop/point_balance_list.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(PointBalanceItem, possession)
COMPONENT(PointBalanceList)

void PointBalanceList::Show(const List<int64_t>& pointMIds) {
    auto points = List<PointOnSight>::Empty();
    for (int64_t id : pointMIds) {
        if (!points.Any(&PointOnSight::pointMId, id)) points.Add({id});
    }
    SetItemDataList(points);
}

}  // namespace engine_core::pages
