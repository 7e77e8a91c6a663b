#pragma once

#include "engine_core/networking/app_api_request.h"

// ENDPOINT(HomeGetData, "home/getData") beside the records HomeGetDataAPIPost and HomeGetDataAPIResponse makes them an
// endpoint:
//
//     HomeGetDataAPIResponse home = co_await HomeGetDataAPI::ConnectAsync({.ignoreUpdate = 1}, token);
//
// The reply has been applied to the client's data when the task ends. An endpoint that takes something from the player
// is an ENDPOINT_ONCE: the server applies it once, however often it has to be sent.
//
// This only declares it, which is quick to compile; define_endpoints.h has the rest.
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

// Runs for every reply before the caller gets it. It belongs in the .cpp of whoever keeps the data:
//
//     ON_REPLY(GiftBoxReceive) { gifts.SetUnreceivedCount(response.unreceivedGiftCount); }
//
// Several features may wait for the same reply, each in a file of its own. They are told in the order of the paths of
// these files, and don't rely on each other.
#define ON_REPLY(Name)                                                                                  \
    static void Name##OnReply(const Name##APIResponse& response);                                       \
    static const ::engine_core::networking::ReplyHook Name##Hook{                                       \
        Name##Endpoint::entry, __FILE__,                                                                \
        [](const void* response) { Name##OnReply(*static_cast<const Name##APIResponse*>(response)); }}; \
    static void Name##OnReply([[maybe_unused]] const Name##APIResponse& response)

namespace engine_core::networking {

// An operation of the server, for code that only knows its path.
class Endpoint {
public:
    // A record whose type only the endpoint knows.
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
