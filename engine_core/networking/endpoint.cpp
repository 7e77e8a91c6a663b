#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

namespace {

std::vector<const Endpoint*>& Entries() {
    static std::vector<const Endpoint*> entries;
    return entries;
}

}  // namespace

Endpoint::Endpoint(std::string_view path, RecordType post, RecordType response)
    : path(path), post(post), response(response) {
    Entries().push_back(this);
}

const std::vector<const Endpoint*>& Endpoint::All() {
    return Entries();
}

const Endpoint* Endpoint::Find(std::string_view path) {
    static const auto byPath = [] {
        std::unordered_map<std::string_view, const Endpoint*> map;
        for (const Endpoint* endpoint : All()) map.emplace(endpoint->path, endpoint);
        return map;
    }();
    auto found = byPath.find(path);
    return found == byPath.end() ? nullptr : found->second;
}

}  // namespace engine_core::networking
