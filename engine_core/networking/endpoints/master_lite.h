#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/battle/master_lite.h"

namespace engine_core::networking {

struct MasterLiteGetAbilityAPIPost : AppAPIPostBase {
    std::string idList;
};
RECORD_DERIVED(MasterLiteGetAbilityAPIPost, AppAPIPostBase, idList)
struct MasterLiteGetAbilityAPIResponse : AppAPIResponseBase {
    List<BattleV2Ability> abilityList;
};
RECORD_DERIVED(MasterLiteGetAbilityAPIResponse, AppAPIResponseBase, abilityList)
ENDPOINT(MasterLiteGetAbility, "master-lite/getAbility")

struct MasterLiteGetArmamentAPIPost : AppAPIPostBase {
    std::string idList;
    std::string advList;
};
RECORD_DERIVED(MasterLiteGetArmamentAPIPost, AppAPIPostBase, idList, advList)
struct MasterLiteGetArmamentAPIResponse : AppAPIResponseBase {
    List<BattleV2Armament> armamentList;
};
RECORD_DERIVED(MasterLiteGetArmamentAPIResponse, AppAPIResponseBase, armamentList)
ENDPOINT(MasterLiteGetArmament, "master-lite/getArmament")

struct MasterLiteGetCharaAPIPost : AppAPIPostBase {
    std::string idList;
    std::string advList;
};
RECORD_DERIVED(MasterLiteGetCharaAPIPost, AppAPIPostBase, idList, advList)
struct MasterLiteGetCharaAPIResponse : AppAPIResponseBase {
    List<BattleV2Chara> charaList;
};
RECORD_DERIVED(MasterLiteGetCharaAPIResponse, AppAPIResponseBase, charaList)
ENDPOINT(MasterLiteGetChara, "master-lite/getChara")

}  // namespace engine_core::networking
