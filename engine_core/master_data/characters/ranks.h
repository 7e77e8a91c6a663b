#pragma once

#include "engine_core/master_data/master_table.h"

namespace engine_core::common_data {
enum class CharacterRankStatusType : int32_t;
}

namespace engine_core::master_data {

struct CharaRankMasterValueObject {
    // 0 if the text isn't a number.
    int64_t MinValue() const;

    int64_t id = 0;
    std::string name;
    int64_t type = 0;
    std::string minValue;
    int64_t rankNumber = 0;
    bool deleteFlg = false;
};
RECORD(CharaRankMasterValueObject, id, name, type, minValue, rankNumber, deleteFlg)
// The grades from "G" to "SSS", for several kinds of values.
MASTER_TABLE_WITH(CharaRank) {
    using Type = common_data::CharacterRankStatusType;

    // The highest grade that the value has reached; null if it has reached none.
    Ref<const CharaRankMasterObject> FindDataByTypeAndPower(Type type, int64_t value) const;
    // The rank that this value has reached, or the lowest one.
    Ref<const CharaRankMasterObject> FindCurrentRankData(Type type, int64_t value) const;
    // The rank above it. The highest one is its own next rank.
    Ref<const CharaRankMasterObject> FindNextRankData(Type type, int64_t value) const;
    // The name of the grade with this number; "-" if it is unknown.
    std::string GetRankNameByRankNumber(Type type, int64_t rankNumber) const;

private:
    Ref<const CharaRankMasterObject> FindLowestAbove(Type type, int64_t rankNumber) const;
};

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
