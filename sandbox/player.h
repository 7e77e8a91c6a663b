#pragma once

#include <vector>

#include "sandbox/parts.h"

// What the server keeps of a player lies in parts, each a record that belongs to one feature and is stored by itself:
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
// At first it holds what sandbox/world/starter.json says of its members; no two parts share the name of one. A part
// with ids that nobody else may have makes them the player's own in a function `void Begin(int64_t playerId)`. One that
// was lost begins anew; if it has to tell so, it has a function `void BeginAnew()`. `void Mend()` corrects what older
// versions have stored, whenever the part is read. What is large and seldom changes gets a part of its own: each change
// stores all of it.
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
