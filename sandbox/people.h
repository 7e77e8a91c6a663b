#pragma once

#include "sandbox/call.h"
#include "sandbox/clubs.h"

namespace sandbox {

// The other coaches of the world (sandbox/world/people.json). Each is a player like any other, with characters and
// teams; only nobody ever logs in as him.
class People {
public:
    // By their ids.
    static const std::map<int64_t, Player>& All();

    // What he says of himself, writes when he thinks of somebody and answers in a chat, in the language of the call.
    static std::string IntroductionOf(const Call& call, const Player& person);
    static std::string Greeting(const Call& call, int64_t number);
    static std::string ReplyTo(const Call& call, int64_t number);
    // Only what these people say; else the text itself.
    static std::string Translate(const Call& call, const std::string& text);
    // None has the id 0.
    static networking::GuildGuildSummary GuildOf(const Call& call, const Player& person);
};

// The town's people, and all players of this server who are past their first questions.
List<const Player*> Everybody(const Call& call);
// Whether a search for the wanted text finds this name. Capitals don't matter.
bool IsFoundBy(const std::string& name, const std::string& wanted);
// None without one.
const Club* ClubOf(const Call& call, int64_t playerId);
// 0 without one.
int64_t ClubIdOf(const Call& call, int64_t playerId);

// What he says of himself beside his name. To others a hidden country goes without its value.
List<networking::UserProfileUserStatusExtension> ExtensionsOf(const Call& call, const Player& person);

// The game's characters are two elevens: who plays in the same place of the other one.
int64_t CounterpartOf(int64_t mCharaId);

// The player with this id, one of the people or a real one; none if nobody has it.
const Player* FindIfThere(const Call& call, int64_t id);
// The same, but refuses an id that nobody has.
const Player& FindAnybody(const Call& call, int64_t id);

}  // namespace sandbox
