/*
 * Gathers small character records that stand alone, as none of them embeds another. CharaV2Base is
 * the plain form, and CharaV2FriendLend repeats its fields behind a user name, a last login and a
 * relation. The others cover icons, ranks, trust, permanent damage, card abilities and level
 * progress.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct CharaV2Base {
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mCharaSkinId = 0;
    int64_t combatPower = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
};
RECORD(CharaV2Base, id, uMasterId, mCharaSkinId, combatPower, mCharaId, level, newLiberationLevel)

struct CharaV2FriendLend {
    // Text, whereas damagedAt in DTOCharaPermanentDamage is a ServerDate, so the two cannot be
    // compared directly.
    std::string lastLogin;
    std::string userName;
    int64_t relationType = 0;
    // From here on the fields are those of CharaV2Base, written out instead of inherited, so a
    // field added there does not appear here by itself.
    int64_t id = 0;
    int64_t uMasterId = 0;
    int64_t mCharaSkinId = 0;
    int64_t combatPower = 0;
    int64_t mCharaId = 0;
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
};
RECORD(CharaV2FriendLend, lastLogin, userName, relationType, id, uMasterId, mCharaSkinId, combatPower, mCharaId, level,
       newLiberationLevel)

struct CharaV2LeaderIcon {
    int64_t id = 0;
    int64_t tableType = 0;
    int64_t mCharaId = 0;
    std::string visualKey;
    int64_t combatPower = 0;
};
RECORD(CharaV2LeaderIcon, id, tableType, mCharaId, visualKey, combatPower)

struct ModelsMCharaRank {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    // A string, so a numeric bound has to be parsed before it is compared: as text, 900 sorts
    // after 1000.
    std::string minValue;
    int64_t rankNumber = 0;
    bool deleteFlg = false;
};
RECORD(ModelsMCharaRank, id, name, type, minValue, rankNumber, deleteFlg)

struct CharaParentBase {
    int64_t parentMCharaId = 0;
    int64_t trustExp = 0;
    int64_t trustLevel = 0;
    int64_t trustLevelRead = 0;
    bool hasTrustPrize = false;
};
RECORD(CharaParentBase, parentMCharaId, trustExp, trustLevel, trustLevelRead, hasTrustPrize)

struct DTOCharaPermanentDamage {
    std::string seasonKey;
    // Read charaType together with charaId, since the id alone does not tell which kind of
    // character it names.
    int64_t charaType = 0;
    int64_t charaId = 0;
    int64_t damage = 0;
    ServerDate damagedAt;
};
RECORD(DTOCharaPermanentDamage, seasonKey, charaType, charaId, damage, damagedAt)

struct CardAbilityUserData {
    // The ids that come from the character are kept in a list of their own, and the struct does
    // not prevent an id from being in both.
    List<int64_t> mCardAbilityIdList;
    List<int64_t> mCardAbilityIdListFromChara;
};
RECORD(CardAbilityUserData, mCardAbilityIdList, mCardAbilityIdListFromChara)

struct EnhanceLevelProgress {
    int64_t id = 0;
    // Both ends of the change are stored, so the gain is a subtraction: level 3 before and level 5
    // after is a gain of 2.
    int64_t beforeExp = 0;
    int64_t beforeLevel = 0;
    int64_t afterExp = 0;
    int64_t afterLevel = 0;
};
RECORD(EnhanceLevelProgress, id, beforeExp, beforeLevel, afterExp, afterLevel)

}  // namespace engine_core::networking
