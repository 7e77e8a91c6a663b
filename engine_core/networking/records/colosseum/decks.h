#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/battle/players.h"
#include "platform/record.h"

namespace engine_core::networking {

struct ColosseumDeckChara {
    int64_t mCharaId = 0;
    std::string visualKey;
    int64_t rank = 0;
    int64_t roleNumber = 0;
    int64_t combatPower = 0;
    int64_t dutyNumber = 0;
};
RECORD(ColosseumDeckChara, mCharaId, visualKey, rank, roleNumber, combatPower, dutyNumber)

struct ColosseumDeck {
    int64_t rank = 0;
    std::string combatPower;
    BattleV2Player player;
    List<ColosseumDeckChara> charaList;
    List<BattleV2Chara> charaVariableList;
};
RECORD(ColosseumDeck, rank, combatPower, player, charaList, charaVariableList)

}  // namespace engine_core::networking
