/*
 * Describes the calls that list, lock, re-roll and sell trainer records. Each call pairs a Post
 * with a Response under one name prefix, and records are addressed by int64_t ids, singly or as a
 * list. The re-roll is the only call declared with ENDPOINT_ONCE; the others use ENDPOINT.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/trainers.h"

namespace engine_core::networking {

struct CharaVariableTrainerGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaVariableTrainerGetListAPIPost, AppAPIPostBase)
struct CharaVariableTrainerGetListAPIResponse : AppAPIResponseBase {
    List<CharaVariableTrainerBase> charaVariableTrainerList;
};
RECORD_DERIVED(CharaVariableTrainerGetListAPIResponse, AppAPIResponseBase, charaVariableTrainerList)
ENDPOINT(CharaVariableTrainerGetList, "chara-variable-trainer/getList")

struct CharaVariableTrainerLockAPIPost : AppAPIPostBase {
    int64_t id = 0;
    // An integer flag, not a bool; a post that never sets it carries 0.
    int64_t onFlg = 0;
};
RECORD_DERIVED(CharaVariableTrainerLockAPIPost, AppAPIPostBase, id, onFlg)
struct CharaVariableTrainerLockAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaVariableTrainerLockAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaVariableTrainerLock, "chara-variable-trainer/lock")

struct CharaVariableTrainerLockBulkAPIPost : AppAPIPostBase {
    // Unlike the single lock call there is no onFlg here, so the bulk request cannot state an on
    // or off value for its ids.
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableTrainerLockBulkAPIPost, AppAPIPostBase, idList)
struct CharaVariableTrainerLockBulkAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaVariableTrainerLockBulkAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaVariableTrainerLockBulk, "chara-variable-trainer/lockBulk")

struct CharaVariableTrainerReLotteryAPIPost : AppAPIPostBase {
    int64_t id = 0;
    int64_t subNumber = 0;
};
RECORD_DERIVED(CharaVariableTrainerReLotteryAPIPost, AppAPIPostBase, id, subNumber)
struct CharaVariableTrainerReLotteryAPIResponse : AppAPIResponseBase {
    // Despite the singular name this is a list, so handle zero or several trainers instead of
    // assuming one.
    List<CharaVariableTrainerBase> charaVariableTrainer;
    // Plain numbers kept apart from the trainer records above; match them by value, not by list
    // position.
    List<int64_t> updatedNumberList;
};
RECORD_DERIVED(CharaVariableTrainerReLotteryAPIResponse, AppAPIResponseBase, charaVariableTrainer, updatedNumberList)
ENDPOINT_ONCE(CharaVariableTrainerReLottery, "chara-variable-trainer/reLottery")

struct CharaVariableTrainerSellAPIPost : AppAPIPostBase {
    List<int64_t> idList;
};
RECORD_DERIVED(CharaVariableTrainerSellAPIPost, AppAPIPostBase, idList)
struct CharaVariableTrainerSellAPIResponse : AppAPIResponseBase {
    // Remove local entries using this list from the reply, not the idList that was sent, since the
    // two are independent fields.
    List<int64_t> deleteCharaIdList;
};
RECORD_DERIVED(CharaVariableTrainerSellAPIResponse, AppAPIResponseBase, deleteCharaIdList)
ENDPOINT(CharaVariableTrainerSell, "chara-variable-trainer/sell")

}  // namespace engine_core::networking
