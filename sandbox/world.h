#pragma once

#include <vector>

#include "sandbox/parts.h"

// What belongs to several players lies in parts of the world, as what a player has lies in his (sandbox/player.h):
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
// A call stores whatever it has edited, of the world and of whichever players, all of it or nothing.
#define WORLD_PART(Type, name)                                                    \
    inline const ::sandbox::WorldPart Type##Part(::sandbox::PartFor<Type>(name)); \
    inline const ::sandbox::WorldPart& PartOf(const Type*) {                      \
        return Type##Part;                                                        \
    }

namespace sandbox {

struct WorldPart : Part {
    explicit WorldPart(const Part& part) : Part(part) { Known().push_back(this); }
    WorldPart(const WorldPart&) = delete;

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

private:
    std::any Begun(const Part& part) const override { return part.read("{}", part.name); }
};

}  // namespace sandbox
