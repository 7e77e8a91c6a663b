/*
 * Describes the rows of the chat tables. Each struct is one row, RECORD lists its fields, and
 * MASTER_TABLE declares the table with the same name prefix. A new or renamed field must be
 * changed in both the struct and RECORD.
 */
#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct ChatReactionMasterValueObject {
    int64_t id = 0;
    std::string name;
    bool isFreeFlg = false;
    int64_t sortNumber = 0;
    std::string imageName;
    bool deleteFlg = false;
};
RECORD(ChatReactionMasterValueObject, id, name, isFreeFlg, sortNumber, imageName, deleteFlg)
MASTER_TABLE(ChatReaction)

struct ChatRoomTagMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t adminTagId = 0;
    bool deleteFlg = false;
};
RECORD(ChatRoomTagMasterValueObject, id, name, adminTagId, deleteFlg)
MASTER_TABLE(ChatRoomTag)

struct ChatStampMasterValueObject {
    int64_t id = 0;
    std::string name;
    // A number here, though reactions use a bool. IsFree() accepts only 1, so 0 and 2 both mean
    // no.
    int64_t isFreeFlg = 0;
    int64_t sortNumber = 0;
    std::string imageName;
    bool deleteFlg = false;

    // Whether all players have this stamp.
    bool IsFree() const { return isFreeFlg == 1; }
};
RECORD(ChatStampMasterValueObject, id, name, isFreeFlg, sortNumber, imageName, deleteFlg)
MASTER_TABLE(ChatStamp)

}  // namespace engine_core::master_data
