#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/networking/records/training/cards.h"
#include "platform/data/ordered_map.h"

namespace engine_core::networking {
struct TrainingCharaVariable;
struct TrainingCoachReward;
struct TrainingEventReward;
struct TrainingPending;
struct TrainingTrainingEvent;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class PlainCharacterMasterWrapData;
class SceneCardMasterWrapData;

// A story that belongs to a training.
struct TrainingEventAdvData {
    std::string eventName;  // in the player's language
    std::string advDataFileName;
    List<int64_t> advChoiceIdList = List<int64_t>::Empty();
    // The id of the reward for each choice.
    OrderedMap<int64_t, int64_t> advChoiceRewardIdTable = {};
    // The character who leads the talk, if somebody does.
    Ref<PlainCharacterMasterWrapData> mainTalkCharacter = {};
    bool isCinematicAdv = false;
    // The character or scene card that has caused the event; both are 0 if none has.
    int64_t causeTrainingCharacterMId = 0;
    int64_t causeSupportMId = 0;

    // No value for an event without a story.
    static Optional<TrainingEventAdvData> TryCreate(const networking::TrainingTrainingEvent& event,
                                                    const PlainCharacterMasterWrapData& trainee);
    // The story with which a section begins. It explains the goal.
    static TrainingEventAdvData OfSectionGoal(std::string eventName, int64_t traineeMId);

    bool ExistsAdvChoice() const { return !advChoiceIdList.IsEmpty(); }
    Ref<PlainCharacterMasterWrapData> GetCauseCharacter() const;
    Ref<SceneCardMasterWrapData> GetCauseSceneCard() const;
};

// The short story with which a supporter gives advice.
struct TrainingAdviceCharacterData {
    std::string advDataFileName;
    int64_t characterMId = 0;
    std::string voiceCueName;
};

// Rewards that an event or a coach has brought to the trainee.
struct TrainingEventRewardDataBase {
    CharacterStatus status;
    int64_t tipCount = 0;
    // Each skill once, the rarest last.
    List<OwnedBattleSkillData> newSkills = List<OwnedBattleSkillData>::Empty();
    // Whether one of the unique skills is new to the trainee. If not, they have only reached a higher level.
    bool isAnyUniqueSkillUnlocked = false;

    bool ExistsStatusReward() const { return status.CalcSimpleSum() > 0; }
    bool ExistsTipReward() const { return tipCount > 0; }
    bool ExistsSkillReward() const { return !newSkills.IsEmpty(); }
    bool ExistsNormalSkillReward() const { return !NewNormalSkills().IsEmpty(); }
    bool ExistsUniqueSkillReward() const { return !NewUniqueSkills().IsEmpty(); }
    bool AnyReward() const { return ExistsStatusReward() || ExistsTipReward() || ExistsSkillReward(); }
    List<OwnedBattleSkillData> NewNormalSkills() const;
    List<OwnedBattleSkillData> NewUniqueSkills() const;
};

struct TrainingEventCommonRewardData : TrainingEventRewardDataBase {
    // The factor that the hand has given to the practice, in percent, with and without extra bonuses.
    int64_t exerciseRatePerFinal = 0;
    int64_t exerciseRatePerWithoutExtraBonus = 0;
    int64_t trainingBoardEventId = 0;
    int64_t trainingBoardEventStatusId = 0;
    int64_t diceFixCount = 0;
    // The combos of the hand that was played. Empty if the event wasn't a practice.
    List<networking::TrainingCardRoleCombo> trainingCardRoleComboList =
        List<networking::TrainingCardRoleCombo>::Empty();

    bool IsTriggeredExtraBonus() const { return exerciseRatePerWithoutExtraBonus < exerciseRatePerFinal; }
    bool IsTriggeredRoleComboBonus() const { return !trainingCardRoleComboList.IsEmpty(); }
};

struct TrainingEventCoachRewardData : TrainingEventRewardDataBase {
    bool isCoach = false;
    bool isSuperCoach = false;
    int64_t causeCoachSupportCharacterMId = 0;
    int64_t causeSuperCoachSupportSceneCardMId = 0;
    int64_t effectNumber = -1;  // -1 without a coach

    bool IsCoachOrSuperCoach() const { return isCoach || isSuperCoach; }
};

struct TrainingEventRewardData {
    TrainingEventCommonRewardData commonRewardData;
    TrainingEventCoachRewardData coachRewardData;

    static TrainingEventRewardData Of(const networking::TrainingEventReward& reward,
                                      const networking::TrainingCoachReward& coachReward);

    CharacterStatus Status() const { return commonRewardData.status + coachRewardData.status; }
    int64_t TipCount() const { return commonRewardData.tipCount + coachRewardData.tipCount; }
    bool ExistsStatusReward() const { return Any(&TrainingEventRewardDataBase::ExistsStatusReward); }
    bool ExistsTipReward() const { return Any(&TrainingEventRewardDataBase::ExistsTipReward); }
    bool ExistsSkillReward() const { return Any(&TrainingEventRewardDataBase::ExistsSkillReward); }
    bool ExistsNormalSkillReward() const { return Any(&TrainingEventRewardDataBase::ExistsNormalSkillReward); }
    bool ExistsUniqueSkillReward() const { return Any(&TrainingEventRewardDataBase::ExistsUniqueSkillReward); }
    bool AnyReward() const { return Any(&TrainingEventRewardDataBase::AnyReward); }

private:
    bool Any(bool (TrainingEventRewardDataBase::*exists)() const) const {
        return (commonRewardData.*exists)() || (coachRewardData.*exists)();
    }
};

// The event at which the training waits for the player, and the results of the one before.
struct TrainingProgressEventData {
    TrainingEventRewardData previousEventRewardData;
    TrainingEventType currentEventType = TrainingEventType::Talk;
    TrainingBattleType currentBattleType = TrainingBattleType::Scenario;
    Optional<TrainingEventAdvData> currentEventAdvData;
    Optional<TrainingAdviceCharacterData> currentAdviceCharacterData;
    std::string eventName;  // in the player's language
    int64_t trainingEventMId = 0;
    bool isTrainingMemory = false;

    // `isResume` is true for a training that the player continues. It may have stopped during a roll or a last spurt,
    // which only this device's save knows.
    static TrainingProgressEventData Of(const networking::TrainingTrainingEvent& event,
                                        const networking::TrainingPending& pending,
                                        const networking::TrainingCharaVariable& trainee, bool isResume);

    bool IsLastSpurtStarted() const {
        return currentEventType == TrainingEventType::LastSpurt ||
               currentEventType == TrainingEventType::ResumeAtLastSpurt;
    }
    bool HasAdvPartInCurrentEvent() const { return currentEventAdvData.HasValue(); }
};

}  // namespace engine_core::common_data
