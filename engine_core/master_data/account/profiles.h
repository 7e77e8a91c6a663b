/*
 * Describes the rows of the tables for profile decorations: emblems, icons, backgrounds,
 * characters, frames, parts and titles. The structs are plain data without methods, and numbers
 * start at 0 and flags at false until a row is filled. RECORD repeats the field names of its
 * struct, so both have to change together. The name given to MASTER_TABLE is the struct's name
 * without its ending.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct EmblemMasterValueObject {
    int64_t id = 0;
    std::string name;
    std::string description;
    // Emblems, backgrounds, characters and frames carry this id, but icons and titles don't. Code
    // that handles all decorations alike can't rely on it.
    int64_t mProfilePartId = 0;
    bool isPrimary = false;
    int64_t mRarityId = 0;
    int64_t priority = 0;
    // An emblem has separate ids for image, base and effect, so changing one leaves the others as
    // they are.
    int64_t imageId = 0;
    int64_t imageBaseId = 0;
    int64_t imageEffectId = 0;
    bool deleteFlg = false;
};
RECORD(EmblemMasterValueObject, id, name, description, mProfilePartId, isPrimary, mRarityId, priority, imageId,
       imageBaseId, imageEffectId, deleteFlg)
MASTER_TABLE(Emblem)

struct IconMasterValueObject {
    int64_t id = 0;
    std::string name;
    // Icons have no image id of their own besides the one for the effect.
    bool isPrimary = false;
    int64_t imageEffectId = 0;
    int64_t mRarityId = 0;
    int64_t priority = 0;
    bool deleteFlg = false;
};
RECORD(IconMasterValueObject, id, name, isPrimary, imageEffectId, mRarityId, priority, deleteFlg)
MASTER_TABLE(Icon)

struct ProfileBackgroundMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mProfilePartId = 0;
    bool isPrimary = false;
    int64_t imageId = 0;
    // Kept apart from imageId, so the small picture can differ from the full one. Frames do the
    // same.
    int64_t thumbnailImageId = 0;
    // A plain number, with no enum here to limit its values.
    int64_t effectType = 0;
    int64_t imageEffectId = 0;
    int64_t priority = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(ProfileBackgroundMasterValueObject, id, name, mProfilePartId, isPrimary, imageId, thumbnailImageId, effectType,
       imageEffectId, priority, description, deleteFlg)
MASTER_TABLE(ProfileBackground)

struct ProfileCharaMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mProfilePartId = 0;
    int64_t mCharaId = 0;
    bool isPrimary = false;
    int64_t mCharaParentId = 0;
    int64_t effectType = 0;
    int64_t imageEffectId = 0;
    int64_t priority = 0;
    std::string description;
    // Characters have no field named imageId as backgrounds and frames do; this one holds the id
    // of the picture.
    int64_t displayCharaImageId = 0;
    bool deleteFlg = false;
};
RECORD(ProfileCharaMasterValueObject, id, name, mProfilePartId, mCharaId, isPrimary, mCharaParentId, effectType,
       imageEffectId, priority, description, displayCharaImageId, deleteFlg)
MASTER_TABLE(ProfileChara)

struct ProfileFrameMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t mProfilePartId = 0;
    bool isPrimary = false;
    int64_t imageId = 0;
    int64_t thumbnailImageId = 0;
    // Unlike the other decorations with an effect image, frames have no priority to sort by.
    int64_t imageEffectId = 0;
    std::string description;
    bool deleteFlg = false;
};
RECORD(ProfileFrameMasterValueObject, id, name, mProfilePartId, isPrimary, imageId, thumbnailImageId, imageEffectId,
       description, deleteFlg)
MASTER_TABLE(ProfileFrame)

struct ProfilePartMasterValueObject {
    int64_t id = 0;
    int64_t type = 0;
    int64_t imageId = 0;
    bool deleteFlg = false;
};
RECORD(ProfilePartMasterValueObject, id, type, imageId, deleteFlg)
MASTER_TABLE(ProfilePart)

struct TitleMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    int64_t mBackgroundId = 0;
    int64_t imageEffectId = 0;
    int64_t mRarityId = 0;
    int64_t priority = 0;
    int64_t displayType = 0;
    // A second text beside name, so code that shows a title has to choose between the two on
    // purpose.
    std::string displayName;
    bool deleteFlg = false;
};
RECORD(TitleMasterValueObject, id, name, type, mBackgroundId, imageEffectId, mRarityId, priority, displayType,
       displayName, deleteFlg)
MASTER_TABLE(Title)

}  // namespace engine_core::master_data
