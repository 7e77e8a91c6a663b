#pragma once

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
    explicit WorldPart(const Part& part) : Part(part) {}
    WorldPart(const WorldPart&) = delete;
};

class World : public WithParts<WorldPart> {
public:
    explicit World(std::string folder) : WithParts(0, std::move(folder)) {}

private:
    std::any Begun(const Part& part) const override { return part.read("{}", part.name); }
};

}  // namespace sandbox
