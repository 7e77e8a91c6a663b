/*
 * Turns each ENDPOINT line that follows it into a definition: the static entry with its path and
 * record types, and the code of the Connect methods. Both public methods end in one coroutine,
 * which sends the post through an AppAPIRequestBase and moves the reply out.
 */
#pragma once

// If this header is included before those of endpoints, they also define the endpoints, and don't only declare them.

#include "engine_core/networking/endpoint.h"

#undef DEFINE_ENDPOINT
// Takes the place of the empty macro. Only one .cpp file may compile a given endpoint header this
// way, because a second would define its entry twice.
#define DEFINE_ENDPOINT(Name, path, isOnce)                                           \
    static_assert(std::derived_from<Name##APIPost, AppAPIPostBase>);                  \
    static_assert(std::derived_from<Name##APIResponse, AppAPIResponseBase>);          \
    const Endpoint Name##Endpoint::entry{path, isOnce, RecordTypeOf<Name##APIPost>(), \
                                         RecordTypeOf<Name##APIResponse>()};          \
    template struct EndpointAPI<Name##Endpoint>;

namespace engine_core::networking {

template <class T>
Endpoint::RecordType RecordTypeOf() {
    // The deleter casts back to T, since a Record holds only a void pointer and couldn't destroy
    // the object otherwise.
    return {RecordOf<T>,
            [] { return Endpoint::Record(new T(), [](void* record) { delete static_cast<T*>(record); }); }};
}

template <class Endpoint>
Task<typename Endpoint::Response> EndpointAPI<Endpoint>::ConnectAsync(Post post, CancellationToken token) {
    return ConnectAsync(std::move(post), false, std::move(token));
}

template <class Endpoint>
Task<typename Endpoint::Response> EndpointAPI<Endpoint>::ConnectQuietlyAsync(Post post, CancellationToken token) {
    return ConnectAsync(std::move(post), true, std::move(token));
}

template <class Endpoint>
Task<typename Endpoint::Response> EndpointAPI<Endpoint>::ConnectAsync(Post post, bool isQuiet,
                                                                      CancellationToken token) {
    // The post lives in this coroutine's frame, so its address stays valid across the wait.
    auto request = New<AppAPIRequestBase>(Endpoint::entry, &post);
    request->isQuiet = isQuiet;
    co_await request->Connect(std::move(token));
    // The cast holds because the entry makes its response record from the same Response type.
    co_return std::move(*static_cast<Response*>(request->ResponseRecord()));
}

}  // namespace engine_core::networking
