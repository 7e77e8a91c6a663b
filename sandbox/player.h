#pragma once

#include <vector>

#include "sandbox/parts.h"

// What the server keeps of a player lies in parts, each a record with a file of its own that belongs to one feature:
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
// can't be read any more begins anew if it has a `void BeginAnew()`; any other costs the whole player. What is large
// and seldom changes gets a part of its own: each change stores all of it.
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
    // A text that holds the members of several parts beside each other, as players were once stored.
    void Restore(std::string_view json, std::string_view source);

private:
    std::any Begun(const Part& part) const override;
};

}  // namespace sandbox
