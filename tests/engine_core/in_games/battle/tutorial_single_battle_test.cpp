/*
 * Plays short battles with a scripted battle class and checks what the script changes. The first
 * test builds two actions from copied match-up results, starts the battle, lets some frames pass
 * and then asks for the next state, which ends the match. The second test runs the scripted class
 * with an empty scenario beside a plain formation battle and compares a text trace of both. State
 * is read from the data and log mediators, so a battle has to be prepared before it gets its
 * input.
 */
#include "engine_core/in_games/battle/tutorial_single_battle.h"

#include <gmock/gmock.h>

#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "tests/engine_core/in_games/battle/sample_battle.h"

namespace engine_core::in_games {
namespace {

// There are two rounds. First the forward wins against his marker, and then he scores the deciding goal, whatever the
// score was before.
TEST(TutorialSingleBattle, PlaysItsScript) {
    constexpr int64_t forward = 10;
    constexpr int64_t back = 14;
    TutorialMatchUp run;
    run.matchUpResult.nextBallOwnerId = forward;
    run.matchUpResult.nextBallPosition = 700;
    run.matchUpResult.changedGameTimeValue = 5;
    // Results are built by copying, so the next owner and position 700 set in run also apply to
    // through and goal.
    TutorialMatchUp through = run;
    through.matchUpResult.offenceCharacterId = forward;
    through.matchUpResult.defenceCharacterId = back;
    through.matchUpResult.actionType = MatchUpActionType::Through;
    through.matchUpResult.matchUpResult = MatchUpResult::Success;
    TutorialMatchUp goal = through;
    goal.matchUpResult.actionType = MatchUpActionType::Shoot;
    goal.matchUpResult.scoredCharacterId = forward;
    goal.matchUpResult.addEndLog = true;

    TutorialBattleAction first;
    first.selectRoundMemberDataList = {{forward, {7, 8}, {back, 15}}};
    first.setMarkTargetStateDataList = {{{{forward, {back}}}}};
    first.justRunActionStateDataList = {run};
    first.selectMatchUpActionStateDataList = {through};
    TutorialBattleAction second = first;
    second.selectMatchUpActionStateDataList = {goal};

    BattleDataMediator& data = PrepareBattle();
    BattleLogMediator& logs = BattleLogMediator::Instance();
    Ref<TutorialSingleBattle> battle =
        New<TutorialSingleBattle>(TutorialBattleScenario{.leftScore = 3, .rightScore = 2, .actions = {first, second}});
    battle->SetData(MakeBattleInput());
    battle->StateAction(BattleState::StartBattle);
    // The script marks 14 for 10, and these ids are found at decks[1][2] and decks[0][9].
    EXPECT_EQ(data.decks[0][9]->markCharacter, data.decks[1][2]);
    EXPECT_EQ(data.ballPosition, 700);
    // The opening goes on over several frames, so the last log is read after 0.4 seconds of loop
    // time.
    for (int32_t i = 0; i < 4; ++i) FrameLoop::RunFrame(0.1);
    ASSERT_EQ(logs.battleLogs.Last()->LogTiming, LogTiming::DoNextMatchUp);

    battle->StateAction(battle->GetNextState(data.nextMatchUpResult));
    EXPECT_EQ(battle->CurrentState(), BattleState::Finish);
    // The scenario's 3 to 2 is expected here, although just one goal is played.
    EXPECT_EQ(data.score, (List<int32_t>{3, 2}));
    EXPECT_EQ(logs.battleLogs.Last()->LogTiming, LogTiming::OnBattleEnd);
}

// Without a script, this class plays the same match as any other.
TEST(TutorialSingleBattle, PlaysAsAnyOtherWithoutAScript) {
    auto play = [](const Ref<FormationBattle>& battle) {
        // Preparing inside the lambda sets up the data anew, so the second run doesn't continue
        // from the first.
        BattleDataMediator& data = PrepareBattle();
        battle->SetData(MakeBattleInput());
        battle->StateAction(BattleState::StartBattle);
        std::string story;
        for (int32_t round = 0; round < 30; ++round) {
            for (int32_t i = 0; i < 4; ++i) FrameLoop::RunFrame(0.1);
            // Owner and position are added in each round, so a difference in an early round shows
            // even if both matches end alike.
            story += Format("{0} {1}, ", data.ballOwnerCharacterId, data.ballPosition);
            // A match-up in progress is judged before the next state is asked for, in the same way
            // in both runs.
            if (data.nextMatchUpResult.isProgress) battle->JudgeMatchUpFinalResult(false);
            battle->StateAction(battle->GetNextState(data.nextMatchUpResult));
        }
        return story;
    };
    const std::string story = play(New<FormationBattle>());
    EXPECT_EQ(play(New<TutorialSingleBattle>(TutorialBattleScenario())), story);
}

}  // namespace
}  // namespace engine_core::in_games
