/*
 * Describes the battle-shooter-sv calls, which read area, character, option and phase data.
 * Requests about a battle carry battleContentType and battleContentMasterId together, while the
 * character requests need only character ids. Characters and phases each come in a single and a
 * list form, and both forms reuse the same DTO, so a result can be handled alike whichever call
 * fetched it.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/events/shooter.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

// The first two fields form the content key that the option and phase requests below repeat. Keep
// both values the same across calls that belong to one battle.
struct BattleShooterSvGetAreaInfoAPIPost : AppAPIPostBase {
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    // Each element is itself a wrapper around a list of integers, which gives a list of lists. The
    // phase request uses the same type under the same name, so one built value fits both.
    List<WrapperIntList> optionNumberValueList;
    int64_t difficultyLevel = 0;
};
RECORD_DERIVED(BattleShooterSvGetAreaInfoAPIPost, AppAPIPostBase, battleContentType, battleContentMasterId,
               optionNumberValueList, difficultyLevel)
struct BattleShooterSvGetAreaInfoAPIResponse : AppAPIResponseBase {
    DTOAreaInfo areaInfo;
};
RECORD_DERIVED(BattleShooterSvGetAreaInfoAPIResponse, AppAPIResponseBase, areaInfo)
ENDPOINT(BattleShooterSvGetAreaInfo, "battle-shooter-sv/getAreaInfo")

struct BattleShooterSvGetCharaInfoAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
};
RECORD_DERIVED(BattleShooterSvGetCharaInfoAPIPost, AppAPIPostBase, mCharaId)
struct BattleShooterSvGetCharaInfoAPIResponse : AppAPIResponseBase {
    DTOCharaInfo charaInfo;
};
RECORD_DERIVED(BattleShooterSvGetCharaInfoAPIResponse, AppAPIResponseBase, charaInfo)
ENDPOINT(BattleShooterSvGetCharaInfo, "battle-shooter-sv/getCharaInfo")

struct BattleShooterSvGetCharaInfoListAPIPost : AppAPIPostBase {
    // Asks for several characters in one call; the single form above takes one id. Match results
    // by the contents of each entry, as this record does not promise that replies keep the request
    // order.
    List<int64_t> mCharaIdList;
};
RECORD_DERIVED(BattleShooterSvGetCharaInfoListAPIPost, AppAPIPostBase, mCharaIdList)
struct BattleShooterSvGetCharaInfoListAPIResponse : AppAPIResponseBase {
    List<DTOCharaInfo> charaInfoList;
};
RECORD_DERIVED(BattleShooterSvGetCharaInfoListAPIResponse, AppAPIResponseBase, charaInfoList)
ENDPOINT(BattleShooterSvGetCharaInfoList, "battle-shooter-sv/getCharaInfoList")

struct BattleShooterSvGetOptionMakerInfoAPIPost : AppAPIPostBase {
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    int64_t pendingId = 0;
    // Spelled marker here but maker in the struct name, the path and the reply field. The
    // spellings are separate identifiers, so a search for one will miss the other.
    List<int64_t> markerNumberList;
};
RECORD_DERIVED(BattleShooterSvGetOptionMakerInfoAPIPost, AppAPIPostBase, battleContentType, battleContentMasterId,
               pendingId, markerNumberList)
struct BattleShooterSvGetOptionMakerInfoAPIResponse : AppAPIResponseBase {
    List<WrapperIntList> optionMakerList;
};
RECORD_DERIVED(BattleShooterSvGetOptionMakerInfoAPIResponse, AppAPIResponseBase, optionMakerList)
ENDPOINT(BattleShooterSvGetOptionMakerInfo, "battle-shooter-sv/getOptionMakerInfo")

struct BattleShooterSvGetPhaseAPIPost : AppAPIPostBase {
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    int64_t phaseNumber = 0;
    // A single number, distinct from optionNumberValueList below, which holds grouped integers.
    // Setting one does not fill the other.
    int64_t optionNumber = 0;
    List<WrapperIntList> optionNumberValueList;
    List<int64_t> optionExtraIdList;
};
RECORD_DERIVED(BattleShooterSvGetPhaseAPIPost, AppAPIPostBase, battleContentType, battleContentMasterId, phaseNumber,
               optionNumber, optionNumberValueList, optionExtraIdList)
struct BattleShooterSvGetPhaseAPIResponse : AppAPIResponseBase {
    DTOPhaseInfo phaseInfo;
    // Option data comes back beside the phase itself. The list form below returns phases only, so
    // a caller that needs this part must use the single call.
    DTOOptionExtraInfo optionExtraInfo;
};
RECORD_DERIVED(BattleShooterSvGetPhaseAPIResponse, AppAPIResponseBase, phaseInfo, optionExtraInfo)
ENDPOINT(BattleShooterSvGetPhase, "battle-shooter-sv/getPhase")

struct BattleShooterSvGetPhaseListAPIPost : AppAPIPostBase {
    int64_t battleContentType = 0;
    int64_t battleContentMasterId = 0;
    List<int64_t> phaseNumberList;
};
RECORD_DERIVED(BattleShooterSvGetPhaseListAPIPost, AppAPIPostBase, battleContentType, battleContentMasterId,
               phaseNumberList)
struct BattleShooterSvGetPhaseListAPIResponse : AppAPIResponseBase {
    List<DTOPhaseInfo> phaseInfoList;
};
RECORD_DERIVED(BattleShooterSvGetPhaseListAPIResponse, AppAPIResponseBase, phaseInfoList)
ENDPOINT(BattleShooterSvGetPhaseList, "battle-shooter-sv/getPhaseList")

}  // namespace engine_core::networking
