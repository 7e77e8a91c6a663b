/*
 * Builds shared sentences by reading a pattern in the selected language and filling in names,
 * numbers or times. Most of the patterns are this table's own, but some come from the dialog and
 * number tables, which are created for the call. No method keeps state, so the calls can come in
 * any order.
 */
#include "engine_core/localizations/common_message_table.h"

#include "engine_core/localizations/modal_title_and_message_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/data/format.h"

namespace engine_core::localizations {

using common_data::MissionTabType;

std::string CommonMessageTable::FormatContentsUnlockCondition(const std::string& unlockCondition) const {
    return Format(ContentsUnlockConditionFormat(), unlockCondition);
}

std::string CommonMessageTable::FormatSpeakBalloon(MissionTabType missionTabType) const {
    ModalTitleAndMessageTable texts;
    switch (missionTabType) {
        case MissionTabType::Total: return texts.TotalMission();
        case MissionTabType::Event: return texts.EventMission();
        // Any other tab type gets the daily text instead of an error.
        default: return texts.DailyMission();
    }
}

std::string CommonMessageTable::FormatPassEnergyEffectWorking(const std::string& energyName) const {
    return Format(PassEffectWorkingEnergy(), energyName);
}

std::string CommonMessageTable::FormatEnergyNextRecoveryTime(int32_t secondsToNextRecovery,
                                                             bool isFullyRecoveredEveryDay) const {
    int32_t seconds = secondsToNextRecovery % 60;
    int32_t minutes = secondsToNextRecovery / 60;
    if (!isFullyRecoveredEveryDay) {
        // The minutes aren't reduced to hours here: 3725 seconds give 62:05.
        return Format(EnergyNextRecoveryTime(), Format("{0}:{1:D2}", minutes, seconds));
    }
    // Whole days aren't counted.
    int32_t hours = minutes / 60 % 24;
    // The hours are left out when they are 0, and only the first number lacks a leading zero: 3725
    // seconds give 1:02:05, and 1500 seconds give 25:00.
    std::string time = hours > 0 ? Format("{0}:{1:D2}:{2:D2}", hours, minutes % 60, seconds)
                                 : Format("{0}:{1:D2}", minutes % 60, seconds);
    return Format(EnergyNextRecoveryTimeFully(), time);
}

std::string CommonMessageTable::FormatContentsUnlock(const std::string& contentType) const {
    return Format(ModalTitleAndMessageTable().UnlockedFormat(), contentType);
}

std::string CommonMessageTable::FormatUnlockConditionDetail(const std::string& unlockConditionShort,
                                                            int64_t rankMinValue, const std::string& rankName) const {
    // The short condition is joined outside Format, so braces in it aren't read as placeholders.
    // The rank value goes in as finished text with its separators.
    return unlockConditionShort + "\n" +
           Format(UnlockConditionAddVersusEnemyDeckRank(),
                  ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(rankMinValue), rankName);
}

std::string CommonMessageTable::FormatUnlockConditionByTrainingCharacterShort(
    int64_t unlockTrainingCharacterLevel) const {
    return Format(UnlockConditionShortTrainingCharacterLevel(), unlockTrainingCharacterLevel);
}

}  // namespace engine_core::localizations
