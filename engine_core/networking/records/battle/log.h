/*
 * Records the outcome of one battle with its points, its decks and the tiredness values.
 * DeckTirednessConditionDebug is held by value, so settings.h has to be included before this
 * struct.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/settings.h"
#include "engine_core/networking/records/colosseum/decks.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2BattleLog {
    int64_t result = 0;
    int64_t pointGet = 0;
    int64_t pointLost = 0;
    List<ColosseumDeck> deckList;
    DeckTirednessConditionDebug tirednessCondition;
    int64_t opponentDebuffRate = 0;
    int64_t groupScore = 0;
    // One string in spite of the List suffix, unlike deckList above.
    std::string bonusRankList;
    int64_t deckTiredness = 0;
    std::string battleKey;
};
RECORD(BattleV2BattleLog, result, pointGet, pointLost, deckList, tirednessCondition, opponentDebuffRate, groupScore,
       bonusRankList, deckTiredness, battleKey)

}  // namespace engine_core::networking
