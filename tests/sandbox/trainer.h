/*
 * Plays whole trainings through the server's calls and compares the replies with each other. The
 * constructor logs in and prepares the post for a start, Start sends it, and Step then chooses the
 * next action from the event in the last reply. The actions go through Do, which posts, replaces
 * the last reply and compares it with the one before. While the training goes on, the server is
 * also asked to describe it again, and both descriptions must agree. Start has to come first,
 * since the actions read the last reply.
 */
#pragma once

#include <gmock/gmock.h>

#include <numeric>

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/training/sugoroku_board_way.h"
#include "engine_core/common_data/training/training_types.h"
#include "engine_core/networking/endpoints/training.h"
#include "tests/sandbox/test_client.h"

namespace sandbox {

// A player who plays trainings without screens. After each reply, he checks that it makes sense, and that the training
// can be continued the next day.
struct Trainer {
    using CharacterStatus = engine_core::common_data::CharacterStatus;
    using EventType = engine_core::common_data::TrainingEventType;
    static constexpr int64_t ShortScenario = 3;

    explicit Trainer(const std::string& address) : client(address) {
        // Must be set before the first call, because the client expects the replies to be
        // encrypted exactly when this is true.
        client.isEncrypted = false;
        client.LogIn();
        characters = client.Ask<networking::UserGetDataAPIResponse>("user/getData").itemContainer->chara;
        auto friends = client.Ask<networking::TrainingGetFriendListAPIResponse>("training/getFriendList");
        // The values follow the order of the fields in the post. The account needs at least ten
        // characters and one friend.
        start = {{}, characters[9].id, ShortScenario, 1000001, 1100001, 0, friends.friendCharaList.First().id};
    }
    explicit Trainer(const Server& server) : Trainer(server.Address()) {}

    // The part of a reply that describes the training.
    template <class Reply>
    static std::string RunOf(const Reply& reply) {
        // Joined as text, so one comparison covers all five parts. The rewards are left out; only
        // Do looks at them.
        return platform::WriteJson(reply.pending) + platform::WriteJson(reply.charaVariable) +
               platform::WriteJson(reply.trainingEvent) + platform::WriteJson(reply.friend_) +
               platform::WriteJson(reply.battlePending);
    }
    std::string Offered() { return RunOf(client.Ask<networking::TrainingConfirmAPIResponse>("training/confirm")); }

    void Start(int64_t scenario = ShortScenario) {
        start.mTrainingScenarioId = scenario;
        std::string answer = client.Call("training/start", platform::WriteJson(start));
        // A refusal ends only this method and leaves the last reply as it was; the caller goes on.
        ASSERT_THAT(answer, testing::StartsWith("{"));
        last = platform::ReadJson<networking::TrainingProgressAPIResponse>(answer);
        Check();
    }

    // Returns the raw answer and doesn't touch the last reply, so a test can also look at a
    // refusal.
    std::string Post(int64_t value, const networking::TrainingProgressArgs& args = {}) {
        networking::TrainingProgressAPIPost post;
        post.value = value;
        post.args = args;
        return client.Call("training/progress", platform::WriteJson(post));
    }
    void Do(int64_t value, const networking::TrainingProgressArgs& args = {}) {
        std::string answer = Post(value, args);
        ASSERT_THAT(answer, testing::StartsWith("{"));
        auto before = std::exchange(last, platform::ReadJson<networking::TrainingProgressAPIResponse>(answer));
        // Status before plus both rewards must give the status now: 100 with rewards of 20 and 5
        // has to become 125.
        EXPECT_EQ(CharacterStatus::Of(before.charaVariable) + CharacterStatus::Of(last.eventReward) +
                      CharacterStatus::Of(last.coachReward),
                  CharacterStatus::Of(last.charaVariable));
        EXPECT_EQ(last.pending.overallProgress.beforeLevel, before.pending.overallProgress.currentLevel);
        // After the end there is nothing to continue, so the server isn't asked again.
        if (!last.IsEndTraining()) Check();
    }

    void Roll() {
        const auto& die = last.pending.cardDiceList.Last();
        Do(-1, {.mTrainingSugorokuDiceId = die.mTrainingSugorokuDiceId, .selectDiceNumber = 3});
    }
    // Works only on a reply that holds rolled numbers: 4 and 2 add up to 6 steps from the current
    // place.
    int64_t Landing() const {
        const auto& numbers = last.pending.selectCardDice.valueList;
        return engine_core::common_data::SugorokuBoardWay(last.pending.sugorokuList)
            .GetLandingPieceId(last.pending.currentMTrainingSugorokuPieceId,
                               std::accumulate(numbers.begin(), numbers.end(), int64_t(0)));
    }
    // Takes the card that improves the hand most.
    void Move() {
        networking::TrainingProgressArgs args{
            .mTrainingSugorokuPieceId = Landing(), .delTrainingCardIndex = -1, .selectTrainingCardIndex = -1};
        // Starting at 0 means that only a real gain leads to a swap; otherwise both indices stay
        // -1. If a card has 100 and its previews 120 and 150, the gains are 20 and 50 and the
        // second is taken. An equal gain found later doesn't replace it.
        int64_t best = 0;
        const auto& cards = last.pending.boardTrainingCardList;
        for (int32_t i = 0; i < cards.Count(); ++i) {
            for (const auto& preview : cards[i].cardPreviewList) {
                int64_t gain = preview.combatPower - cards[i].combatPower;
                if (gain <= best) continue;
                best = gain;
                args.delTrainingCardIndex = preview.index;
                args.selectTrainingCardIndex = i;
            }
        }
        Do(-1, args);
    }
    // Wins the match. The character was the best of his team.
    void PlayMatch() {
        client.Call("training/battleStart");
        Do(1, {.activityRank = 1});
    }
    // Other events get their first choice, or -1 if they offer none. A caller repeats this until
    // the last reply ends the training. After a refusal the last reply is unchanged, so the next
    // step would send the same again.
    void Step() {
        switch (last.trainingEvent.EventType()) {
            case EventType::RollDice: Roll(); break;
            case EventType::ApplyMoveAndCardSwap: Move(); break;
            case EventType::Battle: PlayMatch(); break;
            default: Do(last.trainingEvent.choiceList.IsEmpty() ? -1 : last.trainingEvent.choiceList.First());
        }
    }

    Client client;
    platform::List<networking::CharaV2Base> characters;
    networking::TrainingStartAPIPost start;
    networking::TrainingProgressAPIResponse last;

private:
    void Check() {
        // Asks the server afresh instead of trusting the reply, which shows that the state was
        // kept between the calls.
        EXPECT_EQ(Offered(), RunOf(last));
        const auto& pending = last.pending;
        for (int32_t count : {pending.handList.Count(), pending.handRewardList.Count(),
                              pending.handSupportMCharaIdList.Count(), pending.practiceProgressList.Count()})
            EXPECT_EQ(count, 5);
        EXPECT_THAT(pending.condition, testing::AllOf(testing::Ge(0), testing::Le(100)));
    }
};

}  // namespace sandbox
