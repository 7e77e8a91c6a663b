#pragma once

#include "sandbox/call.h"
#include "sandbox/clubs.h"

namespace sandbox {

// The people of the town: the made-up coaches among whom real players live (sandbox/world/people.json). Each is a
// player like any other, with characters and teams, but nobody ever logs in as one of them.
class People {
public:
    // All people of the town, by their ids.
    static const std::map<int64_t, Player>& All();

    // A person's introduction, and the words with which people begin a chat or answer in one, in the language of the
    // call.
    static std::string IntroductionOf(const Call& call, const Player& person);
    static std::string Greeting(const Call& call, int64_t number);
    static std::string ReplyTo(const Call& call, int64_t number);
    // Translates what these people say. Any other text stays as it is.
    static std::string Translate(const Call& call, const std::string& text);
    // The data of a person's club. Without a club its id is 0.
    static networking::GuildGuildSummary GuildOf(const Call& call, const Player& person);
};

// The town's people, and all players of this server who are past their first questions.
List<const Player*> Everybody(const Call& call);
// Whether a search for the wanted text finds this name. It ignores upper and lower case.
bool IsFoundBy(const std::string& name, const std::string& wanted);
// The player's club, or null without one.
const Club* ClubOf(const Call& call, int64_t playerId);
// The id of the player's club, or 0 without one.
int64_t ClubIdOf(const Call& call, int64_t playerId);

// The details in a player's profile. Others don't see the value of a country that he hides.
List<networking::UserProfileUserStatusExtension> ExtensionsOf(const Call& call, const Player& person);

// The game's characters are two elevens. This is the one who plays in the same place of the other eleven.
int64_t CounterpartOf(int64_t mCharaId);

// The player with this id, whether a real one or one of the town's people. Null if nobody has it.
const Player* FindIfThere(const Call& call, int64_t id);
// The same, but refuses an id that nobody has.
const Player& FindAnybody(const Call& call, int64_t id);

}  // namespace sandbox
