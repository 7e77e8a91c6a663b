#pragma once

#include "sandbox/call.h"

namespace sandbox {

// A player with everything that the server's functions need to answer him. It is for programs that play without screens
// and without a running server.
struct SoloPlayer {
    explicit SoloPlayer(Beginner beginner, platform::DateTime now = framework::ServerDate::Now());
    SoloPlayer(const SoloPlayer&) = delete;

    Player& operator*() const { return *call.player; }
    Player* operator->() const { return call.player; }

    Players players;
    framework::RootPostData header;  // has no language: replies name texts by their keys
    Mails mails{""};
    std::string address;
    Call call;
};

}  // namespace sandbox
