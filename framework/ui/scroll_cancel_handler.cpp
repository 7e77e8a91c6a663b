/*
 * Joins the cancel requests of the handlers found on an object and below it into one stream, or
 * returns a default stream if there are none.
 */
#include "framework/ui/scroll_cancel_handler.h"

#include "platform/objects/scene_object.h"

namespace framework {

Stream<> ScrollCancelRequestsOf(const SceneObject& object) {
    Stream<> all;
    bool isFirst = true;
    for (const Ref<IScrollCancelHandler>& handler : object.GetAllInChildren<IScrollCancelHandler>(true)) {
        Stream<> requests = handler->OnScrollCancelRequestedAsObservable();
        all = std::exchange(isFirst, false) ? requests : all.Merge(requests);
    }
    return all;
}

}  // namespace framework
