#pragma once

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "platform/objects/singleton.h"
#include "platform/tasks/task.h"

namespace engine_core::in_games {

enum class BattleState {
    None,
    StartBattle,
    SelectRoundMember,
    KickOff,
    SetMarkTarget,
    JustRunAction,
    SelectMatchUpAction,
    JudgeMatchUpPreResult,
    JudgeMatchUpFinalResult,
    Finish,
};

// A battle as a sequence of rounds. Each round chooses its members and their marks, lets the owner of the ball run,
// chooses a command, and judges it in two steps. Each step starts the next one. The battle waits in three cases: for
// the player's swipe, for three frames after a match-up, and until the view has reached the newest entry of the log.
class BattleBase : public Object {
public:
    BattleState CurrentState() const { return currentState; }

    virtual void SetData(const BattleInput& data);
    virtual void StateAction(BattleState state);
    // Ends the wait for the player's swipe. Calls that come too late do nothing.
    void JudgeMatchUpFinalResult(bool isSwiped);
    virtual BattleState GetNextState(BattleMatchUpResult& result);

protected:
    virtual void StartBattleStateAction();
    virtual void SelectRoundMemberStateAction();
    virtual void KickOffStateAction();
    virtual void SetMarkTargetStateAction();
    virtual void SetMarkTarget(bool isRefill);
    virtual void JustRunActionStateAction();
    virtual void SelectMatchUpActionStateAction();
    virtual void DoOffenseMatchUp(const BattleMatchUpCommandData& command);
    virtual void JudgeMatchUpPreResultStateAction(MatchUpActionType offenceAction, int64_t targetCharacterId,
                                                  MatchUpActionDetailType actionDetailType);
    virtual void JudgeMatchUpFinalResultStateAction();
    virtual bool CheckBattleEndCondition(const BattleMatchUpResult& result);

    // Judges the final result. True if the battle continues.
    bool JudgeFinalResult();
    bool EndByTimeUp();
    // Does nothing if another battle has begun in the meantime.
    Task<> AddNextMatchUpLogAfterFrames();
    static BattleMatchUpResult CreateRoundResult();

private:
    Task<> JudgeFinalResultAndGoOn();
    void DoAutoResolveMatchUp();
    bool DoMatchUp(MatchUpActionType offenceAction, int64_t targetCharacterId,
                   MatchUpActionDetailType actionDetailType);
    void RefillRoundPlayer(BattleCharacters& round, const BattleCharacters& deck);

    BattleState currentState = BattleState::None;
    int32_t roundsWithoutMatchUp = 0;  // in a row
};

// Base of all battles between teams. It chooses new members after each match-up.
class FormationBattle : public BattleBase {
public:
    BattleState GetNextState(BattleMatchUpResult& result) override;

protected:
    void SetMarkTarget(bool isRefill) override;
};

// A battle that tells its views when its input has been loaded.
class SingleBattle : public BattleBase {
public:
    void SetData(const BattleInput& data) override;
};

// Plays a whole battle at once, without views. Call `AddManagers` and `SetData`, then set the state StartBattle. Nobody
// swipes, and only the time ends the battle. Afterward the mediators contain the log, the score and the statistics.
class LambdaBattle : public FormationBattle {
public:
    void AddManagers();
    void ResetManagers();
    void StateAction(BattleState state) override;

protected:
    void JudgeMatchUpFinalResultStateAction() override;
    bool CheckBattleEndCondition(const BattleMatchUpResult& result) override;

private:
    void OnAddLog();

    bool isRunning = false;
    bool isNextMatchUpCalled = false;
};

// Gives the battle scene, its pages and its views access to the running battle.
class BattleManager : public Singleton<BattleManager> {
public:
    void Initialize(const Ref<BattleBase>& battle) { this->battle = battle; }
    const Ref<BattleBase>& Battle() const { return battle; }
    BattleState CurrentState() const { return battle ? battle->CurrentState() : BattleState::None; }
    // Starts the battle. If a recorded battle is watched, this plays its log.
    void StartBattle();
    void JudgeMatchUpFinalResult(bool isSwiped);
    void DoNextMatchUp();

private:
    Ref<BattleBase> battle;
};

}  // namespace engine_core::in_games
