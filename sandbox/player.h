#pragma once

#include <any>
#include <map>
#include <string>
#include <vector>

#include "platform/data/json_text.h"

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
// with ids that nobody else may have makes them the player's own in a function `void Begin(int64_t playerId)`.
#define PLAYER_PART(Type, name)                                                     \
    inline const ::sandbox::PlayerPart Type##Part = ::sandbox::PartFor<Type>(name); \
    inline const ::sandbox::PlayerPart& PartOf(const Type*) {                       \
        return Type##Part;                                                          \
    }

namespace sandbox {

using platform::List;
using platform::Optional;

struct PlayerPart {
    PlayerPart(const char* name, const platform::RecordInfo& (*record)(),
               std::any (*read)(std::string_view json, std::string_view source),
               void (*begin)(std::any& part, int64_t playerId), std::string (*write)(const std::any& part));
    PlayerPart(const PlayerPart&) = delete;

    static const std::vector<const PlayerPart*>& All();

    const char* const name;
    const platform::RecordInfo& (*const record)();
    std::any (*const read)(std::string_view json, std::string_view source);
    void (*const begin)(std::any& part, int64_t playerId);
    std::string (*const write)(const std::any& part);
};

template <class Type>
PlayerPart PartFor(const char* name) {
    return {name, platform::RecordOf<Type>,
            [](std::string_view json, std::string_view source) -> std::any {
                return platform::ReadJson<Type>(json, source);
            },
            [](std::any& part, int64_t playerId) {
                if constexpr (requires(Type& own) { own.Begin(playerId); }) std::any_cast<Type&>(part).Begin(playerId);
            },
            [](const std::any& part) { return platform::WriteJson(std::any_cast<const Type&>(part)); }};
}

class Player {
public:
    // Without a folder he is forgotten at the end.
    Player(int64_t id, std::string folder);

    // A new player has what the file says, in parts of his own.
    void BeginWith(const std::string& file);
    // A text that holds the members of several parts beside each other, as players were once stored.
    void Restore(std::string_view json, std::string_view source);

    int64_t Id() const { return id; }

    // Good until the part is edited or the call ends.
    template <class Part>
    const Part& Get() const {
        return std::any_cast<const Part&>(Current(PartOf(static_cast<const Part*>(nullptr))));
    }
    // To be changed. If the call is refused, it is as before.
    template <class Part>
    Part& Edit() {
        return std::any_cast<Part&>(Editable(PartOf(static_cast<const Part*>(nullptr))));
    }

    bool IsEdited() const;
    // Stores whatever was edited: all of it or nothing, even if the server is killed or its disk fills up meanwhile. An
    // error means that nothing has changed.
    void Keep();
    void Undo();

private:
    struct Slot {
        std::any kept;
        std::any edited;
    };
    const std::any& Current(const PlayerPart& part) const;
    std::any& Editable(const PlayerPart& part);
    std::any Read(const PlayerPart& part) const;
    std::string PathOf(std::string_view name) const;
    // Read where the file itself is damaged.
    std::string CopyOf(std::string_view name) const;
    // Puts what is kept into the files of the parts. What can't be written waits for the next time.
    void Spread();

    int64_t id;
    std::string folder;
    platform::OrderedMap<std::string, platform::JsonText> unwritten;
    mutable std::map<const PlayerPart*, Slot> slots;  // those that somebody has asked for
};

}  // namespace sandbox
