/*
 * Describes data attached to characters: level prizes, library texts, seasons, skins and skills.
 * Most rows point to their character through mCharaId, so a character can have any number of them
 * without its own row changing. Skins are the exception, since a separate bind row pairs a skin
 * with a character. The structs only store values, and RECORD repeats their fields in the same
 * order.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CharaLevelPrizeMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t levelType = 0;
    int64_t level = 0;
    // A list, so reaching one level can be tied to several prizes in a single row.
    List<PrizeJsonWrap> prizeJson;
    bool deleteFlg = false;
};
RECORD(CharaLevelPrizeMasterValueObject, id, mCharaId, levelType, level, prizeJson, deleteFlg)
MASTER_TABLE(CharaLevelPrize)

struct CharaLibraryProfileMasterValueObject {
    int64_t id = 0;
    int64_t masterType = 0;
    // Has meaning only together with masterType, because the same id can occur in different
    // tables.
    int64_t masterId = 0;
    int64_t useType = 0;
    std::string text;
    bool deleteFlg = false;
};
RECORD(CharaLibraryProfileMasterValueObject, id, masterType, masterId, useType, text, deleteFlg)
MASTER_TABLE(CharaLibraryProfile)

struct CharaSeasonActiveMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mSeasonId = 0;
    bool deleteFlg = false;
};
RECORD(CharaSeasonActiveMasterValueObject, id, mCharaId, mSeasonId, deleteFlg)
MASTER_TABLE(CharaSeasonActive)

struct CharaSkinMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool overwritesCharaName = false;
    int64_t imageIndex = 0;
    int64_t rarity = 0;
    int64_t grantMCharaId = 0;
    bool deleteFlg = false;
};
RECORD(CharaSkinMasterValueObject, id, name, overwritesCharaName, imageIndex, rarity, grantMCharaId, deleteFlg)
MASTER_TABLE(CharaSkin)

struct CharaSkinBindMasterValueObject {
    int64_t id = 0;
    // With mCharaSkinId this forms a pair, which lets one skin serve several characters and one
    // character have several skins.
    int64_t mCharaId = 0;
    int64_t mCharaSkinId = 0;
    bool deleteFlg = false;
};
RECORD(CharaSkinBindMasterValueObject, id, mCharaId, mCharaSkinId, deleteFlg)
MASTER_TABLE(CharaSkinBind)

struct SkillCharaMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mSkillId = 0;
    int64_t skillLevel = 0;
    int64_t skillSlotNumber = 0;
    int64_t openLevel = 0;
    int64_t openLiberationLevel = 0;
    bool deleteFlg = false;
};
RECORD(SkillCharaMasterValueObject, id, mCharaId, mSkillId, skillLevel, skillSlotNumber, openLevel, openLiberationLevel,
       deleteFlg)
MASTER_TABLE(SkillChara)

}  // namespace engine_core::master_data
