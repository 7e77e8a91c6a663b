#pragma once

#include "engine_core/common_data/missions/mission_tab_type.h"
#include "engine_core/localizations/localization_table_base.h"

namespace engine_core::localizations {

// Sentences, hints and formats that many screens share.
class CommonMessageTable : public LocalizationTableBase {
public:
    CommonMessageTable() : LocalizationTableBase(LocalizationTableType::CommonMessage) {}

    std::string FormatContentsUnlockCondition(const std::string& unlockCondition) const;
    std::string FormatSpeakBalloon(common_data::MissionTabType missionTabType) const;
    std::string FormatPassEnergyEffectWorking(const std::string& energyName) const;
    // An energy that refills once a day counts hours; one that recovers by intervals counts minutes beyond 59.
    std::string FormatEnergyNextRecoveryTime(int32_t secondsToNextRecovery, bool isFullyRecoveredEveryDay) const;
    std::string FormatContentsUnlock(const std::string& contentType) const;
    // The short condition, and below it the rank that the team needs.
    std::string FormatUnlockConditionDetail(const std::string& unlockConditionShort, int64_t rankMinValue,
                                            const std::string& rankName) const;
    std::string FormatUnlockConditionByTrainingCharacterShort(int64_t unlockTrainingCharacterLevel) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/common_message.inc"
};

}  // namespace engine_core::localizations
