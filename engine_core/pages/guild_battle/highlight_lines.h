#pragma once

#include "engine_core/networking/records/reserve_formations.h"

namespace engine_core::pages {

// One moment of a match in a sentence: "2nd Half 07' Elias Storm (Mara) scores! Equalizer! 2-2"
struct HighlightLine {
    std::string text;
    bool isOurs = false;
};

// Words the highlights in the order of the match. The second half's score includes the goals of the first, and each
// goal is named by what it means for the score. Kinds of moments that this game doesn't know are left out.
List<HighlightLine> LinesOf(const List<networking::BattleV2HighlightLog>& highlights);

// The most important highlights of both halves, as many as the game's settings allow.
List<networking::BattleV2HighlightLog> HighlightsOf(const networking::BattleReserveFormationMatchInfo& match);

}  // namespace engine_core::pages
