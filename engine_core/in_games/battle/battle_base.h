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

// A battle as a state machine of rounds: members, marks, the owner's run, a command, its judgment in two steps. Each
// step starts the next one. It waits in three places: for the swipe of an offered ability, for three frames after a
// match-up, and for the view to reach the entry between match-ups.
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

    // The final result itself; true if the battle goes on.
    bool JudgeFinalResult();
    bool EndByTimeUp();
    // Does nothing if another battle has begun meanwhile.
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

// The machine of every real battle: members are chosen anew after each match-up.
class FormationBattle : public BattleBase {
public:
    BattleState GetNextState(BattleMatchUpResult& result) override;

protected:
    void SetMarkTarget(bool isRefill) override;
};

// Tells the views when its input is loaded.
class SingleBattle : public BattleBase {
public:
    void SetData(const BattleInput& data) override;
};

// A whole battle in one call, without views: `AddManagers`, `SetData`, then the state StartBattle. Nobody swipes, and
// only time ends it. Log, score and statistics are in the mediators afterward.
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
    // Starts the battle. In a replay no battle runs, and the stored log is played.
    void StartBattle();
    void JudgeMatchUpFinalResult(bool isSwiped);
    void DoNextMatchUp();

private:
    Ref<BattleBase> battle;
};

}  // namespace engine_core::in_games
