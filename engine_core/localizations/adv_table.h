#pragma once

#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/common_data/users/gender_type.h"
#include "engine_core/localizations/localization_table_base.h"
#include "platform/data/ordered_map.h"

namespace engine_core::localizations {

// Texts for the story of a training: the speakers in its log, and what the log says.
//
// For amounts and levels below 1 the text is empty.
class AdvTable : public LocalizationTableBase {
public:
    AdvTable() : LocalizationTableBase(LocalizationTableType::Adv) {}

    // The word for "I" in the player's lines.
    std::string GetUserFirstPerson(common_data::GenderType genderType) const;

    // The messages for all statuses that have risen, in their order.
    OrderedMap<common_data::CharacterStatusType, std::string> GetRewardStatusMessages(
        const common_data::CharacterStatusValues& status) const;
    std::string GetRewardStatusMessage(common_data::CharacterStatusType statusType, int64_t statusValue) const;
    std::string GetRewardInstructionSkillMessage(const std::string& skillName) const;
    std::string GetRewardAcquireSkillMessage(const std::string& skillName) const;
    std::string GetRewardTipMessage(int64_t tipCount) const;
    // This message is also used for cards.
    std::string GetBoardItemGotMessage(const std::string& name) const;
    std::string GetBoardDiceGotMessage(const std::string& name) const;
    std::string GetTrainingCardFoundMessage(const std::string& charName, const std::string& exerciseTypeName) const;
    std::string GetCardSwapMessage(const std::string& discardName, const std::string& setName) const;
    std::string GetRoleEstablishedMessage(const std::string& roleName) const;
    std::string GetTrainingStartMessage(const std::string& trainingName) const;
    std::string GetDiceUsedMessage(const std::string& diceTypeName) const;
    std::string GetCardSelectChanceMessage(int32_t count) const;
    std::string GetProgressPerformanceMessage(int64_t currentLevel, bool isMaxLevel) const;
    std::string GetProgressExerciseMessage(int64_t currentLevel, bool isMaxLevel) const;
    std::string GetBoardEventMessageExerciseAddDiceRerollCharges(int64_t diceFixCount) const;

#define TEXT(Accessor, key) std::string Accessor() const;
#include "engine_core/localizations/texts/adv.inc"

private:
    std::string LevelText(int64_t currentLevel, bool isMaxLevel) const;
};

}  // namespace engine_core::localizations
