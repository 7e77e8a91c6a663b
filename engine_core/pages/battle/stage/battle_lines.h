#pragma once

#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/sounds/voice_manager.h"

namespace engine_core::pages {

using VoiceLine = Ref<const sounds::VoiceMaster>;

// What is said in a scene of a match: by its players, who answer each other, and by the commentator.
struct BattleLines {
    struct Spoken {
        int64_t characterId = 0;  // his id in the battle
        VoiceLine voice;  // null if he says nothing
    };
    struct Exchange {
        Spoken line;
        Spoken answer;
    };
    // The parts of a sentence, spoken one after the other: first a name, then what there is to say about him.
    using Comment = List<VoiceLine>;

    List<Exchange> exchanges;
    List<Comment> comments;

    static BattleLines Of(const in_games::BattleDigestLog& digest);
};

}  // namespace engine_core::pages
