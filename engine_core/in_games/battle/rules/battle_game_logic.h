#pragma once

#include "engine_core/in_games/battle/battle_character_model.h"
#include "engine_core/in_games/battle/battle_config.h"
#include "engine_core/in_games/battle/battle_match_up_result.h"
#include "engine_core/in_games/battle/battle_player_model.h"
#include "engine_core/networking/records/battle/results.h"

namespace engine_core::in_games {

// Both sides of a match-up. A loose ball may add members to the two round lists.
struct MatchUpMembers {
    BattleCharacterRef offence;
    BattleCharacterRef defence;  // the character who marks the owner of the ball; null if there is none
    BattleCharacters& offenceRound;
    BattleCharacters& defenceRound;
    const BattleCharacters& offenceDeck;
    const BattleCharacters& defenceDeck;

    // The same match-up, but another character has the ball.
    MatchUpMembers WithOffence(const BattleCharacterRef& character) const {
        return {character, defence, offenceRound, defenceRound, offenceDeck, defenceDeck};
    }
};

// The rules of the match. They read the battle from the current `BattleDataMediator`, and use only its random numbers.
// The number and the order of draws decide the result, so no draw may be left out or moved, even if its result isn't
// used. Judgments only write into the result of the match-up, which the mediator applies later.
class BattleGameLogic {
public:
    BattleGameLogic() = delete;

    // Field: rules/field.cpp

    static int32_t GetRemainDistanceToGoal(TeamSide side, int32_t currentBallPosition);
    // The character's place in the formation, which is divided into 3 x 3 blocks. Row 1 is the forward line.
    static int64_t GetRoleGridPosX(const BattleCharacterModel& character);
    static int64_t GetRoleGridPosY(const BattleCharacterModel& character);
    // The row of the ball from 0 to 12. Rows of characters start at 1.
    static int32_t GetCurrentBallGridPosY(int32_t ballPosition);
    // The character's present row. The formation moves so that the owner of the ball is on the ball's row.
    static int64_t GetOffenceCharacterCurrentGridPosY(const BattleCharacterModel& character,
                                                      int32_t currentBallPosition);
    static bool IsInGridDefenceArea(const BattleCharacterModel& defender, int64_t fieldGridPosX, int64_t fieldGridPosY);

    // Rounds: rules/rounds.cpp

    static TeamSide GetInitialAttackerSide(BattleType battleType, int64_t initialAttackSideIndex);
    static int64_t GetInitialBallOwnerId(int64_t ballOwnerId, const BattleCharacters& offenceDeck);
    static int64_t GetKickOffBallReceiverId(const BattleCharacters& offenceDeck);
    static int64_t GetKickOffBallSenderId(const BattleCharacters& offenceDeck, int64_t ballReceiverId);
    static void LotteryOffencePlayers(const BattleCharacters& deck, BattleCharacters& round, int64_t ballOwnerId,
                                      bool isStartAtKickOff);
    static void LotteryDefencePlayers(const BattleCharacters& deck, const BattleCharacters& offenceRound,
                                      BattleCharacters& round, bool isStartAtKickOff, int32_t ballPosition,
                                      int64_t ballOwnerId, int32_t roundNum);
    static void SetMarkTargetPlayers(int64_t ballOwnerId, const BattleCharacters& offenceRound,
                                     const BattleCharacters& defenceRound);

    // Time, stamina and runs: rules/runs.cpp

    static void AddChangedStaminaValue(const BattleCharacterRef& character, float coefficient,
                                       BattleMatchUpResult& result);
    static void AddChangedStaminaValues(const BattleCharacters& characters, float coefficient,
                                        BattleMatchUpResult& result);
    static float GetAddGameTimeValue(int32_t defaultValue);
    static int32_t GetNextBallPosition(int32_t moveDistance, int32_t currentBallPosition,
                                       const BattleCharacterModel& offence, bool isRandomize);
    // The run of the ball's owner between two match-ups.
    static BattleMatchUpResult JudgeDribbleResult(const BattleCharacterRef& offence,
                                                  const BattleCharacters& offenceRound,
                                                  const BattleCharacters& defenceRound,
                                                  const BattleCharacters& offenceDeck,
                                                  const BattleCharacters& defenceDeck, int32_t currentBallPosition);

    // Commands: rules/commands.cpp

    // The actions that the ball's owner can take. At most one of them is marked as the automatic choice.
    static List<BattleMatchUpCommandData> GetMatchUpCommandData(const BattleCharacterRef& offence,
                                                                const BattleCharacterRef& defence,
                                                                const BattleCharacters& offenceRound,
                                                                const BattleCharacters& offenceDeck,
                                                                const BattleCharacters& defenceDeck,
                                                                int32_t distanceToGoal, int32_t tactics);
    static void SetAutoChooseCommandIndex(List<BattleMatchUpCommandData>& commands, int32_t strategyType,
                                          const BattleCharacterModel& offence);
    static bool CanShoot(const BattleCharacterModel& offence, int32_t distanceToGoal);
    static bool IsEnoughCloseToShoot(const BattleCharacterModel& offence, int32_t distanceToGoal);
    // Whether the command is a pass of this type. Nice and bad passes count as their normal type.
    static bool IsPassOfType(const BattleMatchUpCommandData& command, PassDetailType targetType);
    static Optional<PassDetailType> GetPassDetailType(MatchUpActionDetailType actionDetailType);
    static PassDetailType GetBasePassType(PassDetailType passDetailType);

    // Match-ups: rules/match_up.cpp

    // Decides who acts, and which active abilities are used. The player may then confirm an ability with a swipe.
    static void JudgeMatchUpPreResult(BattleMatchUpResult& result, MatchUpActionType actionType,
                                      MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                      int32_t currentBallPosition, const BattleCharacterRef& target,
                                      int32_t distanceToGoal);
    static void JudgeMatchUpFinalResult(BattleMatchUpResult& result, const MatchUpMembers& members,
                                        int32_t distanceToGoal, const BattleCharacterRef& target);
    static void EvaluateActiveAbility(const BattleCharacterRef& character, int64_t abilityId,
                                      bool extendAbilityEffectLevel = false);
    // Draws whether an active ability is used. Some callers count its level one higher than others.
    static bool LotteryActiveAbility(const BattleCharacterModel& character, const BattleAbilityModel& ability,
                                     int32_t levelOffset = 0);
    static bool JudgeIsNicePass(const BattleCharacterModel& offence, const BattleCharacters& defenceRound);
    static void JudgeThroughResult(MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                   BattleMatchUpResult& result);

    // These functions are shared by all judgments: rules/judgement.cpp.

    // Maps a request between two bounds linearly to a rate between two others.
    static float ConvertRequestValue(const BigValue& requestValue, const BigValue& requestMin,
                                     const BigValue& requestMax, float rateMin, float rateMax);
    // Does the same for the ratio of two parameters.
    static float ConvertRatio(double ratio, float requiredMin, float requiredMax, float rateMin, float rateMax);
    // The character's rank in a status, 1 being the best. Equal values share a rank.
    static int32_t GetInListStatusRank(const BattleCharacterModel& target, const BattleCharacters& charactersA,
                                       const BattleCharacters& charactersB, StatusParamType param,
                                       bool isBaseStatus = false);
    // Chooses a bonus by the character's rank among both teams. Ranks beyond the end get the last one.
    template <class Bonus, size_t Count>
    static Bonus GetBonusByStatusRank(const BattleCharacterModel& character, StatusParamType param,
                                      const std::array<Bonus, Count>& bonuses, const BattleCharacters& charactersA,
                                      const BattleCharacters& charactersB) {
        auto rank = static_cast<size_t>(GetInListStatusRank(character, charactersA, charactersB, param));
        return bonuses[std::min(rank, Count) - 1];
    }
    static int32_t GetMaxClearedNum(const BattleCharacters& characters);
    // Chooses a random character, but never a goalkeeper. Null if nobody is left.
    static BattleCharacterRef GetRandomCharacterInList(const BattleCharacters& characters,
                                                       const BattleCharacterRef& excluded = {});
    static BattleCharacters GetRandomCharactersInList(const BattleCharacters& characters, int32_t count);
    // Puts the defender who marks the ball's owner at the front.
    static BattleCharacters WithMarkFirst(const BattleCharacters& defenceRound, const BattleCharacterModel& offence);
    static BigValue GetMatchUpParameterValue(StatusParamType param, const BattleCharacterModel& character,
                                             MatchUpActionDetailType actionDetailType);

    // Passes: rules/passes.cpp

    static void JudgePassResult(const BattleCharacterRef& target, const MatchUpMembers& members,
                                MatchUpActionDetailType actionDetailType, BattleMatchUpResult& result);
    static void SetBattleResultPassSuccess(BattleMatchUpResult& result, const BattleCharacterRef& offence,
                                           const BattleCharacterRef& target, LooseBallReasonType reason);
    static void JudgeCrossResult(MatchUpActionDetailType actionDetailType, const BattleCharacterRef& target,
                                 const MatchUpMembers& members, BattleMatchUpResult& result, int32_t distanceToGoal);
    static void LongFeedResult(const BattleCharacterRef& passer, const BattleCharacterRef& defence,
                               const BattleCharacterRef& target, const BattleCharacters& offenceDeck,
                               const BattleCharacters& defenceDeck, BattleMatchUpResult& result,
                               LooseBallReasonType reason);

    // Shots: rules/shots.cpp

    static void JudgeShootResult(MatchUpActionDetailType actionDetailType, const MatchUpMembers& members,
                                 BattleMatchUpResult& result, int32_t distanceToGoal, bool isNicePass,
                                 const BattleCharacterRef& assistant);
    static float GetShootSuccessRateWithGk(const BattleCharacterModel& offence, const BattleCharacterModel& keeper,
                                           const BigValue& shootPower);

    // Loose balls: rules/loose_balls.cpp

    static void SetLooseBallResult(const MatchUpMembers& members, BattleMatchUpResult& result,
                                   LooseBallReasonType reason);

    // Around the match-ups: rules/outcomes.cpp

    static void AddAbilityActivityStat(const BattleMatchUpResult& result);
    static bool IsMeetEndBattleConditionByScore(const List<int32_t>& scores);
    static bool IsMeetEndBattleConditionByTime(float time);
    static void SetAbilityInvokeRateCoefficient(const std::array<BattleCharacters, 2>& decks);

    // Chooses the scene for a match-up. This takes numbers from the battle's random source, so it is also needed
    // without a screen.
    static void SetMatchUpDigestType(BattleMatchUpResult& result);
    static bool IsShowingHeaderDigestType(DigestType digestType);
    static bool IsPlayAsNormalSpeedDigest(DigestType digestType, bool isMainCharacterPlayerCaptain,
                                          bool isTargetCharacterPlayerCaptain, bool isLastScore);
    static int32_t GetGroundSpriteIndex(int32_t distanceToGoal);

    // The most important highlights: all goals and substitutions, and then others until there are `maxCount`.
    static List<networking::BattleV2HighlightLog> GetFilteredHighlightLogs(
        const List<networking::BattleV2HighlightLog>& highlightLogs, int32_t maxCount);
    static int32_t GetBattleV2HighlightLogPriority(const networking::BattleV2HighlightLog& log);
};

}  // namespace engine_core::in_games
