#include <gmock/gmock.h>

#include <numeric>

#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/master_data/training/scenarios.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/training.h"
#include "sandbox/master_data.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using engine_core::common_data::SugorokuBoardWay;
using engine_core::common_data::TrainingEventType;
using testing::HasSubstr;

namespace {

constexpr int64_t ShortScenario = 3;

// What every reply of a run says of it.
template <class Reply>
std::string RunOf(const Reply& reply) {
    return platform::WriteJson(reply.pending) + platform::WriteJson(reply.charaVariable) +
           platform::WriteJson(reply.trainingEvent) + platform::WriteJson(reply.friend_);
}

// Somebody who plays runs without screens, and is offered after each reply what he would find tomorrow.
struct Trainer {
    explicit Trainer(const Server& server) : client(server) {
        client.LogIn();
        characters = client.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->chara;
        friendId = client.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList").friendCharaList.First().id;
    }

    std::string StartPost(int64_t scenario) const {
        return platform::WriteJson(TrainingStartAPIPost{{}, characters[9].id, scenario, 1000001, 1100001, 0, friendId});
    }
    void Start(int64_t scenario = ShortScenario) {
        auto begun = client.Ask<TrainingStartAPIResponse>("training/start", StartPost(scenario));
        last.pending = begun.pending;
        last.trainingEvent = begun.trainingEvent;
        last.charaVariable = begun.charaVariable;
        last.friend_ = begun.friend_;
        CheckResume();
    }

    std::string Post(int64_t value, const TrainingProgressArgs& args = {}) {
        TrainingProgressAPIPost post;
        post.value = value;
        post.args = args;
        return client.Call("training/progress", platform::WriteJson(post));
    }
    void Do(int64_t value, const TrainingProgressArgs& args = {}) {
        std::string answer = Post(value, args);
        ASSERT_THAT(answer, testing::StartsWith("{"));
        last = platform::ReadJson<TrainingProgressAPIResponse>(answer);
        if (!last.IsEndTraining()) CheckResume();
    }
    void CheckResume() {
        auto offered = client.Ask<TrainingConfirmAPIResponse>("training/confirm");
        EXPECT_TRUE(offered.HasInterruptedTrainingData());
        EXPECT_EQ(RunOf(offered), RunOf(last));
    }

    void Roll() {
        const auto& die = last.pending.cardDiceList.Last();
        Do(-1, {.mTrainingSugorokuDiceId = die.mTrainingSugorokuDiceId, .selectDiceNumber = 3});
    }
    int64_t Landing() const {
        const auto& numbers = last.pending.selectCardDice.valueList;
        return SugorokuBoardWay(last.pending.sugorokuList)
            .GetLandingPieceId(last.pending.currentMTrainingSugorokuPieceId,
                               std::accumulate(numbers.begin(), numbers.end(), int64_t(0)));
    }
    // Takes the card that makes most of the hand.
    void Move() {
        TrainingProgressArgs args{
            .mTrainingSugorokuPieceId = Landing(), .delTrainingCardIndex = -1, .selectTrainingCardIndex = -1};
        int64_t best = 0;
        const auto& cards = last.pending.boardTrainingCardList;
        for (int32_t i = 0; i < cards.Count(); ++i) {
            for (const auto& preview : cards[i].cardPreviewList) {
                if (int64_t gain = preview.combatPower - cards[i].combatPower; gain > best) {
                    best = gain;
                    args.delTrainingCardIndex = preview.index;
                    args.selectTrainingCardIndex = i;
                }
            }
        }
        Do(-1, args);
    }
    void Step() {
        switch (last.trainingEvent.EventType()) {
            case TrainingEventType::RollDice: Roll(); break;
            case TrainingEventType::ApplyMoveAndCardSwap: Move(); break;
            default: Do(last.trainingEvent.choiceList.IsEmpty() ? -1 : last.trainingEvent.choiceList.First());
        }
    }

    Client client;
    platform::List<CharaV2Base> characters;
    int64_t friendId = 0;
    TrainingProgressAPIResponse last;
};

}  // namespace

TEST(TrainingRuns, EachScenarioIsPlayedToItsEnd) {
    Server server;
    Trainer trainer(server);
    trainer.Start();
    const int64_t atFirst = trainer.last.charaVariable.combatPower;
    for (int32_t steps = 0; steps < 200 && !trainer.last.IsEndTraining() && !testing::Test::HasFailure(); ++steps)
        trainer.Step();
    EXPECT_TRUE(trainer.last.IsEndTraining());
    EXPECT_GT(trainer.last.charaVariable.combatPower, atFirst);
    EXPECT_FALSE(trainer.client.Ask<TrainingConfirmAPIResponse>("training/confirm").HasInterruptedTrainingData());
}
