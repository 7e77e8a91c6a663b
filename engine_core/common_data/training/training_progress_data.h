#pragma once

#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/common_data/training/exercise_action_hand_data.h"
#include "engine_core/common_data/training/sugoroku_board_data.h"
#include "engine_core/common_data/training/training_condition_data.h"
#include "engine_core/common_data/training/training_event_data.h"
#include "engine_core/common_data/training/training_turns.h"
#include "engine_core/networking/records/community/users.h"
#include "engine_core/networking/records/missions.h"
#include "engine_core/networking/records/training/festivals.h"

namespace engine_core::networking {
struct BattleV2ClientData;
struct TrainingConfirmAPIResponse;
struct TrainingProgressAPIResponse;
struct TrainingStartAPIResponse;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class TrainingScenarioMasterWrapData;
class UserPlainCharacterData;
class UserTrainedCharacterData;
enum class FriendFollowType : int32_t;

// The player who has lent a character; nobody without a borrowed one.
struct TrainingSupportFriendData {
    networking::UserCommunityUserStatus userStatus;
    FriendFollowType followType = {};
    bool isFollowerLimitReached = false;
    Ref<UserPlainCharacterData> supportCharacterData;

    bool Exists() const { return bool(supportCharacterData); }
};

// The performance in the whole training so far.
struct TrainingProgressPerformanceData {
    int64_t currentLevel = 0;
    bool isMaxLevel = false;
    bool isLevelUpPreviousStep = false;
};

// The match that waits.
struct TrainingBattleData {
    std::shared_ptr<const networking::BattleV2ClientData> clientData;
    Formation leftTeam;  // with the trainee
    Formation rightTeam;
};

// The rewards that the training earns for a festival.
struct TrainingRunFestivalData {
    List<networking::FestivalPrizeStatus> festivalPrizeStatusDataList;
    networking::TrainingPrizePending trainingPrizePendingData;
    ServerDate createdAt;  // the training counts for festivals of this time
};

// The player's requests to the fans so far.
struct TrainingSubActionData {
    enum class ActionType : int32_t { Choices = 10002 };

    int64_t scenarioId = 0;
    int64_t count = 0;
    List<int64_t> stackValueList;
};

// A running training as a reply tells it. It never changes: the next reply makes a new one.
//
// Whoever takes over a reply with which the last spurt starts keeps that: `TrainingLocalSaveData::SaveLastSpurt`.
class TrainingProgressData : public Object {
public:
    explicit TrainingProgressData(const networking::TrainingStartAPIResponse& reply);
    // A run taken up again.
    explicit TrainingProgressData(const networking::TrainingConfirmAPIResponse& reply);
    explicit TrainingProgressData(const networking::TrainingProgressAPIResponse& reply);
    ~TrainingProgressData() override;

    int64_t pendingUId = 0;
    int64_t friendUCharacterId = 0;
    Ref<TrainingScenarioMasterWrapData> scenarioData;
    TrainingDeckData trainingDeckData;
    TrainingSupportFriendData supportFriendData;
    // Status, skills, combat power.
    Ref<UserTrainedCharacterData> currentTrainingProcessCharacterData;
    TrainingConditionData currentConditionData;
    TrainingProgressTurnData turnData;
    TrainingProgressEventData eventData;
    TrainingProgressBoardData boardData;
    TrainingProgressExerciseData exerciseData;  // hand and dice
    SugorokuBoardHandUpgradeData handUpgradeData;
    TrainingProgressPerformanceData performanceData;
    Optional<TrainingBattleData> battleData;  // while a match waits
    TrainingRunFestivalData festivalData;
    TrainingSubActionData subActionData;
    // Points of the reply; absent at the start and when a run is taken up again.
    List<networking::FestivalPointProgress> pointProgressList;
    List<networking::FestivalPrizeContentPending> contentPendingList;
    List<networking::FestivalEffectStatus> effectStatusList;
    List<networking::MissionUserAndGuild> updatedMissionList;

    // The trainee's statuses before the latest event.
    CharacterStatus PreviousTurnTrainingCharacterStatus() const;

private:
    template <class TReply>
    void Take(const TReply& reply, const networking::TrainingEventReward& reward, bool isEndTraining, bool isResume);
};

}  // namespace engine_core::common_data
