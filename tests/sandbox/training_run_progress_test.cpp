#include <gmock/gmock.h>

#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/device/files.h"
#include "sandbox/server.h"
#include "tests/sandbox/trainer.h"
#include "tests/sandbox/training_tables.h"
#include "tests/support/made_up_training.h"

namespace engine_core::common_data {
namespace {

using namespace networking;
using made_up_training::AtRoll;
using testing::IsEmpty;
using testing::SizeIs;

struct TrainingRunProgress : TrainingTables {
    template <class TReply>
    static Ref<TrainingProgressData> Read(const TReply& reply) {
        return New<TrainingProgressData>(reply);
    }
    // The same training, as it is offered at the next visit.
    static Ref<TrainingProgressData> Resumed(const TrainingProgressAPIResponse& reply) {
        TrainingConfirmAPIResponse offered;
        offered.pending = reply.pending;
        offered.trainingEvent = reply.trainingEvent;
        offered.charaVariable = reply.charaVariable;
        offered.friend_ = reply.friend_;
        return Read(offered);
    }
    static save_data::TrainingLocalSaveData& Save() { return save_data::LocalSaveManager::SaveData().TrainingSaveData; }
};

}  // namespace

TEST_F(TrainingRunProgress, ARollThatWasSentIsRolledAgain) {
    auto reply = AtRoll();
    auto progress = Read(reply);
    EXPECT_EQ(Resumed(reply)->eventData.currentEventType, TrainingEventType::RollDice);
    Save().SaveRollDiceRequestData(*progress, progress->exerciseData.diceHandData.handDiceDataList[2]);
    EXPECT_EQ(Save().rollDiceRequestData->rolledDiceNumber, 5);
    auto resumed = Resumed(reply);
    EXPECT_EQ(resumed->eventData.currentEventType, TrainingEventType::ResumeAtRolledDice);
    EXPECT_EQ(Read(reply)->eventData.currentEventType, TrainingEventType::RollDice);
    // The training is interrupted again.
    Save().SaveRollDiceRequestData(*resumed, progress->exerciseData.diceHandData.handDiceDataList[2]);
    EXPECT_EQ(Resumed(reply)->eventData.currentEventType, TrainingEventType::ResumeAtRolledDice);
    reply.pending.cardDiceList.RemoveAt(2);
    EXPECT_EQ(Resumed(reply)->eventData.currentEventType, TrainingEventType::RollDice);
}

TEST_F(TrainingRunProgress, OfDiceOfAKindTheFirstIsRolled) {
    auto reply = AtRoll();
    reply.pending.cardDiceList.Add({3, {6, 6}});
    const auto dice = Read(reply)->exerciseData.diceHandData.handDiceDataList;
    EXPECT_EQ(dice.Last().TotalRolledNumber(), dice[2].TotalRolledNumber());
}

TEST_F(TrainingRunProgress, ALastSpurtGoesOnWithItsResult) {
    auto reply = AtRoll();
    reply.trainingEvent.eventType = int64_t(TrainingEventType::LastSpurt);
    reply.pending.nextGoalIndex = -1;
    auto before = Read(reply);
    EXPECT_TRUE(before->eventData.IsLastSpurtStarted());

    reply.trainingEvent.eventType = int64_t(TrainingEventType::Talk);
    reply.pending.cardRoleComboList = {{3, {0, 1}, 600}};
    reply.charaVariable.atk += 40;
    EXPECT_EQ(Resumed(reply)->eventData.currentEventType, TrainingEventType::Talk) << "on another device";
    Save().SaveLastSpurt(*before);
    auto resumed = Resumed(reply);
    EXPECT_EQ(resumed->eventData.currentEventType, TrainingEventType::ResumeAtLastSpurt);
    EXPECT_THAT(resumed->eventData.previousEventRewardData.commonRewardData.trainingCardRoleComboList, SizeIs(1));
    EXPECT_EQ(resumed->PreviousTurnTrainingCharacterStatus()[CharacterStatusType::Body], 120);
    // In a save, an absent record looks like this.
    Save().prevLastSpurtCharaVariable = {{.mCharaId = 10020001}};
    EXPECT_EQ(Resumed(reply)->eventData.currentEventType, TrainingEventType::Talk);
}

// Everything in a real training can be shown: all ids are known, and every story exists.
TEST_F(TrainingRunProgress, ShowsAWholeRun) {
    std::vector<std::string> complaints;
    int listener = Log::AddListener([&](const LogLine& line) {
        if (line.kind != LogKind::Message) complaints.push_back(line.text);
    });
    sandbox::Server server;
    sandbox::Trainer trainer(server);
    trainer.Start();
    for (int32_t step = 0; step < 200 && !HasFailure(); ++step) {
        auto progress = Read(trainer.last);
        if (progress->turnData.isEndTraining) break;
        const auto& event = progress->eventData;
        EXPECT_EQ(Resumed(trainer.last)->eventData.currentEventType, event.currentEventType);
        EXPECT_TRUE(progress->boardData.sugorokuBoardData.mapData->CurrentPieceData());
        EXPECT_THAT(progress->exerciseData.actionHandData.handCardDataList, SizeIs(5));
        EXPECT_FALSE(progress->exerciseData.diceHandData.handDiceDataList.IsEmpty());
        EXPECT_EQ(progress->battleData.HasValue(), event.currentEventType == TrainingEventType::Battle);
        if (event.currentEventAdvData) {
            const std::string& story = event.currentEventAdvData->advDataFileName;
            EXPECT_TRUE(Files::Exists("content/assets/TzLo/AdvData/" + story + ".adv.asset")) << story;
        }
        trainer.Step();
    }
    EXPECT_TRUE(trainer.last.IsEndTraining());
    Log::RemoveListener(listener);
    EXPECT_THAT(complaints, IsEmpty());
}

}  // namespace engine_core::common_data
