#pragma once

#include <string>

#include "sandbox/player.h"

namespace sandbox {

// Letters that the server would send by mail. They are saved in a folder that only the owner of this machine's account
// can read, and the log tells where.
class Mails {
public:
    // Without a folder nothing is sent.
    explicit Mails(std::string folder) : folder(std::move(folder)) {}

    // Saves a letter to a player, in place of the last one to him.
    void Send(const Player& player, const std::string& address, const std::string& text) const;
    // Deletes the last letter to a player who has left.
    void Forget(int64_t playerId) const;
    // Saves a letter from a player. If it comes again, because its answer got lost, it is saved only once.
    void Receive(const std::string& text) const;

private:
    std::string PathOf(const std::string& name) const;
    void Keep(const std::string& name, const std::string& text) const;

    std::string folder;
};

}  // namespace sandbox
