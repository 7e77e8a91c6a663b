/*
 * Builds the messages of the story and training scenes by putting names and numbers into the
 * table's text templates. Where a reward or level has nothing to report, the result is an empty
 * string, which callers can take as a sign to show no message. GetRewardStatusMessages depends on
 * this to leave out statuses without a gain.
 */
#include "engine_core/localizations/adv_table.h"

#include "engine_core/localizations/character_status_table.h"
#include "engine_core/localizations/param_unit_and_format_table.h"
#include "platform/data/format.h"

namespace engine_core::localizations {

using common_data::CharacterStatusType;
using common_data::GenderType;

std::string AdvTable::GetUserFirstPerson(GenderType genderType) const {
    switch (genderType) {
        case GenderType::None: return UserFirstPersonGenderNone();
        case GenderType::Male: return UserFirstPersonGenderA();
        case GenderType::Female: return UserFirstPersonGenderB();
    }
    // Reached only by a value outside the enum, such as a number cast to it; `None` has a text of
    // its own.
    ThrowOutOfRange("genderType", genderType);
}

OrderedMap<CharacterStatusType, std::string> AdvTable::GetRewardStatusMessages(
    const common_data::CharacterStatusValues& status) const {
    OrderedMap<CharacterStatusType, std::string> messages;
    for (size_t i = 0; i < status.size(); ++i) {
        // The position in the values is the status type, so their order has to match the enum. The
        // values 0, 120 and 0 give a single message, for type 1.
        auto type = static_cast<CharacterStatusType>(i);
        std::string message = GetRewardStatusMessage(type, status[i]);
        if (!message.empty()) messages.Set(type, std::move(message));
    }
    return messages;
}

std::string AdvTable::GetRewardStatusMessage(CharacterStatusType statusType, int64_t statusValue) const {
    if (statusValue < 1) return {};
    // The amount is formatted with separators first, so the template receives text and not a
    // number.
    return Format(RewardStatusMessage(), CharacterStatusTable().GetStatusName(statusType),
                  ParamUnitAndFormatTable::GetNumberAsCommaSeparatedString(statusValue));
}

std::string AdvTable::GetRewardInstructionSkillMessage(const std::string& skillName) const {
    return Format(RewardInstructionSkillMessage(), skillName);
}

std::string AdvTable::GetRewardAcquireSkillMessage(const std::string& skillName) const {
    return Format(RewardAcquireSkillMessage(), skillName);
}

std::string AdvTable::GetRewardTipMessage(int64_t tipCount) const {
    // A count of 0 or less gives no message.
    return tipCount < 1 ? std::string() : Format(RewardTipMessage(), tipCount);
}

std::string AdvTable::GetBoardItemGotMessage(const std::string& name) const {
    return Format(BoardItemGotMessage(), name);
}

std::string AdvTable::GetBoardDiceGotMessage(const std::string& name) const {
    return Format(BoardDiceGotMessage(), name);
}

std::string AdvTable::GetTrainingCardFoundMessage(const std::string& charName,
                                                  const std::string& exerciseTypeName) const {
    return Format(TrainingCardFoundMessage(), charName, exerciseTypeName);
}

std::string AdvTable::GetCardSwapMessage(const std::string& discardName, const std::string& setName) const {
    // The discarded card fills the first place in the template and the new one the second; swapped
    // arguments would compile, but reverse the meaning.
    return Format(CardSwapMessage(), discardName, setName);
}

std::string AdvTable::GetRoleEstablishedMessage(const std::string& roleName) const {
    return Format(RoleEstablishedMessage(), roleName);
}

std::string AdvTable::GetTrainingStartMessage(const std::string& trainingName) const {
    return Format(TrainingStartMessage(), trainingName);
}

std::string AdvTable::GetDiceUsedMessage(const std::string& diceTypeName) const {
    return Format(DiceUsedMessage(), diceTypeName);
}

std::string AdvTable::GetCardSelectChanceMessage(int32_t count) const {
    return Format(CardSelectChanceMessage(), count);
}

// At the maximum the level's number gives way to a fixed word, so both progress messages can use
// one template for either case.
std::string AdvTable::LevelText(int64_t currentLevel, bool isMaxLevel) const {
    return isMaxLevel ? LevelMaxNoun() : std::to_string(currentLevel);
}

std::string AdvTable::GetProgressPerformanceMessage(int64_t currentLevel, bool isMaxLevel) const {
    // Levels start at 1 here; anything lower gives no message, even if isMaxLevel is set.
    if (currentLevel < 1) return {};
    return Format(ProgressPerformanceLevelUpMessage(), LevelText(currentLevel, isMaxLevel));
}

std::string AdvTable::GetProgressExerciseMessage(int64_t currentLevel, bool isMaxLevel) const {
    if (currentLevel < 1) return {};
    return Format(ProgressExerciseLevelUpMessage(), LevelText(currentLevel, isMaxLevel));
}

std::string AdvTable::GetBoardEventMessageExerciseAddDiceRerollCharges(int64_t diceFixCount) const {
    // Unlike the rewards above, a count below 1 has its own text instead of an empty one. The
    // calls without an argument fetch the templates; only the argument tells this method apart
    // from the getter of the same name.
    if (diceFixCount < 1) return BoardEventMessageExerciseAddDiceRerollChargesNot();
    return Format(BoardEventMessageExerciseAddDiceRerollCharges(), diceFixCount);
}

}  // namespace engine_core::localizations
