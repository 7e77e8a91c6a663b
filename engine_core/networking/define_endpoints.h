#pragma once

// For endpoints/tables/*.cpp, before any other header: the headers that follow define the endpoints they declare.

#include "engine_core/networking/endpoint.h"
#include "platform/data/json.h"

#undef DEFINE_ENDPOINT
#define DEFINE_ENDPOINT(Name, path, isOnce)                                           \
    const Endpoint Name##Endpoint::entry{path, isOnce, RecordTypeOf<Name##APIPost>(), \
                                         RecordTypeOf<Name##APIResponse>()};

namespace engine_core::networking {

template <class T>
Endpoint::RecordType RecordTypeOf() {
    return {RecordOf<T>, [](void* record) { *static_cast<T*>(record) = T(); },
            [](std::string_view json) { return WriteJson(ReadJson<T>(json)); }};
}

}  // namespace engine_core::networking
