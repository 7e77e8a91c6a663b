#pragma once

#include "engine_core/in_games/battle/battle_instance.h"
#include "engine_core/in_games/battle/battle_match_up_result.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/networking/records/battle/results.h"
#include "engine_core/networking/records/battle/substitutions.h"

namespace engine_core::in_games {

// The log of a battle. The simulation reports what has happened, and this makes entries, scenes, replays and highlights
// of it. The views take the entries one after the other, at their own speed.
class BattleLogMediator : public BattleInstance<BattleLogMediator> {
public:
    BattleLogMediator() { SetInstance(this); }

    // Stops the views before the log jumps to its end.
    std::function<void()> stopPlayback;

    BattleLogList battleLogs = BattleLogList::Empty();
    List<Ref<DigestLog>> digestLogLists;
    List<networking::BattleV2HighlightLog> highLightLogs;

    void ClearLogs();

    // What happened in the battle

    void AddKickOffLog(BattleMatchUpResult& result);
    void AddMatchUpLog(BattleMatchUpResult& result);
    void AddMatchUpActivatedLog(BattleMatchUpResult& result);
    void AddActiveAbilityLog(BattleMatchUpResult& result, int64_t abilityId);
    // Reports an attempt. If an active ability is offered, this is called before that is played, otherwise together
    // with the result.
    void AddPreMatchUpResultLog(BattleMatchUpResult& result);
    void AddMatchUpResultLog(BattleMatchUpResult& result);
    void AddAbilityLog(const List<ActivatedAbility>& activatedAbilities);
    void AddAbilityLogGuildBattle(const List<ActivatedAbility>& activatedAbilities);
    void AddHalfTimeHighlightLog(const List<networking::BattleReserveFormationSubstitutionPair>& substitutionPairs,
                                 int64_t groupIndex);
    void AddNextMatchUpLog();
    void AddBattleEndLog() { AddEndLog(DigestTiming::GoalGameSet); }
    void AddTimeUpLog() { AddEndLog(DigestTiming::TimeUp); }

    // What the views read

    // The list with all entries up to the next one, which then counts as shown. Null if there is no further entry.
    const BattleLogList* GetViewableLog();
    Ref<BattleLog> GetNextLog() const;
    const BattleLogList& GetCurrentViewLogs() const { return viewableLog; }
    // Removes the entry that `GetViewableLog` has just returned, because it shows nothing.
    void RemoveLog(const Ref<BattleLog>& log);
    void RemoveCachedLogDigest();
    void ResetViewState();
    void SkipToEndLog();
    // Prepares to play a replay from its beginning. With -1 this is the whole battle.
    void PrepareForReplay(int32_t index);
    // Rebuilds the replays of a stored log.
    void AddDigestLogByReplayLogs(const BattleLogList& storedLogs);

    static std::string GetActionLog(const Optional<MessageLog>& messageLog);
    static std::string GetSkillActivationLogMessage(const MessageLog& messageLog);

private:
    // The arguments of `AddLog`. The ability belongs to the character who has used it.
    struct Entry {
        TeamSide side = TeamSide::Left;
        Optional<MessageLog> line = {};
        DigestTiming scene = DigestTiming::None;
        LogTiming timing = LogTiming::MatchUpResult;
        BattleCharacterRef triggeredCharacter = {};
        int64_t abilityId = -1;
    };
    // A successful through or pass. It is kept until the next action, which shows whether it has led to a shot.
    struct PendingShootFollowUp {
        int64_t characterId = 0;
        float gameTime = 0;
        int64_t abilityId = 0;
        HighlightLogActionType actionType = HighlightLogActionType::None;
    };

    // For all kinds of entries: log/log_store.cpp
    void AddLog(BattleMatchUpResult& result, Entry entry);
    void Append(Ref<BattleLog> log);
    void AddEndLog(DigestTiming scene);
    // The time on the clock that players see.
    static int32_t GetElapsedDisplayMatchTotalSeconds(float elapsedTime);
    static List<AbilityDigest> GetReplaceDigests(const BattleMatchUpResult& result, DigestTiming timing);
    static int64_t GetReplaceDigestAbilityId(const BattleMatchUpResult& result, DigestTiming timing,
                                             const BattleCharacterRef& actor);

    // log/match_up_logs.cpp
    void AddAttemptLog(BattleMatchUpResult& result, const BattleCharacterRef& actor, const MessageLog& line,
                       DigestTiming scene);
    void RenewAttemptScene(const BattleMatchUpResult& result);
    void AddInitialPassLog(BattleMatchUpResult& result);
    void AddInitialCrossLog(BattleMatchUpResult& result);
    void AddAbilityScene(BattleMatchUpResult& result, const AbilityDigest& digest);
    void AddDribbleLog(BattleMatchUpResult& result);
    void AddRunThroughLog(BattleMatchUpResult& result);
    void AddPassLog(BattleMatchUpResult& result);
    void AddPassCutLog(BattleMatchUpResult& result, const BattleCharacterRef& passer, const BattleCharacterRef& cutter);
    void AddShootLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter);
    // True if the block ended the shot.
    bool AddShootBlockLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter);
    void AddSaveLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter);
    void FlushGoalKeeperActiveReplaceDigests(BattleMatchUpResult& result, AbilityEvaluateTimingType timing);
    void AddShootResultLogAfterGoalKeeperCheckGoal(BattleMatchUpResult& result, const BattleCharacterRef& shooter);
    void AddLooseBallOrThrowInLog(BattleMatchUpResult& result);
    void AddThrowInLog(BattleMatchUpResult& result);
    void AddLooseBallLog(BattleMatchUpResult& result, bool isShowSecondBallTextLog);

    // Scenes and replays: log/digests.cpp
    Optional<BattleDigestLog> CreateDigestLog(TeamSide side, const BattleMatchUpResult& result, DigestTiming timing,
                                              const BattleCharacterRef& triggeredCharacter, int64_t abilityId) const;
    void AddDigestLog();
    void AddSaveDigestLog();

    // Highlights: log/highlights.cpp
    void AddHighLightLog(const BattleCharacterRef& actor, HighlightLogActionType actionType, int64_t abilityId,
                         const BattleCharacterRef& involvedCharacter, Optional<float> elapsedTime = {},
                         int64_t involvedAbilityId = 0);
    void AddGoalHighLightLog(const BattleCharacterRef& scorer, const BattleMatchUpResult& result);
    void AddDefenceHighlightLog(const BattleCharacterRef& involvedCharacter, const BattleMatchUpResult& result,
                                const BattleCharacterRef& defender, HighlightLogActionType actionType,
                                DigestTiming abilityTiming);
    void SetPendingShootFollowUp(const BattleCharacterRef& actor, int64_t abilityId, HighlightLogActionType actionType);
    void TryFlushPendingShootFollowUp(const BattleMatchUpResult& result);

    BattleLogList temporaryDigestLogs;  // the entries of the present attack
    PendingShootFollowUp pending;
    int32_t directionIndex = 0;  // chooses one of two mirrored scenes; has no effect on the battle
    size_t viewedIndex = 0;  // the index of the next entry to show
    BattleLogList viewableLog;
};

}  // namespace engine_core::in_games
