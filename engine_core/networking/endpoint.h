#pragma once

#include "engine_core/networking/app_api_request.h"

// Makes an endpoint of the records HomeGetDataAPIPost and HomeGetDataAPIResponse. ENDPOINT(HomeGetData, "home/getData")
// belongs beside them:
//
//     HomeGetDataAPIResponse home = co_await HomeGetDataAPI::ConnectAsync({.ignoreUpdate = 1}, token);
//
// When the task ends, the reply has already been applied to the client's data. Use ENDPOINT_ONCE if the endpoint takes
// something from the player: even if the request has to be sent several times, the server applies it only once.
//
// This only declares the endpoint, which compiles quickly. define_endpoints.h makes the definition.
#define ENDPOINT(Name, path) DECLARE_ENDPOINT(Name, path, false)
#define ENDPOINT_ONCE(Name, path) DECLARE_ENDPOINT(Name, path, true)
#define DECLARE_ENDPOINT(Name, path, isOnce)                \
    struct Name##Endpoint {                                 \
        using Post = Name##APIPost;                         \
        using Response = Name##APIResponse;                 \
        static const Endpoint entry;                        \
    };                                                      \
    using Name##APIRequest = AppAPIRequest<Name##Endpoint>; \
    using Name##API = EndpointAPI<Name##Endpoint>;          \
    DEFINE_ENDPOINT(Name, path, isOnce)

#define DEFINE_ENDPOINT(Name, path, isOnce)

// Runs for each reply of an endpoint before the caller gets it. It belongs in the .cpp file of the class that keeps the
// data:
//
//     ON_REPLY(GiftBoxReceive) { gifts.SetUnreceivedCount(response.unreceivedGiftCount); }
//
// Several files can use the same reply. They are called in the order of their paths, but shouldn't depend on each
// other.
#define ON_REPLY(Name)                                                                                  \
    static void Name##OnReply(const Name##APIResponse& response);                                       \
    static const ::engine_core::networking::ReplyHook Name##Hook{                                       \
        Name##Endpoint::entry, __FILE__,                                                                \
        [](const void* response) { Name##OnReply(*static_cast<const Name##APIResponse*>(response)); }}; \
    static void Name##OnReply([[maybe_unused]] const Name##APIResponse& response)

namespace engine_core::networking {

// An endpoint of the server, for code that only knows its path.
class Endpoint {
public:
    // A record whose type is only known to the endpoint.
    using Record = std::unique_ptr<void, void (*)(void*)>;
    struct RecordType {
        const RecordInfo& (*info)();
        Record (*make)();

        Record Read(std::string_view json, std::string_view source = {}) const;
        std::string Write(const void* record) const;
    };

    Endpoint(std::string_view path, bool isOnce, RecordType post, RecordType response);
    Endpoint(const Endpoint&) = delete;

    // Null if the server has no such operation.
    static const Endpoint* Find(std::string_view path);
    static const std::vector<const Endpoint*>& All();

    const std::string_view path;
    const bool isOnce;
    const RecordType post;
    const RecordType response;
};

class ReplyHook {
public:
    using Function = void (*)(const void* response);
    ReplyHook(const Endpoint& endpoint, std::string_view file, Function function);
    static void TellAll(const Endpoint& endpoint, const void* response);
};

}  // namespace engine_core::networking
