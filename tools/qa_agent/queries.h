#pragma once

#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// The objects that a tool knows, by their numbers, which are never 0. Each object is forgotten once the tool has given
// its number back as often as it got it.
class ObjectTable {
public:
    int32_t Register(const Ref<Object>& object);
    void Release(int32_t number);

    // The object with this number. Null if it is gone, or of another kind.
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

// Registers the functions that tell a tool about the screen. Single questions are answered in fractions of the screen,
// the list in pixels.
void RegisterQueries(RpcLink& link);

// All objects that a finger could touch now.
GetInteractableGameObjectsResponse FindInteractableObjects();

}  // namespace tools::qa_agent
