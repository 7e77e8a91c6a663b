/*
 * Checks the rules of a battle on sample teams: the field, characters with their effects,
 * match-ups, abilities and highlights. PrepareBattle supplies the battle data, whose decks hold
 * the left team at 0 and the right team at 1. Tests change characters or add effects and then call
 * the static rule functions, which also draw from the random numbers of that battle. Where chance
 * decides, a test repeats the call or counts the samples used.
 */
#include <gmock/gmock.h>

#include "engine_core/in_games/battle/battle_ability_logic.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "tests/engine_core/in_games/battle/sample_battle.h"

namespace engine_core::in_games {
namespace {

using Type = AbilityEffectType;

// Creates an effect of an ability, which tests can add to characters.
Ref<BattleAbilityEffectModel> MakeEffect(Type type, int64_t powerRate, int64_t turnCount = -1) {
    // Power rates are in ten-thousandths, so 1000 adds 10% and -10000 takes everything away. A
    // turn is counted down only at the timing set here.
    networking::BattleV2AbilityEffect effect;
    effect.effectType = static_cast<int64_t>(type);
    effect.powerRate = powerRate;
    effect.turnCount = turnCount;
    effect.turnDecrementTiming = static_cast<int64_t>(AbilityTurnDecrementTiming::OnBeforeMatchUp);
    return New<BattleAbilityEffectModel>(std::make_shared<const networking::BattleV2AbilityEffect>(effect));
}

TEST(BattleField, RowsAreasAndDistances) {
    BattleDataMediator& data = PrepareBattle();
    // A row is 100 long, and positions outside the field are moved to the nearest row: -5 gives
    // row 0 and 5000 gives row 12.
    for (auto [position, row] : {std::pair(-5, 0), {99, 0}, {100, 1}, {1199, 11}, {1200, 12}, {5000, 12}}) {
        EXPECT_EQ(BattleGameLogic::GetCurrentBallGridPosY(position), row) << position;
    }
    // The left team plays towards 1200 and the right team towards 0, so 100 is far from one goal
    // and close to the other.
    EXPECT_EQ(BattleGameLogic::GetRemainDistanceToGoal(TeamSide::Left, 100), 1100);
    EXPECT_EQ(BattleGameLogic::GetRemainDistanceToGoal(TeamSide::Right, 100), 100);

    // The left back of the left team is in column 2, row 2 of the field. That of the right team is in column 8, row 11.
    struct Case {
        TeamSide side;
        int64_t column;
        int64_t row;
        bool isGuarded;
    };
    const Case cases[] = {
        {TeamSide::Left, 2, 4, true},   {TeamSide::Left, 2, 5, false},  {TeamSide::Left, 3, 1, true},
        {TeamSide::Left, 2, 0, false},  {TeamSide::Left, 4, 2, false},  {TeamSide::Right, 8, 9, true},
        {TeamSide::Right, 8, 8, false}, {TeamSide::Right, 8, 12, true}, {TeamSide::Right, 6, 11, false},
    };
    // A defender guards one column to each side, two rows ahead and one row behind, where ahead
    // depends on the side. For row 2 on the left that is rows 1 to 4, and for row 11 on the right
    // rows 9 to 12.
    for (const Case& each : cases) {
        const auto& back = data.GetTeamDeck(each.side)[1];
        EXPECT_EQ(BattleGameLogic::IsInGridDefenceArea(*back, each.column, each.row), each.isGuarded)
            << static_cast<int>(each.side) << " " << each.column << " " << each.row;
    }
    EXPECT_FALSE(BattleGameLogic::IsInGridDefenceArea(*data.decks[0][0], 5, 1)) << "a keeper guards no area";
}

// If the sum of all chances is below 0, the ball still has to go to somebody.
TEST(BattleField, LooseBallGoesToTheSideThatIsNotHindered) {
    // The left team gets +1 for each character and the right team -9, which pulls the sum of both
    // below 0.
    BattleDataMediator& data = PrepareBattle();
    for (const auto& character : data.decks[0]) {
        character->AddActiveAbilityData(MakeEffect(Type::BuffLooseBallCatchRateUp, 10000), 1, character->id);
    }
    for (const auto& character : data.decks[1]) {
        character->AddActiveAbilityData(MakeEffect(Type::BuffLooseBallCatchRateUp, -90000), 1, character->id);
    }
    for (int round = 0; round < 50; ++round) {
        BattleCharacters left;
        BattleCharacters right;
        BattleMatchUpResult result;
        // Chance decides who competes for the ball, so the rule is tried in 50 rounds from the
        // middle of the field.
        result.nextBallPosition = 600;
        BattleGameLogic::SetLooseBallResult(
            {data.decks[0][9], data.decks[1][2], left, right, data.decks[0], data.decks[1]}, result,
            LooseBallReasonType::PassCut);
        // The ball may also leave the field, or nobody of the left team may be near.
        if (!result.joinLooseBallCompetitionCharacterIds.Any([](int64_t id) { return id <= 11; })) continue;
        EXPECT_EQ(data.GetBattleCharacter(result.nextBallOwnerId)->side, TeamSide::Left);
    }
}

TEST(BattleCharacter, UnknownParameterIsNothing) {
    const auto& character = PrepareBattle().decks[0][3];
    // A number that names no parameter gives 0 instead of an error, for the base value and the
    // current one alike.
    for (int number : {-1, 0, 7, 8, 1000}) {
        EXPECT_TRUE(character->GetBaseParameter(static_cast<StatusParamType>(number)) == 0) << number;
        EXPECT_TRUE(character->GetCurrentParameter(static_cast<StatusParamType>(number)) == 0) << number;
    }
}

TEST(BattleCharacter, StaminaScalesParametersInSteps) {
    auto input = MakeBattleInput();
    // The first parameter is the maximum stamina and the fourth the speed. With a speed of 101 the
    // products are fractions, which shows that they are rounded up: 101 * 0.4 = 40.4 gives 41.
    input->charaList[0].param1 = 10000;
    input->charaList[0].param4 = 101;
    struct Case {
        int64_t spent;
        float coefficient;
        int64_t speed;
    };
    // In single precision, 0.7 is slightly smaller than the exact value, and the rule uses that.
    for (const Case& each : {Case{2999, 1.0f, 101},
                             {3000, 0.8f, 81},
                             {5000, 0.8f, 81},
                             {5001, 0.6f, 61},
                             {9000, 0.5f, 51},
                             {9001, 0.4f, 41},
                             {20000, 0.4f, 41}}) {
        // The battle is prepared again for each case, so the stamina spent before does not add up.
        // Spending 20000 of 10000 is allowed and stays at the lowest step.
        const auto& character = PrepareBattle(input).decks[0][0];
        character->ConsumeStamina(each.spent);
        EXPECT_EQ(character->GetCurrentStaminaCoefficientForParameter(), each.coefficient) << each.spent;
        EXPECT_EQ(character->GetCurrentSpeed(), each.speed) << each.spent;
    }
}

TEST(BattleCharacter, EffectsAddUpOnlyFromSeveralCharacters) {
    auto input = MakeBattleInput();
    input->charaList[0].param1 = input->charaList[0].param4 = 1000;
    const auto& character = PrepareBattle(input).decks[0][0];
    auto effect = MakeEffect(Type::BuffSpeedUpMultiply, 1000, 2);
    character->AddActiveAbilityData(effect, 1, 5);
    // The same effect from character 5 counts once, however often it is added. From character 6 it
    // counts again, so the speed goes from 1000 to 1100 and then to 1200.
    character->AddActiveAbilityData(effect, 1, 5);
    EXPECT_EQ(character->GetCurrentSpeed(), 1100);
    character->AddActiveAbilityData(effect, 1, 6);
    EXPECT_EQ(character->GetCurrentSpeed(), 1200);
    EXPECT_FLOAT_EQ(character->GetTotalActiveAbilityEffectValue(Type::BuffSpeedUpMultiply), 0.2f);
    // The effect counts its turns before match-ups, so the kick-off takes none. Of its two turns
    // the first match-up leaves one, and the second ends it for both characters who gave it.
    character->DecrementAbilityEffectTurn(AbilityTurnDecrementTiming::OnKickOff);
    character->DecrementAbilityEffectTurn(AbilityTurnDecrementTiming::OnBeforeMatchUp);
    EXPECT_EQ(character->GetCurrentSpeed(), 1200);
    character->DecrementAbilityEffectTurn(AbilityTurnDecrementTiming::OnBeforeMatchUp);
    EXPECT_EQ(character->GetCurrentSpeed(), 1000);

    // 1000 * (1 - 1.5) would be -500, so the lower limit applies.
    character->AddActiveAbilityData(MakeEffect(Type::BuffSpeedUpMultiply, -15000), 1, 5);
    EXPECT_EQ(character->GetCurrentSpeed(), 1) << "no parameter falls below 1";

    character->ConsumeStamina(500);
    // A higher maximum also raises what is left: 500 plus the 200 gained is 700. When the effect
    // ends, only the maximum goes back, and the 700 stay because they are below 1000.
    character->AddActiveAbilityData(MakeEffect(Type::BuffStaminaUpMultiply, 2000, 1), 1, 5);
    EXPECT_EQ(character->MaxStamina(), 1200);
    EXPECT_EQ(character->CurrentStamina(), 700);
    character->DecrementAbilityEffectTurn(AbilityTurnDecrementTiming::OnBeforeMatchUp);
    EXPECT_EQ(character->MaxStamina(), 1000);
    EXPECT_EQ(character->CurrentStamina(), 700);
}

TEST(BattleRules, RequestsMapLinearlyToRates) {
    auto convert = [](int64_t request) {
        return BattleGameLogic::ConvertRequestValue(request, 5000, 20000, 0.1f, 0.7f);
    };
    EXPECT_EQ(convert(0), 0.1f);
    EXPECT_EQ(convert(5000), 0.1f);
    // 12500 lies halfway between 5000 and 20000, so the rate is halfway between 0.1 and 0.7.
    // Requests outside that range get the nearer end.
    EXPECT_NEAR(convert(12500), 0.4f, 0.0002f);
    EXPECT_EQ(convert(99999), 0.7f);
}

TEST(BattleRules, ARunWithoutDefendersGoesStraight) {
    BattleDataMediator& data = PrepareBattle();
    const auto& owner = data.decks[1][9];
    data.averageMaxStamina = 1000;
    auto run = [&](const BattleCharacters& defenders, int32_t position) {
        return BattleGameLogic::JudgeDribbleResult(owner, {owner}, defenders, data.decks[1], data.decks[0], position);
    };
    BattleMatchUpResult result = run({}, 600);
    // The right team runs towards 0, so the run covers 100. It takes a single sample, which must
    // be counted before the second run draws more.
    EXPECT_EQ(result.nextBallPosition, 500);
    EXPECT_EQ(data.random.SampleCount(), 1);
    // The owner recovers, and then loses a little less.
    auto* ownChange = result.changedStamina.Find(&BattleMatchUpResult::ChangedStamina::characterId, owner->id);
    EXPECT_EQ(ownChange->value, 30 - 19 + 20);
    EXPECT_EQ(run({data.decks[0][1]}, 3).nextBallPosition, 1) << "never behind the goal line";
}

TEST(BattleRules, MarksGoToTheOwnerFirst) {
    BattleDataMediator& data = PrepareBattle();
    const BattleCharacters& attackers = data.decks[0];
    const BattleCharacters& defenders = data.decks[1];
    // Defender 2 already has activity points, so defender 3 chooses first and gets the ball owner.
    defenders[2]->stats.ActivityPoint = 50;
    BattleGameLogic::SetMarkTargetPlayers(attackers[9]->id, {attackers[8], attackers[9], attackers[10]},
                                          {defenders[2], defenders[3]});
    EXPECT_EQ(attackers[9]->markCharacter, defenders[3]) << "the one with less to show for takes the first attacker";
    // Two defenders cannot mark three attackers. One is taken by the owner, so exactly one of the
    // other two stays free.
    EXPECT_EQ(bool(attackers[8]->markCharacter) + bool(attackers[10]->markCharacter), 1);
}

TEST(BattleRules, TheAutomaticChoiceKeepsToWhatIsOffered) {
    BattleDataMediator& data = PrepareBattle();
    const auto& forward = *data.decks[0][9];
    using Command = BattleMatchUpCommandData;
    Command through{MatchUpActionType::Through};
    Command farShot{MatchUpActionType::Shoot};
    Command feed{MatchUpActionType::Pass, MatchUpActionDetailType::Type7};

    List<Command> commands = {farShot, through};
    // The through is taken directly, without a sample. In the next case only a shot is offered,
    // and choosing it costs one.
    BattleGameLogic::SetAutoChooseCommandIndex(commands, 1, forward);
    EXPECT_TRUE(commands[1].isAutoChosen) << "a kick-off is followed by a through";
    EXPECT_EQ(data.random.SampleCount(), 0);

    commands = {farShot};
    BattleGameLogic::SetAutoChooseCommandIndex(commands, 1, forward);
    EXPECT_TRUE(commands[0].isAutoChosen);
    EXPECT_EQ(data.random.SampleCount(), 1);

    commands = {feed};
    BattleGameLogic::SetAutoChooseCommandIndex(commands, 1, forward);
    // The function may shorten the list it is given, so a caller must expect to find no command
    // left.
    EXPECT_TRUE(commands.IsEmpty()) << "a centre forward never plays long feeds";
}

TEST(BattleAbility, ConditionsAreGroupsOfWhichOneSuffices) {
    // This forward plays position 1, which the conditions of type 5 below ask for or exclude.
    const BattleCharacterRef& forward = PrepareBattle().decks[0][9];
    auto isMet = [&](const char* text) {
        networking::BattleV2Ability master;
        master.maxInvokeCount = 1;
        master.invokeCondition = text;
        // The ability is made anew for each text, so no call can affect the next.
        auto ability = New<BattleAbilityModel>(std::make_shared<const networking::BattleV2Ability>(master), 1);
        return BattleAbilityLogic::EvaluateAbilityCondition(forward, *ability);
    };
    EXPECT_TRUE(isMet(""));
    EXPECT_TRUE(isMet(R"([{"type":5,"positions":[1]}])"));
    EXPECT_FALSE(isMet(R"([{"type":5,"positions":[2,3]}])"));
    // The first group fails on the position, but the second holds in both its parts, and one group
    // is enough. Limits may be numbers or text.
    EXPECT_TRUE(
        isMet(R"([{"type":5,"positions":[2]},[{"type":1,"min":"-1","max":1},{"type":11,"min":100,"max":"100"}]])"));
    // In an inner array all conditions must hold, and here the second one fails. The empty group
    // after it does not count as met.
    EXPECT_FALSE(isMet(R"([[{"type":5,"positions":[1]},{"type":2,"min":"1","max":"9"}],[]])"));
    EXPECT_FALSE(isMet(R"([{"type":15}])"));
    EXPECT_TRUE(isMet(R"({"type":15})")) << "no array, no condition";
    EXPECT_TRUE(isMet("[{")) << "no JSON, no condition";
}

TEST(BattleAbility, CutInsArePickedByWeight) {
    BattleRandom& random = PrepareBattle().random;
    std::map<int64_t, int32_t> picks;
    for (int32_t i = 0; i < 10000; ++i)
        ++picks[BattleAbilityLogic::PickCutInIdByWeights({{301, 70}, {302, 30}, {303, 0}})];
    EXPECT_NEAR(picks[301], 7000, 200);
    // 303 has weight 0 and is never picked, so the other two make up all 10000 draws.
    EXPECT_EQ(picks[301] + picks[302], 10000);
    // Without a positive weight the last entry is taken, and a sample is still used. An empty list
    // gives -1 and uses none.
    EXPECT_EQ(BattleAbilityLogic::PickCutInIdByWeights({{301, 0}, {302, -5}}), 302);
    EXPECT_EQ(random.SampleCount(), 10001);
    EXPECT_EQ(BattleAbilityLogic::PickCutInIdByWeights({}), -1);
    EXPECT_EQ(random.SampleCount(), 10001);
}

// Each kick gets the least possible power. A shot without any power still needs a result.
TEST(BattleRules, AShotWithoutPowerIsJustAMiss) {
    BattleDataMediator& data = PrepareBattle();
    for (const auto& deck : data.decks) {
        for (const auto& character : deck)
            character->AddActiveAbilityData(MakeEffect(Type::BuffKickUpMultiply, -10000), 1, 1);
    }
    data.offenceSide = TeamSide::Left;
    data.offenceCharacters = {data.decks[0][9]};
    data.ballOwnerCharacterId = data.decks[0][9]->id;
    // The goal line of the attacked side is at 1200, so from 1000 the shot has the 200 to go that
    // are passed below.
    data.ballPosition = 1000;
    for (int32_t i = 0; i < 100; ++i) {
        BattleMatchUpResult result;
        BattleCharacters defenders;
        BattleGameLogic::JudgeShootResult(
            MatchUpActionDetailType::Type0,
            {data.decks[0][9], nullptr, data.offenceCharacters, defenders, data.decks[0], data.decks[1]}, result, 200,
            false, nullptr);
        // A game time above 0 shows that a result was filled in. The shot is repeated because its
        // outcome is drawn.
        EXPECT_GT(result.changedGameTimeValue, 0);
    }
}

TEST(BattleHighlights, GoalsAndTheBestOfTheRest) {
    auto make = [](HighlightLogActionType type, int64_t abilityId, int64_t time) {
        networking::BattleV2HighlightLog log;
        log.actionType = static_cast<int64_t>(type);
        log.mAbilityId = abilityId;
        log.time = time;
        return log;
    };
    // The goal is kept on top of the limit of 2. Of the other three, the through with an ability
    // comes first and then the save, which ranks above the block. What remains is put in order of
    // time, so 5 comes last although it ranked first.
    auto filtered = BattleGameLogic::GetFilteredHighlightLogs(
        {make(HighlightLogActionType::GkSaveCatch, 0, 1), make(HighlightLogActionType::ThroughSuccess, 7, 5),
         make(HighlightLogActionType::Goal, 0, 3), make(HighlightLogActionType::ShootBlock, 0, 2)},
        2);
    List<int64_t> times;
    for (const auto& log : filtered) times.Add(log.time);
    EXPECT_EQ(times, (List<int64_t>{1, 3, 5})) << "whatever came with an ability ranks first";
}

}  // namespace
}  // namespace engine_core::in_games
