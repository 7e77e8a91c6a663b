/*
 * Decides what happens to a ball that nobody controls, and writes the outcome into the match-up
 * result. `SetLooseBallResult` chooses between a throw-in, which the offence's side keeps, and a
 * second ball, which drawn characters of both sides fight for. Either way, `nextBallPosition` must
 * hold the current ball position on entry, because the landing position is worked out from it and
 * then replaces it. For a second ball, the participants are drawn first, then their stamina and
 * abilities are handled, and only then is the winner drawn. Side change, position and pressing
 * follow from the winner.
 */
#include <numeric>

#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "platform/data/number.h"

namespace engine_core::in_games {

namespace {

using Timing = AbilityEvaluateTimingType;
using StatType = BattleCharacterStatModel::StatType;

int32_t DrawDistance(int32_t min, int32_t max) {
    // A fixed distance takes nothing from the random generator.
    if (min == max) return max;
    float share = BattleDataMediator::Instance().random.GetRandomValue(0.0f, 1.0f);
    float distance = share * static_cast<float>(max - min) + static_cast<float>(min);
    // Halves go to the even neighbour. With limits of 10 and 20, a share of 0.25 gives 12.5 and so
    // a distance of 12.
    return ToInt32(RoundHalfToEven(distance));
}

// The position where a loose ball lands, seen from the side that played it last.
int32_t GetNextLooseBallPosition(int32_t currentBallPosition, TeamSide side, LooseBallReasonType reason,
                                 bool isSideChanged) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    // Left plays towards `fieldSize` and Right towards 0. Adding `forward` times a distance moves
    // the ball towards the opponent's goal, and subtracting it moves the ball back.
    int32_t forward = side == TeamSide::Right ? -1 : 1;
    int32_t position = currentBallPosition;
    switch (reason) {
        case LooseBallReasonType::FailedRunThrough:
        case LooseBallReasonType::PassCut:
        // The ball stays where it is for these reasons, and the clamp at the end is skipped.
        case LooseBallReasonType::LongFeedByGk: return currentBallPosition;
        case LooseBallReasonType::ShootBlockedByPlayer:
            // The rebound starts from where the shot was taken, unlike the keeper and goalpost
            // cases below, which start at the goal.
            position -= forward * DrawDistance(config.adjustableValueMinMoveDistanceForShootBlockByPlayer,
                                               config.adjustableValueMaxMoveDistanceForShootBlockByPlayer);
            break;
        case LooseBallReasonType::ShootBlockedByKeeper:
        case LooseBallReasonType::ShootBlockedByGoalpost:
            // The ball has reached the goal that this side attacks, so the rebound is measured
            // from there. With a `fieldSize` of 1000 and a distance of 50, it lands at 950 for
            // Left and at 50 for Right.
            position = side == TeamSide::Right ? 0 : config.fieldSize;
            position -= forward * DrawDistance(config.adjustableValueMinMoveDistanceForShootBlockByKeeper,
                                               config.adjustableValueMaxMoveDistanceForShootBlockByKeeper);
            break;
        case LooseBallReasonType::LongFeed:
            // The distance of a long feed depends on who wins the ball, so the winner must be
            // known before this call.
            position += forward * (isSideChanged ? config.adjustableValueMoveValueForLongFeedOffenceLose
                                                 : config.adjustableValueMoveValueForLongFeedOffenceWin);
            break;
        default: break;
    }
    return std::clamp(position, 1, config.fieldSize);
}

// Throw-in

// The midfielders and defenders in this column of the formation. If there are none, those in the inner columns.
BattleCharacters GetThrowInCharacters(const BattleCharacters& deck, Optional<int64_t> column,
                                      const BattleCharacterRef& excluded) {
    // An empty `column` stands for the inner columns, meaning neither column 1 nor this one.
    int64_t outerColumn = BattleDataMediator::Instance().Config().fieldXGridSubSize;
    BattleCharacters found;
    for (const auto& character : deck) {
        if (character == excluded ||
            (character->position != PlayerPosition::MF && character->position != PlayerPosition::DF)) {
            continue;
        }
        int64_t own = BattleGameLogic::GetRoleGridPosX(*character);
        if (column ? own == *column : own != 1 && own != outerColumn) found.Add(character);
    }
    // The second call has no column, so the recursion ends after one step. Its result can still be
    // empty.
    return found.IsEmpty() && column ? GetThrowInCharacters(deck, {}, excluded) : found;
}

void ThrowInResult(const BattleCharacterRef& offence, BattleMatchUpResult& result, LooseBallReasonType reason) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    // Both times are added on top of the loose ball time that `SetLooseBallResult` has already
    // counted.
    result.changedGameTimeValue +=
        BattleGameLogic::GetAddGameTimeValue(data.Config().adjustableValueAddGameTimeBallOut);
    result.changedGameTimeValue +=
        BattleGameLogic::GetAddGameTimeValue(data.Config().adjustableValueAddGameTimeThrowIn);
    result.matchUpResult = MatchUpResult::BallOut;
    // The offence's side keeps the ball, so the position is worked out without a side change. Of
    // the reasons that can lead here, only a shot blocked by a player moves the ball.
    result.nextBallPosition = GetNextLooseBallPosition(result.nextBallPosition, offence->side, reason, false);
    result.isSideChanged = false;

    const BattleCharacters& deck = data.GetTeamDeck(offence->side);
    // Nobody is excluded, so the character who lost the ball can also take the throw.
    BattleCharacters throwers = GetThrowInCharacters(deck, BattleGameLogic::GetRoleGridPosX(*offence), nullptr);
    BattleCharacterRef thrower = BattleGameLogic::GetRandomCharacterInList(throwers);
    result.throwInCharacterId = thrower->id;

    // The receiver comes from the same group as the thrower if possible. The thrower is taken out
    // first, because he can't throw to himself. If he was alone in the group, the inner columns
    // are searched instead.
    BattleCharacters receivers = throwers;
    receivers.Remove(thrower);
    if (receivers.IsEmpty()) receivers = GetThrowInCharacters(deck, {}, thrower);
    result.nextBallOwnerId = BattleGameLogic::GetRandomCharacterInList(receivers, thrower)->id;
}

// Second ball

BattleCharacters Shuffled(const BattleCharacters& characters) {
    // Each character gets one random key and the list is sorted by it. The keys are drawn before
    // sorting, so the comparison stays consistent, and equal keys keep the input order.
    std::vector<std::pair<int32_t, BattleCharacterRef>> keyed;
    keyed.reserve(characters.size());
    for (const auto& character : characters) {
        keyed.emplace_back(BattleDataMediator::Instance().random.GetRandomIntValue(), character);
    }
    std::stable_sort(keyed.begin(), keyed.end(), [](const auto& a, const auto& b) { return a.first < b.first; });
    auto shuffled = BattleCharacters::Empty();
    shuffled.reserve(keyed.size());
    for (auto& [key, character] : keyed) shuffled.Add(std::move(character));
    return shuffled;
}

// `GetRandomCharacterInList` returns an empty reference when it finds no candidate. This keeps
// such references out of lists whose entries are dereferenced later.
void AddIfAny(BattleCharacters& characters, BattleCharacterRef character) {
    if (character) characters.Add(std::move(character));
}

// Draws who fights for a loose ball: up to four characters, with at least one from each side if possible.
class SecondBallContest {
public:
    // `members` is kept as a reference, so it must outlive the contest.
    SecondBallContest(const MatchUpMembers& members, int32_t maxCount)
        : members(members), maxCount(static_cast<size_t>(maxCount)) {}

    // Can be called only once per contest, because the result is moved out while the counts and
    // settled ids stay behind.
    BattleCharacters Draw() {
        // This has to run first: `AddCandidates` leaves out those who have already joined and
        // looks up who was settled.
        DrawForced();
        BattleCharacters candidates;
        AddCandidates(candidates, members.offenceRound, members.offenceDeck, members.offence);
        AddCandidates(candidates, members.defenceRound, members.defenceDeck, members.defence);
        // Both sides are shuffled together, so neither gets the places first.
        for (const auto& candidate : Shuffled(candidates)) {
            if (joined.size() >= maxCount) break;
            // The chance is worked out at the candidate's turn, since it falls with each team-mate
            // who joined before him. The first of a side gets 100 and always joins while there is
            // a place left.
            int32_t chance = JoinChance(CountOf(*candidate));
            if (BattleDataMediator::Instance().random.GetRandomValue(0, 100) <= chance) Join(candidate);
        }
        return std::move(joined);
    }

private:
    static constexpr auto Participation = AbilityEffectType::BuffLooseBallForceParticipation;
    static constexpr auto NonParticipation = AbilityEffectType::BuffLooseBallForceNonParticipation;

    static int32_t JoinChance(size_t alreadyJoinedInTeam) {
        constexpr int32_t percent[] = {100, 50, 20};
        // With one team-mate already in, the value is 50, and with two it is 20. The size check
        // keeps larger counts from reading past the table.
        return alreadyJoinedInTeam < std::size(percent) ? percent[alreadyJoinedInTeam] : 0;
    }

    // Returns a reference, so that `Join` can raise the count of the right side through it.
    size_t& CountOf(const BattleCharacterModel& character) {
        return character.side == members.offence->side ? allies : enemies;
    }

    // Characters must enter `joined` through here, or the counts per side no longer match the
    // list.
    void Join(const BattleCharacterRef& character) {
        joined.Add(character);
        ++CountOf(*character);
    }

    // Effects can force a character into the contest or keep him out of it. If he has both, they cancel each other out.
    void DrawForced() {
        BattleCharacters forced;
        auto collect = [&](const BattleCharacters& round, const BattleCharacterRef& excluded) {
            // The two main characters of the match-up are passed as `excluded`, so they are never
            // forced into the contest.
            for (const auto& character : round) {
                if (character != excluded && character->IsSpecificActiveAbilityEffectTypeActive(Participation)) {
                    forced.Add(character);
                }
            }
        };
        collect(members.offenceRound, members.offence);
        collect(members.defenceRound, members.defence);
        for (const auto& character : Shuffled(forced)) {
            if (joined.size() >= maxCount) break;
            // One side can fill all places but one by force. With a `maxCount` of 4, a fourth
            // forced character of the same side is skipped, which leaves room for an opponent.
            if (CountOf(*character) >= maxCount - 1) continue;
            // Counts active effects of both kinds. One of each gives 0: he is settled and becomes
            // an ordinary candidate. Two against joining and one for it give 1, so he stays out.
            // One for it and none against give -1, so he joins at once.
            int32_t difference = character->GetSpecificActiveAbilityEffectTypeActiveCount(NonParticipation) -
                                 character->GetSpecificActiveAbilityEffectTypeActiveCount(Participation);
            if (difference <= 0) settledIds.Add(character->id);
            if (difference < 0) Join(character);
        }
    }

    void AddCandidates(BattleCharacters& candidates, const BattleCharacters& round, const BattleCharacters& deck,
                       const BattleCharacterRef& excluded) {
        BattleCharacters pool;
        for (const auto& character : round) {
            // An effect against joining no longer counts once `DrawForced` has found it balanced
            // or outweighed.
            bool staysAway = character->IsSpecificActiveAbilityEffectTypeActive(NonParticipation) &&
                             !settledIds.Contains(character->id);
            if (character != excluded && !joined.Contains(character) && !staysAway) pool.Add(character);
        }
        // Shuffling before the cut makes it random who is dropped, instead of always the last ones
        // in the round.
        pool = Shuffled(pool);
        if (pool.size() > maxCount - 1) pool.resize(maxCount - 1);
        // If the round has no one to offer, one random character from the deck who is not a keeper
        // stands in, so that the side still has a candidate.
        if (pool.IsEmpty()) AddIfAny(pool, BattleGameLogic::GetRandomCharacterInList(deck, excluded));
        candidates.AddRange(pool);
    }

    const MatchUpMembers& members;
    size_t maxCount;
    // Counts those who joined from the offence's side; `enemies` counts the rest.
    size_t allies = 0;
    size_t enemies = 0;
    BattleCharacters joined;
    // Ids of characters whose effects for joining at least balance those against it.
    List<int64_t> settledIds;
};

// Draws one participant at random, weighted by catch effects or, if none of these is positive, by
// physical strength. The weights are in the order of `participants`, so the drawn index fits both
// lists. There must be at least one participant.
int64_t GetLooseBallCompetitionWinnerCharacterId(const BattleCharacters& participants) {
    BattleRandom& random = BattleDataMediator::Instance().random;
    List<int32_t> effects;
    for (const auto& participant : participants) {
        // The cast drops fractions, so an effect below 1 counts as 0.
        effects.Add(static_cast<int32_t>(
            participant->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffLooseBallCatchRateUp)));
    }
    // Some effects lower a character's chance. If these outweigh all others together, they are ignored.
    if (std::accumulate(effects.begin(), effects.end(), int64_t{0}) < 0) {
        // Effects of 10, -30 and 0 add up to -20 and become 10, 0 and 0. With 30, -10 and 0 the
        // sum is 20, so the -10 stays.
        for (int32_t& effect : effects) effect = std::max(effect, 0);
    }
    int32_t index;
    // A single positive effect is enough to make the effects decide alone; physical strength is
    // then left out.
    if (effects.Any([](int32_t effect) { return effect > 0; })) {
        index = random.GetRandomIndex(effects);
    } else {
        List<BigValue> strengths;
        for (const auto& participant : participants) {
            // The minimum of 1 keeps an exhausted participant in the draw and the sum of the
            // weights above zero.
            strengths.Add(BigValue::Max(participant->GetCurrentPhysical(), 1));
        }
        index = random.GetRandomIndex(strengths);
    }
    return participants[index]->id;
}

void TryLooseBallAbilities(const BattleCharacterRef& participant, BattleMatchUpResult& result) {
    BattleAbilityLogic::EvaluateCharacterAbility(Timing::OnLooseBall, participant, result);
    auto* found = participant->AbilityList().Find(&BattleAbilityModel::Timing, Timing::ActiveOnLooseBall);
    if (!found) return;
    Ref<BattleAbilityModel> ability = *found;
    // The order matters, because each check runs only if the one before it succeeded. The last
    // call activates the ability, so it must come after the lottery and the condition. The digest
    // is added only if all three succeed.
    if (BattleGameLogic::LotteryActiveAbility(*participant, *ability, 1) &&
        BattleAbilityLogic::EvaluateAbilityCondition(participant, *ability) &&
        BattleAbilityLogic::EvaluateCharacterAbility(Timing::ActiveOnLooseBall, participant, nullptr, nullptr, true)) {
        result.AddReplaceDigest(DigestTiming::SecondBall, participant, ability);
    }
}

void SecondBallResult(const MatchUpMembers& members, BattleMatchUpResult& result, LooseBallReasonType reason) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    const BattleCharacterRef& offence = members.offence;
    // An empty round gets one random character from the deck before the contest is drawn, as the
    // contest takes its participants mainly from the rounds.
    if (members.offenceRound.IsEmpty()) {
        AddIfAny(members.offenceRound, BattleGameLogic::GetRandomCharacterInList(members.offenceDeck, offence));
    }
    if (members.defenceRound.IsEmpty()) {
        AddIfAny(members.defenceRound, BattleGameLogic::GetRandomCharacterInList(members.defenceDeck, members.defence));
    }

    BattleCharacters participants = SecondBallContest(members, config.maxLooseBallMatchUpMemberNum).Draw();
    BattleGameLogic::AddChangedStaminaValues(participants, config.adjustableValueConsumeStaminaValueForLooseBall,
                                             result);
    // Ids from an earlier contest must not remain in the list. The new ones are all entered before
    // the first ability is evaluated with this result.
    result.joinLooseBallCompetitionCharacterIds.Clear();
    for (const auto& participant : participants) result.joinLooseBallCompetitionCharacterIds.Add(participant->id);
    // Abilities run for all participants before the winner is drawn, so that a catch effect they
    // activate can still influence the draw.
    for (const auto& participant : participants) TryLooseBallAbilities(participant, result);

    int64_t winnerId = GetLooseBallCompetitionWinnerCharacterId(participants);
    result.nextBallOwnerId = winnerId;
    result.matchUpResult = MatchUpResult::LooseBall;
    BattleCharacterRef winner;
    for (const auto& participant : participants) {
        if (participant->id == winnerId) winner = participant;
        // Every participant gets an entry for the contest, marked as won only for the winner.
        participant->stats.AddActivityStat(StatType::SecondBall, participant->id == winnerId);
    }

    // After a long kick by the keeper, the ball belonged to the side that was the defense in this match-up.
    result.isSideChanged = (winner->side != offence->side) != (offence->position == PlayerPosition::GK);
    // Needs the side change set just above, because a long feed travels a different distance when
    // the offence loses the ball.
    result.nextBallPosition =
        GetNextLooseBallPosition(result.nextBallPosition, offence->side, reason, result.isSideChanged);

    // A side that wins the ball deep in its own end is pressed until the defense areas are reset.
    int32_t row = BattleGameLogic::GetCurrentBallGridPosY(result.nextBallPosition);
    // Right defends the high rows and Left the low ones. With a `gridFieldY` of 10 and a sub size
    // of 5, Right's own end starts at row 15 and Left's reaches up to row 5.
    bool isInOwnEnd = winner->side == TeamSide::Right ? row >= 2 * config.gridFieldY - config.fieldYGridSubSize
                                                      : row <= config.fieldYGridSubSize;
    if (!isInOwnEnd) return;
    for (const auto& defender : result.isSideChanged ? members.offenceDeck : members.defenceDeck) {
        // The value is added to the character himself, so another such ball before the reset
        // extends the area further.
        defender->defenceArea.front += config.adjustableValueAddDefenceAreaForSecondBallInOwnGoal;
    }
}

}  // namespace

void BattleGameLogic::SetLooseBallResult(const MatchUpMembers& members, BattleMatchUpResult& result,
                                         LooseBallReasonType reason) {
    BattleDataMediator& data = BattleDataMediator::Instance();
    const BattleConfig& config = data.Config();
    result.changedGameTimeValue += GetAddGameTimeValue(config.adjustableValueAddGameTimeLooseBall);

    // The lottery is drawn on every call, even if the ball can't go out. Moving it behind the
    // other conditions would shift the random values that later steps receive.
    bool isThrowIn = data.random.LotteryResultByRate(config.defaultThrowInWeight);
    int64_t column = GetRoleGridPosX(*members.offence);
    bool isAtSideline = column == 1 || column == config.fieldXGridSubSize;
    // Balls that come off the keeper or the goalpost and long feeds stay in play and always lead
    // to a second ball.
    bool canLeaveField = reason == LooseBallReasonType::FailedRunThrough || reason == LooseBallReasonType::PassCut ||
                         reason == LooseBallReasonType::ShootBlockedByPlayer;
    if (isThrowIn && isAtSideline && canLeaveField) {
        ThrowInResult(members.offence, result, reason);
    } else {
        SecondBallResult(members, result, reason);
    }
    // The round is reset after a throw-in as well as after a second ball.
    result.isResetRound = true;
}

}  // namespace engine_core::in_games
