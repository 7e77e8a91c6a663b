#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/battle_config.h"
#include "engine_core/in_games/battle/battle_input.h"
#include "engine_core/in_games/battle/battle_instance.h"
#include "engine_core/in_games/battle/battle_match_up_result.h"
#include "engine_core/in_games/battle/battle_player_model.h"
#include "engine_core/in_games/battle/battle_random.h"
#include "engine_core/networking/records/battle/client_data.h"

namespace engine_core::common_data {
class VersusEnemyMatchGroupData;
class VersusEnemyMatchTeamData;
}  // namespace engine_core::common_data

namespace engine_core::in_games {

struct BattleLog;

// The whole state of the battle that is being simulated or watched. All rules read and change it here.
class BattleDataMediator : public BattleInstance<BattleDataMediator> {
public:
    BattleDataMediator();

    // Preparation. Invalid input throws an argument error that names the member.
    void SetBattleType(InGameSingleBattleCauseType causeType);
    void SetPlayerSide(int64_t playerSide);
    void SetSelectedVersusEnemyData(const Ref<common_data::VersusEnemyMatchGroupData>& matchGroupData,
                                    const Ref<common_data::VersusEnemyMatchTeamData>& enemyTeamData);
    void InitializeGameData(const BattleInput& battleData);
    void SetAsReplayDigestMode();
    void SetAsReplayGameMode();

    // The score including the goals of earlier segments.
    int32_t ToDisplayScore(TeamSide side, int32_t currentSegmentScore) const;

    // Reading. There is no deck, score or keeper for `TeamSizeMax`, which stands for no side.
    const BattleConfig& Config() const { return *battleConfigData; }
    bool UsesGridRules() const { return battleMode != BattleMode::VS_5; }
    const Ref<BattleCharacterModel>& GetBattleCharacter(int64_t id) const;
    const Ref<BattleCharacterModel>& GetBattleCharacter(TeamSide side, int64_t id) const;
    const BattleCharacters& GetTeamDeck(TeamSide side) const;
    const BattleCharacters& GetOffenceDeck() const { return GetTeamDeck(offenceSide); }
    const BattleCharacters& GetDefenceDeck() const { return GetTeamDeck(GetOtherSide(offenceSide)); }
    const BattleCharacters& GetRoundCharacters(TeamSide side) const;
    Ref<BattleCharacterModel> GetHighestStatusCharacter(TeamSide side, StatusParamType statusType) const;
    Ref<BattleCharacterModel> GetLowestStatusCharacter(TeamSide side, StatusParamType statusType) const;
    Ref<BattleCharacterModel> GetGoalKeeper(TeamSide side) const;
    const Ref<BattleCharacterModel>& GetBallOwner() const;
    Ref<BattlePlayerModel> GetBattlePlayer(TeamSide side) const;
    Ref<BattlePlayerModel> GetBattlePlayer(int32_t playerIndex) const;
    const networking::BattleV2Group* GetBattleGroup(TeamSide side) const;
    std::string GetBattleTeamDisplayName(TeamSide side) const;
    Ref<BattleVarnhemManModel> GetVarnhemManModel(TeamSide side) const;
    TeamSide GetCharacterSide(const Ref<BattleCharacterModel>& character) const;
    static TeamSide GetOtherSide(TeamSide side);
    int32_t GetScore(TeamSide side) const;
    BigValue GetTeamTotalCombatPower(TeamSide side) const;
    int32_t GetBallPositionFromAllyGoal(TeamSide side) const;
    BattleResultType GetBattleResult() const;
    BattleResult GetBattleResultType() const;
    bool IsGvG() const;
    bool IsReplayMode() const { return isReplayDigestMode || isReplayGameMode; }
    bool UseFormation() const { return originalBattleV2ClientData && originalBattleV2ClientData->usesFbFormation; }
    float PlaySpeed() const { return isDoubleSpeed ? 1.5f : 1.0f; }

    // The shares of the characters who join a round, by position.
    float GetForwardJoinCoefficient(PlayerPosition position) const;
    float GetDefenceJoinCoefficient(PlayerPosition position) const;
    float GetForwardJoinCoefficientFromSpeed(int64_t speedRank) const;

    // Applies the result of a match-up. The first function changes ball, time, stamina and goals. The second one is
    // called after the logs have been written, and changes sides and round.
    void ApplyBattleMatchUpResult(const BattleMatchUpResult& result);
    void ApplyFieldDataByMatchUpResult(const BattleMatchUpResult& result);
    void ResetMarkTarget();
    void ResetRoundData();

    // The kind of battle and its teams.
    BattleType battleType = BattleType::None;
    BattleMode battleMode = BattleMode::VS_11;
    List<Ref<BattlePlayerModel>> players;  // in the order of their player indexes, which begin with 1
    std::array<BattleCharacters, 2> decks;  // by side, in input order
    List<Ref<BattleVarnhemManModel>> varnhemMans;
    int32_t seed = 0;
    BattleRandom random{0};
    BattleInput originalBattleV2ClientData;
    int64_t battleNumber = 0;  // counts the battles, so that data of an earlier one can be recognized
    BigValue averageMaxStamina;  // all changes of stamina are multiples of this

    // The battle's state. Ball positions run from 0 at the left team's goal to the field's size at the right team's.
    List<int32_t> score = {0, 0};
    List<Ref<BattleLog>> scoreLog;  // one entry per goal
    float gameTime = 0;
    int32_t ballPosition = 0;
    int64_t ballOwnerCharacterId = 0;  // 0 or less if nobody has the ball: then a kick-off follows
    TeamSide offenceSide = TeamSide::Left;
    bool isExecutedMatchUpAfterKickOff = false;
    int32_t consecutiveRoundNum = 0;  // counted since the last reset
    BattleCharacters offenceCharacters;  // in this round
    BattleCharacters defenceCharacters;
    BattleMatchUpResult nextMatchUpResult;
    List<BattleMatchUpCommandData> nextCommandData;

    // Data for the battle's views, and the scene around it.
    TeamSide playerSide = TeamSide::Left;
    TeamSide enemySide = TeamSide::Right;
    List<int32_t> previousScore = {0, 0};  // the goals of earlier segments
    bool isReleaseAsset = true;
    bool isAutoSwipe = false;
    bool isSpeedUpPlayerDigest = false;
    bool isDoubleSpeed = false;
    bool isLastSegment = true;
    bool isReplayDigestMode = false;
    bool isReplayGameMode = false;
    bool isSkipToFinish = false;  // whether no more scenes are shown
    bool isSkipToFinishWithoutView = false;  // whether the battle doesn't even wait between match-ups
    Ref<BattleCharacterModel> replayTargetCharacter;
    int64_t eventMasterId = -1;
    std::map<int64_t, int32_t> replaySaveCountByKeeper;
    int32_t commandData = 0;  // the LogActionBits of the scene that is playing
    Ref<common_data::VersusEnemyMatchGroupData> versusEnemyMatchGroupData;
    Ref<common_data::VersusEnemyMatchTeamData> versusEnemyTeamData;

private:
    void SetBattleMode();
    void ParseClientData();
    void InitializeInGameData();

    std::shared_ptr<const BattleConfig> battleConfigData;
    std::array<BigValue, 2> teamTotalCombatPower;
};

}  // namespace engine_core::in_games
