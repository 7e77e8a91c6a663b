#pragma once

#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::pages {

// One moment of a match in a sentence: "2nd Half 07' Elias Storm (Mara) scores! Equalizer! 2-2"
struct HighlightLine {
    std::string text;
    bool isOurs = false;
};

// In the order of the match. The score of the second half counts on from the first, and each goal is told by what it
// means for the score. Moments that nobody here knows are left out.
List<HighlightLine> LinesOf(const List<networking::BattleV2HighlightLog>& highlights);

// The best of all halves, as many as the game's settings allow.
List<networking::BattleV2HighlightLog> HighlightsOf(const networking::BattleReserveFormationMatchInfo& match);

}  // namespace engine_core::pages
