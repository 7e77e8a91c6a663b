#include "engine_core/common_ui/points/point_icon_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PointIconUI)

Task<bool> PointIconUI::SetDataAsync(int64_t pointMId, CancellationToken token) {
    auto point = Tables().PointMaster().FindData(pointMId);
    return LoadAddressableAssetAndSetAsync(
        point ? addressables::AddressableAddressGetter::GetPointMainSpriteAddress(point->symbolName) : "",
        std::move(token));
}

}  // namespace engine_core::common_ui
