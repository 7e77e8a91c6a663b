#include "engine_core/common_ui/controls/part_holder.h"

#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(PartHolder)

Task<Ref<SceneObject>> PartHolder::ShowAsync(std::string address, CancellationToken token) {
    CancellationToken run = currentLoad.Renew(token);
    if (address == shownAddress) co_return part;
    if (part) Destroy(part.get());
    part = {};
    shownAddress.clear();
    if (address.empty()) co_return part;
    Ref<SceneObject> original =
        co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SceneObject>(address, run);
    run.ThrowIfCancelled();
    if (original) part = Copy(original.get(), &Owner());
    shownAddress = address;
    co_return part;
}

}  // namespace engine_core::common_ui
