#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::in_games {

// The statistics of a character in a battle. Stored logs use the names of these members.
struct BattleCharacterStatModel {
    enum class StatType {
        Through,
        Pass,
        Shoot,
        Cross,
        ThroughBlock,
        PassCut,
        ShootBlock,
        SecondBall,
        BallCatch,
        BallPanting,
        GoalKick,
        BallThrow,
        GoalSaveFailed,
        HighRarityActiveSkill,
        LowRarityActiveSkill,
        PassiveSkill,
    };

    int64_t CharacterId = 0;
    int64_t MCharaId = 0;
    std::string Name;
    int32_t ActivityPoint = 0;
    int32_t GoalCount = 0;
    int32_t GoalAssistCount = 0;
    int32_t ThroughSucceedCount = 0;
    int32_t ThroughFailedCount = 0;
    int32_t PassSucceedCount = 0;
    int32_t PassFailedCount = 0;
    int32_t ShootSucceedCount = 0;
    int32_t ShootFailedCount = 0;
    int32_t CrossSucceedCount = 0;
    int32_t CrossFailedCount = 0;
    int32_t ThroughBlockSucceedCount = 0;
    int32_t ThroughBlockFailedCount = 0;
    int32_t PassCutSucceedCount = 0;
    int32_t ShootBlockSucceedCount = 0;
    int32_t SecondBallSucceedCount = 0;
    int32_t SecondBallFailedCount = 0;
    int32_t GoalKickCount = 0;
    int32_t GoalSaveSuccessCount = 0;
    int32_t GoalSaveFailedCount = 0;
    int32_t BallThrowCount = 0;
    int32_t BallCatchCount = 0;
    int32_t PunchingCount = 0;
    List<int64_t> ActivatedSkillIds;  // in the order in which they were first activated
    List<int32_t> SkillActivatedCounts;  // how often each of these abilities was activated

    BattleCharacterStatModel() = default;
    BattleCharacterStatModel(int64_t characterId, int64_t mCharaId, std::string name)
        : CharacterId(characterId), MCharaId(mCharaId), Name(std::move(name)) {}

    // Counts an action and its activity points, and also the ability if there is one.
    void AddActivityStat(StatType statType, bool isSuccess = true, int64_t abilityId = 0);
    void AddSkillActivatedCount(int64_t abilityId, int32_t count = 1);
    // Adds the counts of another battle of the same character.
    void MergeFrom(const BattleCharacterStatModel& other);
};
RECORD(BattleCharacterStatModel, CharacterId, MCharaId, Name, ActivityPoint, GoalCount, GoalAssistCount,
       ThroughSucceedCount, ThroughFailedCount, PassSucceedCount, PassFailedCount, ShootSucceedCount, ShootFailedCount,
       CrossSucceedCount, CrossFailedCount, ThroughBlockSucceedCount, ThroughBlockFailedCount, PassCutSucceedCount,
       ShootBlockSucceedCount, SecondBallSucceedCount, SecondBallFailedCount, GoalKickCount, GoalSaveSuccessCount,
       GoalSaveFailedCount, BallThrowCount, BallCatchCount, PunchingCount, ActivatedSkillIds, SkillActivatedCounts)

}  // namespace engine_core::in_games
