#pragma once

#include "engine_core/engine_core.h"
#include "platform/streams/stream.h"

namespace platform {
class Selectable;
}

namespace engine_core::extensions {

using AsyncClickAction = std::function<Task<>(CancellationToken)>;

namespace detail {
Subscription BindClicks(const Selectable& button, const Stream<>& clicks, AsyncClickAction asyncAction,
                        bool ignoreLock);
}

// Runs an action for each click of a common button. Only one action runs at a time in the whole game: clicks on other
// buttons bound here are dropped meanwhile, except with `ignoreLock`; further clicks on the same one always are.
//
// Ending the subscription cancels the action's token. It ends with the button.
template <class CommonButton>
Subscription OnClickAsObservableAsync(const CommonButton& button, AsyncClickAction asyncAction,
                                      bool ignoreLock = false) {
    return detail::BindClicks(button, button.OnClickAsObservable(), std::move(asyncAction), ignoreLock);
}

}  // namespace engine_core::extensions
