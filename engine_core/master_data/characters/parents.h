#pragma once

#include "engine_core/master_data/master_table.h"
#include "engine_core/master_data/values.h"

namespace engine_core::master_data {

struct CharaLikeabilityRewardMasterValueObject {
    int64_t id = 0;
    int64_t mCharaId = 0;
    int64_t mEnhanceId = 0;
    int64_t mLevelRewardId = 0;
    List<int64_t> mPointCategoryIdList;
    int64_t baseRate = 0;
    List<WrapperIntList> pointCorrectionRateList;
    bool deleteFlg = false;
};
RECORD(CharaLikeabilityRewardMasterValueObject, id, mCharaId, mEnhanceId, mLevelRewardId, mPointCategoryIdList,
       baseRate, pointCorrectionRateList, deleteFlg)
MASTER_TABLE_WITH(CharaLikeabilityReward) {
    // Whether points of this category are presents for characters.
    bool IsPresent(int64_t pointCategoryId) const;
};

struct CharaParentMasterValueObject {
    int64_t id = 0;
    int64_t parentMCharaId = 0;
    std::string name;
    List<int64_t> mCharaIdList;
    int64_t mEnhanceIdTrust = 0;
    int64_t mLevelRewardIdTrust = 0;
    int64_t sortNumber = 0;
    List<int64_t> superiorCharaParentIdList;
    bool isPlayable = false;
    bool deleteFlg = false;
};
RECORD(CharaParentMasterValueObject, id, parentMCharaId, name, mCharaIdList, mEnhanceIdTrust, mLevelRewardIdTrust,
       sortNumber, superiorCharaParentIdList, isPlayable, deleteFlg)
MASTER_TABLE_WITH(CharaParent) {
    // Finds a row by the number that characters have as their parent. It isn't the id of the row.
    Ref<const CharaParentMasterObject> FindByParentMId(int64_t parentMCharaId) const;
};

}  // namespace engine_core::master_data
