/*
 * Keeps prepared replies in one static list and hands them out by path. PrepareReplies puts a
 * preparation at the front and returns the hold that keeps it in use. Next searches from the
 * front, so a newer preparation hides an older one with the same path.
 */
#include "engine_core/networking/prepared_replies.h"

#include <list>

namespace engine_core::networking {

namespace {

// isUsed runs parallel to replies: both have the same length, and an index means the same reply in
// both.
struct Preparation {
    std::vector<PreparedReply> replies;
    std::vector<bool> isUsed;
    Holds holds;
};

// All preparations, the newest first. Those that nobody holds any more don't count, and are removed by the next one.
std::list<Preparation>& Preparations() {
    static std::list<Preparation> preparations;
    return preparations;
}

}  // namespace

ScopedHold PrepareReplies(std::vector<PreparedReply> replies) {
    Preparations().remove_if([](const Preparation& each) { return !each.holds.AreAny(); });
    Preparation& preparation = Preparations().emplace_front();
    // The size has to be read before the replies are moved away.
    preparation.isUsed.resize(replies.size());
    preparation.replies = std::move(replies);
    return preparation.holds.Take();
}

Optional<JsonText> PreparedReplies::Next(std::string_view path) {
    for (Preparation& preparation : Preparations()) {
        if (!preparation.holds.AreAny()) continue;
        bool isPrepared = false;
        for (size_t i = 0; i < preparation.replies.size(); ++i) {
            const PreparedReply& each = preparation.replies[i];
            if (each.path != path) continue;
            isPrepared = true;
            if (preparation.isUsed[i]) continue;
            preparation.isUsed[i] = !each.repeats;
            return each.reply;
        }
        // Reached when this preparation knows the path but its replies are used up. Older ones
        // aren't asked: with one reply here and one in an older preparation, the second request
        // throws.
        if (isPrepared) throw InvalidOperationError("No more replies are prepared for \"" + std::string(path) + "\"");
    }
    return {};
}

// Also true when the replies are used up, in which case Next throws.
bool PreparedReplies::AreFor(std::string_view path) {
    return std::ranges::any_of(Preparations(), [&](const Preparation& each) {
        return each.holds.AreAny() && std::ranges::find(each.replies, path, &PreparedReply::path) != each.replies.end();
    });
}

}  // namespace engine_core::networking
