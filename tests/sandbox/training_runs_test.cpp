#include <filesystem>

#include "engine_core/master_data/training/boards.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/master_data/training/scenarios.h"
#include "engine_core/networking/endpoints/stamina.h"
#include "sandbox/master_data.h"
#include "sandbox/players.h"
#include "sandbox/training/board_plan.h"
#include "sandbox/training/run.h"
#include "tests/sandbox/server_process.h"
#include "tests/sandbox/trainer.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using namespace engine_core::networking;
using engine_core::common_data::TrainingEventType;
using platform::Files;
using testing::HasSubstr;
using testing::StartsWith;
using enum engine_core::common_data::TrainingEventType;

namespace {

constexpr int32_t MoreStepsThanAnyRun = 300;

std::set<int64_t> PlayableScenarios() {
    using namespace engine_core::master_data;
    std::set<int64_t> scenarios;
    for (const auto& event : Table<TrainingEventMasterContainer>().Values()) {
        auto row = Table<TrainingScenarioMasterContainer>().FindData(event.mTrainingScenarioId);
        if (event.isUsedAsGoal && row->isTutorial != 1) scenarios.insert(event.mTrainingScenarioId);
    }
    return scenarios;
}

// The description has a line for each goal, with its turn and its number.
void ExpectGoalsInDescription(int64_t scenario, const engine_core::List<TrainingGoal>& goals) {
    const auto& texts = MasterData::Get();
    auto row = Table<engine_core::master_data::TrainingScenarioMasterContainer>().FindData(scenario);
    for (const TrainingGoal& goal : goals) {
        std::string figure = texts.TextOf(goal.goalDescription, "en");
        std::erase_if(figure, [](char c) { return c < '0' || c > '9'; });
        EXPECT_THAT(texts.TextOf(row->goalDescription, "en"),
                    testing::ContainsRegex("turn " + std::to_string(goal.goalTurnCount) + ": [^\n]*" + figure));
    }
}

int32_t PortOf(const Server& server) {
    return std::stoi(server.Address().substr(server.Address().rfind(':') + 1));
}

}  // namespace

TEST(TrainingRuns, EachScenarioIsPlayedToItsEnd) {
    Server server({.beginner = sandbox::Beginner::Veteran});
    Trainer trainer(server);
    for (int64_t scenario : PlayableScenarios()) {
        trainer.Start(scenario);
        EXPECT_EQ(trainer.last.pending.sugorokuPieceChangeRemainTurn,
                  Table<engine_core::master_data::TrainingSugorokuMasterContainer>()
                      .FindData(scenario)
                      ->additionEffectInvokeTurnJson);
        ExpectGoalsInDescription(scenario, trainer.last.pending.goalList);
        std::set<TrainingEventType> seen;
        const int64_t atFirst = trainer.last.charaVariable.combatPower;
        for (int32_t steps = 0; !trainer.last.IsEndTraining() && !HasFailure(); ++steps) {
            ASSERT_LT(steps, MoreStepsThanAnyRun);
            seen.insert(trainer.last.trainingEvent.EventType());
            trainer.Step();
        }
        EXPECT_THAT(seen, testing::IsSupersetOf({Talk, Battle, RollDice, ApplyMoveAndCardSwap, LastSpurt}));
        EXPECT_GT(trainer.last.charaVariable.combatPower, atFirst);
        EXPECT_THAT(trainer.client.Call("training/confirm"), StartsWith(R"({"code":1)"));
        EXPECT_THAT(trainer.client.Call("user/getData"),
                    HasSubstr("\"id\":" + std::to_string(trainer.last.charaVariable.uCharaVariableId)));
    }
}

// Stories from the deck, from rests and surprises are only repeated when there are no new ones.
TEST(TrainingRuns, TellNothingTwiceAsLongAsTheyHaveSomethingNew) {
    Server server({.beginner = sandbox::Beginner::Veteran});
    Trainer trainer(server);
    std::set<std::string> told, repeatedKinds;
    for (int64_t id : trainer.client.Ask<TrainingGetEventStatusAPIResponse>("training/getEventStatus").eventIdList)
        told.insert(Table<engine_core::master_data::TrainingEventMasterContainer>().FindData(id)->scenarioNumber);
    auto listen = [&](const std::string& story) {
        std::string kind = story.substr(0, story.find_last_of('_'));
        if (kind == "own") kind = "support";
        if (!told.insert(story).second) {
            repeatedKinds.insert(kind);
        } else {
            EXPECT_FALSE(repeatedKinds.contains(kind)) << story;
        }
    };
    for (int64_t scenario : {1, 2, 3, 1}) {
        trainer.Start(scenario);
        listen(trainer.last.pending.adviceChara.scenarioNumber);
        while (!trainer.last.IsEndTraining() && !HasFailure()) {
            bool waits = !trainer.last.trainingEvent.scenarioNumber.empty();
            if (waits) listen(trainer.last.trainingEvent.scenarioNumber);
            trainer.Step();
        }
        listen(trainer.last.pending.adviceChara.scenarioNumber);
        if (scenario == 3) EXPECT_THAT(repeatedKinds, testing::IsSubsetOf({"support", "rest"}));
    }
}

// New things never lie under the trainee's feet. They stay until he lands on them, and don't come back.
TEST(TrainingRuns, KeepWhatIsNewOnTheBoard) {
    Server server({.beginner = sandbox::Beginner::Veteran});
    Trainer trainer(server);
    int32_t reached = 0;
    for (int64_t scenario : {2, 2, 4}) {
        trainer.Start(scenario);
        std::map<int64_t, TrainingSugorokuPiece> added;
        for (; !trainer.last.IsEndTraining() && !HasFailure(); trainer.Step()) {
            const auto& pending = trainer.last.pending;
            const int64_t at = pending.currentMTrainingSugorokuPieceId;
            reached += static_cast<int32_t>(added.erase(at));
            for (const auto& piece : pending.sugorokuChangeList) {
                EXPECT_NE(piece.id, at);
                EXPECT_TRUE(added.try_emplace(piece.id, piece).second) << "Something new lies there already";
            }
            for (const auto& place : BoardPlan::Of(scenario).places) {
                const auto& now = *pending.sugorokuList.Find(&TrainingSugorokuPiece::id, place.piece.id);
                if (const auto found = added.find(now.id); found != added.end()) {
                    EXPECT_EQ(now.boardItemId, found->second.boardItemId);
                    EXPECT_EQ(platform::WriteJson(now.availableTrainingCardList),
                              platform::WriteJson(found->second.availableTrainingCardList));
                } else if (place.content != BoardPlan::Content::Item) {
                    EXPECT_EQ(now.boardItemId, 0);
                }
            }
        }
    }
    EXPECT_GT(reached, 0);
}

// A rest without a story is on the wheel of its scenario.
TEST(TrainingRuns, LeaveSomeRestsToTheWheel) {
    using namespace engine_core::master_data;
    constexpr int64_t HasWheel = 2;
    Server server({.beginner = sandbox::Beginner::Veteran});
    Trainer trainer(server);
    int32_t rests = 0;
    for (int32_t run = 0; run < 10 && rests == 0; ++run) {
        trainer.Start(HasWheel);
        for (; !trainer.last.IsEndTraining() && !HasFailure(); trainer.Step()) {
            const auto& event = trainer.last.trainingEvent;
            if (event.EventType() != Rest || !event.scenarioNumber.empty()) continue;
            ++rests;
            EXPECT_TRUE(Table<TrainingRouletteDisplayMasterContainer>().FindFirst(
                [&](const auto& row) { return row.targetValue == event.mTrainingEventId; }));
        }
    }
    EXPECT_GT(rests, 0);
}

TEST(TrainingRuns, NothingComesOfWhatCantBeDone) {
    Server server;
    Trainer trainer(server);
    trainer.Start();
    std::set<TrainingEventType> tried;
    while (!trainer.last.IsEndTraining() && !HasFailure()) {
        const auto& pending = trainer.last.pending;
        const std::string before = trainer.Offered();
        auto refuse = [&](int64_t value, const TrainingProgressArgs& args = {}) {
            EXPECT_THAT(trainer.Post(value, args), Refused("That can't be done now."))
                << trainer.last.trainingEvent.eventType;
            EXPECT_EQ(trainer.Offered(), before);
        };
        const TrainingEventType event = trainer.last.trainingEvent.EventType();
        if (tried.insert(event).second && pending.ExistsCurrentSection()) {
            refuse(99);
            refuse(std::numeric_limits<int64_t>::min());
            EXPECT_THAT(trainer.client.Call("training/start", platform::WriteJson(trainer.start)),
                        Refused("Another training run isn't finished yet."));
        }
        if (event == RollDice) {
            refuse(-1, {.mTrainingSugorokuDiceId = 999});
            if (pending.cardDiceList.Any(&TrainingCardDice::mTrainingSugorokuDiceId, 4))
                refuse(-1, {.mTrainingSugorokuDiceId = 4, .selectDiceNumber = 7});
        }
        if (event == ApplyMoveAndCardSwap) {
            const int64_t there = trainer.Landing(), cards = pending.boardTrainingCardList.Count();
            refuse(-1,
                   {.mTrainingSugorokuPieceId = there + 1, .delTrainingCardIndex = -1, .selectTrainingCardIndex = -1});
            refuse(-1,
                   {.mTrainingSugorokuPieceId = there, .delTrainingCardIndex = 0, .selectTrainingCardIndex = cards});
            refuse(-1, {.mTrainingSugorokuPieceId = there, .delTrainingCardIndex = 5, .selectTrainingCardIndex = 0});
            refuse(-1, {.mTrainingSugorokuPieceId = there, .delTrainingCardIndex = -1, .selectTrainingCardIndex = 0});
        }
        // The fans can be asked once in each talk.
        if (event == Talk && pending.ExistsCurrentSection()) {
            auto ask = [&](int64_t eventId) {
                return trainer.client.Call("training/saveSub", platform::WriteJson(TrainingSaveSubAPIPost{
                                                                   {}, pending.uTrainingPendingId, 10002, eventId}));
            };
            const int64_t id = trainer.last.trainingEvent.mTrainingEventId;
            EXPECT_THAT(ask(id + 1), Refused("That can't be done now."));
            EXPECT_EQ(ask(id), ask(id));
            // The player may not have watched this story to its end, so it doesn't count as read.
            auto read = trainer.client.Ask<TrainingGetEventStatusAPIResponse>("training/getEventStatus").eventIdList;
            EXPECT_THAT(read, testing::Not(testing::Contains(id)));
            trainer.last.pending = trainer.client.Ask<TrainingConfirmAPIResponse>("training/confirm").pending;
        }
        // The result can only be sent after the kick-off. The match itself doesn't change.
        if (event == Battle) {
            refuse(1);
            std::string match = trainer.client.Call("training/battleStart");
            EXPECT_EQ(trainer.client.Call("training/battleStart"), match);
        }
        trainer.Step();
    }
    EXPECT_THAT(trainer.Post(-1), Refused("This training run is already over."));
}

TEST(TrainingRuns, BeginOnlyAsTheyMay) {
    Server server;
    Trainer trainer(server);
    const auto& own = trainer.characters;
    const TrainingStartAPIPost good = trainer.start;
    auto change = [&](auto member, int64_t value) {
        TrainingStartAPIPost post = good;
        post.*member = value;
        return post;
    };
    using Post = TrainingStartAPIPost;
    const int64_t sceneCard = own[14].id, supporter = own[0].id;
    for (const Post& post :
         {change(&Post::mTrainingScenarioId, 0), change(&Post::mTrainingScenarioId, 99),
          change(&Post::trainingUCharaId, own[0].id + 5'000'000), change(&Post::trainingUCharaId, sceneCard),
          change(&Post::trainingUCharaId, supporter), change(&Post::partyNumber, 1),
          change(&Post::partyNumber, 1000002), change(&Post::trainerPartyNumber, 7), change(&Post::friendUCharaId, 0),
          change(&Post::friendUCharaId, good.friendUCharaId + 1), change(&Post::friendUCharaId, supporter),
          change(&Post::friendUCharaId, own[9].id), change(&Post::friendUCharaId, sceneCard)}) {
        EXPECT_THAT(trainer.client.Call("training/start", platform::WriteJson(post)), StartsWith("code 2"))
            << platform::WriteJson(post);
        EXPECT_THAT(trainer.client.Call("training/confirm"), StartsWith(R"({"code":1)"));
    }
    auto energy = [&] {
        return trainer.client.Ask<StaminaGetListAPIResponse>("stamina/getList").staminaList.First().currentStamina;
    };
    EXPECT_EQ(energy(), 100);
    // The player's own characters can also help as a friend.
    trainer.start = change(&Post::friendUCharaId, own[4].id);
    trainer.Start();
    // The answer was lost on its way.
    trainer.client.isRetry = true;
    trainer.Start();
    trainer.client.isRetry = false;
    EXPECT_EQ(trainer.last.friend_.communityUserStatus.uMasterId, 0);
    EXPECT_EQ(energy(), 90);
    EXPECT_EQ(trainer.client.Call("training/abort"), "{}");
    EXPECT_EQ(trainer.client.Call("training/abort"), "{}");
    EXPECT_THAT(trainer.client.Call("training/confirm"), StartsWith(R"({"code":1)"));
}

TEST(TrainingRuns, KnowWhetherTheHelperIsFollowed) {
    Server server;
    Trainer trainer(server);
    trainer.Start();
    const std::string helper = R"({"targetUMasterId":)" + std::to_string(trainer.last.friend_.uMasterId) + "}";
    for (bool isFollowed : {false, true}) {
        trainer.client.Call(isFollowed ? "community/follow" : "community/unfollow", helper);
        auto run = trainer.client.Ask<TrainingConfirmAPIResponse>("training/confirm");
        EXPECT_EQ(run.friend_.relationType % 2 == 1, isFollowed);
    }
}

// The same choices lead to the same character, even if the server dies in between.
TEST(TrainingRuns, SurviveTheServer) {
    OwnFolders folders;
    std::string powers[2];
    const std::string begun = folders.Path("begun"), killed = folders.Path("killed");
    std::unique_ptr<Trainer> trainer;
    int32_t port = 0;
    {
        Server server({.dataFolder = begun});
        port = PortOf(server);
        trainer = std::make_unique<Trainer>(server);
        trainer->Start();
    }
    std::filesystem::copy(begun, killed, std::filesystem::copy_options::recursive);
    const TrainingProgressAPIResponse atFirst = trainer->last;
    for (const std::string& folder : {begun, killed}) {
        trainer->last = atFirst;
        std::unique_ptr<ServerProcess> server;
        while (!trainer->last.IsEndTraining() && !HasFailure()) {
            if (!server || folder == killed) {
                server.reset();
                server = std::make_unique<ServerProcess>(ServerOptions{.dataFolder = folder, .port = port});
            }
            trainer->Step();
        }
        powers[folder == killed] = platform::WriteJson(trainer->last.charaVariable);
    }
    EXPECT_EQ(powers[0], powers[1]);
}

TEST(TrainingRuns, OfAScenarioThatIsGoneCanOnlyBeDeleted) {
    OwnFolders folders;
    const ServerOptions options{.dataFolder = folders.Path("server")};
    auto server = std::make_unique<Server>(options);
    Trainer trainer(*server);
    trainer.Start();
    const int32_t port = PortOf(*server);
    server.reset();
    {
        Players players(folders.Path("server/players"));
        players.Find(100001)->Edit<Trainings>().trainingRun.pending.mTrainingScenarioId = 99;
        players.Keep();
    }

    server = std::make_unique<Server>(ServerOptions{.dataFolder = options.dataFolder, .port = port});
    EXPECT_THAT(trainer.client.Call("training/confirm"), StartsWith("code 93003"));
    EXPECT_THAT(trainer.Post(-1, {.mTrainingSugorokuDiceId = 1}), StartsWith("code 93003"));
    EXPECT_EQ(trainer.client.Call("training/abort"), "{}");
    EXPECT_THAT(trainer.client.Call("training/confirm"), StartsWith(R"({"code":1)"));
}
