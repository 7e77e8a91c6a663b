#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct TrainingSupport {
    enum class TrainingSupportType {
        TrainingCharacter = 0,
        SupportCharacter = 1,
        SupportFriendCharacter = 2,
        SupportSceneCard = 3,
        SupportAssistEquipment = 5,
    };

    int64_t id = 0;
    int64_t mCharaId = 0;  // character or assist equipment
    int64_t level = 0;
    int64_t newLiberationLevel = 0;
    int64_t supportType = 0;  // a TrainingSupportType
    int64_t trainerId = 0;
    List<int64_t> statusIdList;  // drawn statuses of an assist equipment
    int64_t cardType = 0;
    List<int64_t> mTrainingCardCharaIdList;

    TrainingSupportType Type() const { return static_cast<TrainingSupportType>(supportType); }
    bool IsTrainingCharacter() const { return Type() == TrainingSupportType::TrainingCharacter; }
    bool IsSupportCharacter() const { return Type() == TrainingSupportType::SupportCharacter; }
    bool IsSupportFriendCharacter() const { return Type() == TrainingSupportType::SupportFriendCharacter; }
    bool IsSupportSceneCard() const { return Type() == TrainingSupportType::SupportSceneCard; }
    bool IsSupportAssistEquipment() const { return Type() == TrainingSupportType::SupportAssistEquipment; }
};
RECORD(TrainingSupport, id, mCharaId, level, newLiberationLevel, supportType, trainerId, statusIdList, cardType,
       mTrainingCardCharaIdList)

}  // namespace engine_core::networking
