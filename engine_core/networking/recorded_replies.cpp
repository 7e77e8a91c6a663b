/*
 * Turns a recording into replies for a particular player, working on the text first and parsing it
 * as JSON last. The ids are replaced before the name, so digits in the player's name are never
 * taken for a recorded id.
 */
#include "engine_core/networking/recorded_replies.h"

#include "platform/data/json.h"
#include "platform/data/text.h"

namespace engine_core::networking {

namespace {

// Unlike std::isdigit, this comparison is also defined for negative char values, which bytes of
// UTF-8 may have.
bool IsDigit(char letter) {
    return '0' <= letter && letter <= '9';
}

// Replaces the ids in a text. Only whole numbers are replaced: the player's id itself, and the ids of his possessions,
// which have six more digits.
std::string WithIds(std::string_view text, int64_t playerId) {
    constexpr size_t DigitsOfAThing = 6;
    const std::string recorded = std::to_string(RecordedReplies::PlayerId), own = std::to_string(playerId);
    std::string result;
    for (size_t at = 0; at < text.size();) {
        if (!IsDigit(text[at])) {
            result += text[at++];
            continue;
        }
        size_t end = at;
        while (end < text.size() && IsDigit(text[end])) ++end;
        std::string_view number = text.substr(at, end - at);
        // With playerId 42, 100001 becomes 42 and 100001000007 becomes 42000007. 1000012 has seven
        // digits, neither six nor twelve, and stays.
        const bool isHis = number.starts_with(recorded) &&
                           (number.size() == recorded.size() || number.size() == recorded.size() + DigitsOfAThing);
        if (isHis)
            result.append(own).append(number.substr(recorded.size()));
        else
            result.append(number);
        at = end;
    }
    return result;
}

}  // namespace

std::vector<PreparedReply> RecordedReplies::For(std::string_view recording, int64_t playerId,
                                                const std::string& playerName) {
    // The name is replaced together with its quotes, since WriteJson brings its own and escapes
    // what the name contains.
    const std::string text =
        ReplaceAll(WithIds(recording, playerId), '"' + std::string(PlayerName) + '"', WriteJson(JsonValue(playerName)));
    auto replies = ReadJson<List<PreparedReply>>(text, "a recording");
    return {std::make_move_iterator(replies.begin()), std::make_move_iterator(replies.end())};
}

}  // namespace engine_core::networking
