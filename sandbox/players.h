#pragma once

#include <set>

#include "sandbox/account.h"
#include "sandbox/beginner.h"
#include "sandbox/world.h"

namespace sandbox {

// All players, and the world that they share.
class Players {
public:
    // Without a folder nothing is saved beyond the life of the server.
    explicit Players(const std::string& folder, Beginner beginner = Beginner::Starter);
    Players(const Players&) = delete;

    World& TheWorld() { return world; }
    Beginner WhoBegins() const { return beginner; }

    // Stores all edits, whoever's they are: all of them or none, even if the server is killed or its disk fills up
    // meanwhile. An error means that nothing has changed.
    void Keep();
    // Takes back everything since the last `Keep`, also the players created since then.
    void Undo();
    bool IsEdited() const;
    // Makes a copy of everything, for a later start that finds it damaged.
    void Copy();

    // Creates a player, with the next free id.
    Player& Create();
    // These functions return null if there is no such player.
    Player* FindByAppToken(std::string_view appToken);
    Player* Find(int64_t id);
    List<const Player*> All() const;
    // Japanese input methods can write letters twice as wide, and a minus sign for a hyphen. Both mean the same as the
    // narrow letters and the plain hyphen, which are stored.
    static std::string Narrow(std::string_view typed);
    // Finds a player by what he types on another device: his transfer id or his mail address.
    Player* FindByTransferId(std::string_view transferIdOrMail);
    // The player who has linked this account of another company.
    Player* FindByLink(const PlatformLink& link);
    Player* FindByWebsiteToken(std::string_view token);
    Player* FindBySession(std::string_view loginId, std::string_view sessionId);
    // The time of a player's last call since the server has started. It isn't stored, or each call would be an edit.
    void NoteCall(const Player& player, platform::DateTime now) { lastCalls[player.Id()] = now; }
    Optional<platform::DateTime> LastCallOf(int64_t id) const;
    // Deletes a player. This is final with the next `Keep`.
    void Delete(const Player& player);

    // The digest of a token. Only this is stored, never the token.
    static std::string DigestOf(std::string_view token);

private:
    const std::string folder;
    const Beginner beginner;
    const std::unique_ptr<PartStore> store;
    World world;
    std::map<int64_t, Player> players;
    std::map<int64_t, platform::DateTime> lastCalls;
    std::set<int64_t> created, deleted;  // since the last `Keep`
};

}  // namespace sandbox
