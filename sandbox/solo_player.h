#pragma once

#include "sandbox/call.h"

namespace sandbox {

// A player, and all that a server needs to answer him: for whoever plays without screens and without one.
struct SoloPlayer {
    explicit SoloPlayer(Beginner beginner, platform::DateTime now = framework::ServerDate::Now());
    SoloPlayer(const SoloPlayer&) = delete;

    Player& operator*() const { return *call.player; }
    Player* operator->() const { return call.player; }

    Players players;
    framework::RootPostData header;  // without a language: replies name what they tell by its key
    Mails mails{""};
    std::string address;
    Call call;
};

}  // namespace sandbox
