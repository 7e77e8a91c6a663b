#pragma once

#include "sandbox/call.h"
#include "sandbox/clubs.h"

namespace sandbox {

// What clubs of the town and their members say (sandbox/world/clubs.json), in the language of the call.
class ClubWords {
public:
    // A club of the town begins with its own ways.
    static void Settle(Club& club);
    static std::string IntroductionOf(const Call& call, const Club& club);
    static std::string CommentOf(const Call& call, const Club& club);
    static std::string BoardOf(const Call& call, const Club& club);
    static std::string Invitation(const Call& call, int64_t number);

    // How lines of this kind are stored; whoever reads them reads his own language.
    enum class Line { Welcome, Answer, Scorer };
    static std::string KeyOf(Line line, int64_t number);
    // An argument of such lines: each reader knows him by his own name.
    static std::string Character(int64_t mCharaId);
    static std::string Event(const Call& call, int64_t event, const List<std::string>& arguments);
    // A text that nobody of the town has written stays as it is.
    static std::string Say(const Call& call, const std::string& text, const List<std::string>& arguments);
};

}  // namespace sandbox
