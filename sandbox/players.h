#pragma once

#include <map>

#include "sandbox/player.h"

namespace sandbox {

// All players, each in a file of its own.
class Players {
public:
    // Without a folder they are forgotten at the end.
    explicit Players(std::string folder);

    // With the next free id.
    Player& Create();
    // None if there is no such player.
    Player* FindByAppToken(std::string_view appToken);
    Player* FindBySession(std::string_view loginId, std::string_view sessionId);
    void Save(const Player& player) const;
    void Delete(const Player& player);

    // What is stored of a token.
    static std::string DigestOf(std::string_view token);

private:
    std::string PathOf(const Player& player) const;

    std::string folder;
    std::map<int64_t, Player> players;
};

}  // namespace sandbox
