/*
 * Collects the actions open to the ball's owner and marks the automatic choice among them.
 * `GetMatchUpCommandData` gathers a shot, a dribble, a cross and passes, whose receivers are found
 * by the grid rules or by the rules of small teams. `SetAutoChooseCommandIndex` then weighs them
 * by tactics and abilities and draws one, unless a free shot or a long pass has already settled
 * the choice. Configuration, ball position and random numbers come from the current
 * `BattleDataMediator`, which also remembers whether the first dribble after a kick-off has
 * happened.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

using Commands = List<BattleMatchUpCommandData>;

// Returns a reference, because each draw has to advance the battle's own sequence. Draws from a
// copy would leave it where it was.
BattleRandom& Random() {
    return BattleDataMediator::Instance().random;
}
const BattleConfig& Config() {
    return BattleDataMediator::Instance().Config();
}

// Changes the weights of a character's options according to his intelligence (`wise`).
struct Wisdom {
    BigValue wise;
    int32_t rank;  // the character's rank in intelligence among both teams
};

// Sets the weight of each detail to 0 if the character isn't wise enough for it.
template <size_t Count>
std::array<int32_t, Count> AvailableWeights(const std::array<int32_t, Count>& weights,
                                            const std::array<int32_t, Count>& requiredWise,
                                            const std::array<int32_t, Count>& requiredWiseRank, const Wisdom& wisdom) {
    std::array<int32_t, Count> available{};
    for (size_t i = 0; i < Count; ++i) {
        // Both conditions must hold. Rank 1 is the best, so with a required rank of 5 a character
        // ranked 3rd passes and one ranked 6th doesn't. Weights keep their places, so a drawn
        // index is still the number of the detail.
        if (wisdom.wise >= requiredWise[i] && requiredWiseRank[i] >= wisdom.rank) available[i] = weights[i];
    }
    return available;
}

// Serves both the test whether a forward pass is possible and the draw of its detail, so that the
// two can't disagree.
std::array<int32_t, 6> AvailableForwardPassWeights(const Wisdom& wisdom) {
    const BattleConfig& config = Config();
    return AvailableWeights(config.forwardPassDetailTypeWeight, config.forwardPassDetailTypeRequiredWise,
                            config.forwardPassDetailTypeRequiredWiseRank, wisdom);
}

bool HasWeight(std::span<const int32_t> weights) {
    return std::any_of(weights.begin(), weights.end(), [](int32_t weight) { return weight > 0; });
}

BattleMatchUpCommandData& Add(Commands& commands, MatchUpActionType type, int32_t detail, int64_t targetId = 0) {
    // The count before adding is the position of the new command: the first one gets 0. Callers
    // finish with the returned reference before they add another command.
    auto index = static_cast<uint8_t>(commands.Count());
    return commands.Add({type, static_cast<MatchUpActionDetailType>(detail), targetId, false, false, index});
}

// The target must not be null, since its id is read here. Callers make sure of it by giving
// missing receivers no weight, or by starting from a list that isn't empty.
BattleMatchUpCommandData& AddPass(Commands& commands, int32_t detail, const BattleCharacterRef& target) {
    return Add(commands, MatchUpActionType::Pass, detail, target->id);
}

// Also used for crosses. There too, the intelligence of the ball's owner counts, not that of the
// finisher.
int32_t DrawShootDetail(const Wisdom& wisdom) {
    const BattleConfig& config = Config();
    return Random().GetRandomIndex(AvailableWeights(config.shootDetailTypeWeight, config.shootDetailTypeRequiredWise,
                                                    config.shootDetailTypeRequiredWiseRank, wisdom));
}

int32_t DrawThroughDetail(const Wisdom& wisdom) {
    const BattleConfig& config = Config();
    return Random().GetRandomIndex(AvailableWeights(config.throughDetailTypeWeight,
                                                    config.throughDetailTypeRequiredWise,
                                                    config.throughDetailTypeRequiredWiseRank, wisdom));
}

// Whether no defender guards the cell from which the character shoots.
bool IsFreeShot(const BattleCharacterModel& offence, const BattleCharacters& defenceDeck) {
    // The column is the character's own, but the row follows the ball, because the formation moves
    // with it. One defender whose area covers this cell is enough to make the shot not free.
    int64_t column = offence.GetFieldGridPositionX();
    int64_t row =
        BattleGameLogic::GetOffenceCharacterCurrentGridPosY(offence, BattleDataMediator::Instance().ballPosition);
    return !defenceDeck.Any(
        [&](const auto& defender) { return BattleGameLogic::IsInGridDefenceArea(*defender, column, row); });
}

// Receivers of a pass on the grid

template <class Filter>
BattleCharacterRef DrawTarget(const BattleCharacters& candidates, Filter filter) {
    // Filters first and draws afterwards, so every character kept has a place in the draw except a
    // goalkeeper. The result is null if nobody fits.
    BattleCharacters kept;
    for (const auto& candidate : candidates) {
        if (filter(*candidate)) kept.Add(candidate);
    }
    return BattleGameLogic::GetRandomCharacterInList(kept);
}

void AddGridPass(Commands& commands, const BattleCharacterModel& offence, const BattleCharacters& passable,
                 int32_t distanceToGoal, int32_t tactics) {
    const BattleConfig& config = Config();
    int64_t row = BattleGameLogic::GetRoleGridPosY(offence);
    int64_t column = BattleGameLogic::GetRoleGridPosX(offence);
    // Lanes are counted from 1. With 3 lanes, the right one is 3 and the center is (3 + 1) / 2 =
    // 2.
    int64_t rightLane = config.gridFieldX / config.fieldXGridSubSize;
    int64_t centerLane = (rightLane + 1) / 2;
    auto rowsAhead = [&](int64_t rows) {
        // Rows count from the forward line, so a smaller row is nearer to the goal: from row 3,
        // one row ahead is row 2. The inner function copies `rows`, which is gone once the outer
        // one returns.
        return
            [=](const BattleCharacterModel& target) { return BattleGameLogic::GetRoleGridPosY(target) == row - rows; };
    };

    // The receivers of all kinds are drawn before the kind itself is known. These draws must keep
    // their order: back, forward, long feed, side, side change.
    BattleCharacterRef back =
        DrawTarget(passable, [&](const auto& target) { return BattleGameLogic::GetRoleGridPosY(target) > row; });
    BattleCharacterRef forward = DrawTarget(passable, rowsAhead(config.adjustableValueForwardPassTargetRoleGridY));
    BattleCharacterRef longFeed;
    if (distanceToGoal >= config.AdjustableValueNeedDistanceFromGoalToLongFeed()) {
        longFeed = DrawTarget(passable, rowsAhead(config.adjustableValueLongFeedTargetRoleGridY));
    }
    // The receiver of a pass between the center and a wing.
    BattleCharacterRef side = DrawTarget(passable, [&](const auto& target) {
        // True if exactly one of the two stands in the center. With 3 lanes, an owner in lane 2
        // can pass to lanes 1 and 3, but one in lane 1 only to lane 2.
        return (BattleGameLogic::GetRoleGridPosX(target) == centerLane) != (column == centerLane);
    });
    BattleCharacterRef sideChange;
    // The center has no opposite lane, so nobody is drawn for a change of sides from there.
    if (column != centerLane) {
        int64_t oppositeLane = column == 1 ? rightLane : 1;
        sideChange = DrawTarget(
            passable, [&](const auto& target) { return BattleGameLogic::GetRoleGridPosX(target) == oppositeLane; });
    }

    auto weights =
        config.GetCommandWeights(tactics, BattleConfig::GetPositionIndexCommandWeight(offence.detailPosition));
    auto weightOf = [&](CommandWeightIndex index, const BattleCharacterRef& target) {
        // A kind of pass without a receiver gets no weight. This keeps null targets away from
        // `AddPass`.
        return target ? weights[static_cast<size_t>(index)] : 0;
    };
    // The order must match the cases of the `switch` below, as the drawn index is used there
    // directly.
    const std::array<int32_t, 5> kinds = {
        weightOf(CommandWeightIndex::ForwardPass, forward),   weightOf(CommandWeightIndex::BackPass, back),
        weightOf(CommandWeightIndex::LongFeed, longFeed),     weightOf(CommandWeightIndex::SidePass, side),
        weightOf(CommandWeightIndex::SideChange, sideChange),
    };
    // The random number is drawn even if all weights are 0. Then no option is added.
    int32_t kind = Random().GetRandomIndex(kinds);
    if (!HasWeight(kinds)) return;
    switch (kind) {
        // Forward and back passes need a second draw for their detail. It uses the full weights:
        // on the grid, the passer's intelligence doesn't restrict them. The other kinds have one
        // fixed detail and draw nothing more.
        case 0: AddPass(commands, Random().GetRandomIndex(config.forwardPassDetailTypeWeight), forward); break;
        case 1: AddPass(commands, Random().GetRandomIndex(config.backPassDetailTypeWeight), back); break;
        case 2: AddPass(commands, static_cast<int32_t>(PassDetailType::LongFeed), longFeed); break;
        case 3: AddPass(commands, static_cast<int32_t>(PassDetailType::SidePass), side); break;
        default: AddPass(commands, static_cast<int32_t>(PassDetailType::SideChange), sideChange); break;
    }
}

// Passes of small teams

bool IsPassableRateActive(const BattleCharacterModel& character, AbilityEffectType type) {
    return character.IsSpecificActiveAbilityEffectTypeActive(type);
}

// The possible receivers of a pass. Those who ask for the ball come first. If the first one avoids the ball, he moves
// back by one place.
BattleCharacters GetLotteryPassableCharacters(BattleCharacters characters) {
    constexpr auto up = AbilityEffectType::BuffPassableRateUp;
    constexpr auto down = AbilityEffectType::BuffPassableRateDown;
    // These sets hold the characters whose effect is used up or cancelled. They let each effect
    // move a character at most once, which also ends the loop below.
    std::set<int64_t> upDone;
    std::set<int64_t> downDone;
    for (const auto& character : characters) {
        int32_t ups = character->GetSpecificActiveAbilityEffectTypeActiveCount(up);
        int32_t downs = character->GetSpecificActiveAbilityEffectTypeActiveCount(down);
        if (ups + downs == 0) continue;
        // The more frequent effect wins, and a tie cancels both. With 2 ups and 1 down, only the
        // down is marked as done, so the character still moves forward, once.
        if (ups <= downs) upDone.insert(character->id);
        if (ups >= downs) downDone.insert(character->id);
    }
    size_t place = 0;
    for (size_t i = 0; i < characters.size(); ++i) {
        // A copy of the reference, because the element itself is removed from the list before it
        // is inserted again.
        BattleCharacterRef character = characters[i];
        // The insertion comes last in the condition, so a character is marked as done only when he
        // really moves.
        if (i == 0 && characters.size() > 1 && IsPassableRateActive(*character, down) &&
            downDone.insert(character->id).second) {
            std::swap(characters[0], characters[1]);
            // Wraps below 0, and the loop's increment brings it back to 0. So the character who
            // has just come to the front is examined too.
            --i;
        } else if (IsPassableRateActive(*character, up) && upDone.insert(character->id).second) {
            characters.RemoveAt(i);
            // Those who ask for the ball line up in the order in which they are found. From A, B,
            // C, where B and C ask, comes first B, A, C and then B, C, A.
            characters.Insert(place++, character);
        }
    }
    return characters;
}

void AddBackPass(Commands& commands, const BattleCharacterRef& target, const Wisdom& wisdom, int32_t distanceToGoal) {
    const BattleConfig& config = Config();
    // Far from the goal, the back pass becomes a long pass. It needs no draw, and
    // `GetMatchUpCommandData` chooses it at once.
    if (distanceToGoal >= config.adjustableValueNeedDistanceFromGoalToLongPass) {
        AddPass(commands, static_cast<int32_t>(PassDetailType::LongPass), target);
        return;
    }
    AddPass(
        commands,
        Random().GetRandomIndex(AvailableWeights(config.backPassDetailTypeWeight, config.backPassDetailTypeRequiredWise,
                                                 config.backPassDetailTypeRequiredWiseRank, wisdom)),
        target);
}

void AddForwardPass(Commands& commands, const BattleCharacterRef& target, const Wisdom& wisdom) {
    AddPass(commands, Random().GetRandomIndex(AvailableForwardPassWeights(wisdom)), target);
}

// Adds one pass or two. `passable` must not be empty, because its first member is used without a
// test.
void AddSmallTeamPass(Commands& commands, const BattleCharacters& passable, const Wisdom& wisdom,
                      int32_t distanceToGoal, bool hasCross) {
    bool isWiseEnough = HasWeight(AvailableForwardPassWeights(wisdom));
    if (!hasCross && passable.Count() <= 2) {
        BattleCharacterRef target = GetLotteryPassableCharacters(passable).First();
        // Drawn before intelligence is considered, so the number is used up even if the character
        // can't play a forward pass. He then plays a back pass instead.
        bool wantsForwardPass = Random().LotteryResultByRate(Config().adjustableValueForwardPassOrBackPassRate);
        if (wantsForwardPass && isWiseEnough) {
            AddForwardPass(commands, target, wisdom);
        } else {
            AddBackPass(commands, target, wisdom, distanceToGoal);
        }
        return;
    }

    BattleCharacters ordered = passable;
    // The highest value comes first. The ability effects then change this order.
    ordered.Sort([](const auto& a, const auto& b) {
        return a->GetCurrentParameter(a->GetConsParam()) > b->GetCurrentParameter(b->GetConsParam());
    });
    ordered = GetLotteryPassableCharacters(std::move(ordered));
    // At least three receivers are left here if there is no cross, so after the forward pass one
    // can always be found for the back pass. With a cross, or without enough intelligence, the
    // back pass is the only one.
    if (!hasCross && isWiseEnough) {
        AddForwardPass(commands, ordered.First(), wisdom);
        ordered.RemoveAt(0);
        auto hasEffect = [](const auto& character) {
            return IsPassableRateActive(*character, AbilityEffectType::BuffPassableRateUp) ||
                   IsPassableRateActive(*character, AbilityEffectType::BuffPassableRateDown);
        };
        // Removing the first receiver may bring someone who avoids the ball to the front. From A,
        // B, C, where only B avoids it, A gets the forward pass, and the new order makes C the
        // receiver of the back pass instead of B.
        if (std::count_if(ordered.begin(), ordered.end(), hasEffect) == 1) {
            ordered = GetLotteryPassableCharacters(std::move(ordered));
        }
    }
    AddBackPass(commands, ordered.First(), wisdom, distanceToGoal);
}

}  // namespace

bool BattleGameLogic::CanShoot(const BattleCharacterModel& offence, int32_t distanceToGoal) {
    return offence.ShootRange() >= distanceToGoal;
}

bool BattleGameLogic::IsEnoughCloseToShoot(const BattleCharacterModel& offence, int32_t distanceToGoal) {
    // The same test with a scaled range. For example, a range of 30 and a coefficient of 0.5 would
    // make distances up to 15 close enough.
    return offence.ShootRange() * Config().adjustableValueAppropriateShootRangeDistanceCoefficient >= distanceToGoal;
}

List<BattleMatchUpCommandData> BattleGameLogic::GetMatchUpCommandData(
    const BattleCharacterRef& offence, const BattleCharacterRef& defence, const BattleCharacters& offenceRound,
    const BattleCharacters& offenceDeck, const BattleCharacters& defenceDeck, int32_t distanceToGoal, int32_t tactics) {
    // Commands are added in the order shot, dribble, cross, passes, and their details are drawn in
    // the same order. `offence` must be set, but `defence` may be null. The two early returns
    // leave out the later draws and don't touch the kick-off flag.
    bool usesGridRules = BattleDataMediator::Instance().UsesGridRules();
    Wisdom wisdom{offence->GetCurrentWise(),
                  GetInListStatusRank(*offence, offenceDeck, defenceDeck, StatusParamType::Wise)};
    BattleCharacters passable;
    for (const auto& character : offenceRound) {
        // A value of 0 already rules a character out as a receiver. Only a negative one lets him
        // take part.
        if (character != offence && character->clearedNumOnRound < 0) passable.Add(character);
    }
    // The character who would shoot after a cross: the best one within range.
    BattleCharacterRef finisher;
    for (const auto& character : passable) {
        if (CanShoot(*character, distanceToGoal) &&
            (!finisher || character->GetCurrentKick() > finisher->GetCurrentKick())) {
            finisher = character;
        }
    }

    Commands commands;
    if (CanShoot(*offence, distanceToGoal)) {
        // The detail is drawn before the test for a free shot, so it uses a random number in
        // either case.
        auto& shot = Add(commands, MatchUpActionType::Shoot, DrawShootDetail(wisdom));
        shot.isEnoughClose = IsEnoughCloseToShoot(*offence, distanceToGoal);
        if (usesGridRules && IsFreeShot(*offence, defenceDeck)) {
            shot.isAutoChosen = true;
            return commands;
        }
    }
    // Without a marking defender there is nobody to dribble past, and no detail is drawn.
    if (defence) Add(commands, MatchUpActionType::Through, DrawThroughDetail(wisdom));
    if (finisher) {
        auto& cross = Add(commands, MatchUpActionType::Cross, DrawShootDetail(wisdom), finisher->id);
        cross.isEnoughClose = IsEnoughCloseToShoot(*finisher, distanceToGoal);
        // The finisher already gets the cross, so he can't be offered a pass as well. If he was
        // the only receiver, no pass is added.
        passable.Remove(finisher);
    }
    if (!passable.IsEmpty()) {
        if (usesGridRules) {
            AddGridPass(commands, *offence, passable, distanceToGoal, tactics);
        } else {
            AddSmallTeamPass(commands, passable, wisdom, distanceToGoal, static_cast<bool>(finisher));
            auto* longPass =
                commands.Find([](const auto& command) { return IsPassOfType(command, PassDetailType::LongPass); });
            if (longPass) {
                longPass->isAutoChosen = true;
                return commands;
            }
        }
    }
    SetAutoChooseCommandIndex(commands, tactics, *offence);
    return commands;
}

// Marks one command as the automatic choice, or empties the list if none has any weight.
void BattleGameLogic::SetAutoChooseCommandIndex(List<BattleMatchUpCommandData>& commands, int32_t strategyType,
                                                const BattleCharacterModel& offence) {
    using enum CommandWeightIndex;
    BattleDataMediator& data = BattleDataMediator::Instance();
    auto findCommand = [&](MatchUpActionType type) {
        return commands.Find(&BattleMatchUpCommandData::actionType, type);
    };
    BattleMatchUpCommandData* through = findCommand(MatchUpActionType::Through);
    // A single pointer stands for all passes, so only one pass takes part in the draw even if a
    // small team offers two.
    BattleMatchUpCommandData* pass = findCommand(MatchUpActionType::Pass);
    BattleMatchUpCommandData* shot = findCommand(MatchUpActionType::Shoot);
    BattleMatchUpCommandData* cross = findCommand(MatchUpActionType::Cross);

    // After a kick-off, the first action is always a dribble against a defender.
    if (!data.isExecutedMatchUpAfterKickOff && through) {
        data.isExecutedMatchUpAfterKickOff = true;
        through->isAutoChosen = true;
        return;
    }

    bool usesGridRules = data.UsesGridRules();
    auto weights = data.Config().GetCommandWeights(
        strategyType, usesGridRules ? BattleConfig::GetPositionIndexCommandWeight(offence.detailPosition) : 0);
    // Returns a reference, so that raising and clearing act on `weights` itself.
    auto weightOf = [&](CommandWeightIndex index) -> int32_t& { return weights[static_cast<size_t>(index)]; };

    auto raise = [&](CommandWeightIndex index, std::initializer_list<AbilityEffectType> effects) {
        int32_t& weight = weightOf(index);
        int32_t raised = weight;
        for (AbilityEffectType effect : effects) {
            // Each effect is a share of the original weight, so effects add up and don't multiply.
            // A weight of 30 with 0.25 and 0.5 becomes 30 + 7 + 15 = 52. Rounding goes down for
            // losses too: -0.25 takes away 8 and leaves 22.
            float change = offence.GetTotalActiveAbilityEffectValue(effect) * static_cast<float>(weight);
            raised += static_cast<int32_t>(std::floor(change));
        }
        // Strong negative effects stop at 0, since a weight can't be negative.
        weight = std::max(0, raised);
    };
    constexpr auto anyPass = AbilityEffectType::BuffChoosePassRateUp;
    raise(Through, {AbilityEffectType::BuffChooseThroughRateUp});
    raise(ForwardPass, {anyPass, AbilityEffectType::BuffChooseForwardPassRateUp});
    raise(BackPass, {anyPass, AbilityEffectType::BuffChooseBackPassRateUp});
    raise(Shoot, {AbilityEffectType::BuffChooseShootRateUp});
    raise(LongShoot, {AbilityEffectType::BuffChooseShootRateUp});
    raise(Cross, {AbilityEffectType::BuffChooseCrossRateUp});
    raise(LongCross, {AbilityEffectType::BuffChooseCrossRateUp});
    if (usesGridRules) {
        raise(LongFeed, {anyPass, AbilityEffectType::BuffChooseLongFeedRateUp});
        raise(SidePass, {anyPass, AbilityEffectType::BuffChooseSidePassRateUp});
        raise(SideChange, {anyPass, AbilityEffectType::BuffChooseSideChangeRateUp});
    }

    // Options that aren't possible lose their weight. A long pass belongs to none of the five kinds, and leaves all
    // weights as they are.
    if (!through) weightOf(Through) = 0;
    constexpr std::pair<CommandWeightIndex, PassDetailType> passKinds[] = {
        {ForwardPass, PassDetailType::ForwardPass}, {BackPass, PassDetailType::NormalPass},
        {LongFeed, PassDetailType::LongFeed},       {SidePass, PassDetailType::SidePass},
        {SideChange, PassDetailType::SideChange},
    };
    if (!pass || !IsPassOfType(*pass, PassDetailType::LongPass)) {
        for (auto [index, type] : passKinds) {
            if (!pass || !IsPassOfType(*pass, type)) weightOf(index) = 0;
        }
    }
    // A shot counts either as close or as long, so at least one of the two weights is always
    // cleared. The same holds for crosses.
    if (!shot || !shot->isEnoughClose) weightOf(Shoot) = 0;
    if (!shot || shot->isEnoughClose) weightOf(LongShoot) = 0;
    if (!cross || !cross->isEnoughClose) weightOf(Cross) = 0;
    if (!cross || cross->isEnoughClose) weightOf(LongCross) = 0;

    // Tested before the draw, unlike in `AddGridPass`, so no random number is used here. The
    // caller gets an empty list, even if there were possible actions.
    if (!HasWeight(weights)) {
        commands.Clear();
        return;
    }
    // The remaining cases are all kinds of passes. `chosen` can't be null as long as the draw
    // returns an index with weight, because actions that don't exist have lost theirs above.
    BattleMatchUpCommandData* chosen = pass;
    switch (static_cast<CommandWeightIndex>(data.random.GetRandomIndex(weights))) {
        case Through: chosen = through; break;
        case Shoot:
        case LongShoot: chosen = shot; break;
        case Cross:
        case LongCross: chosen = cross; break;
        default: break;
    }
    chosen->isAutoChosen = true;
}

bool BattleGameLogic::IsPassOfType(const BattleMatchUpCommandData& command, PassDetailType targetType) {
    if (command.actionType != MatchUpActionType::Pass) return false;
    Optional<PassDetailType> type = GetPassDetailType(command.actionDetailType);
    // Both sides are reduced to their base type, so asking for a nice forward pass also matches a
    // normal or a bad one.
    return type && GetBasePassType(*type) == GetBasePassType(targetType);
}

Optional<PassDetailType> BattleGameLogic::GetPassDetailType(MatchUpActionDetailType actionDetailType) {
    auto number = static_cast<int32_t>(actionDetailType);
    // Details of passes have the same numbers as `PassDetailType`. The check needs `SideChange` to
    // stay the highest of them: a type added after it would be taken for no pass.
    if (number < 0 || number > static_cast<int32_t>(PassDetailType::SideChange)) return {};
    return static_cast<PassDetailType>(number);
}

PassDetailType BattleGameLogic::GetBasePassType(PassDetailType passDetailType) {
    switch (passDetailType) {
        case PassDetailType::NormalNicePass:
        case PassDetailType::NormalBadPass: return PassDetailType::NormalPass;
        case PassDetailType::ForwardNicePass:
        case PassDetailType::ForwardBadPass: return PassDetailType::ForwardPass;
        // Types without nice and bad variants, such as a long feed, are their own base.
        default: return passDetailType;
    }
}

}  // namespace engine_core::in_games
