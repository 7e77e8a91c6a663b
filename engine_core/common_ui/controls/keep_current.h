#pragma once

#include "platform/data/date_time.h"
#include "platform/tasks/task.h"

namespace engine_core::common_ui {

// Asks at once, and again at the server's time that it answers, one at a time and at most once a second, until the
// token ends. After a failed request it asks again in 10 s, then after twice the time, at most a minute; and at once
// when the game comes back.
//
//     KeepCurrent(RxToken(), [this](CancellationToken token) { return AskForNewLines(std::move(token)); });
//
// What it does is a quiet request: see `ConnectQuietlyAsync`.
void KeepCurrent(CancellationToken token, std::function<Task<DateTime>(CancellationToken)> ask);

}  // namespace engine_core::common_ui
