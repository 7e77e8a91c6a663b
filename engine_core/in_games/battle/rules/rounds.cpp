/*
 * Decides who takes part in a round and who marks whom. LotteryOffencePlayers puts the ball's
 * owner first and then adds team mates, by fixed rules at kick-off and by random draws otherwise.
 * LotteryDefencePlayers needs that finished list, because it looks up the owner in it or matches
 * its size. SetMarkTargetPlayers then pairs attackers with defenders from both lists.
 * Configuration, random numbers and the choice between grid and non-grid rules come from the
 * shared BattleDataMediator.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

// A rate of 0.3 lets the character in for draws up to and including 0.3. The rate isn't limited
// here, so with ability bonuses it can exceed 1, which admits the character whatever the draw.
void JudgeJoinRound(const BattleCharacterRef& character, double joinRate, BattleCharacters& round) {
    double draw = BattleDataMediator::Instance().random.GetRandomValue(0.0f, 1.0f);
    if (draw <= joinRate) round.Add(character);
}

BigValue HighestSpeed(const BattleCharacters& characters) {
    BigValue highest;
    for (const auto& character : characters) highest = BigValue::Max(highest, character->GetCurrentSpeed());
    return highest;
}

// The ball's owner is already in the round when this runs, so the Contains check keeps him from
// being added twice.
void AddByPosition(const BattleCharacters& deck, PlayerPosition position, BattleCharacters& round) {
    for (const auto& character : deck) {
        if (character->position == position && !round.Contains(character)) round.Add(character);
    }
}

// Team mates in the same column or row of the formation as the ball's owner may join the round. Faster ones do so more
// often.
void SetOffenceRoundPlayerGrid(const BattleCharacters& deck, BattleCharacters& round, const BattleCharacterRef& owner,
                               bool isStartAtKickOff) {
    // At kick-off the flag on the character decides and nothing is drawn. The owner is left out
    // because LotteryOffencePlayers has already added him.
    if (isStartAtKickOff) {
        for (const auto& character : deck) {
            if (character->isParticipateKickoff && character != owner) round.Add(character);
        }
        return;
    }
    if (!owner) return;
    int64_t column = BattleGameLogic::GetRoleGridPosX(*owner);
    int64_t row = BattleGameLogic::GetRoleGridPosY(*owner);
    // The candidates are collected before any draw, because the speed rank of each one depends on
    // the complete list.
    BattleCharacters candidates;
    for (const auto& character : deck) {
        // One shared coordinate is enough. With the owner at column 2, row 1, mates at (2, 3) and
        // (0, 1) qualify, but one at (1, 2) doesn't.
        if (character != owner && character->position != PlayerPosition::GK &&
            (BattleGameLogic::GetRoleGridPosX(*character) == column ||
             BattleGameLogic::GetRoleGridPosY(*character) == row)) {
            candidates.Add(character);
        }
    }
    for (const auto& character : candidates) {
        int32_t speedRank = BattleGameLogic::GetInListStatusRank(*character, candidates, {}, StatusParamType::Speed);
        JudgeJoinRound(character, BattleDataMediator::Instance().GetForwardJoinCoefficientFromSpeed(speedRank), round);
    }
}

// Adds the defenders in whose area the ball is. In the first round after a reset, forwards attack a ball that is deep
// in its own half.
void SetDefenceRoundPlayerGrid(const BattleCharacters& deck, const BattleCharacters& offenceRound,
                               BattleCharacters& round, int32_t ballPosition, int64_t ballOwnerId, int32_t roundNum) {
    const BattleConfig& config = BattleDataMediator::Instance().Config();
    // The owner is searched in the offence round and not in a deck, so that list must be filled
    // first. If he isn't in it, the defence round stays empty.
    auto* owner = offenceRound.Find(&BattleCharacterModel::id, ballOwnerId);
    if (!owner) return;
    int64_t column = (*owner)->GetFieldGridPositionX();
    int32_t row = BattleGameLogic::GetCurrentBallGridPosY(ballPosition);
    for (const auto& character : deck) {
        if (character->position == PlayerPosition::GK) continue;
        // The two sides count from opposite ends of the field. If gridFieldY were 4 and
        // fieldYGridSubSize 2, rows up to 2 would be deep for a defender of the right side, and
        // rows from 6 on for one of the left side.
        bool isBallDeep = character->side == TeamSide::Right ? row <= config.fieldYGridSubSize
                                                             : row >= 2 * config.gridFieldY - config.fieldYGridSubSize;
        if (BattleGameLogic::IsInGridDefenceArea(*character, column, row) ||
            (roundNum == 0 && character->position == PlayerPosition::FW && isBallDeep)) {
            round.Add(character);
        }
    }
}

// For small teams without a grid: everybody may join, depending on position and speed.
template <class Coefficient>
void JoinBySpeed(const BattleCharacters& deck, BattleCharacters& round, Coefficient coefficientOf) {
    // The maximum covers the whole deck, including characters already in the round. A fast ball
    // owner therefore lowers the ratio of everybody else.
    BigValue highestSpeed = HighestSpeed(deck);
    for (const auto& character : deck) {
        if (round.Contains(character)) continue;
        float coefficient = coefficientOf(character->position);
        // A position with coefficient 0 is shut out before the ability bonus is added, so the
        // bonus can't bring such a character in.
        if (coefficient == 0) continue;
        // The bonus is added after the multiplication and isn't scaled by speed. Speed 80 against
        // a highest of 100, coefficient 0.5 and bonus 0.1 give 0.8 * 0.5 + 0.1 = 0.5.
        double rate = BigValue::RatioCalculation(character->GetCurrentSpeed(), highestSpeed) * coefficient +
                      character->GetTotalActiveAbilityEffectValue(AbilityEffectType::BuffRoundJoinRateUp);
        JudgeJoinRound(character, rate, round);
    }
}

void SetOffenceRoundPlayers(const BattleCharacters& deck, BattleCharacters& round, bool isStartAtKickOff) {
    if (isStartAtKickOff) {
        AddByPosition(deck, PlayerPosition::FW, round);
        AddByPosition(deck, PlayerPosition::MF, round);
        return;
    }
    JoinBySpeed(deck, round, [](PlayerPosition position) {
        return BattleDataMediator::Instance().GetForwardJoinCoefficient(position);
    });
}

// Works in two steps: first the normal joining, then a refill with defenders until the round is as
// large as the offence. The offence count must therefore be final.
void SetDefenceRoundPlayer(const BattleCharacters& deck, BattleCharacters& round, size_t offenceCount,
                           bool isStartAtKickOff) {
    if (isStartAtKickOff) {
        AddByPosition(deck, PlayerPosition::DF, round);
        AddByPosition(deck, PlayerPosition::MF, round);
    } else {
        JoinBySpeed(deck, round, [](PlayerPosition position) {
            return BattleDataMediator::Instance().GetDefenceJoinCoefficient(position);
        });
    }
    // These are the defenders whose draw failed or who had no chance to draw. At kick-off the list
    // is empty, because all of them have been added above.
    BattleCharacters rested;
    for (const auto& character : deck) {
        if (character->position == PlayerPosition::DF && !round.Contains(character)) rested.Add(character);
    }
    rested.Sort([](const auto& a, const auto& b) { return a->CurrentStamina() > b->CurrentStamina(); });
    // With 4 attackers and 2 defenders already in, the two with the most stamina fill the gap. A
    // round that is already larger isn't cut, and it stays smaller if too few are left.
    for (size_t i = 0; i < rested.size() && round.size() < offenceCount; ++i) round.Add(rested[i]);
}

}  // namespace

// Index 1 gives the right side in every battle type. For other indexes only RpcServerBattle draws
// the side, and the rest start with the left one.
TeamSide BattleGameLogic::GetInitialAttackerSide(BattleType battleType, int64_t initialAttackSideIndex) {
    if (initialAttackSideIndex == 1) return TeamSide::Right;
    if (battleType != BattleType::RpcServerBattle) return TeamSide::Left;
    return BattleDataMediator::Instance().random.GetRandomValue(0, 2) != 0 ? TeamSide::Right : TeamSide::Left;
}

// A positive id is returned without checking that it belongs to the deck. Otherwise the deck must
// have at least one character, because its first one is the last resort.
int64_t BattleGameLogic::GetInitialBallOwnerId(int64_t ballOwnerId, const BattleCharacters& offenceDeck) {
    if (ballOwnerId > 0) return ballOwnerId;
    bool usesGridRules = BattleDataMediator::Instance().UsesGridRules();
    auto* first = offenceDeck.Find(
        [&](const auto& each) { return usesGridRules ? each->isKickOffPlayer : each->isAceCharacter; });
    return first ? (*first)->id : offenceDeck.First()->id;
}

int64_t BattleGameLogic::GetKickOffBallReceiverId(const BattleCharacters& offenceDeck) {
    return GetInitialBallOwnerId(-1, offenceDeck);
}

// Runs the kick-off selection on a temporary list and takes the first member who isn't the
// receiver. The kick-off branches draw no random numbers, so the same deck gives the same sender.
// The result is 0 if nobody else takes part.
int64_t BattleGameLogic::GetKickOffBallSenderId(const BattleCharacters& offenceDeck, int64_t ballReceiverId) {
    BattleCharacters members;
    LotteryOffencePlayers(offenceDeck, members, ballReceiverId, true);
    auto* sender = members.Find([&](const auto& each) { return each->id != ballReceiverId; });
    return sender ? (*sender)->id : 0;
}

// An unknown owner id isn't an error: the owner stays null and isn't added. Outside kick-off the
// grid rules then leave the round empty, while the other rules still let characters join.
void BattleGameLogic::LotteryOffencePlayers(const BattleCharacters& deck, BattleCharacters& round, int64_t ballOwnerId,
                                            bool isStartAtKickOff) {
    round.Clear();
    BattleCharacterRef owner;
    if (auto* found = deck.Find(&BattleCharacterModel::id, ballOwnerId)) {
        owner = *found;
        round.Add(owner);
    }
    if (BattleDataMediator::Instance().UsesGridRules()) {
        SetOffenceRoundPlayerGrid(deck, round, owner, isStartAtKickOff);
    } else {
        SetOffenceRoundPlayers(deck, round, isStartAtKickOff);
    }
}

// The grid rules use the ball's position, its owner and the round number but ignore the kick-off
// flag. The other rules use just the flag and the size of the offence.
void BattleGameLogic::LotteryDefencePlayers(const BattleCharacters& deck, const BattleCharacters& offenceRound,
                                            BattleCharacters& round, bool isStartAtKickOff, int32_t ballPosition,
                                            int64_t ballOwnerId, int32_t roundNum) {
    round.Clear();
    if (BattleDataMediator::Instance().UsesGridRules()) {
        SetDefenceRoundPlayerGrid(deck, offenceRound, round, ballPosition, ballOwnerId, roundNum);
    } else {
        SetDefenceRoundPlayer(deck, round, offenceRound.size(), isStartAtKickOff);
    }
}

// Pairs greedily and one to one. Defenders whose markedCount is above 0 on entry are passed over,
// so counts of an earlier round must be reset before they can mark again.
void BattleGameLogic::SetMarkTargetPlayers(int64_t ballOwnerId, const BattleCharacters& offenceRound,
                                           const BattleCharacters& defenceRound) {
    BattleCharacters attackers;
    for (const auto& character : offenceRound) {
        if (character->clearedNumOnRound < 0) attackers.Add(character);
    }
    auto strength = [](const BattleCharacterModel& character) {
        return BigValue::Max(character.GetEffectiveParameter(StatusParamType::Speed),
                             BigValue::Max(character.GetEffectiveParameter(StatusParamType::Physical),
                                           character.GetEffectiveParameter(StatusParamType::Technique)));
    };
    // The owner goes to the front whatever his strength, so he gets the first choice of defenders.
    // The others follow by their best parameter, strongest first.
    attackers.Sort([&](const auto& a, const auto& b) {
        bool isOwnerA = a->id == ballOwnerId;
        bool isOwnerB = b->id == ballOwnerId;
        return isOwnerA != isOwnerB ? isOwnerA : strength(*a) > strength(*b);
    });

    for (const auto& attacker : attackers) {
        // This has to be set before the search, which compares the defenders by it. It is also set
        // for attackers who end up without a mark.
        attacker->primaryParam = attacker->GetConsParam();
        // The defender who has contributed least so far marks the attacker. Among equal ones it is the strongest in the
        // attacker's best parameter.
        BattleCharacterModel* mark = nullptr;
        for (const auto& defender : defenceRound) {
            if (defender->clearedNumOnRound > 0 || defender->markedCount > 0) continue;
            // The -1 makes the first free defender win at once, so mark isn't read while it is
            // null. With points 3, 1 and 1 the second replaces the first, and the third replaces
            // the second only if he is stronger in the parameter.
            int32_t difference = mark ? defender->stats.ActivityPoint - mark->stats.ActivityPoint : -1;
            if (difference < 0 || (difference == 0 && defender->GetCurrentParameter(attacker->primaryParam) >
                                                          mark->GetCurrentParameter(attacker->primaryParam))) {
                mark = defender.get();
            }
        }
        // When the defenders run out, the attacker's markCharacter is left as it was. The loop
        // goes on so that the remaining attackers still get their primaryParam.
        if (!mark) continue;
        attacker->markCharacter = mark;
        mark->markedCount = 1;
    }
}

}  // namespace engine_core::in_games
