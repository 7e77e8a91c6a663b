/*
 * Records the notable moments of a battle in highLightLogs, with the acting character, the others
 * involved and the score at that moment. Goals and defensive actions are recorded at once. A
 * through or a pass first waits in pending, because its worth depends on what follows:
 * AddMatchUpResultLog lets TryFlushPendingShootFollowUp judge it before the next result is logged,
 * and a pass that is still waiting is used up by AddGoalHighLightLog. Half-time substitutions fill
 * their records directly from the formation data.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

namespace {

// Copies the score, so a record keeps the values it was made with when more goals follow.
List<int64_t> CurrentScore() {
    const List<int32_t>& score = BattleDataMediator::Instance().score;
    return {score[0], score[1]};
}

}  // namespace

// Without an actor nothing is recorded. If his player can't be found, the record is still added,
// but its side and user fields keep their defaults.
void BattleLogMediator::AddHighLightLog(const BattleCharacterRef& actor, HighlightLogActionType actionType,
                                        int64_t abilityId, const BattleCharacterRef& involvedCharacter,
                                        Optional<float> elapsedTime, int64_t involvedAbilityId) {
    if (!actor) return;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    networking::BattleV2HighlightLog highlight;
    // The minute shown for the match, rounded down: 2750 seconds give 45. An action that was held
    // back passes its own game time, or it would be dated to the later shot.
    highlight.time = GetElapsedDisplayMatchTotalSeconds(elapsedTime.ValueOr(data.gameTime)) / 60;
    highlight.mCharaId = actor->mCharaId;
    highlight.mAbilityId = abilityId;
    highlight.actionType = static_cast<int64_t>(actionType);
    highlight.winningPointList = CurrentScore();
    if (Ref<BattlePlayerModel> player = data.GetBattlePlayer(actor->playerIndex)) {
        highlight.isLeft = player->side == TeamSide::Left;
        highlight.uMasterId = player->userId;
        highlight.userName = player->name;
        highlight.userType = player->userType;
    }
    if (involvedCharacter) {
        highlight.mCharaIdListInvolved = {involvedCharacter->mCharaId};
        if (Ref<BattlePlayerModel> player = data.GetBattlePlayer(involvedCharacter->playerIndex)) {
            highlight.uMasterIdListInvolved = {player->userId};
            highlight.userNameListInvolved = {player->name};
            highlight.userTypeListInvolved = {player->userType};
        }
    }
    if (involvedAbilityId >= 1) highlight.mAbilityIdInvolved = {involvedAbilityId};
    highLightLogs.Add(std::move(highlight));
}

// The scorer must exist, since his id is read at once. After a cross the record names the crosser,
// after a waiting pass the passer, and otherwise nobody else.
void BattleLogMediator::AddGoalHighLightLog(const BattleCharacterRef& scorer, const BattleMatchUpResult& result) {
    // Nobody sets up his own goal, as after a rebound.
    if (pending.characterId == scorer->id) pending = {};
    const BattleDataMediator& data = BattleDataMediator::Instance();
    // If an ability was shown for the cross, that counts; otherwise the one for the shot.
    bool isCross = result.actionType == MatchUpActionType::Cross;
    int64_t crossAbilityId = isCross ? GetReplaceDigestAbilityId(result, DigestTiming::Cross, nullptr) : 0;
    int64_t abilityId =
        crossAbilityId > 0 ? crossAbilityId : GetReplaceDigestAbilityId(result, DigestTiming::Shoot, nullptr);

    if (isCross) {
        AddHighLightLog(scorer, HighlightLogActionType::GoalFromCross, abilityId,
                        data.GetBattleCharacter(result.offenceCharacterId), {}, crossAbilityId);
    } else if (pending.characterId >= 1) {
        // Takes the waiting action out of pending, so it can't be credited with a second goal.
        PendingShootFollowUp before = std::exchange(pending, {});
        AddHighLightLog(scorer, before.actionType, abilityId, data.GetBattleCharacter(before.characterId), {},
                        before.abilityId);
    } else {
        AddHighLightLog(scorer, HighlightLogActionType::Goal, abilityId, nullptr);
    }
}

void BattleLogMediator::AddDefenceHighlightLog(const BattleCharacterRef& involvedCharacter,
                                               const BattleMatchUpResult& result, const BattleCharacterRef& defender,
                                               HighlightLogActionType actionType, DigestTiming abilityTiming) {
    if (!defender) return;
    // Looks only for an ability of the defender himself, as the attacker may have used one at the
    // same timing.
    AddHighLightLog(defender, actionType, GetReplaceDigestAbilityId(result, abilityTiming, defender),
                    involvedCharacter);
}

void BattleLogMediator::SetPendingShootFollowUp(const BattleCharacterRef& actor, int64_t abilityId,
                                                HighlightLogActionType actionType) {
    if (!actor) return;
    // Replaces an action that was still waiting. The current game time is kept, so a through is
    // later dated to when it happened.
    pending = {actor->id, BattleDataMediator::Instance().gameTime, abilityId, actionType};
}

// A through that has led to a shot is a highlight by itself. A pass is only one if it has led to a goal.
void BattleLogMediator::TryFlushPendingShootFollowUp(const BattleMatchUpResult& result) {
    // A result without an action, such as a dribble, leaves pending as it is. A shot records a
    // through and clears it, but keeps a pass for the goal. A new through, pass or cross drops
    // what was waiting.
    if (pending.characterId < 1 || result.actionType == MatchUpActionType::None) return;
    if (result.actionType == MatchUpActionType::Shoot) {
        if (pending.actionType == HighlightLogActionType::GoalFromPass) return;
        AddHighLightLog(BattleDataMediator::Instance().GetBattleCharacter(pending.characterId), pending.actionType,
                        pending.abilityId, nullptr, pending.gameTime);
    }
    pending = {};
}

void BattleLogMediator::AddHalfTimeHighlightLog(
    const List<networking::BattleReserveFormationSubstitutionPair>& substitutionPairs, int64_t groupIndex) {
    for (const auto& pair : substitutionPairs) {
        const auto& out = pair.substitutionOut;
        const auto& in = pair.substitutionIn;
        // If no character was substituted, the record contains default values.
        if (pair.roundNumber == 1 || out.chara.id == 0 || in.chara.id == 0) continue;
        // The character going off is the actor, the one coming on is the involved one. Time and
        // ability aren't set.
        networking::BattleV2HighlightLog highlight;
        highlight.isLeft = groupIndex == 1;
        highlight.mCharaId = out.chara.mCharaId;
        highlight.uMasterId = out.chara.uMasterId;
        highlight.userName = out.userName;
        highlight.userType = out.userType;
        highlight.actionType = static_cast<int64_t>(HighlightLogActionType::HalfTimeSubstitution);
        highlight.mCharaIdListInvolved = {in.chara.mCharaId};
        highlight.uMasterIdListInvolved = {in.chara.uMasterId};
        highlight.userNameListInvolved = {in.userName};
        highlight.userTypeListInvolved = {in.userType};
        highlight.winningPointList = CurrentScore();
        highLightLogs.Add(std::move(highlight));
    }
}

}  // namespace engine_core::in_games
