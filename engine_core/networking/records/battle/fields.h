/*
 * Carries battlefields of two kinds and a keeper record as plain data. A conquest field embeds the
 * list of its spots, and a war field embeds additions per character. The keeper stands alone and
 * refers to neither field type.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct BattleV2BattleConquestFieldSpot {
    int64_t positionX = 0;
    int64_t positionY = 0;
    // Base status and occupying side are stored separately, so neither can be derived from the
    // other.
    bool isBase = false;
    int64_t occupyingSide = 0;
    // Carried with the spot instead of being implied by its place in battleConquestFieldSpotList,
    // so the two need not agree.
    int64_t index = 0;
    int64_t hp = 0;
};
RECORD(BattleV2BattleConquestFieldSpot, positionX, positionY, isBase, occupyingSide, index, hp)

struct BattleV2BattleConquestField {
    int64_t id = 0;
    int64_t sizeX = 0;
    int64_t sizeY = 0;
    int64_t additionalMilitaryStrengthPerSpotBroken = 0;
    int64_t winRecoveryMilitaryStrength = 0;
    List<WrapperIntList> attackBonusRate;
    List<BattleV2BattleConquestFieldSpot> battleConquestFieldSpotList;
};
RECORD(BattleV2BattleConquestField, id, sizeX, sizeY, additionalMilitaryStrengthPerSpotBroken,
       winRecoveryMilitaryStrength, attackBonusRate, battleConquestFieldSpotList)

struct BattleV2CharaBattleStatusAddition {
    int64_t mCharaId = 0;
    // An integer, unlike the float rate in BattleV2RoleNumberStatusRate, so the two cannot be
    // mixed without knowing the scale of each.
    int64_t additionRate = 0;
};
RECORD(BattleV2CharaBattleStatusAddition, mCharaId, additionRate)

struct BattleV2BattleWarField {
    int64_t id = 0;
    int64_t sizeX = 0;
    int64_t sizeY = 0;
    int64_t marginY = 0;
    int64_t allyRegularMilitaryStrength = 0;
    int64_t enemyRegularMilitaryStrength = 0;
    List<BattleV2CharaBattleStatusAddition> charaStatusAdditionList;
};
RECORD(BattleV2BattleWarField, id, sizeX, sizeY, marginY, allyRegularMilitaryStrength, enemyRegularMilitaryStrength,
       charaStatusAdditionList)

struct BattleV2BattleFbKeeper {
    int64_t id = 0;
    std::string visualKey;
    int64_t level = 0;
    // The maximum is declared before the minimum, so positional initialisation has to pass the
    // maximum first.
    int64_t requestValueMax = 0;
    int64_t requestValueMin = 0;
    int64_t groupIndex = 0;
};
RECORD(BattleV2BattleFbKeeper, id, visualKey, level, requestValueMax, requestValueMin, groupIndex)

}  // namespace engine_core::networking
