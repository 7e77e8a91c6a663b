#pragma once

#include "engine_core/in_games/battle/battle_base.h"

namespace engine_core::in_games {

// A match-up whose result is written in a script. If lists belong together, the shortest one decides how many entries
// are used.
struct TutorialBattleMatchUpResult : BattleMatchUpOutcome {
    bool addEndLog = false;  // whether the battle ends with this match-up
    List<DigestTiming> replaceDigestTimings;
    List<int64_t> replaceCharacterIds;
    List<int64_t> replaceAbilityIds;
    List<int64_t> insertCharacterIds;
    List<int64_t> insertAbilityIds;
    List<int64_t> preResultCharacterIds;
    List<int64_t> preResultAbilityIds;
    List<int64_t> activeAbilityCutInIds;
};
RECORD_DERIVED(TutorialBattleMatchUpResult, BattleMatchUpOutcome, addEndLog, replaceDigestTimings, replaceCharacterIds,
               replaceAbilityIds, insertCharacterIds, insertAbilityIds, preResultCharacterIds, preResultAbilityIds,
               activeAbilityCutInIds)

struct TutorialRoundMembers {
    int64_t ownerId = 0;
    List<int64_t> offenceCharacterList;
    List<int64_t> defenceCharacterList;
};
RECORD(TutorialRoundMembers, ownerId, offenceCharacterList, defenceCharacterList)

struct TutorialMark {
    int64_t offenceCharacterId = 0;
    List<int64_t> defenceCharacterIdList;
};
RECORD(TutorialMark, offenceCharacterId, defenceCharacterIdList)

struct TutorialMarks {
    List<TutorialMark> markDataList;
};
RECORD(TutorialMarks, markDataList)

struct TutorialMatchUp {
    TutorialBattleMatchUpResult matchUpResult;
};
RECORD(TutorialMatchUp, matchUpResult)

// A round of the battle. Each list is used from front to back.
struct TutorialBattleAction {
    List<TutorialRoundMembers> selectRoundMemberDataList;
    List<TutorialMarks> setMarkTargetStateDataList;
    List<TutorialMatchUp> justRunActionStateDataList;
    List<TutorialMatchUp> selectMatchUpActionStateDataList;
};
RECORD(TutorialBattleAction, selectRoundMemberDataList, setMarkTargetStateDataList, justRunActionStateDataList,
       selectMatchUpActionStateDataList)

// The script of a tutorial battle. Characters go by their id in the battle.
struct TutorialBattleScenario {
    BattleResultType resultType = BattleResultType::Win;
    int32_t leftScore = 0;
    int32_t rightScore = 0;
    List<DigestType> executeActionDigestTypes;  // scenes at which the tutorial continues, in their order
    List<TutorialBattleAction> actions;
};
RECORD(TutorialBattleScenario, resultType, leftScore, rightScore, executeActionDigestTypes, actions)

// A battle that follows a script in place of random numbers: for members, marks, runs and results. Logs and views work
// as in any other battle. Steps that the script doesn't contain are decided by random numbers from the seed.
class TutorialSingleBattle : public FormationBattle {
public:
    explicit TutorialSingleBattle(TutorialBattleScenario scenario) : scenario(std::move(scenario)) {}

    BattleState GetNextState(BattleMatchUpResult& result) override;

protected:
    void SelectRoundMemberStateAction() override;
    void SetMarkTargetStateAction() override;
    void JustRunActionStateAction() override;
    void JudgeMatchUpPreResultStateAction(MatchUpActionType offenceAction, int64_t targetCharacterId,
                                          MatchUpActionDetailType actionDetailType) override;
    void JudgeMatchUpFinalResultStateAction() override;

private:
    // The next entry of one of the lists in the current action; null if there is none.
    template <class Entry>
    const Entry* GetNext(List<Entry> TutorialBattleAction::* list, size_t& index) const;

    TutorialBattleScenario scenario;
    size_t currentActionIndex = 0;
    size_t roundMemberIndex = 0;
    size_t markIndex = 0;
    size_t runIndex = 0;
    size_t matchUpIndex = 0;
    const TutorialMatchUp* matchUp = nullptr;  // the entry that the last preliminary result has used
};

}  // namespace engine_core::in_games
