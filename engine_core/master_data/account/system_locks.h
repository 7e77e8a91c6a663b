/*
 * Describes the rows of the tables for item locks, push messages, system locks and tutorials.
 * Several rows pair a type number with a value whose meaning depends on it, so the type must be
 * checked before the value is used. The constants in the structs name the type numbers that code
 * compares with.
 */
#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

struct ItemLockedSettingMasterValueObject {
    int64_t id = 0;
    int64_t unlockType = 0;
    // Text, unlike triggerValue of SystemLock, so it has to be parsed before it can be compared as
    // a number. The same holds for expireValue.
    std::string unlockValue;
    int64_t expireType = 0;
    std::string expireValue;
    bool deleteFlg = false;
};
RECORD(ItemLockedSettingMasterValueObject, id, unlockType, unlockValue, expireType, expireValue, deleteFlg)
MASTER_TABLE(ItemLockedSetting)

struct PushMasterValueObject {
    int64_t id = 0;
    std::string adminName;
    std::string name;
    std::string keyName;
    std::string titleText;
    std::string bodyBaseText;
    bool sentDefault = false;
    int64_t priority = 0;
    PushPushOptionJson optionJson;
    bool deleteFlg = false;
};
RECORD(PushMasterValueObject, id, adminName, name, keyName, titleText, bodyBaseText, sentDefault, priority, optionJson,
       deleteFlg)
MASTER_TABLE(Push)

struct SystemLockMasterValueObject {
    // A value of `triggerType`. In this case `triggerValue` is the rank that the player's team needs.
    static constexpr int64_t ByTeamRank = 1;

    int64_t id = 0;
    std::string name;
    std::string adminName;
    int64_t triggerType = 0;
    // With triggerType 1 and a value of 20, the team needs rank 20. With another type, 20 must not
    // be read as a rank.
    int64_t triggerValue = 0;
    int64_t triggerCondition = 0;
    int64_t systemNumber = 0;
    std::string description;
    // A list, so one lock can carry several prizes.
    List<PrizeJsonWrap> prizeJson;
    int64_t priority = 0;
    // A number and not a bool, unlike deleteFlg.
    int64_t showsEffect = 0;
    ServerDate startAt;
    bool deleteFlg = false;
};
RECORD(SystemLockMasterValueObject, id, name, adminName, triggerType, triggerValue, triggerCondition, systemNumber,
       description, prizeJson, priority, showsEffect, startAt, deleteFlg)
MASTER_TABLE(SystemLock)

struct TutorialSettingMasterValueObject {
    // A value of `type`, which tells what the row explains.
    static constexpr int64_t GuildBattle = 1;

    int64_t id = 0;
    int64_t type = 0;
    // One string despite its name, as is helpImageIdList, so single entries have to be split out
    // by the reader.
    std::string helpDescriptionList;
    std::string helpImageIdList;
    bool deleteFlg = false;
};
RECORD(TutorialSettingMasterValueObject, id, type, helpDescriptionList, helpImageIdList, deleteFlg)
MASTER_TABLE(TutorialSetting)

}  // namespace engine_core::master_data
