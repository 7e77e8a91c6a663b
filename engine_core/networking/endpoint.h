#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine_core/engine_core.h"
#include "platform/record.h"

// ENDPOINT(HomeGetData, "home/getData") beside the records HomeGetDataAPIPost and HomeGetDataAPIResponse makes them an
// endpoint, called by HomeGetDataAPI::ConnectAsync (app_api_request.h). Its header must be included by one of
// endpoints/tables/*.cpp: only there does the compiler make the tables of these records, which everybody then shares.
#define ENDPOINT(Name, path)                                      \
    struct Name##Endpoint {                                       \
        using Post = Name##APIPost;                               \
        using Response = Name##APIResponse;                       \
        static const Endpoint entry;                              \
        static inline void (*onReply)(const Response&) = nullptr; \
    };                                                            \
    using Name##APIRequest = AppAPIRequest<Name##Endpoint>;       \
    using Name##API = EndpointAPI<Name##Endpoint>;                \
    DEFINE_ENDPOINT(Name, path)

#define DEFINE_ENDPOINT(Name, path)

// What the client does with every reply before the caller gets it, in the .cpp of whoever keeps the data:
//
//     ON_REPLY(GiftBoxReceive) { gifts.SetUnreceivedCount(response.unreceivedGiftCount); }
#define ON_REPLY(Name)                                                                       \
    static void Name##OnReply(const Name##APIResponse& response);                            \
    [[maybe_unused]] static const auto Name##Hook = Name##Endpoint::onReply = Name##OnReply; \
    static void Name##OnReply([[maybe_unused]] const Name##APIResponse& response)

namespace engine_core::networking {

// One operation of the server, for whoever knows only its path.
class Endpoint {
public:
    struct RecordType {
        const RecordInfo& (*info)();
        // Reads a record of this type and writes it with all its members: "{}" gives one with its defaults.
        std::string (*complete)(std::string_view json);
    };

    Endpoint(std::string_view path, RecordType post, RecordType response);
    Endpoint(const Endpoint&) = delete;

    // None if the server has no such operation.
    static const Endpoint* Find(std::string_view path);
    static const std::vector<const Endpoint*>& All();

    const std::string_view path;
    const RecordType post;
    const RecordType response;
};

template <class Endpoint>
class AppAPIRequest;
template <class Endpoint>
struct EndpointAPI;

}  // namespace engine_core::networking
