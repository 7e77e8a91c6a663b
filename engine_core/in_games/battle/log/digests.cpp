/*
 * Turns moments of a battle into scenes and gathers the entries of an attack into replays.
 * CreateDigestLog fills in the general fields, then a DigestWriter chooses the scene's type and
 * cast for the given timing. AddDigestLog and AddSaveDigestLog take over the entries in
 * temporaryDigestLogs and leave that list empty for the next attack, while
 * AddDigestLogByReplayLogs cuts a stored log into replays of the same form. They read the score,
 * the ball position and the stats from BattleDataMediator, so these must be up to date before a
 * call.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

// Makes the scenes and replays of a battle. Their random choices don't affect the battle, so they use random numbers of
// their own.

namespace engine_core::in_games {

namespace {

using Snapshot = BattleDigestCharacterData;

// Hands on a reference, which DigestWriter keeps in its members, so what it refers to must outlive
// the writer.
const BattleCharacterRef& CharacterOf(int64_t id) {
    return BattleDataMediator::Instance().GetBattleCharacter(id);
}

Snapshot SnapshotOf(const BattleCharacterModel& character) {
    Snapshot snapshot;
    snapshot.SetData(character);
    return snapshot;
}

// Reads the side without a check, so the character must not be null.
BattleCharacterRef OpposingKeeper(const BattleCharacterRef& character) {
    return BattleDataMediator::Instance().GetGoalKeeper(BattleDataMediator::GetOtherSide(character->side));
}

// The variant of a mirrored scene for this side. In the enumeration the right one follows the left one.
DigestType Mirrored(DigestType left, bool isRight) {
    // The argument must be the left variant. Adding 1 to a right one would lead out of its pair.
    return static_cast<DigestType>(static_cast<int32_t>(left) + (isRight ? 1 : 0));
}

// The way to the goal minus the character's own range. With 30 to go and a range of 20 this is 10;
// with 15 to go it is -5, since nothing limits it to zero.
int32_t GetRemainDistanceToShoot(const BattleCharacterModel& character) {
    int32_t ballPosition = BattleDataMediator::Instance().ballPosition;
    BigValue toGoal = BattleGameLogic::GetRemainDistanceToGoal(character.side, ballPosition);
    return (toGoal - character.ShootRange()).ToInt32();
}

// The scene for a dribble against a defender, depending on the parameter that decides it. No value if there is no such
// scene.
Optional<DigestType> GetThroughScene(StatusParamType param, const BattleMatchUpResult& result) {
    bool isWon = result.matchUpResult == MatchUpResult::Success;
    switch (param) {
        case StatusParamType::Speed: return isWon ? DigestType::SpeedMatchUpWinL : DigestType::SpeedMatchUpLoseL;
        case StatusParamType::Technique:
            return isWon ? DigestType::TechnicMatchUpWinL : DigestType::TechnicMatchUpLoseL;
        case StatusParamType::Physical:
            // It doesn't matter here which side is knocked back, only whether one is. The winner
            // is already known from the result.
            if (result.knockBackSideType == KnockBackSideType::None) {
                return isWon ? DigestType::PhysicalMatchUpWinL : DigestType::PhysicalMatchUpLoseL;
            }
            return isWon ? DigestType::PhysicalMatchUpWinBlowAwayL : DigestType::PhysicalMatchUpLoseBlowAwayL;
        // WriteDuel passes the missing scene on as false, and CreateDigestLog then returns no
        // digest at all.
        default: return {};
    }
}

Optional<DigestType> GetShootBlockScene(const BattleMatchUpResult& result) {
    // A knock-back takes precedence, whatever the kind of the block.
    if (result.knockBackSideType != KnockBackSideType::None) return DigestType::ShootBlockBlowAwayL;
    switch (result.shootBlockType) {
        case BallInterferenceType::None: return DigestType::ShootBlockNotReachL;
        case BallInterferenceType::Touched: return DigestType::ShootBlockTouchL;
        case BallInterferenceType::Blocked: return DigestType::ShootBlockL;
        // WriteShot then leaves the type at None but still adds the defender.
        default: return {};
    }
}

// A success is checked first, so the kind of interference matters only for a shot that failed.
// What is neither the post nor a catch is shown as a punch.
DigestType GetShootResultScene(const BattleMatchUpResult& result) {
    if (result.matchUpResult == MatchUpResult::Success) {
        return result.isBreakThroughNet ? DigestType::ShootResultSuccessBreakL : DigestType::ShootResultSuccessL;
    }
    switch (result.ballInterferenceType) {
        case BallInterferenceType::HitGoalPost: return DigestType::ShootResultPostL;
        case BallInterferenceType::Catched: return DigestType::ShootResultCatchL;
        default: return DigestType::ShootResultPunchL;
    }
}

// Packs the kinds of the commands on offer into one number, with one bit for each kind. It reads
// nextCommandData, so the commands must be set before the scene of the duel is made.
int32_t GetCommandBits() {
    int32_t bits = 0;
    auto add = [&](LogActionBits bit) { bits |= static_cast<int32_t>(bit); };
    const auto& commands = BattleDataMediator::Instance().nextCommandData;
    auto has = [&](MatchUpActionType type) { return commands.Any(&BattleMatchUpCommandData::actionType, type); };
    auto hasPass = [&](PassDetailType type) {
        return commands.Any([=](const auto& command) { return BattleGameLogic::IsPassOfType(command, type); });
    };
    if (has(MatchUpActionType::Shoot)) add(LogActionBits::HasShoot);
    if (has(MatchUpActionType::Cross)) add(LogActionBits::HasCross);
    if (has(MatchUpActionType::Pass)) {
        // Passes set only one of their three bits, and a long pass comes first. If a long and a
        // normal pass are on offer, the result has HasLongPass but not HasBackPass.
        add(hasPass(PassDetailType::LongPass)     ? LogActionBits::HasLongPass
            : hasPass(PassDetailType::NormalPass) ? LogActionBits::HasBackPass
                                                  : LogActionBits::HasPass);
    }
    return bits;
}

// The second character in the scene of a dribble: the defender who marks him, or about as often a team mate.
BattleCharacterRef GetDribbleCompanion(const BattleMatchUpResult& result, const BattleCharacterRef& dribbler) {
    BattleCharacterRef marker = dribbler->markCharacter.Get();
    // A copy, because the dribbler is taken out of it. WriteDuel passes the next owner of the ball
    // as the dribbler, so his id is the one to remove.
    List<int64_t> teamMates = result.roundOffenceCharacterIds;
    teamMates.Remove(result.nextBallOwnerId);
    // The upper bound has to be exclusive, as the index below depends on it too. The values 51 to
    // 99 then make 49 of 100 cases.
    bool prefersTeamMate = BattleRandom::NonState().GetRandomValue(0, 100) >= 51;
    // Each kind of companion replaces the other if that is missing. With neither, the result is
    // null and AddOther adds nobody.
    if (marker && (!prefersTeamMate || teamMates.IsEmpty())) return marker;
    if (teamMates.IsEmpty()) return {};
    return CharacterOf(teamMates[BattleRandom::NonState().GetRandomValue(0, teamMates.Count())]);
}

// The characters who fight with the winner for a loose ball: his first opponent, then the others in the order of the
// contest.
List<Snapshot> GetSecondBallCast(const BattleMatchUpResult& result, const BattleCharacterRef& winner) {
    List<Snapshot> cast;
    bool hasOpponent = false;
    for (int64_t id : result.joinLooseBallCompetitionCharacterIds) {
        if (id == result.nextBallOwnerId) continue;
        // The character is used without a check, so each id in the contest must belong to somebody
        // in this battle.
        const BattleCharacterRef& character = CharacterOf(id);
        // If 1 wins for the left side against 2 (left), 3 (right) and 4 (right), then 2 is
        // appended, 3 goes to the front as the first opponent and 4 is appended, which gives 3, 2,
        // 4.
        bool isFirstOpponent = !hasOpponent && character->side != winner->side;
        hasOpponent |= isFirstOpponent;
        cast.Insert(isFirstOpponent ? 0 : cast.size(), SnapshotOf(*character));
    }
    return cast;
}

// The ace of the leading side, or null if its deck has none. A draw counts for the left side,
// because the right one needs strictly more goals.
BattleCharacterRef GetTimeUpCaptain() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    TeamSide leading = data.score[1] > data.score[0] ? TeamSide::Right : TeamSide::Left;
    auto* captain = data.GetTeamDeck(leading).Find([](const auto& each) { return each->isAceCharacter; });
    return captain ? *captain : nullptr;
}

// Makes the scene for a moment of the battle, with its characters.
class DigestWriter {
public:
    // The side and the characters are read while the writer is constructed, so digest.OffenceSide
    // and the ids in the result must be set before. Later changes to the ids don't reach it.
    DigestWriter(BattleDigestLog& digest, const BattleMatchUpResult& result, bool isRightDirection)
        : digest(digest), result(result), isRightDirection(isRightDirection) {}

    // False if the duel has no scene of its own.
    bool WriteDuel(DigestTiming timing) {
        switch (timing) {
            case DigestTiming::Dribble:
                digest.Type = Mirrored(DigestType::DribbleL, isRightSide);
                SetMain(nextOwner);
                // The marker has a field of his own, so he is recorded even if the random choice
                // below makes a team mate the companion. If the choice falls on him, he appears in
                // both places.
                if (BattleCharacterRef marker = nextOwner->markCharacter.Get()) {
                    digest.MarkCharacterData = SnapshotOf(*marker);
                }
                AddOther(GetDribbleCompanion(result, nextOwner));
                return true;
            case DigestTiming::MatchUp:
                digest.Type = DigestType::MatchUp;
                digest.AbilityCutInId = result.abilityCutInId;
                digest.CommandData = GetCommandBits();
                digest.RemainDistanceToShoot = GetRemainDistanceToShoot(*offence);
                break;
            // CreateDigestLog sends only three timings here, so this is Through. The parameter
            // that the attacker relies on selects the scene.
            default: {
                Optional<DigestType> scene = GetThroughScene(offence->primaryParam, result);
                if (!scene) return false;
                digest.Type = Mirrored(*scene, isRightSide);
            }
        }
        // Shared by the duel and the dribble past a defender. The Dribble case has already
        // returned with another main character.
        SetMain(offence);
        AddOther(offence->markCharacter.Get());
        return true;
    }

    void WritePass(DigestTiming timing) {
        switch (timing) {
            case DigestTiming::Cross:
                digest.Type = Mirrored(DigestType::CrossL, isRightSide);
                SetMain(offence);
                AddOther(target);
                break;
            case DigestTiming::Pass:
                // A defender who has acted means that the pass didn't arrive.
                digest.Type = defender ? DigestType::PassFailed : DigestType::PassSuccess;
                SetMain(offence);
                AddOther(target);
                break;
            case DigestTiming::PassCut:
                digest.Type = IsCaught() ? DigestType::PassCutCatch : DigestType::PassCutBlock;
                // In this scene the defender is the main character, not the passer.
                SetMain(defender);
                break;
            default: digest.Type = DigestType::LongFeed; SetMain(offence);
        }
    }

    void WriteShot(DigestTiming timing) {
        // If the action had a target, he is the one who shoots, as after a cross. Otherwise it is
        // the attacker himself.
        const BattleCharacterRef& shooter = result.targetCharacterId > 0 ? target : offence;
        if (timing == DigestTiming::ShootBlock) {
            if (Optional<DigestType> scene = GetShootBlockScene(result)) {
                // Blocks and results of shots are mirrored by the direction given to the
                // constructor, not by the attacking side as duels and crosses are.
                digest.Type = Mirrored(*scene, isRightDirection);
            }
            // A block has no main character; its cast consists of the defender alone.
            return AddOther(defender);
        }
        SetMain(shooter);
        switch (timing) {
            case DigestTiming::Shoot: {
                digest.Type = DigestType::Shoot;
                // The opponent is looked for in three steps: the shooter's marker, the marker of
                // the attacker who played the ball, then the keeper.
                BattleCharacterRef opponent = shooter->markCharacter.Get();
                if (!opponent) opponent = offence->markCharacter.Get();
                if (!opponent) opponent = OpposingKeeper(offence);
                // Unlike AddOther, this adds a blank snapshot if nobody is found, so the scene of
                // a shot has one other character in any case.
                digest.OtherCharacterDataList.Add(opponent ? SnapshotOf(*opponent) : Snapshot());
                break;
            }
            case DigestTiming::ShootResult:
                digest.Type = Mirrored(GetShootResultScene(result), isRightDirection);
                // The keeper comes first among the others here, and AddSaveDigestLog relies on
                // that to find him.
                AddOther(OpposingKeeper(shooter));
                break;
            case DigestTiming::Goal:
                digest.Type = DigestType::Goal;
                // This is the score including the new goal, so the goal must be counted before the
                // scene is made. AddDigestLogByReplayLogs later reads the score from here.
                digest.Score = data.score;
                break;
            default: digest.Type = DigestType::Goal_GameSet;
        }
    }

    // Scenes in which nobody has the ball, or in which play restarts.
    void WriteRestart(DigestTiming timing) {
        // Only in this mode are keepers put into the scenes below. In others the scene is the same
        // but without them.
        bool hasKeepers = data.battleMode == BattleMode::VS_11;
        switch (timing) {
            case DigestTiming::KickOff: {
                digest.Type = Mirrored(DigestType::KickOffL, isRightSide);
                // The first attacker who doesn't get the ball kicks off. With the ids 7 and 9 and
                // 7 as the next owner, 9 is the main character and 7 the other one.
                auto* sender =
                    result.roundOffenceCharacterIds.Find([&](int64_t id) { return id != result.nextBallOwnerId; });
                if (sender) SetMain(CharacterOf(*sender));
                AddOther(nextOwner);
                break;
            }
            case DigestTiming::SecondBall: {
                // There are scenes for two to four players, whose types must follow each other in
                // the enumeration. Five players give SecondBall2 + 2, and a single one gives
                // SecondBall2. Only the type is limited; the cast keeps all opponents and team
                // mates.
                int32_t count = std::clamp(result.joinLooseBallCompetitionCharacterIds.Count(), 2, 4);
                digest.Type = static_cast<DigestType>(static_cast<int32_t>(DigestType::SecondBall2) + count - 2);
                SetMain(nextOwner);
                digest.OtherCharacterDataList = GetSecondBallCast(result, nextOwner);
                break;
            }
            case DigestTiming::OutBall: digest.Type = DigestType::OutBall; break;
            case DigestTiming::ThrowIn:
                // If the ball was caught, the keeper brings it back into play, so nobody throws it
                // in.
                digest.Type = IsCaught() ? DigestType::ThrowInKeeper : DigestType::ThrowIn;
                if (!IsCaught()) {
                    SetMain(CharacterOf(result.throwInCharacterId));
                } else if (hasKeepers) {
                    SetMain(OpposingKeeper(offence));
                    AddOther(nextOwner);
                }
                break;
            default:
                digest.Type = DigestType::LongFeedKeeper;
                if (hasKeepers) SetMain(OpposingKeeper(offence));
        }
    }

    void WriteTimeUp() {
        digest.Type = DigestType::TimeUp;
        SetMain(GetTimeUpCaptain());
    }

    // The user must not be null: SetMain would skip him, and the next line needs the main
    // character's data.
    void WriteAbility(const BattleCharacterRef& user, int64_t abilityId) {
        // The timing comes from the upcoming duel in the battle data, not from the writer's
        // result. IsAbilityScene reads it later to tell crosses and shots apart.
        const BattleMatchUpResult& next = data.nextMatchUpResult;
        digest.Type = DigestType::Special;
        SetMain(user);
        digest.MainCharacterData->AbilityId = abilityId;
        // Stays 0 for an ability that isn't the attacker's in this duel, such as one of the
        // defence.
        if (next.offenceAbilityId == abilityId) digest.OffenceAbilityId = abilityId;
        digest.AbilityTiming = next.activateAbilityTimingType;
        if (auto ability = user->GetAbilityModelByAbilityId(abilityId)) {
            digest.AbilityCutInId = ability->LastResolvedCutInId();
        }
    }

private:
    bool IsCaught() const { return result.ballInterferenceType == BallInterferenceType::Catched; }
    // Without a character the scene's main character stays empty, which MainOf later reports as
    // null.
    void SetMain(const BattleCharacterRef& character) {
        if (character) digest.MainCharacterData = SnapshotOf(*character);
    }
    void AddOther(const BattleCharacterRef& character) {
        if (character) digest.OtherCharacterDataList.Add(SnapshotOf(*character));
    }

    BattleDigestLog& digest;
    const BattleMatchUpResult& result;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    // Needs digest to be bound already, so it must be declared after it.
    const bool isRightSide = digest.OffenceSide != TeamSide::Left;
    const bool isRightDirection;
    const BattleCharacterRef& offence = CharacterOf(result.offenceCharacterId);
    const BattleCharacterRef& target = CharacterOf(result.targetCharacterId);
    const BattleCharacterRef& nextOwner = CharacterOf(result.nextBallOwnerId);
    // Null if no defender has acted, which WritePass uses to recognize a successful pass.
    const BattleCharacterRef& defender = CharacterOf(result.defenceActionCharacterId);
};

}  // namespace

Optional<BattleDigestLog> BattleLogMediator::CreateDigestLog(TeamSide side, const BattleMatchUpResult& result,
                                                             DigestTiming timing,
                                                             const BattleCharacterRef& triggeredCharacter,
                                                             int64_t abilityId) const {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    Optional<BattleDigestLog> created;
    BattleDigestLog& digest = created.Emplace();
    digest.OffenceSide = side;
    digest.DistanceToGoal = BattleGameLogic::GetRemainDistanceToGoal(data.offenceSide, data.ballPosition);
    digest.MatchUpDigestType = result.matchUpDigestType;
    digest.ActionType = result.actionType;
    digest.MatchUpResult = result.matchUpResult;
    // A goal is already in the score when its scene is made, so it is taken off again. If 3 goals
    // are required, a scorer who has just made it 3 leaves 2 before, and 2 >= 2 sets the flag. At
    // 1 without a scorer it stays false.
    int32_t scoreBefore = data.GetScore(side) - (result.scoredCharacterId > 0 ? 1 : 0);
    digest.IsLastScoreToEnd = scoreBefore >= data.Config().requiredScore - 1;

    // An entry without a scene still gets a digest with the general fields and the type None.
    if (timing == DigestTiming::None) return created;

    DigestWriter writer(digest, result, directionIndex != 0);
    switch (timing) {
        case DigestTiming::Dribble:
        case DigestTiming::MatchUp:
        case DigestTiming::Through:
            // Drops the whole digest, including the fields that are already filled in.
            if (!writer.WriteDuel(timing)) return {};
            break;
        case DigestTiming::Cross:
        case DigestTiming::Pass:
        case DigestTiming::PassCut:
        case DigestTiming::LongFeed: writer.WritePass(timing); break;
        case DigestTiming::Shoot:
        case DigestTiming::ShootBlock:
        case DigestTiming::ShootResult:
        case DigestTiming::Goal:
        case DigestTiming::GoalGameSet: writer.WriteShot(timing); break;
        case DigestTiming::KickOff:
        case DigestTiming::SecondBall:
        case DigestTiming::OutBall:
        case DigestTiming::ThrowIn:
        case DigestTiming::LongFeedKeeper: writer.WriteRestart(timing); break;
        case DigestTiming::TimeUp: writer.WriteTimeUp(); break;
        case DigestTiming::Special: writer.WriteAbility(triggeredCharacter, abilityId); break;
        default: return {};
    }
    return created;
}

// Replays

namespace {

bool IsDribble(DigestType type) {
    return type == DigestType::DribbleL || type == DigestType::DribbleR;
}
bool IsCross(DigestType type) {
    return type == DigestType::CrossL || type == DigestType::CrossR;
}
// A shot against the post is no save, although it brings no goal either.
bool IsSave(DigestType type) {
    return type == DigestType::ShootResultPunchL || type == DigestType::ShootResultPunchR ||
           type == DigestType::ShootResultCatchL || type == DigestType::ShootResultCatchR;
}

// Whether the entry shows an active ability for one of these moments. Its scene has replaced the normal one.
bool IsAbilityScene(const BattleLog& log, std::initializer_list<AbilityEvaluateTimingType> timings) {
    // The scene type is checked first. It is None for an entry without a digest, so the digest is
    // read only if there is one.
    return log.SceneType() == DigestType::Special &&
           std::find(timings.begin(), timings.end(), log.DigestLog->AbilityTiming) != timings.end();
}
bool IsCrossEntry(const BattleLog& log) {
    return IsCross(log.SceneType()) || IsAbilityScene(log, {AbilityEvaluateTimingType::ActiveSelectCrossOF});
}
// An ability used on receiving a cross counts as the shot that follows the cross.
bool IsShootEntry(const BattleLog& log) {
    return log.SceneType() == DigestType::Shoot || IsAbilityScene(log, {AbilityEvaluateTimingType::ActiveSelectShootOF,
                                                                        AbilityEvaluateTimingType::ActiveReceiveCross});
}

// Finds the first match, or null. The pointer doesn't own the entry, so it may be used only as
// long as a list or another reference holds it.
template <class Filter>
const BattleLog* FindEntry(const BattleLogList& logs, Filter filter) {
    auto* found = logs.Find([&](const auto& log) { return filter(*log); });
    return found ? found->get() : nullptr;
}

// Accepts null, as do FirstOtherOf and FindBySnapshot, so that they can be chained without checks
// in between. The result points into the entry.
const Snapshot* MainOf(const BattleLog* log) {
    return log && log->DigestLog && log->DigestLog->MainCharacterData ? &*log->DigestLog->MainCharacterData : nullptr;
}

const Snapshot* FirstOtherOf(const BattleLog* log) {
    if (!log || !log->DigestLog || log->DigestLog->OtherCharacterDataList.IsEmpty()) return nullptr;
    return &log->DigestLog->OtherCharacterDataList.First();
}

// A snapshot is only a copy of values, so the living model is looked up again by side and battle
// id.
BattleCharacterRef FindBySnapshot(const Snapshot* snapshot) {
    if (!snapshot) return {};
    return BattleDataMediator::Instance().GetBattleCharacter(snapshot->Side, snapshot->CharaId);
}

// Closes a replay with the same timing that marks the end of a battle. The entry has neither a
// text nor a scene.
void AddEndEntry(BattleLogList& logs) {
    Ref<BattleLog> end = New<BattleLog>();
    end->LogTiming = LogTiming::OnBattleEnd;
    logs.Add(std::move(end));
}

// Adds the scorer, together with the character who has crossed the ball or who stood in the way. If the attack had
// several shots, the last one was the goal.
void SetGoalCharacters(DigestLog& digest, const BattleLogList& logs) {
    const BattleLog *cross = nullptr, *shot = nullptr, *previous = nullptr;
    for (const auto& log : logs) {
        // Keeps the direct predecessor of each entry, which shows whether two scenes belong to the
        // same action.
        const BattleLog* before = std::exchange(previous, log.get());
        // The scene of a general ability is followed by the normal scene of the same cross or shot.
        if (IsCrossEntry(*log)) {
            // If the predecessor is the stored cross, this is its second scene. The first one is
            // kept, because the ability's id is in it.
            if (!before || before != cross) cross = log.get();
            // A shot before this cross can't be the one that it led to.
            shot = nullptr;
        } else if (IsShootEntry(*log) && (!before || before != shot)) {
            // A further shot without a new cross: the cross belonged to the earlier one. The order
            // cross, shot, duel, shot therefore ends with only the last shot.
            if (shot) cross = nullptr;
            shot = log.get();
        }
    }
    // After a cross the one who played it is the primary character, and the scorer is the second.
    const BattleLog* entry = cross ? cross : shot;
    const Snapshot* main = MainOf(entry);
    if (!main) return;
    const Snapshot* second = FirstOtherOf(entry);
    // The scene of an ability has no other characters, so after a cross with an ability the scorer
    // is taken from the scene of the shot.
    if (!second && cross) second = MainOf(shot);
    digest.isCross = cross != nullptr;
    digest.primaryCharacter = FindBySnapshot(main);
    digest.secondCharacter = FindBySnapshot(second);
    if (!second && digest.primaryCharacter) digest.secondCharacter = OpposingKeeper(digest.primaryCharacter);
    for (const BattleCharacterRef& character : {digest.primaryCharacter, digest.secondCharacter}) {
        // An opponent who merely stood in the way isn't referenced, so IsAbout finds the goal only
        // for the scorer, or for both partners of a cross.
        if (character && (cross || character == digest.primaryCharacter)) digest.referencedCharacters.Add(character);
    }
    digest.abilityId = main->AbilityId;
}

}  // namespace

void BattleLogMediator::AddDigestLog() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    // Takes the entries over and then resets the member, so that the next attack starts with an
    // empty list.
    BattleLogList logs = std::move(temporaryDigestLogs);
    temporaryDigestLogs = {};
    AddEndEntry(logs);

    // If an attack has two shots, only the last one is part of the replay.
    auto isShot = [](const auto& log) { return log->SceneType() == DigestType::Shoot; };
    if (std::count_if(logs.begin(), logs.end(), isShot) > 1) {
        auto removeFirst = [&](auto filter) {
            // Removes at most one entry for each filter. The order duel, cross, shot, duel, shot
            // becomes duel, shot.
            int32_t index = logs.FindIndex([&](const auto& log) { return filter(log->SceneType()); });
            if (index >= 0) logs.RemoveAt(static_cast<size_t>(index));
        };
        removeFirst([](DigestType type) { return type == DigestType::MatchUp; });
        removeFirst(IsCross);
        removeFirst([](DigestType type) { return type == DigestType::Shoot; });
    }

    Ref<DigestLog> digest = New<DigestLog>();
    // Taken before the replay is added, so it equals its position in the list.
    digest->index = digestLogLists.Count();
    digest->resultValue = data.GetScore(data.offenceSide);
    digest->scoreBefore = data.score;
    // The score already contains the goal of the attacking side. If the left side has just made it
    // 2:1, the score before is 1:1.
    --digest->scoreBefore[static_cast<size_t>(data.offenceSide)];
    // Must come before the entries are moved into the digest.
    SetGoalCharacters(*digest, logs);
    digest->battleLogList = std::move(logs);
    digestLogLists.Add(std::move(digest));
}

void BattleLogMediator::AddSaveDigestLog() {
    // The entries are used up even if no replay comes of them, so a failed attack doesn't run into
    // the next one.
    BattleLogList logs = std::move(temporaryDigestLogs);
    temporaryDigestLogs = {};
    const BattleLog* shot = FindEntry(logs, IsShootEntry);
    // The replay ends with the save or with the keeper's ability. Everything after that is left out.
    size_t count = logs.size();
    // An ability ends the replay only if its user is on the other side than the shot. Without a
    // shot this can't be told, and only a normal save counts. The search goes backwards: with six
    // entries and the save as the fourth, four remain.
    auto isEnd = [&](const BattleLog& log) {
        if (IsSave(log.SceneType())) return true;
        const Snapshot* main = log.SceneType() == DigestType::Special ? MainOf(&log) : nullptr;
        return main && shot && main->Side != shot->DigestLog->OffenceSide;
    };
    while (count > 0 && !isEnd(*logs[count - 1])) --count;
    if (count == 0) return;

    Ref<BattleLog> save = logs[count - 1];
    bool isAbility = save->SceneType() == DigestType::Special;
    Ref<DigestLog> digest = New<DigestLog>();
    digest->index = digestLogLists.Count();
    digest->scoreBefore = BattleDataMediator::Instance().score;
    // In the scene of a save the shooter is the main character and the keeper the first other one.
    // In the scene of an ability its user is the main character, so the shooter comes from the
    // shot.
    digest->primaryCharacter = FindBySnapshot(isAbility ? MainOf(save.get()) : FirstOtherOf(save.get()));
    digest->secondCharacter = FindBySnapshot(MainOf(isAbility ? shot : save.get()));
    // The main character is present, since the search accepts an ability only with one.
    if (isAbility) digest->abilityId = save->DigestLog->MainCharacterData->AbilityId;
    if (digest->primaryCharacter) {
        // The save must already be in the keeper's stats, or the number shown would be one too
        // low.
        digest->resultValue = digest->primaryCharacter->stats.GoalSaveSuccessCount;
        digest->referencedCharacters.Add(digest->primaryCharacter);
    }
    // Keeps everything up to and including the save, then the end marker follows it.
    logs.resize(count);
    AddEndEntry(logs);
    digest->battleLogList = std::move(logs);
    digestLogLists.Add(std::move(digest));
}

// Goes through the log once and closes a replay at each goal or save. Replays are appended to
// those already there, and entries after the last goal or save end up in none.
void BattleLogMediator::AddDigestLogByReplayLogs(const BattleLogList& storedLogs) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    BattleLogList logs;
    List<int32_t> score = {0, 0};
    for (const auto& log : storedLogs) {
        DigestType type = log->SceneType();
        // A dribble opens a new attack, so what was gathered since the last replay is dropped.
        if (IsDribble(type)) logs.Clear();
        logs.Add(log);
        const Snapshot* main = MainOf(log.get());
        // There is no result to ask here, so an ability scene with a goalkeeper as its main
        // character is taken for a save.
        bool isAbilitySave = type == DigestType::Special && main && main->Position == PlayerPosition::GK;
        if (type != DigestType::Goal && !IsSave(type) && !isAbilitySave) continue;

        AddEndEntry(logs);
        Ref<DigestLog> digest = New<DigestLog>();
        digest->index = digestLogLists.Count();
        // The running score is stored before a goal changes it. A first goal with the score 1:0
        // gets 0:0, and the next replay starts from 1:0.
        digest->scoreBefore = score;
        if (type == DigestType::Goal) {
            score = log->DigestLog->Score;
            digest->resultValue =
                data.ToDisplayScore(log->OffenceSide, log->DigestLog->Score[static_cast<size_t>(log->OffenceSide)]);
            SetGoalCharacters(*digest, logs);
            // Replaces the id set by SetGoalCharacters with that of the last ability the attacking
            // side used in this attack, or 0 if there was none.
            digest->abilityId = 0;
            for (const auto& each : logs) {
                const Snapshot* user = each->SceneType() == DigestType::Special ? MainOf(each.get()) : nullptr;
                if (user && user->Side == each->DigestLog->OffenceSide) digest->abilityId = user->AbilityId;
            }
        } else {
            digest->primaryCharacter = FindBySnapshot(isAbilitySave ? main : FirstOtherOf(log.get()));
            digest->secondCharacter = FindBySnapshot(isAbilitySave ? MainOf(FindEntry(logs, IsShootEntry)) : main);
            if (isAbilitySave) digest->abilityId = main->AbilityId;
            if (digest->primaryCharacter) {
                // Counts the saves while reading, so each replay shows the number up to that
                // moment. The counter lives in the battle data and isn't reset here.
                digest->resultValue = ++data.replaySaveCountByKeeper[digest->primaryCharacter->uCharaId];
                digest->referencedCharacters.Add(digest->primaryCharacter);
            }
        }
        digest->battleLogList = std::move(logs);
        logs = {};
        digestLogLists.Add(std::move(digest));
    }
}

}  // namespace engine_core::in_games
