/*
 * Records which characters were exchanged and in which round. A group holds a list of pairs, and
 * each pair ties a round number to one substitution going out and one coming in. Both sides embed
 * the character's short form, so its stats are at hand without a lookup.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/characters/trained_characters.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleReserveFormationSubstitution {
    int64_t slotIndex = 0;
    int64_t userType = 0;
    std::string userName;
    CharaVariableMinimum chara;
};
RECORD(BattleReserveFormationSubstitution, slotIndex, userType, userName, chara)

struct BattleReserveFormationSubstitutionPair {
    int64_t roundNumber = 0;
    // Out and in have the same type, so mixing them up still compiles; only the field names tell
    // them apart.
    BattleReserveFormationSubstitution substitutionOut;
    BattleReserveFormationSubstitution substitutionIn;
};
RECORD(BattleReserveFormationSubstitutionPair, roundNumber, substitutionOut, substitutionIn)

struct BattleV2ReserveFormationInfoGroup {
    int64_t groupIndex = 0;
    List<BattleReserveFormationSubstitutionPair> substitutionPairList;
};
RECORD(BattleV2ReserveFormationInfoGroup, groupIndex, substitutionPairList)

}  // namespace engine_core::networking
