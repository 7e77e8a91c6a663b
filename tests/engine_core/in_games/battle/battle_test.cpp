/*
 * Plays whole battles from one sample input and checks them through a hash, the score and the log.
 * Many tests change a few fields of MakeBattleInput(), run PlayBattle() to its end and then read
 * the mediators, while LiveBattle gets there frame by frame through the manager. The tests of
 * rejected input and of the view's place in the log stop at PrepareBattle(). The mediators are
 * reached through Instance() and a new battle replaces what they hold, so a result has to be read
 * or copied before the next battle of the same thread.
 */
#include <gmock/gmock.h>

#include <thread>

#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "platform/data/json.h"
#include "platform/loop/frame_loop.h"
#include "tests/engine_core/in_games/battle/sample_battle.h"

namespace engine_core::in_games {
namespace {

// The same input and seed must lead to the same battle in every build and on every machine. If these numbers change,
// all recorded matches change, too.
TEST(Battle, IsTheSameEverywhere) {
    auto input = MakeBattleInput();
    struct Case {
        int64_t seed;
        uint64_t hash;
    };
    const Case cases[] = {
        {0, 2346789442429981551},  {1, 1484052535159612711},         {20, 54980776973513910},
        {-5, 4597519591053196914}, {987654321, 8861334690546332205}, {2147483648, 259926100522559830},
    };
    // One input object serves all seeds, so a battle that wrote into its input could disturb the
    // later hashes.
    for (const Case& each : cases) {
        input->seedNum = each.seed;
        PlayBattle(input);
        EXPECT_EQ(BattleHash::Current(), each.hash) << "seed " << each.seed;
    }
}

// A server plays several battles at the same time.
TEST(Battle, ThreadsPlayBattlesOfTheirOwn) {
    std::vector<std::thread> threads;
    // The array keeps its size, so the references captured by the threads stay valid. Each thread
    // writes only its own element, and no lock is needed.
    std::array<uint64_t, 4> hashes{};
    for (uint64_t& hash : hashes) {
        threads.emplace_back([&hash] {
            PlayBattle(MakeBattleInput());
            // The hash is taken inside the thread, because the mediators have to be those of the
            // battle that this thread has played.
            hash = BattleHash::Current();
        });
    }
    // The hashes may be read only after all threads are joined. A thread that is still joinable
    // when the vector is destroyed would also terminate the program.
    for (std::thread& thread : threads) thread.join();
    // The seed is not set in these battles, and the expected hash is the one that the first test
    // lists for seed 0.
    EXPECT_THAT(hashes, testing::Each(2346789442429981551u));
}

// In a match between guilds, each member brings some of the characters.
TEST(Battle, ATeamCanBelongToSeveralPlayers) {
    auto input = MakeBattleInput();
    // The copy keeps groupIndex 1, so the new player joins the left team although its playerIndex
    // is 3.
    networking::BattleV2Player member = input->playerList[0];
    member.playerIndex = 3;
    input->playerList.Add(member);
    // Characters 4 to 8 get the new owner, among them the captain at index 6. The hash must stay
    // that of seed 0, since ownership inside a team must not influence the match.
    for (size_t i = 3; i < 8; ++i) input->charaList[i].playerIndex = 3;
    PlayBattle(input);
    EXPECT_EQ(BattleHash::Current(), 2346789442429981551u);
}

// Exchanges the two teams, and also the team that has the kick-off.
void ExchangeSides(BattleV2ClientData& input) {
    // Subtracting from 3 turns 1 into 2 and 2 into 1. This works only for the two players of the
    // sample, because an index of 3 would become 0.
    for (auto& player : input.playerList) {
        player.playerIndex = 3 - player.playerIndex;
        player.groupIndex = 3 - player.groupIndex;
    }
    for (auto& chara : input.charaList) chara.playerIndex = 3 - chara.playerIndex;
    // This index counts from 0, so it is subtracted from 1 instead of 3.
    input.firstAttackIndex = 1 - input.firstAttackIndex;
}

// The rows of the ball are counted from 0 and those of defenders from 1. Because of that, the left team wins 46 of 100
// matches, and the right one 27. This can't be changed, because stored battles depend on it. If every defender covers
// the whole field, both sides must have the same chances.
TEST(Battle, ExchangedTeamsPlayTheMirroredMatch) {
    auto input = MakeBattleInput();
    for (auto& chara : input->charaList) {
        auto& slot = chara.fbPosition;
        slot.defPosX1 = slot.defPosX2 = slot.defPosY1 = slot.defPosY2 = 12;
    }
    // ExchangeSides() works in place, so it gets a copy, and the original teams stay available for
    // the comparison.
    auto exchanged = std::make_shared<BattleV2ClientData>(*input);
    ExchangeSides(*exchanged);
    constexpr int32_t count = 100;
    int32_t mirrored = 0;
    for (int64_t seed = 0; seed < count; ++seed) {
        input->seedNum = exchanged->seedNum = seed;
        PlayBattle(input);
        // The score has to be copied, because the next battle replaces the mediator's data. The
        // score of the second battle can stay a reference, as it is used before anything else is
        // played.
        List<int32_t> score = BattleDataMediator::Instance().score;
        PlayBattle(exchanged);
        const List<int32_t>& other = BattleDataMediator::Instance().score;
        // A 2:1 followed by a 1:2 counts as mirrored, and so does the same draw twice. A 2:1
        // followed by another 2:1 doesn't count.
        mirrored += score[0] == other[1] && score[1] == other[0] ? 1 : 0;
    }
    // Not all matches are mirrored, because abilities that compete are handled in the order of the sides.
    EXPECT_GT(mirrored, count * 9 / 10);
}

// Plays a battle frame by frame, as the game does. The view asks for each next match-up.
class LiveBattle {
public:
    // The mediators and the dispatcher are created before the battle is initialized and gets its
    // data. Later code reaches them through Instance(), so their references aren't kept here.
    explicit LiveBattle(const BattleInput& input) {
        New<BattleDataMediator>()->isSkipToFinish = true;
        New<BattleLogMediator>();
        New<BattleEventDispatcher>();
        BattleManager::Instance().Initialize(New<FormationBattle>());
        BattleManager::Instance().Battle()->SetData(input);
    }
    // Two of these objects can exist at the same time, so the release has to work even if the
    // manager was already released by the other one.
    ~LiveBattle() { BattleManager::ReleaseInstance(); }

    // Stands in for the view: in each frame it first answers a waiting match-up, then asks for the
    // next one if the log calls for it, and finally lets the frame run.
    void Play(bool isSwiped = false) {
        BattleManager& manager = BattleManager::Instance();
        const BattleLogMediator& logs = BattleLogMediator::Instance();
        manager.StartBattle();
        size_t seen = 0;
        // The limit of 2000 frames, or 200 units of game loop time, keeps a battle that hangs from
        // blocking the test run. The check after the loop then reports it.
        for (int32_t frame = 0; frame < 2000 && manager.CurrentState() != BattleState::Finish; ++frame) {
            if (BattleDataMediator::Instance().nextMatchUpResult.isProgress) {
                ++swipes;
                manager.JudgeMatchUpFinalResult(isSwiped);
                // The count is taken after the first judgement, so that only entries written by
                // the repeated call make the check fail.
                size_t count = logs.battleLogs.size();
                manager.JudgeMatchUpFinalResult(isSwiped);
                EXPECT_EQ(logs.battleLogs.size(), count) << "a second swipe was judged";
            }
            // Only a log that has grown can ask for the next match-up. Without this comparison,
            // the same last entry would ask again in each frame until something new is logged.
            bool wantsNext =
                logs.battleLogs.size() > seen && logs.battleLogs.Last()->LogTiming == LogTiming::DoNextMatchUp;
            // This is updated before DoNextMatchUp(), so that entries logged directly by that call
            // still count as new in the next frame.
            seen = logs.battleLogs.size();
            if (wantsNext) manager.DoNextMatchUp();
            FrameLoop::RunFrame(0.1);
        }
        EXPECT_EQ(manager.CurrentState(), BattleState::Finish);
    }

    // Counts the frames in which a match-up was waiting for its final result.
    int32_t swipes = 0;
};

// Both ways of playing must use the random numbers equally often and end at the same game time,
// since the hash contains both values.
TEST(Battle, LiveAndHeadlessBattlesAreTheSame) {
    auto input = MakeBattleInput();
    // The seed itself is the loop counter. The live battle and the headless one share this input,
    // so both see the same seed.
    for (input->seedNum = 0; input->seedNum < 5; ++input->seedNum) {
        LiveBattle live(input);
        live.Play();
        // The hash is kept in a variable, because PlayBattle() puts its own battle in the place of
        // the live one.
        uint64_t hash = BattleHash::Current();
        PlayBattle(input);
        EXPECT_EQ(BattleHash::Current(), hash) << "seed " << input->seedNum;
    }
}

TEST(Battle, WaitsForSwipes) {
    auto input = MakeBattleInput();
    LiveBattle live(input);
    // This has to come after the constructor, which sets the flag to true, and before Play()
    // starts the battle.
    BattleDataMediator::Instance().isSkipToFinish = false;
    live.Play(true);
    // Without this check, the test would also pass if no match-up had ever waited for a swipe.
    EXPECT_GT(live.swipes, 0);
}

TEST(Battle, AnAbandonedOneDoesNotWriteIntoTheNext) {
    auto input = MakeBattleInput();
    LiveBattle first(input);
    // No frame runs between this start and the creation of the second battle, so work that the
    // first one has scheduled can still be pending then.
    BattleManager::Instance().StartBattle();
    LiveBattle second(input);
    // These frames give leftover work of the first battle the chance to run. The second battle is
    // not started, so each entry in its log would come from the first.
    for (int32_t i = 0; i < 5; ++i) FrameLoop::RunFrame(0.1);
    EXPECT_TRUE(BattleLogMediator::Instance().battleLogs.IsEmpty());
}

// This effect prevents all commands, even those of the owner who has arrived at the goal.
TEST(Battle, EndsWhenNobodyHasAnythingLeftToDo) {
    auto input = MakeBattleInput();
    // The copy takes over the remaining fields of a valid ability, so only what matters here has
    // to be set.
    networking::BattleV2Ability paralysis = input->abilityList[0];
    paralysis.id = 99;
    paralysis.timing = static_cast<int64_t>(AbilityEvaluateTimingType::OnGameStart);
    // With an empty condition, nothing about the situation on the field can keep the ability from
    // being used.
    paralysis.invokeCondition.clear();
    paralysis.invokeRate = 1000000;
    // The effect has to be copied before the list is cleared below, because it is the template for
    // all new effects.
    networking::BattleV2AbilityEffect effect = paralysis.abilityEffectList[0];
    // A team has 11 characters, so one effect reaches all of them.
    effect.targetNumber = 11;
    effect.powerRate = -20000;
    effect.turnCount = -1;
    paralysis.abilityEffectList.Clear();
    // Four commands and two teams make eight effects. If one were left out, some character could
    // still choose that command, and the battle wouldn't reach the state that is tested.
    for (auto type : {AbilityEffectType::BuffChooseThroughRateUp, AbilityEffectType::BuffChoosePassRateUp,
                      AbilityEffectType::BuffChooseShootRateUp, AbilityEffectType::BuffChooseCrossRateUp}) {
        for (auto target : {AbilityTargetType::AllyTeam, AbilityTargetType::EnemyTeam}) {
            effect.effectType = static_cast<int64_t>(type);
            effect.targetType = static_cast<int64_t>(target);
            paralysis.abilityEffectList.Add(effect);
        }
    }
    input->abilityList.Add(paralysis);
    for (auto& chara : input->charaList) {
        // The other abilities are removed, so that none of them can change the rates again.
        chara.abilityList.Clear();
        auto& slot = chara.fbPosition;
        slot.defPosX1 = slot.defPosX2 = slot.defPosY1 = slot.defPosY2 = 12;
    }
    // Only the first character, the goalkeeper of the left team, brings the ability. It still
    // stops both teams, because its effects are aimed at allies and at enemies.
    input->charaList[0].abilityList = {{{99, 1}}};
    PlayBattle(input);
    // Reaching this line is part of the test, since a battle without any possible command could
    // otherwise go on forever.
    EXPECT_EQ(BattleLogMediator::Instance().battleLogs.Last()->LogTiming, LogTiming::OnBattleEnd);
}

TEST(Battle, UnusualValuesHaveAMeaning) {
    auto input = MakeBattleInput();
    input->playerList[0].optionValue = 99;
    // The second player belongs to group 0 instead of 2. The count of 11 below shows that its
    // characters still form the right team.
    input->playerList[1].groupIndex = 0;
    for (auto& chara : input->charaList) {
        // One whole team has zeros in these five parameters, so calculations that compare the
        // teams have to cope with zero and still bring the match to its end.
        if (chara.playerIndex == 2) chara.param1 = chara.param2 = chara.param3 = chara.param4 = chara.param5 = 0;
    }
    PlayBattle(input);
    EXPECT_EQ(BattleDataMediator::Instance().GetTeamDeck(TeamSide::Right).Count(), 11);
    EXPECT_EQ(BattleLogMediator::Instance().battleLogs.Last()->LogTiming, LogTiming::OnBattleEnd);
}

TEST(Battle, IsPlayedByTeamsWithoutVisionAndWithoutACaptain) {
    auto input = MakeBattleInput();
    // The sample has a captain in each team, at index 6, and this removes both of them.
    for (auto& chara : input->charaList) chara.param3 = chara.dutyNumber = 0;
    PlayBattle(input);
    // A character without vision in a team without a captain gets the neutral factor 1, so its
    // abilities keep their normal rate.
    EXPECT_EQ(BattleDataMediator::Instance().GetTeamDeck(TeamSide::Left).First()->abilityInvokeRateCoefficient, 1);
    EXPECT_EQ(BattleLogMediator::Instance().battleLogs.Last()->LogTiming, LogTiming::OnBattleEnd);
}

// Each case damages one thing in a valid input, and the error has to name exactly that field, so
// that the sender of the data can find it.
TEST(Battle, BrokenInputIsRejectedByField) {
    struct Case {
        const char* field;
        std::function<void(BattleV2ClientData&)> breakIt;
    };
    // Some cases break a rule between entries: player index 9 has no player, and charaIndex 1 is
    // already taken by the first character. The last three name the whole list, because they break
    // a rule of the team: it has only ten characters, no goalkeeper, or nobody at the start
    // position. The value 1 << 32 is the first one that needs more than 32 bits.
    const Case cases[] = {
        {"playerList.Count", [](auto& input) { input.playerList.RemoveAt(1); }},
        {"playerList[1].playerIndex", [](auto& input) { input.playerList[1].playerIndex = 1; }},
        {"charaList[0].playerIndex", [](auto& input) { input.charaList[0].playerIndex = 9; }},
        {"charaList[4].charaIndex", [](auto& input) { input.charaList[4].charaIndex = 1; }},
        {"charaList[2].param1", [](auto& input) { input.charaList[2].param1 = -1; }},
        {"charaList[2].exParam1", [](auto& input) { input.charaList[2].exParam1 = int64_t{1} << 32; }},
        {"charaList[2].fbPosition.slotPosX", [](auto& input) { input.charaList[2].fbPosition.slotPosX = 10; }},
        {"charaList[2].abilityList[0]", [](auto& input) { input.charaList[2].abilityList[0].l.Clear(); }},
        {"ability 1.invokeCondition",
         [](auto& input) { input.abilityList[0].invokeCondition = R"([{"type":1,"min":"few"}])"; }},
        {"charaList", [](auto& input) { input.charaList.RemoveAt(3); }},
        {"charaList", [](auto& input) { input.charaList[0].fbPosition.categoryType = 3; }},
        {"charaList", [](auto& input) { input.charaList[9].fbPosition.isBattleStartPosition = false; }},
    };
    for (const Case& each : cases) {
        // Each case starts from a new input, so the damage of one can't hide that of the next.
        auto input = MakeBattleInput();
        each.breakIt(*input);
        try {
            PrepareBattle(input);
            // This only records the failure and goes on with the next case. Exceptions of other
            // types aren't caught below and make the test fail, too.
            ADD_FAILURE() << each.field << " was accepted";
        } catch (const ArgumentError& error) {
            EXPECT_EQ(error.Parameter(), each.field);
        }
    }
}

TEST(Battle, LogTellsScoreReplaysAndHighlights) {
    auto input = MakeBattleInput();
    // In a club's team, two members can have the same character.
    input->charaList[10].mCharaId = input->charaList[9].mCharaId;
    // The scene of this general ability comes before the normal scene of a header.
    input->abilityList[7].timing = static_cast<int64_t>(AbilityEvaluateTimingType::ActiveReceiveCross);
    // Ability 8 has an even id, so the sample gives it cutInType 0, and it has to be set here.
    input->abilityList[7].cutInType = 1;
    int32_t goals = 0;
    for (input->seedNum = 0; input->seedNum < 30; ++input->seedNum) {
        PlayBattle(input);
        const BattleDataMediator& data = BattleDataMediator::Instance();
        // This reference isn't const, because the replays are cleared and built again below.
        BattleLogMediator& logs = BattleLogMediator::Instance();
        int32_t total = data.score[0] + data.score[1];
        goals += total;
        EXPECT_EQ(data.scoreLog.Count(), total);
        // A match without goals has an empty list, which has no last entry.
        if (total > 0) EXPECT_EQ(data.scoreLog.Last()->DigestLog->Score, data.score);
        // Each scene contains the score at its beginning.
        auto checkScores = [&logs] {
            // The expected score starts at 0:0 and follows the goals in the replays. After a goal
            // that makes it 1:0, the next replay must begin with 1:0.
            List<int32_t> score = {0, 0};
            for (const auto& replay : logs.digestLogLists) {
                EXPECT_EQ(replay->scoreBefore, score);
                for (const auto& log : replay->battleLogList) {
                    if (log->SceneType() == DigestType::Goal) score = log->DigestLog->Score;
                }
            }
        };
        // Each goal is in the list of its scorer.
        auto checkScorers = [&] {
            for (const auto& replay : logs.digestLogLists) {
                for (const auto& log : replay->battleLogList) {
                    if (log->SceneType() != DigestType::Goal) continue;
                    // The scorer is looked up by the id within the match. The ids of the character
                    // master data don't suffice, since characters 10 and 11 share one in this
                    // test.
                    auto scorer = data.GetBattleCharacter(log->DigestLog->MainCharacterData->CharaId);
                    EXPECT_TRUE(replay->IsAbout(*scorer)) << input->seedNum;
                    EXPECT_EQ(replay->isCross, log->DigestLog->ActionType == MatchUpActionType::Cross);
                }
            }
        };
        checkScores();
        checkScorers();
        for (const auto& replay : logs.digestLogLists) {
            EXPECT_TRUE(replay->primaryCharacter);
            EXPECT_EQ(replay->battleLogList.Last()->LogTiming, LogTiming::OnBattleEnd);
        }
        auto isGoal = [](const auto& highlight) { return highlight.actionType >= 1 && highlight.actionType <= 3; };
        // If a through ball leads directly to a goal, the goal has an entry of its own.
        EXPECT_LE(std::count_if(logs.highLightLogs.begin(), logs.highLightLogs.end(), isGoal), total);

        // The server sends the log in this form. The replays have to be the same.
        LogParse segment;
        // The segment contains the entries themselves and not references to them, so each one is
        // copied.
        for (const auto& log : logs.battleLogs) segment.logData.Add(*log);
        auto stored = ReadJson<LogParse>(WriteJson(segment));
        // The test stops here if entries were lost, because the comparison of the replays would
        // then mean nothing.
        ASSERT_EQ(stored.logData.Count(), logs.battleLogs.Count());
        BattleLogList storedLogs;
        for (const auto& log : stored.logData) storedLogs.Add(New<BattleLog>(log));
        auto isGoalReplay = [](const auto& replay) {
            return replay->battleLogList.Any(&BattleLog::SceneType, DigestType::Goal);
        };
        // The list is read anew at each call, so the same function counts the replays of the live
        // log and later those of the stored one.
        auto countGoalReplays = [&] {
            return std::count_if(logs.digestLogLists.begin(), logs.digestLogLists.end(), isGoalReplay);
        };
        EXPECT_EQ(countGoalReplays(), total);
        // The old replays have to go first. Otherwise, the checks below would also see those of
        // the live log.
        logs.digestLogLists.Clear();
        logs.AddDigestLogByReplayLogs(storedLogs);
        // The same checks run again on the rebuilt replays. They still use the score and
        // characters of this battle, so no other battle may be played in between.
        checkScores();
        checkScorers();
        EXPECT_EQ(countGoalReplays(), total);
    }
    // The loop would pass without testing much if hardly any goals were scored in the 30 matches.
    EXPECT_GT(goals, 10);
}

// After a long ball, an opponent may have the ball. A throw-in goes to another player.
TEST(Battle, LogTellsWhoHasTheBall) {
    auto input = MakeBattleInput();
    int32_t receptions = 0;
    int32_t throwIns = 0;
    for (input->seedNum = 0; input->seedNum < 30; ++input->seedNum) {
        PlayBattle(input);
        // This starts empty for each battle, so the last message of one match isn't compared with
        // the first of the next.
        MessageLine previous;
        for (const auto& log : BattleLogMediator::Instance().battleLogs) {
            // Other entries, such as those of abilities, can be in between.
            if (!log->MessageLog || log->MessageLog->LogTiming == ActionLogTiming::None) continue;
            if (log->MessageLog->LogTiming == ActionLogTiming::Dribble) {
                bool isSame = log->MessageLog->MainCharacterId == previous.MainCharacterId;
                // The message of a successful pass names the receiver, who must be the one
                // dribbling next. The message of a throw-in names the thrower, who must not be.
                if (previous.LogTiming == ActionLogTiming::PassSuccess) EXPECT_TRUE(isSame) << input->seedNum;
                if (previous.LogTiming == ActionLogTiming::ThrowIn) EXPECT_FALSE(isSame) << input->seedNum;
                receptions += previous.LogTiming == ActionLogTiming::PassSuccess ? 1 : 0;
                throwIns += previous.LogTiming == ActionLogTiming::ThrowIn ? 1 : 0;
            }
            // Only messages with an action get here, so an entry of an ability between a pass and
            // a dribble doesn't separate the two.
            previous = *log->MessageLog;
        }
    }
    // These counts prove that both situations really occurred, since the checks above do nothing
    // without them.
    EXPECT_GT(receptions, 30);
    EXPECT_GT(throwIns, 0);
}

// Also if an active ability was shown before the result was known.
TEST(Battle, ScenesOfPassesAndDribblesShowTheirResult) {
    using enum DigestType;
    const std::set<DigestType> received = {PassSuccess}, cut = {PassFailed},
                               won = {TechnicMatchUpWinL,  TechnicMatchUpWinR, PhysicalMatchUpWinL,
                                      PhysicalMatchUpWinR, SpeedMatchUpWinL,   SpeedMatchUpWinR},
                               lost = {TechnicMatchUpLoseL,  TechnicMatchUpLoseR, PhysicalMatchUpLoseL,
                                       PhysicalMatchUpLoseR, SpeedMatchUpLoseL,   SpeedMatchUpLoseR};
    // Maps each result in the messages to the scenes that would contradict it. A scene that fits
    // several results, or none of them, is simply not listed.
    const std::map<ActionLogTiming, std::set<DigestType>> wrongScenes = {{ActionLogTiming::PassSuccess, cut},
                                                                         {ActionLogTiming::PassIntercept, received},
                                                                         {ActionLogTiming::PassCutDeflect, received},
                                                                         {ActionLogTiming::ThroughSuccess, lost},
                                                                         {ActionLogTiming::ThroughFail, won}};
    auto input = MakeBattleInput();
    for (input->seedNum = 0; input->seedNum < 30; ++input->seedNum) {
        PlayBattle(input);
        DigestType scene = None;
        for (const auto& log : BattleLogMediator::Instance().battleLogs) {
            // An entry without a message is treated as None, which is not in the map and therefore
            // skips the check.
            auto wrong = wrongScenes.find(log->MessageLog ? log->MessageLog->LogTiming : ActionLogTiming::None);
            if (wrong != wrongScenes.end()) EXPECT_FALSE(wrong->second.contains(scene)) << "seed " << input->seedNum;
            // The scene is updated after the check, so a message is compared with the last scene
            // before it and not with its own. For example, a PassFailed scene followed by a
            // PassSuccess message fails.
            if (log->SceneType() != None) scene = log->SceneType();
        }
    }
}

TEST(Battle, ViewTakesTheLogEntryByEntry) {
    PrepareBattle().isSkipToFinishWithoutView = false;
    BattleLogMediator& logs = BattleLogMediator::Instance();
    // Skipping in an empty log must work, too, and leaves nothing to view.
    logs.SkipToEndLog();
    EXPECT_EQ(logs.GetViewableLog(), nullptr);
    for (int32_t i = 0; i < 10; ++i) logs.battleLogs.Add(New<BattleLog>());
    // The view gets one entry at first, although ten are waiting.
    EXPECT_EQ(logs.GetViewableLog()->Last(), logs.battleLogs[0]);
    logs.RemoveLog(logs.battleLogs[0]);
    // After the removal, index 0 is the former second entry. The position has to move back with
    // the list, or the view would miss this entry.
    EXPECT_EQ(logs.GetNextLog(), logs.battleLogs[0]);
    logs.SkipToEndLog();
    // Nine entries are left, so the last one has index 8. After it has been taken, there is
    // nothing more to view until the replay starts from the beginning.
    EXPECT_EQ(logs.GetViewableLog()->Last(), logs.battleLogs[8]);
    EXPECT_EQ(logs.GetViewableLog(), nullptr);
    logs.PrepareForReplay(-1);
    EXPECT_EQ(logs.GetNextLog(), logs.battleLogs[0]);
}

}  // namespace
}  // namespace engine_core::in_games
