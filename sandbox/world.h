#pragma once

#include <vector>

#include "sandbox/parts.h"

// Data that players share are stored in parts of the world. A player's own data have such parts, too: see
// sandbox/player.h.
//
//     struct Clubs {
//         List<Club> clubs;
//         void Begin();  // how it is at first
//     };
//     RECORD(Clubs, clubs)
//     WORLD_PART(Clubs, "clubs")
//
//     call.world.Edit<Clubs>().clubs.Add(club);
//
// If each club has such data, or each of many other things, they are parts with an id. A change then only stores the
// part with this id:
//
//     WORLD_PART_WITH_ID(ClubChat, "club_chat")
//
//     call.world.Edit<ClubChat>(clubId).lines.Add(line);
//
// Everything that a call has edited, in the world and in any player, is stored together: all of it or nothing.
//
// Most parts are about clubs and name each other, so a repair takes them all from the same source. One that names no
// other part says so, and is repaired by itself, as parts with an id are:
//
//     WORLD_PART(Clock, "clock", StandsAlone)
#define WORLD_PART(Type, name, ...)                                                                          \
    inline const ::sandbox::WorldPart Type##Part(::sandbox::PartFor<Type>(name) __VA_OPT__(, ) __VA_ARGS__); \
    inline const ::sandbox::WorldPart& PartOf(const Type*) {                                                 \
        return Type##Part;                                                                                   \
    }
#define WORLD_PART_WITH_ID(Type, name)                                                  \
    inline const ::sandbox::WorldPartWithId Type##Part{::sandbox::PartFor<Type>(name)}; \
    inline const ::sandbox::WorldPartWithId& PartOf(const Type*) {                      \
        return Type##Part;                                                              \
    }

namespace sandbox {

struct WorldPartWithId : Part {};

constexpr bool StandsAlone = true;

struct WorldPart : Part {
    explicit WorldPart(const Part& part, bool standsAlone = false) : Part(part), standsAlone(standsAlone) {
        Known().push_back(this);
    }
    WorldPart(const WorldPart&) = delete;

    const bool standsAlone;

    static const std::vector<const WorldPart*>& All() { return Known(); }

private:
    static std::vector<const WorldPart*>& Known() {
        static std::vector<const WorldPart*> parts;
        return parts;
    }
};

class World : public WithParts<WorldPart> {
public:
    explicit World(PartStore* store) : WithParts(WorldId, store) {}

    using WithParts::Edit;
    using WithParts::Get;
    template <class Type>
    const Type& Get(int64_t id) const {
        return std::any_cast<const Type&>(Current(KindOf<Type>(), id));
    }
    template <class Type>
    Type& Edit(int64_t id) {
        return std::any_cast<Type&>(Editable(KindOf<Type>(), id));
    }
    template <class Type>
    void Remove(int64_t id) {
        PartOwner::Remove(KindOf<Type>(), id);
    }
    // The ids of all parts of this kind that have been edited and not removed since.
    template <class Type>
    std::set<int64_t> IdsOf() const {
        return NumbersOf(KindOf<Type>());
    }

private:
    template <class Type>
    static const WorldPartWithId& KindOf() {
        return PartOf(static_cast<const Type*>(nullptr));
    }
    std::any Begun(const Part& part) const override { return part.read("{}", part.name); }
};

}  // namespace sandbox
