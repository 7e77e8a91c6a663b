#pragma once

#include "framework/core/server_date.h"
#include "sandbox/call.h"

namespace sandbox {

// An event in a club's history. Its wording depends on the reader's language.
struct ClubNews {
    int64_t event = 0;
    List<std::string> arguments;
    framework::ServerDate createdAt;
};
RECORD(ClubNews, event, arguments, createdAt)

struct ClubLine {
    int64_t id = 0;
    int64_t playerId = 0;
    int64_t type = 0;
    std::string text;
    List<std::string> arguments;  // only for lines of the town's people
    framework::ServerDate createdAt;
};
RECORD(ClubLine, id, playerId, type, text, arguments, createdAt)

struct ClubChat {
    int64_t clubId = 0;  // only used in the part that all clubs once shared
    List<ClubLine> lines;  // oldest first
    List<ClubNews> news;  // newest first
    int64_t lastId = 0;
    List<std::string> newcomers;  // new members who haven't been greeted yet
    int64_t scorer = 0;  // the scorer of the last evening, until somebody mentions him
    framework::ServerDate scoredAt;
};
RECORD(ClubChat, clubId, lines, news, lastId, newcomers, scorer, scoredAt)
WORLD_PART_WITH_ID(ClubChat, "club_chat")

// The chats of all clubs once lay in one part. A start gives each club its own.
struct ClubChats {
    List<ClubChat> chats;
};
RECORD(ClubChats, chats)
WORLD_PART(ClubChats, "club_chats")

}  // namespace sandbox
