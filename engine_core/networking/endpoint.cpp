/*
 * Keeps two registries that fill up while static objects are constructed: the endpoints, which can
 * be found by path, and the reply hooks, grouped by endpoint. It also reads and writes records
 * whose type is known only through the endpoint's function pointers.
 */
#include "engine_core/networking/endpoint.h"

#include "platform/data/json_text.h"

namespace engine_core::networking {

namespace {

// A local static is built at first use, so endpoints can register in whatever order the .cpp files
// are initialized.
std::vector<const Endpoint*>& Entries() {
    static std::vector<const Endpoint*> entries;
    return entries;
}

// The functions are registered before `main`, when the endpoints themselves may not exist yet. So only their addresses
// are used.
auto& Hooks() {
    // The multimap sorts by file path, and functions of the same file keep the order of their
    // registration.
    static std::unordered_map<const Endpoint*, std::multimap<std::string_view, ReplyHook::Function>> hooks;
    return hooks;
}

}  // namespace

Endpoint::Record Endpoint::RecordType::Read(std::string_view json, std::string_view source) const {
    Record record = make();
    ReadJson(info(), record.get(), json, source);
    return record;
}

std::string Endpoint::RecordType::Write(const void* record) const {
    return WriteJson(info(), record);
}

Endpoint::Endpoint(std::string_view path, bool isOnce, RecordType post, RecordType response)
    : path(path), isOnce(isOnce), post(post), response(response) {
    Entries().push_back(this);
}

const std::vector<const Endpoint*>& Endpoint::All() {
    return Entries();
}

const Endpoint* Endpoint::Find(std::string_view path) {
    // The map is built at the first call and never again, so an endpoint constructed later isn't
    // found. If two have the same path, the one registered first wins.
    static const auto byPath = [] {
        std::unordered_map<std::string_view, const Endpoint*> map;
        for (const Endpoint* endpoint : All()) map.emplace(endpoint->path, endpoint);
        return map;
    }();
    auto found = byPath.find(path);
    return found == byPath.end() ? nullptr : found->second;
}

ReplyHook::ReplyHook(const Endpoint& endpoint, std::string_view file, Function function) {
    Hooks()[&endpoint].emplace(file, function);
}

void ReplyHook::TellAll(const Endpoint& endpoint, const void* response) {
    // Uses find and not the subscript, so that an endpoint without hooks gets no empty entry.
    auto found = Hooks().find(&endpoint);
    if (found == Hooks().end()) return;
    for (const auto& [file, function] : found->second) function(response);
}

}  // namespace engine_core::networking
