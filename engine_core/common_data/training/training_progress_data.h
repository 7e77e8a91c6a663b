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

// The next match of the training, which waits for the player.
struct TrainingBattleData {
    std::shared_ptr<const networking::BattleV2ClientData> clientData;
    Formation leftTeam;  // the team of the trainee
    Formation rightTeam;
};

// The rewards that the training earns for a festival.
struct TrainingRunFestivalData {
    List<networking::FestivalPrizeStatus> festivalPrizeStatusDataList;
    networking::TrainingPrizePending trainingPrizePendingData;
    ServerDate createdAt;  // when the training began; festivals of that time count it
};

// The player's requests to the fans so far.
struct TrainingSubActionData {
    enum class ActionType : int32_t { Choices = 10002 };

    int64_t scenarioId = 0;
    int64_t count = 0;
    List<int64_t> stackValueList;
};

// The state of a running training, as one reply describes it. It never changes: the next reply makes a new object.
//
// A reply can start the last spurt. Whoever receives it has to save that with `TrainingLocalSaveData::SaveLastSpurt`.
class TrainingProgressData : public Object {
public:
    explicit TrainingProgressData(const networking::TrainingStartAPIResponse& reply);
    // The state of a training that the player continues.
    explicit TrainingProgressData(const networking::TrainingConfirmAPIResponse& reply);
    explicit TrainingProgressData(const networking::TrainingProgressAPIResponse& reply);
    ~TrainingProgressData() override;

    int64_t pendingUId = 0;
    int64_t friendUCharacterId = 0;
    Ref<TrainingScenarioMasterWrapData> scenarioData;
    TrainingDeckData trainingDeckData;
    TrainingSupportFriendData supportFriendData;
    // The trainee with his present statuses, skills and combat power.
    Ref<UserTrainedCharacterData> currentTrainingProcessCharacterData;
    TrainingConditionData currentConditionData;
    TrainingProgressTurnData turnData;
    TrainingProgressEventData eventData;
    TrainingProgressBoardData boardData;
    TrainingProgressExerciseData exerciseData;  // hand and dice
    SugorokuBoardHandUpgradeData handUpgradeData;
    TrainingProgressPerformanceData performanceData;
    Optional<TrainingBattleData> battleData;  // no value unless a match waits
    TrainingRunFestivalData festivalData;
    TrainingSubActionData subActionData;
    // Festival points from this reply; absent at the start, and when a training is continued.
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
