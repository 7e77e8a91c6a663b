#pragma once

namespace sandbox {

// Who a player is when he comes to a server for the first time.
enum class Beginner {
    Starter,  // has been here for some weeks, as everybody in town
    Veteran,  // for years: everything is open to him, and he owns plenty
    Newcomer,  // knows nothing of the game yet: the tutorial waits for him
    Graduate  // a newcomer who has skipped it
};

}  // namespace sandbox
