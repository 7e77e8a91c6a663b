#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::master_data {

struct CharaRankMasterValueObject {
    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    std::string minValue;
    int64_t rankNumber = 0;
    bool deleteFlg = false;
};
RECORD(CharaRankMasterValueObject, id, name, type, minValue, rankNumber, deleteFlg)
MASTER_TABLE(CharaRank)

struct CharaRankPointMasterValueObject {
    int64_t id = 0;
    int64_t rankNumber = 0;
    int64_t mPointId = 0;
    int64_t value = 0;
    bool deleteFlg = false;
};
RECORD(CharaRankPointMasterValueObject, id, rankNumber, mPointId, value, deleteFlg)
MASTER_TABLE(CharaRankPoint)

}  // namespace engine_core::master_data
