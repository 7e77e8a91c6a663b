#pragma once

#include "framework/api/api_exception.h"

namespace framework {

// Waits for a request that may fail. After a failure the caller goes on without a reply, unless its token has been
// canceled.
//
//     auto reply = co_await TryRequest(RankingGetGuildAPI::ConnectQuietlyAsync({}, token), token);
//     if (reply) Show(reply->ranking);
template <class T>
Task<Optional<T>> TryRequest(Task<T> request, CancellationToken token) {
    try {
        co_return co_await std::move(request);
    } catch (const APIException&) {
        token.ThrowIfCancelled();
    }
    co_return std::nullopt;
}

// The same for a task without a result. Returns whether it has succeeded.
inline Task<bool> TryRequest(Task<> request, CancellationToken token) {
    try {
        co_await std::move(request);
        co_return true;
    } catch (const APIException&) {
        token.ThrowIfCancelled();
    }
    co_return false;
}

}  // namespace framework
