#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/large_record.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/battle/fields.h"
#include "engine_core/networking/records/battle/merge_extras.h"
#include "engine_core/networking/records/battle/players.h"
#include "engine_core/networking/records/battle/results.h"
#include "engine_core/networking/records/battle/settings.h"
#include "engine_core/networking/records/battle/substitutions.h"
#include "engine_core/networking/records/battle/tactics.h"
#include "platform/record.h"

namespace engine_core::in_games {
enum class BattleTeamSideType : int32_t;
}

namespace engine_core::networking {

// Everything from which the simulation of a battle starts.
struct BattleV2ClientData {
    LARGE_RECORD(BattleV2ClientData)

    List<BattleV2Group> groupList;
    List<BattleV2Player> playerList;
    List<BattleV2Chara> charaList;
    List<BattleV2Ability> abilityList;
    List<BattleV2CharaAbilityMotion> charaAbilityMotionList;
    SpotComboAbilitySpotComboAbilityInfo spotComboAbilityInfo;
    SpotTacticsAbilitySpotTacticsAbilityInfo spotTacticsAbilityInfo;
    List<BattleV2BattleFbKeeper> battleFbKeeperList;
    BattleV2BattleWarField battleWarField;
    BattleV2BattleConquestField battleConquestField;
    List<BattleV2Tactics> tacticsList;
    List<BattleV2UnitRole> unitRoleList;
    List<BattleV2UnitRoleOperation> unitRoleOperationList;
    int64_t firstAttackIndex = 0;
    int64_t seedNum = 0;  // only the lowest 32 bits count
    DeckTirednessConditionDebug tirednessConditionDebug;
    List<int64_t> offenseParticipationCoefficientList;
    List<int64_t> defenseParticipationCoefficientList;
    int64_t battleSecond = 0;
    BattleV2BattleSetting battleSetting;
    BattleV2ConfBattleSetting confBattleSetting;
    BattleV2ConfReserveFormation confReserveFormation;
    List<BattleV2ReserveFormationInfoGroup> reserveFormationInfoGroupList;
    LambdaSummary reserveFormationPreviousRoundSummary;
    List<BattleV2CardAbilityInfo> cardAbilityInfoList;
    List<BattleV2BenchBundle> benchBundleList;
    List<BattleV2BattleEffectSettingCondition> battleEffectSettingList;
    List<MergeExtraMergeExtra> battleChessMergeExtraList;
    List<BattleV2BattleChessMergeBuffInfo> chessMergeBuffList;
    bool usesFbFormation = false;  // whether the places of characters are those in their fbPosition

    // The result points into this record, which has to live as long.
    const BattleV2Player* GetPlayer(in_games::BattleTeamSideType side) const;
    in_games::BattleTeamSideType GetPlayerTeamSide() const;
    List<const BattleV2Chara*> GetTeamCharacters(in_games::BattleTeamSideType side) const;
    OrderedMap<in_games::BattleTeamSideType, const BattleV2Player*> GetPlayerLookup() const;
    // The characters by their id. Throws an argument error if an id comes twice.
    OrderedMap<int64_t, const BattleV2Chara*> GetCharacterLookup() const;
    OrderedMap<int64_t, const BattleV2Ability*> GetAbilityLookup() const;

    // The numbers by which a report of the battle identifies each character: table, id and role. Characters of the left
    // side come first.
    List<WrapperIntList> CreateBattleRoleList() const;
};
RECORD(BattleV2ClientData, groupList, playerList, charaList, abilityList, charaAbilityMotionList, spotComboAbilityInfo,
       spotTacticsAbilityInfo, battleFbKeeperList, battleWarField, battleConquestField, tacticsList, unitRoleList,
       unitRoleOperationList, firstAttackIndex, seedNum, tirednessConditionDebug, offenseParticipationCoefficientList,
       defenseParticipationCoefficientList, battleSecond, battleSetting, confBattleSetting, confReserveFormation,
       reserveFormationInfoGroupList, reserveFormationPreviousRoundSummary, cardAbilityInfoList, benchBundleList,
       battleEffectSettingList, battleChessMergeExtraList, chessMergeBuffList, usesFbFormation)

// One side of a battle. The other one comes from a different source.
struct BattleV2ClientDataSingle {
    LARGE_RECORD(BattleV2ClientDataSingle)

    BattleV2PlayerCacheData playerCacheData;
    List<BattleV2Ability> abilityList;
    List<BattleV2CardAbilityInfo> cardAbilityInfoList;
    List<BattleV2BattleChessMergeBuffInfo> chessMergeBuffList;
    BattleV2BenchBundle benchBundle;
};
RECORD(BattleV2ClientDataSingle, playerCacheData, abilityList, cardAbilityInfoList, chessMergeBuffList, benchBundle)

}  // namespace engine_core::networking

LARGE_RECORD_TABLE(BattleV2ClientData)
LARGE_RECORD_TABLE(BattleV2ClientDataSingle)
