#pragma once

#include "sandbox/call.h"
#include "sandbox/clubs.h"

namespace sandbox {

// What clubs of the town and their members say (sandbox/world/clubs.json), in the language of the call.
class ClubWords {
public:
    // Sets up a new club of the town with its own style of play, language and rules for joining.
    static void Settle(Club& club);
    static std::string IntroductionOf(const Call& call, const Club& club);
    static std::string CommentOf(const Call& call, const Club& club);
    static std::string BoardOf(const Call& call, const Club& club);
    static std::string Invitation(const Call& call, int64_t number);

    // The text by which such a line is stored. Each player reads it in his own language.
    enum class Line { Welcome, Answer, Scorer };
    static std::string KeyOf(Line line, int64_t number);
    // A character as an argument of such a line, so that each player reads the name in his own language.
    static std::string Character(int64_t mCharaId);
    static std::string Event(const Call& call, int64_t event, const List<std::string>& arguments);
    // A stored line in the language of the call. Texts that aren't the town's own stay as they are.
    static std::string Say(const Call& call, const std::string& text, const List<std::string>& arguments);
};

}  // namespace sandbox
