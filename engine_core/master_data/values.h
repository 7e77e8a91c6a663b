#pragma once

#include "engine_core/networking/records/prizes.h"
#include "framework/core/server_date.h"

namespace engine_core::master_data {

// Replies and tables use the same format for this record.
using networking::CharaVariableTrainerLotteryProcess;
using networking::PrizeJsonArgs;
using networking::PrizeJsonVariableStatus;
using networking::PrizeJsonWrap;
using networking::WrapperIntList;

// A period of each day. Its times have the format "HH:mm:ss".
struct NativeApiPeriodTime {
    ServerDate startAt;
    ServerDate endAt;
};
RECORD(NativeApiPeriodTime, startAt, endAt)

// The rate that a card adds to the reward of a hand, in ten-thousandths.
struct AdditionCardRoleComboRateMapEntry {
    int64_t id = 0;
    int64_t rate = 0;
};
RECORD(AdditionCardRoleComboRateMapEntry, id, rate)
using CardRoleComboRates = List<AdditionCardRoleComboRateMapEntry>;
// Reads the rates from a table's cell. Empty if the cell is empty or damaged.
CardRoleComboRates ParseCardRoleComboRates(const std::string& json);

// A battle skill that an event of a training can teach when its owner has reached a level.
struct TaughtAbility {
    int64_t id = 0;
    int64_t level = 0;
    int64_t coachCharaLevelMin = 0;
};
RECORD(TaughtAbility, id, level, coachCharaLevelMin)
List<TaughtAbility> ParseTaughtAbilities(const std::string& json);

// The chance that an exercise of this kind has a better result than usual.
struct ExtraBonusOnType {
    int64_t practiceType = 0;
    int64_t grade = 0;
    int64_t rate = 0;
};
RECORD(ExtraBonusOnType, practiceType, grade, rate)
List<ExtraBonusOnType> ParseExtraBonuses(const std::string& json);

struct DTOLevelUpEffectLabel {
    int64_t icon = 0;
    std::string text;
    std::string value;
};
RECORD(DTOLevelUpEffectLabel, icon, text, value)

struct MasterPrizeConstraintOption {
    bool requireParticipation = false;
    bool requireGroupJoinAtPrize = false;
};
RECORD(MasterPrizeConstraintOption, requireParticipation, requireGroupJoinAtPrize)

struct MasterSeriesOption {
    int64_t phaseNumber = 0;
    bool isLast = false;
    int64_t entryChainCount = 0;
    int64_t imageNumber = 0;
    int64_t bannerImageId = 0;
};
RECORD(MasterSeriesOption, phaseNumber, isLast, entryChainCount, imageNumber, bannerImageId)

struct PushPushOptionJson {
    int64_t delayMinutes = 0;
};
RECORD(PushPushOptionJson, delayMinutes)

}  // namespace engine_core::master_data
