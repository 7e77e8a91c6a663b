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
    // The time until an energy recovers. If it refills once a day, the text has hours and minutes. If it recovers in
    // intervals, the text only has minutes, which can be more than 59.
    std::string FormatEnergyNextRecoveryTime(int32_t secondsToNextRecovery, bool isFullyRecoveredEveryDay) const;
    std::string FormatContentsUnlock(const std::string& contentType) const;
    // The condition for unlocking something, with the rank that the player's team needs in a second line.
    std::string FormatUnlockConditionDetail(const std::string& unlockConditionShort, int64_t rankMinValue,
                                            const std::string& rankName) const;
    std::string FormatUnlockConditionByTrainingCharacterShort(int64_t unlockTrainingCharacterLevel) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/common_message.inc"
};

}  // namespace engine_core::localizations
