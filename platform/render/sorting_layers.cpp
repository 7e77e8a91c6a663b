/*
 * Keeps the layer names in one list for the whole program and finds a name's index.
 */
#include "platform/render/sorting_layers.h"

namespace platform {
namespace {

List<std::string>& Layers() {
    static auto* names = new List<std::string>{"Default"};
    return *names;
}

}  // namespace

void SortingLayers::Set(List<std::string> names) {
    Layers() = std::move(names);
}

int32_t SortingLayers::IndexOf(std::string_view name) {
    int32_t index = Layers().FindIndex([&](const std::string& known) { return known == name; });
    // If even "Default" is missing, -1 becomes 0, which also ends the recursion.
    return index >= 0 || name == "Default" ? std::max(index, 0) : IndexOf("Default");
}

}  // namespace platform
