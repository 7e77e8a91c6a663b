/*
 * Turns match-up results into the entries a viewer sees, from the attempt to its outcome.
 * AddMatchUpResultLog leads the way: it settles the waiting highlight, adds inserted abilities and
 * the attempt, and then passes the result to the method for its action. Abilities in
 * replaceDigests take the place of the normal scenes or come before them, depending on IsCutInOnly
 * or on the ability's kind. The same result object goes through these steps, and some of them
 * clear isInShootRange, which AddLog copies into the entries that follow, so their order matters.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

namespace {

// The character with this id. The reference keeps him alive while his entries are added, since each entry calls
// listeners.
BattleCharacterRef CharacterOf(int64_t id) {
    return BattleDataMediator::Instance().GetBattleCharacter(id);
}

// Whether the ability's cut-in replaces the scene. If it has a timeline, it is played before the scene.
bool IsCutInOnly(const AbilityDigest& digest) {
    return digest.ability->BattleAbilityMaster().cutInType == 0;
}

}  // namespace

// Kick-off and match-up

void BattleLogMediator::AddKickOffLog(BattleMatchUpResult& result) {
    BattleCharacterRef kicker = CharacterOf(result.nextBallOwnerId);
    AddLog(result, {.side = kicker->side,
                    .line = MessageLog::Of(ActionLogTiming::KickOff, kicker),
                    .scene = DigestTiming::KickOff,
                    .timing = LogTiming::KickOff});
}

void BattleLogMediator::AddMatchUpLog(BattleMatchUpResult& result) {
    BattleCharacterRef owner = CharacterOf(result.nextBallOwnerId);
    BattleCharacterRef mark = owner->markCharacter.Get();
    // Without a marking opponent there is no duel to announce, so no entry is added.
    if (!mark) return;
    AddLog(result, {.side = owner->side,
                    .line = MessageLog::Of(ActionLogTiming::MatchUp, owner, mark),
                    .timing = LogTiming::OnMatchUp});
}

void BattleLogMediator::AddMatchUpActivatedLog(BattleMatchUpResult& result) {
    if (result.matchUpDigestType == MatchUpDigestType::None) return;
    AddLog(result, {.side = CharacterOf(result.offenceCharacterId)->side,
                    .scene = DigestTiming::MatchUp,
                    .timing = LogTiming::OnMatchUp});
}

void BattleLogMediator::AddActiveAbilityLog(BattleMatchUpResult& result, int64_t abilityId) {
    // The user of the ability is a field of its own in the result, so he may be another than the
    // character who acts.
    BattleCharacterRef user = CharacterOf(result.offenceAbilityUserCharacterId);
    AddLog(result,
           {.side = user->side, .scene = DigestTiming::Special, .triggeredCharacter = user, .abilityId = abilityId});
}

// For a pass without an active ability, the old highlight is settled, inserted abilities are
// shown, AddInitialPassLog adds the attempt and AddPassLog the outcome. With an active ability the
// attempt has already been logged, so only its scene is renewed.
void BattleLogMediator::AddMatchUpResultLog(BattleMatchUpResult& result) {
    // Has to come before the action methods, because a successful through or pass puts a new
    // action into pending. Afterwards the flush would drop the new one instead of settling the old
    // one.
    TryFlushPendingShootFollowUp(result);
    directionIndex = BattleRandom::NonState().GetRandomValue(0, 2);
    // Changes the last entry in temporaryDigestLogs, so it has to run before the inserted
    // abilities add theirs.
    if (result.offenceAbilityId >= 1) RenewAttemptScene(result);
    for (const AbilityDigest& digest : result.insertDigests) {
        AddLog(result, {.side = digest.character->side,
                        .line = MessageLog::OfAbility(*digest.ability, digest.character),
                        .timing = LogTiming::OnMatchUp,
                        .triggeredCharacter = digest.character,
                        .abilityId = digest.ability->Id()});
    }
    if (result.offenceAbilityId < 1) AddPreMatchUpResultLog(result);
    switch (result.actionType) {
        case MatchUpActionType::None: AddDribbleLog(result); break;
        case MatchUpActionType::Through: AddRunThroughLog(result); break;
        case MatchUpActionType::Pass: AddPassLog(result); break;
        case MatchUpActionType::Shoot: AddShootLog(result, CharacterOf(result.offenceCharacterId)); break;
        case MatchUpActionType::Cross:
            // In a cross the target is the shooter. The shot is logged only if the crosser exists
            // too.
            if (CharacterOf(result.offenceCharacterId)) AddShootLog(result, CharacterOf(result.targetCharacterId));
            break;
    }
}

// Attempts

void BattleLogMediator::AddPreMatchUpResultLog(BattleMatchUpResult& result) {
    auto addShot = [&](int64_t shooterId) {
        BattleCharacterRef shooter = CharacterOf(shooterId);
        AddAttemptLog(result, shooter, MessageLog::Of(ActionLogTiming::Shoot, shooter), DigestTiming::Shoot);
    };
    BattleCharacterRef offence = CharacterOf(result.offenceCharacterId);
    switch (result.actionType) {
        case MatchUpActionType::Through:
            AddAttemptLog(result, offence, MessageLog::Of(ActionLogTiming::ThroughAttempt, offence),
                          DigestTiming::Through);
            break;
        case MatchUpActionType::Pass: AddInitialPassLog(result); break;
        case MatchUpActionType::Shoot: addShot(result.offenceCharacterId); break;
        case MatchUpActionType::Cross:
            AddInitialCrossLog(result);
            addShot(result.targetCharacterId);
            break;
        default: break;
    }
}

// With an active ability, a pass or a dribble was reported before its result was known, but its scene shows that. No
// view has read the scene yet.
void BattleLogMediator::RenewAttemptScene(const BattleMatchUpResult& result) {
    bool isPass = result.actionType == MatchUpActionType::Pass;
    // The list can be empty, for example after ClearLogs, and then there is no last entry to
    // change.
    if ((!isPass && result.actionType != MatchUpActionType::Through) || temporaryDigestLogs.IsEmpty()) return;
    BattleLog& attempt = *temporaryDigestLogs.Last();
    DigestType scene = attempt.SceneType();
    if (scene == DigestType::Special || scene == DigestType::DribbleL || scene == DigestType::DribbleR) return;
    // Only the scene is exchanged. Line, time and ball position of the entry stay as they were
    // reported. The null character and -1 stand for no ability.
    attempt.DigestLog =
        CreateDigestLog(attempt.OffenceSide, result, isPass ? DigestTiming::Pass : DigestTiming::Through, nullptr, -1);
}

// If an ability replaces the scene of the attempt, it has a line and a scene of its own. After a general ability the
// normal scene follows.
void BattleLogMediator::AddAttemptLog(BattleMatchUpResult& result, const BattleCharacterRef& actor,
                                      const MessageLog& line, DigestTiming scene) {
    if (!actor) return;
    List<AbilityDigest> replacements = GetReplaceDigests(result, scene);
    // A replacement gives two entries, the ability's line and then the attempt's line with the
    // ability's scene. A general ability adds a third with the normal scene and no line, as the
    // line has already been shown.
    for (const auto& [timing, user, ability] : replacements) {
        // The user may be another character than the actor, so his own side is taken here, while
        // the attempt stays on the actor's side.
        AddLog(result, {.side = user->side,
                        .line = MessageLog::OfAbility(*ability, user),
                        .triggeredCharacter = user,
                        .abilityId = ability->Id()});
        AddLog(result, {.side = actor->side,
                        .line = line,
                        .scene = DigestTiming::Special,
                        .triggeredCharacter = user,
                        .abilityId = ability->Id()});
        if (ability->IsGeneralAbility()) AddLog(result, {.side = actor->side, .scene = scene});
    }
    if (replacements.IsEmpty()) AddLog(result, {.side = actor->side, .line = line, .scene = scene});
}

void BattleLogMediator::AddInitialPassLog(BattleMatchUpResult& result) {
    BattleCharacterRef passer = CharacterOf(result.offenceCharacterId);
    BattleCharacterRef target = CharacterOf(result.targetCharacterId);
    if (!passer || !target) return;
    // If an ability replaces the pass, a long feed takes the usual way through AddAttemptLog too,
    // which shows the ability instead of the long feed scene.
    bool isReplaced = !GetReplaceDigests(result, DigestTiming::Pass).IsEmpty();
    if (result.ballInterferenceType != BallInterferenceType::LongFeed || isReplaced) {
        AddAttemptLog(result, passer, MessageLog::Of(ActionLogTiming::PassTo, passer, target), DigestTiming::Pass);
        return;
    }
    AddLog(result, {.side = passer->side,
                    .line = MessageLog::Of(ActionLogTiming::LongFeedTo, passer),
                    .scene = DigestTiming::LongFeed});
    // The loose ball is shown without its text, because AddPassLog adds the second ball line once
    // it sees that another player has the ball.
    if (result.matchUpResult == MatchUpResult::LooseBall) AddLooseBallLog(result, false);
}

void BattleLogMediator::AddInitialCrossLog(BattleMatchUpResult& result) {
    BattleCharacterRef crosser = CharacterOf(result.offenceCharacterId);
    BattleCharacterRef target = CharacterOf(result.targetCharacterId);
    if (!crosser || !target) return;
    MessageLog line = MessageLog::Of(ActionLogTiming::CrossFromTo, crosser, target);
    // Great or normal is a message of its own without characters. GetActionLog puts its text into
    // the main line.
    line.SubMessageData =
        MessageLog::Of(result.isNicePass ? ActionLogTiming::CrossGreat : ActionLogTiming::CrossNormal);
    AddAttemptLog(result, crosser, line, DigestTiming::Cross);
}

// Results

void BattleLogMediator::AddAbilityScene(BattleMatchUpResult& result, const AbilityDigest& digest) {
    AddLog(result, {.side = digest.character->side,
                    .line = MessageLog::OfAbility(*digest.ability, digest.character),
                    .scene = DigestTiming::Special,
                    .triggeredCharacter = digest.character,
                    .abilityId = digest.ability->Id()});
}

// This doesn't touch pending, so a through or pass before the dribble can still lead to a
// highlight.
void BattleLogMediator::AddDribbleLog(BattleMatchUpResult& result) {
    BattleCharacterRef dribbler = CharacterOf(result.nextBallOwnerId);
    if (!dribbler) return;
    // A new attack begins. The entries of the last one only remain in its replay.
    temporaryDigestLogs = {};
    AddLog(result, {.side = dribbler->side,
                    .line = MessageLog::Of(ActionLogTiming::Dribble, dribbler),
                    .scene = DigestTiming::Dribble});
}

void BattleLogMediator::AddRunThroughLog(BattleMatchUpResult& result) {
    BattleCharacterRef runner = CharacterOf(result.offenceCharacterId);
    BattleCharacterRef defender = CharacterOf(result.defenceCharacterId);
    // The defender's lines use the runner's side too, since these entries are filed under the
    // attacking side.
    auto tell = [&](ActionLogTiming kind, const BattleCharacterRef& character) {
        AddLog(result, {.side = runner->side, .line = MessageLog::Of(kind, character)});
    };
    if (result.matchUpResult == MatchUpResult::Success) {
        tell(ActionLogTiming::ThroughSuccess, runner);
        // Success alone is no highlight yet. It waits until a shot follows, together with the
        // ability the runner himself used for the through.
        SetPendingShootFollowUp(runner, GetReplaceDigestAbilityId(result, DigestTiming::Through, runner),
                                HighlightLogActionType::ThroughSuccess);
    }
    // The tests from here on don't exclude each other: a failed through that was caught gets the
    // lines for the failure and for the steal.
    if (result.matchUpResult == MatchUpResult::Failed) tell(ActionLogTiming::ThroughFail, runner);
    if (result.ballInterferenceType == BallInterferenceType::Catched) {
        tell(ActionLogTiming::BallSteal, defender);
        AddDefenceHighlightLog(runner, result, defender, HighlightLogActionType::ThroughBlock, DigestTiming::Through);
    }
    // Unlike a steal, a deflected ball gives no highlight. What comes next depends on
    // matchUpResult.
    if (result.ballInterferenceType == BallInterferenceType::Blocked) {
        tell(ActionLogTiming::BallRepel, defender);
        AddLooseBallOrThrowInLog(result);
    }
}

void BattleLogMediator::AddPassLog(BattleMatchUpResult& result) {
    BattleCharacterRef passer = CharacterOf(result.offenceCharacterId);
    BattleCharacterRef receiver = CharacterOf(result.targetCharacterId);
    if (!passer || !receiver) return;
    // A character here means that a defender has gone for the ball, so the pass is left to
    // AddPassCutLog and can't count as successful.
    if (BattleCharacterRef cutter = CharacterOf(result.defenceActionCharacterId)) {
        AddPassCutLog(result, passer, cutter);
        return;
    }
    for (const AbilityDigest& digest : GetReplaceDigests(result, DigestTiming::PassCut))
        AddAbilityScene(result, digest);
    if (result.nextBallOwnerId != receiver->id) {
        // The long pass has reached another player than the intended one.
        AddLog(result, {.side = passer->side, .line = MessageLog::Of(ActionLogTiming::SecondBall)});
        return;
    }
    AddLog(result, {.side = passer->side, .line = MessageLog::Of(ActionLogTiming::PassSuccess, receiver)});
    // Reached only when the intended receiver has the ball, so a pass that went to someone else
    // can't be credited with a goal.
    SetPendingShootFollowUp(passer, GetReplaceDigestAbilityId(result, DigestTiming::Pass, passer),
                            HighlightLogActionType::GoalFromPass);
}

void BattleLogMediator::AddPassCutLog(BattleMatchUpResult& result, const BattleCharacterRef& passer,
                                      const BattleCharacterRef& cutter) {
    bool isCaught = result.ballInterferenceType == BallInterferenceType::Catched;
    if (!isCaught && result.ballInterferenceType != BallInterferenceType::Blocked) return;
    auto addCut = [&] {
        AddLog(result, {.side = passer->side,
                        .line = MessageLog::Of(
                            isCaught ? ActionLogTiming::PassIntercept : ActionLogTiming::PassCutDeflect, cutter),
                        .scene = DigestTiming::PassCut});
    };
    List<AbilityDigest> replacements = GetReplaceDigests(result, DigestTiming::PassCut);
    for (const AbilityDigest& digest : replacements) {
        AddAbilityScene(result, digest);
        // A cut-in stands for the cut, so the normal scene is left out.
        if (IsCutInOnly(digest)) continue;
        AddAbilityScene(result, digest);
        addCut();
    }
    if (replacements.IsEmpty()) addCut();

    // After a catch the cutter gets a highlight. After a deflection the ball is loose or out, and
    // there is none.
    if (isCaught) {
        AddLog(result, {.side = passer->side, .line = MessageLog::Of(ActionLogTiming::BallStealContinuation)});
        AddDefenceHighlightLog(passer, result, cutter, HighlightLogActionType::PassCutCatch, DigestTiming::PassCut);
    } else {
        AddLooseBallOrThrowInLog(result);
    }
}

// Returns true only if the block has ended the shot. After a mere touch, or with nobody blocking,
// AddShootLog goes on to the shot's result.
bool BattleLogMediator::AddShootBlockLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter) {
    if (!CharacterOf(result.defenceActionCharacterId)) return false;
    List<AbilityDigest> replacements = GetReplaceDigests(result, DigestTiming::ShootBlock);
    // One cut-in decides for the whole list. With a cut-in and a timeline ability, only the cut-in
    // is shown and the normal scene is left out. Without a cut-in, all the abilities are shown and
    // the normal scene can follow.
    bool isReplaced = replacements.Any(IsCutInOnly);
    for (const AbilityDigest& digest : replacements) {
        if (IsCutInOnly(digest) == isReplaced) AddAbilityScene(result, digest);
    }
    BallInterferenceType type = result.shootBlockType;
    if (!isReplaced && (type == BallInterferenceType::None || type == BallInterferenceType::Touched ||
                        type == BallInterferenceType::Blocked)) {
        AddLog(result, {.side = shooter->side, .scene = DigestTiming::ShootBlock});
    }
    if (type != BallInterferenceType::Blocked) return false;
    AddDefenceHighlightLog(shooter, result, CharacterOf(result.defenceActionCharacterId),
                           HighlightLogActionType::ShootBlock, DigestTiming::ShootBlock);
    AddLooseBallOrThrowInLog(result);
    return true;
}

void BattleLogMediator::AddShootLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter) {
    if (!shooter || AddShootBlockLog(result, shooter)) return;
    AddLog(result, {.side = shooter->side, .line = MessageLog::Of(ActionLogTiming::BallTowardGoal)});
    if (result.matchUpResult != MatchUpResult::Success) {
        // The shot hasn't scored, so a waiting pass can't become a goal highlight any more. The
        // shoot range is cleared before AddSaveLog, so that the entries of the save carry false.
        pending = {};
        result.isInShootRange = false;
        AddSaveLog(result, shooter);
        return;
    }
    AddLog(result, {.side = shooter->side, .scene = DigestTiming::ShootResult});
    AddLog(result, {.side = shooter->side, .scene = DigestTiming::Goal});
    AddGoalHighLightLog(shooter, result);
    AddDigestLog();
}

// The keeper's abilities come in two steps, first those for the check of the goal, then those for
// the touch of the ball. Only after them comes what happens to the ball.
void BattleLogMediator::AddSaveLog(BattleMatchUpResult& result, const BattleCharacterRef& shooter) {
    AddShootResultLogAfterGoalKeeperCheckGoal(result, shooter);
    FlushGoalKeeperActiveReplaceDigests(result, AbilityEvaluateTimingType::ActiveGoalBallTouch);
    BattleCharacterRef keeper =
        BattleDataMediator::Instance().GetGoalKeeper(BattleDataMediator::GetOtherSide(shooter->side));
    // The scenes are filed under the shooter's side even when the keeper acts, as that side was
    // attacking.
    auto addScene = [&](DigestTiming scene) { AddLog(result, {.side = shooter->side, .scene = scene}); };

    if (result.ballInterferenceType == BallInterferenceType::Catched) {
        // A keeper who has caught the ball can still lose it by his long feed, so a catch can end
        // as a loose ball. The highlight for the catch is added all the same.
        if (result.matchUpResult == MatchUpResult::LooseBall) {
            addScene(DigestTiming::LongFeedKeeper);
            addScene(DigestTiming::SecondBall);
        } else if (result.matchUpResult == MatchUpResult::LongFeedKeeperSuccess) {
            addScene(DigestTiming::LongFeedKeeper);
        } else {
            addScene(DigestTiming::ThrowIn);
        }
        AddDefenceHighlightLog(shooter, result, keeper, HighlightLogActionType::GkSaveCatch, DigestTiming::ShootResult);
        AddSaveDigestLog();
        return;
    }
    if (result.matchUpResult == MatchUpResult::BallOut) {
        AddThrowInLog(result);
    } else {
        AddLooseBallLog(result, true);
    }
    // Only a ball the keeper has knocked away counts as his save here. One that hit the post, for
    // example, gives no highlight.
    if (result.ballInterferenceType != BallInterferenceType::Blocked) return;
    AddDefenceHighlightLog(shooter, result, keeper, HighlightLogActionType::GkSavePunch, DigestTiming::ShootResult);
    AddSaveDigestLog();
}

void BattleLogMediator::AddShootResultLogAfterGoalKeeperCheckGoal(BattleMatchUpResult& result,
                                                                  const BattleCharacterRef& shooter) {
    // If the ball hits the post, the keeper's ability hasn't helped.
    if (result.ballInterferenceType == BallInterferenceType::HitGoalPost ||
        GetReplaceDigests(result, DigestTiming::ShootResult).IsEmpty()) {
        AddLog(result, {.side = shooter->side, .scene = DigestTiming::ShootResult});
    } else {
        // If the list holds only abilities for the ball touch, nothing is added here, and
        // AddSaveLog shows them right after.
        FlushGoalKeeperActiveReplaceDigests(result, AbilityEvaluateTimingType::ActiveCheckGoal);
    }
}

void BattleLogMediator::FlushGoalKeeperActiveReplaceDigests(BattleMatchUpResult& result,
                                                            AbilityEvaluateTimingType timing) {
    for (const AbilityDigest& digest : GetReplaceDigests(result, DigestTiming::ShootResult)) {
        if (digest.ability->Timing() == timing) AddAbilityScene(result, digest);
    }
}

void BattleLogMediator::AddLooseBallOrThrowInLog(BattleMatchUpResult& result) {
    if (result.matchUpResult == MatchUpResult::LooseBall) AddLooseBallLog(result, true);
    if (result.matchUpResult == MatchUpResult::BallOut) AddThrowInLog(result);
}

void BattleLogMediator::AddThrowInLog(BattleMatchUpResult& result) {
    result.isInShootRange = false;
    BattleCharacterRef offence = CharacterOf(result.offenceCharacterId);
    if (!offence) return;
    AddLog(result, {.side = offence->side,
                    .line = MessageLog::Of(ActionLogTiming::BallOut),
                    .scene = DigestTiming::OutBall,
                    .timing = LogTiming::ThrowIn});
    BattleCharacterRef thrower = CharacterOf(result.throwInCharacterId);
    if (!thrower) return;
    // If Left attacked and isSideChanged is set, the throw-in is filed under Right, while the
    // entry for the ball going out stays under Left.
    AddLog(result, {.side = result.isSideChanged ? BattleDataMediator::GetOtherSide(offence->side) : offence->side,
                    .line = MessageLog::Of(ActionLogTiming::ThrowIn, thrower),
                    .scene = DigestTiming::ThrowIn,
                    .timing = LogTiming::ThrowIn});
}

void BattleLogMediator::AddLooseBallLog(BattleMatchUpResult& result, bool isShowSecondBallTextLog) {
    // Cleared before the tests, so it holds for the later entries of this result even if nothing
    // is added here.
    result.isInShootRange = false;
    BattleCharacterRef offence = CharacterOf(result.offenceCharacterId);
    if (!offence || !CharacterOf(result.nextBallOwnerId)) return;
    List<AbilityDigest> replacements = GetReplaceDigests(result, DigestTiming::SecondBall);
    bool isReplaced = replacements.Any(IsCutInOnly);
    for (const AbilityDigest& digest : replacements) {
        if (IsCutInOnly(digest) == isReplaced) AddAbilityScene(result, digest);
    }
    // A cut-in ends the method, so neither the text nor the normal scene follows, even if the text
    // was asked for.
    if (isReplaced) return;
    if (isShowSecondBallTextLog) {
        AddLog(result, {.side = offence->side,
                        .line = MessageLog::Of(ActionLogTiming::SecondBall),
                        .timing = LogTiming::LooseBall});
    }
    AddLog(result, {.side = offence->side, .scene = DigestTiming::SecondBall, .timing = LogTiming::LooseBall});
}

}  // namespace engine_core::in_games
