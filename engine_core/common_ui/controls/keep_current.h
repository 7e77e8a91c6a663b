#pragma once

#include "platform/data/date_time.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// Calls the function at once, and again at the time that it returns, until the token is canceled. There is only one
// call at a time, and at most one each second. After a failure the next call follows in 10 s, then after twice the
// time, up to a minute. It also follows at once when the player returns to the game.
//
//     KeepCurrent(RxToken(), [this](CancellationToken token) { return AskForNewLines(std::move(token)); });
//
// The function should send quiet requests: see `ConnectQuietlyAsync`.
void KeepCurrent(CancellationToken token, std::function<Task<DateTime>(CancellationToken)> ask);

}  // namespace engine_core::common_ui
