#pragma once

#include "sandbox/account.h"

namespace sandbox {

// All players, each in a folder of his own.
class Players {
public:
    // Without a folder they are forgotten at the end.
    explicit Players(std::string folder, bool beginWithVeterans = false);

    // One who begins, with the next free id.
    Player& Create();
    // None if there is no such player.
    Player* FindByAppToken(std::string_view appToken);
    Player* Find(int64_t id);
    // By what he types on another device: his transfer id or his mail address.
    Player* FindByTransferId(std::string_view transferIdOrMail);
    // The player who has linked this account of another company.
    Player* FindByLink(const PlatformLink& link);
    Player* FindByWebsiteToken(std::string_view token);
    Player* FindBySession(std::string_view loginId, std::string_view sessionId);
    void Delete(const Player& player);

    // The part of a token that is stored.
    static std::string DigestOf(std::string_view token);

private:
    void Add(int64_t id);
    std::string FolderOf(int64_t id) const;

    std::string folder;
    bool beginWithVeterans;
    int64_t nextId = 100001;
    std::map<int64_t, Player> players;
};

}  // namespace sandbox
