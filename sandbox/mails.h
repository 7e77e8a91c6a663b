#pragma once

#include <string>

#include "sandbox/player.h"

namespace sandbox {

// There is no mail here. What the server would send lies in a folder that only the owner of this machine's account can
// read, and the log tells where.
class Mails {
public:
    // Without a folder nothing is sent.
    explicit Mails(std::string folder) : folder(std::move(folder)) {}

    // The newest one for each player stays.
    void Send(const Player& player, const std::string& address, const std::string& text) const;
    // A letter from a player. One that comes again, because its answer got lost, is kept once.
    void Receive(const std::string& text) const;

private:
    void Keep(const std::string& name, const std::string& text) const;

    std::string folder;
};

}  // namespace sandbox
