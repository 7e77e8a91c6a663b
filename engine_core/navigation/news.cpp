/*
 * Keeps a list of conditions by name, filled by the NEWS_AT lines, and evaluates them anew at each
 * question without storing answers.
 */
#include "engine_core/navigation/news.h"

namespace engine_core {

namespace {

struct Entry {
    MainPageType section;
    News::Question areThere;
};
// The entries register themselves before `main` begins.
auto& Entries() {
    // Created at the first call, so registration works in whatever order the .cpp files are
    // initialized. The keys don't own their text; NEWS_AT passes literals, which last.
    static std::map<std::string_view, Entry> entries;
    return entries;
}

}  // namespace

News::News(MainPageType section, std::string_view name, Question areThere) {
    // A second entry with the same name replaces the first.
    Entries()[name] = {section, areThere};
}

bool News::AreThere(const std::string& name) {
    auto entry = Entries().find(name);
    if (entry == Entries().end()) throw InvalidOperationError("Nobody tells news by NEWS_AT(..., " + name + ")");
    return entry->second.areThere();
}

bool News::AreAnyAt(MainPageType section) {
    return std::ranges::any_of(
        Entries(), [&](const auto& entry) { return entry.second.section == section && entry.second.areThere(); });
}

}  // namespace engine_core
