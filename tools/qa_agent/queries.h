#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Objects by the numbers that a tool knows them by, never 0. Each counts how often it was given out, and is forgotten
// when it was given back as often.
class ObjectTable {
public:
    int32_t Register(const Ref<Object>& object);
    void Release(int32_t number);

    // None for one that is gone, or of another kind.
    template <class T>
    Ref<T> Get(int32_t number) const {
        auto found = entries.find(number);
        return found == entries.end() ? Ref<T>() : As<T>(found->second.object.Get());
    }

private:
    struct Entry {
        Link<Object> object;
        int32_t count = 0;
    };
    std::map<int32_t, Entry> entries;
    int32_t last = 0;
};

// What a tool asks about the screen. Single questions answer in shares of the screen, the list in pixels.
void RegisterQueries(RpcLink& link);

// All that a finger would reach right now.
GetInteractableGameObjectsResponse FindInteractableObjects();

}  // namespace tools::qa_agent
