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

// The whole state of the battle that is simulated or watched. Every rule reads and writes the battle through it.
class BattleDataMediator : public BattleInstance<BattleDataMediator> {
public:
    BattleDataMediator();

    // Set-up. Broken input is an argument error that names the field.
    void SetBattleType(InGameSingleBattleCauseType causeType);
    void SetPlayerSide(int64_t playerSide);
    void SetSelectedVersusEnemyData(const Ref<common_data::VersusEnemyMatchGroupData>& matchGroupData,
                                    const Ref<common_data::VersusEnemyMatchTeamData>& enemyTeamData);
    void InitializeGameData(const BattleInput& battleData);
    void SetAsReplayDigestMode();
    void SetAsReplayGameMode();

    // The score with the goals of earlier segments.
    int32_t ToDisplayScore(TeamSide side, int32_t currentSegmentScore) const;

    // Look-ups. Without a side there is no deck, no score and no keeper.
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

    // Shares of the characters that join a round.
    float GetForwardJoinCoefficient(PlayerPosition position) const;
    float GetDefenceJoinCoefficient(PlayerPosition position) const;
    float GetForwardJoinCoefficientFromSpeed(int64_t speedRank) const;

    // A match-up's outcome goes in twice: first ball, time, stamina and goals, after its logs the side and the round.
    void ApplyBattleMatchUpResult(const BattleMatchUpResult& result);
    void ApplyFieldDataByMatchUpResult(const BattleMatchUpResult& result);
    void ResetMarkTarget();
    void ResetRoundData();

    // The battle.
    BattleType battleType = BattleType::None;
    BattleMode battleMode = BattleMode::VS_11;
    List<Ref<BattlePlayerModel>> players;  // by player index - 1
    std::array<BattleCharacters, 2> decks;  // by side, in input order
    List<Ref<BattleVarnhemManModel>> varnhemMans;
    int32_t seed = 0;
    BattleRandom random{0};
    BattleInput originalBattleV2ClientData;
    int64_t battleNumber = 0;  // counts the inputs: what belongs to one battle ends with it
    BigValue averageMaxStamina;  // the unit of every stamina change

    // The battle's state. Ball positions run from 0 at the left team's goal to the field's size at the right team's.
    List<int32_t> score = {0, 0};
    List<Ref<BattleLog>> scoreLog;  // one entry per goal
    float gameTime = 0;
    int32_t ballPosition = 0;
    int64_t ballOwnerCharacterId = 0;  // below 1: nobody, a kick-off comes next
    TeamSide offenceSide = TeamSide::Left;
    bool isExecutedMatchUpAfterKickOff = false;
    int32_t consecutiveRoundNum = 0;  // since the last round reset
    BattleCharacters offenceCharacters;  // in this round
    BattleCharacters defenceCharacters;
    BattleMatchUpResult nextMatchUpResult;
    List<BattleMatchUpCommandData> nextCommandData;

    // Data for the battle's views, and the scene around it.
    TeamSide playerSide = TeamSide::Left;
    TeamSide enemySide = TeamSide::Right;
    List<int32_t> previousScore = {0, 0};  // of earlier segments
    bool isReleaseAsset = true;
    bool isAutoSwipe = false;
    bool isSpeedUpPlayerDigest = false;
    bool isDoubleSpeed = false;
    bool isLastSegment = true;
    bool isReplayDigestMode = false;
    bool isReplayGameMode = false;
    bool isSkipToFinish = false;  // no scenes any more
    bool isSkipToFinishWithoutView = false;  // also skips the waiting between match-ups
    Ref<BattleCharacterModel> replayTargetCharacter;
    int64_t eventMasterId = -1;
    std::map<int64_t, int32_t> replaySaveCountByKeeper;
    int32_t commandData = 0;  // LogActionBits of the scene that is playing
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
