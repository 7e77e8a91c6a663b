#pragma once

#include "sandbox/call.h"

namespace app {

// A player, and all that a server needs to answer him: for commands that play without screens and without a server.
struct SoloPlayer {
    explicit SoloPlayer(sandbox::Beginner beginner, platform::DateTime now = framework::ServerDate::Now());
    SoloPlayer(const SoloPlayer&) = delete;

    sandbox::Player& operator*() const { return *call.player; }
    sandbox::Player* operator->() const { return call.player; }

    sandbox::Players players;
    framework::RootPostData header;  // without a language: replies name what they tell by its key
    sandbox::Mails mails{""};
    std::string address;
    sandbox::Call call;
};

}  // namespace app
