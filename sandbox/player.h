#pragma once

#include <vector>

#include "sandbox/parts.h"

// The server stores a player in parts. Each is a record that belongs to one feature:
//
//     struct Diary {
//         List<std::string> entries;
//     };
//     RECORD(Diary, entries)
//     PLAYER_PART(Diary, "diary")
//
//     call.player->Edit<Diary>().entries.Add(call.Date(call.now));
//     if (call.player->Get<Diary>().entries.IsEmpty()) ...
//
// A new player's part gets its members from sandbox/world/starter.json, by their names, so no two parts may have a
// member of the same name. A part with ids that must be unique among all players assigns them in a function `void
// Begin(int64_t playerId)`. A part that was lost begins anew; if it has to report that, it has a function `void
// BeginAnew()`. `void Mend()` corrects what older versions have stored, whenever the part is read. Large data that
// seldom change get a part of their own, since each change stores the whole part.
#define PLAYER_PART(Type, name)                                                    \
    inline const ::sandbox::PlayerPart Type##Part(::sandbox::PartFor<Type>(name)); \
    inline const ::sandbox::PlayerPart& PartOf(const Type*) {                      \
        return Type##Part;                                                         \
    }

namespace sandbox {

struct PlayerPart : Part {
    explicit PlayerPart(const Part& part);
    PlayerPart(const PlayerPart&) = delete;

    static const std::vector<const PlayerPart*>& All();
};

class Player : public WithParts<PlayerPart> {
public:
    using WithParts::WithParts;

    // A new player has what the file says, in parts of his own.
    void BeginWith(const std::string& file);

private:
    std::any Begun(const Part& part) const override;
};

}  // namespace sandbox
