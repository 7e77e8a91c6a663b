/*
 * Turns the input of a battle into players, two decks and starting values, then answers queries on
 * that state and moves it on with the results of match-ups. InitializeGameData comes first: it
 * checks the input, builds the models and resets the running state. After that, each match-up
 * result is applied in two steps, first ApplyBattleMatchUpResult and then
 * ApplyFieldDataByMatchUpResult. Lookups by side go through the decks, where TeamSizeMax gives an
 * empty list and an unknown id an empty reference.
 */
#include "engine_core/in_games/battle/battle_data_mediator.h"

#include "engine_core/in_games/battle/battle_input_check.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"

namespace engine_core::in_games {

namespace {

// Shared empty results. Functions that return const references need an object that outlives the
// call when there is nothing to return.
const BattleCharacters NoCharacters;
const Ref<BattleCharacterModel> NoCharacter;

// Returns a reference to the list's own element, or NoCharacter if the id is absent. It stays
// valid only as long as the list keeps that element in place.
const Ref<BattleCharacterModel>& Find(const BattleCharacters& characters, int64_t id) {
    for (const auto& character : characters) {
        if (character->id == id) return character;
    }
    return NoCharacter;
}

// Guards the arrays with one entry per side: TeamSizeMax has the number 2, which is past their
// end.
bool IsSide(TeamSide side) {
    return side == TeamSide::Left || side == TeamSide::Right;
}
size_t Index(TeamSide side) {
    return static_cast<size_t>(side);
}

// The list holds ten-thousandths and begins with FW, which has the number 1. With {5000, 2500,
// 1000}, MF has the number 2 and reads entry 1, so the result is 0.25. None, GK and positions
// beyond the list's end give 0.
float GetJoinCoefficient(const List<int64_t>& coefficients, PlayerPosition position) {
    int32_t number = static_cast<int32_t>(position);
    if (position == PlayerPosition::None || position == PlayerPosition::GK || coefficients.Count() < number) return 0;
    return static_cast<float>(coefficients[number - 1]) / 10000.0f;
}

}  // namespace

// The mode is set first because Config() dereferences battleConfigData, which is null until then.
BattleDataMediator::BattleDataMediator() {
    SetBattleMode();
    SetInstance(this);
}

// GuildBattle becomes ReplayLeagueMatch, which makes IsGvG true and lets team names come from the
// groups. Causes without a case, such as PracticeBattle, count as VersusPlayerBattle.
void BattleDataMediator::SetBattleType(InGameSingleBattleCauseType causeType) {
    switch (causeType) {
        case InGameSingleBattleCauseType::DebugDummyDataTest:
        case InGameSingleBattleCauseType::VersusEnemy: battleType = BattleType::RivalryBattle; break;
        case InGameSingleBattleCauseType::InTraining: battleType = BattleType::TrainingBattle; break;
        case InGameSingleBattleCauseType::GuildBattle: battleType = BattleType::ReplayLeagueMatch; break;
        default: battleType = BattleType::VersusPlayerBattle; break;
    }
}

// 0 means left and any other number right. Both sides are set together because GetBattleResult
// compares their scores.
void BattleDataMediator::SetPlayerSide(int64_t playerSide) {
    this->playerSide = playerSide != 0 ? TeamSide::Right : TeamSide::Left;
    enemySide = GetOtherSide(this->playerSide);
}

void BattleDataMediator::SetSelectedVersusEnemyData(const Ref<common_data::VersusEnemyMatchGroupData>& matchGroupData,
                                                    const Ref<common_data::VersusEnemyMatchTeamData>& enemyTeamData) {
    versusEnemyMatchGroupData = matchGroupData;
    versusEnemyTeamData = enemyTeamData;
}

// The check runs before any member changes, so input that it rejects leaves the previous battle in
// place. Parsing must precede InitializeInGameData, which resets the marks and round data of the
// characters in the new decks.
void BattleDataMediator::InitializeGameData(const BattleInput& battleData) {
    if (!battleData) throw ArgumentNullError("battleData");
    CheckBattleInput(*battleData);
    originalBattleV2ClientData = battleData;
    ++battleNumber;
    SetBattleMode();
    ParseClientData();
    InitializeInGameData();
}

// The configuration is created on the first call and then shared, read-only, by later battles.
void BattleDataMediator::SetBattleMode() {
    static const auto config = std::make_shared<const BattleConfigVS11>();
    battleMode = BattleMode::VS_11;
    battleConfigData = config;
}

// The order matters: characters take their user id, index and side from their player, and the team
// totals need complete decks.
void BattleDataMediator::ParseClientData() {
    const networking::BattleV2ClientData& input = *originalBattleV2ClientData;
    seed = static_cast<int32_t>(input.seedNum);
    random = BattleRandom(seed);

    // Players are placed by index, not by input order: playerIndex 3 goes to slot 2. A slot whose
    // index doesn't occur in the input stays empty.
    players = List<Ref<BattlePlayerModel>>(input.playerList.size());
    for (const auto& player : input.playerList) {
        players[player.playerIndex - 1] = New<BattlePlayerModel>(player);
    }

    for (BattleCharacters& deck : decks) deck.Clear();
    // Shares ownership of the whole input but points to its ability list. Nothing is copied, and
    // the input stays alive as long as a character holds the pointer.
    std::shared_ptr<const List<networking::BattleV2Ability>> abilities(originalBattleV2ClientData, &input.abilityList);
    for (const auto& chara : input.charaList) {
        auto character =
            New<BattleCharacterModel>(chara, chara.dutyNumber == static_cast<int64_t>(TeamRoleType::Captain));
        // As with the abilities, this points into the input and keeps it alive.
        character->record = {originalBattleV2ClientData, &chara};
        const auto& player = players[chara.playerIndex - 1];
        character->ConfigureByPlayerData(player->userId, player->index, player->side);
        character->SetAbilityData(abilities, chara.abilityList);
        decks[Index(character->side)].Add(character);
    }

    // The input order counts here, since GetVarnhemManModel uses the side as the index: the left
    // team's entry comes first.
    varnhemMans.Clear();
    for (const auto& keeper : input.battleFbKeeperList) varnhemMans.Add(New<BattleVarnhemManModel>(keeper));

    // Takes the higher of the two team averages. Sums of 1100 and 1320 for eleven characters each
    // give 100 and 120, so 120 is kept. Without the reset to 0, a higher value of an earlier
    // battle would survive.
    averageMaxStamina = 0;
    for (size_t side = 0; side < decks.size(); ++side) {
        BigValue stamina = utilities::BigValueExFunction::Sum(
            decks[side], [](const auto& character) { return character->MaxStamina(); });
        averageMaxStamina = BigValue::Max(averageMaxStamina, stamina / decks[side].Count());
        teamTotalCombatPower[side] = utilities::BigValueExFunction::Sum(
            decks[side], [](const auto& character) { return character->combatPower; });
    }
    BattleGameLogic::SetAbilityInvokeRateCoefficient(decks);
}

// No one has the ball and no side attacks yet. While offenceSide is TeamSizeMax, GetOffenceDeck
// and GetDefenceDeck both return the empty list. The ball starts in the middle of the field.
void BattleDataMediator::InitializeInGameData() {
    gameTime = 0;
    score = {0, 0};
    scoreLog = List<Ref<BattleLog>>::Empty();
    ballOwnerCharacterId = -1;
    offenceSide = TeamSide::TeamSizeMax;
    ResetMarkTarget();
    ResetRoundData();
    ballPosition = Config().fieldSize / 2;
}

// Returns to normal speed and cancels skipping. isReplayGameMode keeps its value; IsReplayMode is
// true if either flag is set.
void BattleDataMediator::SetAsReplayDigestMode() {
    isSpeedUpPlayerDigest = false;
    isDoubleSpeed = false;
    isReplayDigestMode = true;
    isSkipToFinish = false;
    isSkipToFinishWithoutView = false;
}

// Unlike the digest mode, this keeps the chosen speed.
void BattleDataMediator::SetAsReplayGameMode() {
    isSkipToFinish = false;
    isSkipToFinishWithoutView = false;
    isReplayGameMode = true;
}

// The side must be Left or Right, as it is used as an index unchecked. One earlier goal and two in
// this segment give 3.
int32_t BattleDataMediator::ToDisplayScore(TeamSide side, int32_t currentSegmentScore) const {
    return currentSegmentScore + previousScore[Index(side)];
}

// Searches the left deck first, then the right one. The result is an empty reference if neither
// has the id.
const Ref<BattleCharacterModel>& BattleDataMediator::GetBattleCharacter(int64_t id) const {
    const auto& left = Find(decks[0], id);
    return left.get() ? left : Find(decks[1], id);
}

const Ref<BattleCharacterModel>& BattleDataMediator::GetBattleCharacter(TeamSide side, int64_t id) const {
    return Find(GetTeamDeck(side), id);
}

const BattleCharacters& BattleDataMediator::GetTeamDeck(TeamSide side) const {
    return IsSide(side) ? decks[Index(side)] : NoCharacters;
}

// The round's lists are kept by role, so the side is translated through offenceSide: if Right
// attacks, Left gets defenceCharacters.
const BattleCharacters& BattleDataMediator::GetRoundCharacters(TeamSide side) const {
    if (!IsSide(side)) return NoCharacters;
    return side == offenceSide ? offenceCharacters : defenceCharacters;
}

// The comparison is strict, so the first in deck order wins a tie: of 70, 90 and 90 the second
// character is returned. An empty deck gives null.
Ref<BattleCharacterModel> BattleDataMediator::GetHighestStatusCharacter(TeamSide side,
                                                                        StatusParamType statusType) const {
    Ref<BattleCharacterModel> highest;
    for (const auto& character : GetTeamDeck(side)) {
        if (!highest || character->GetCurrentParameter(statusType) > highest->GetCurrentParameter(statusType)) {
            highest = character;
        }
    }
    return highest;
}

// Ties go to the first in deck order here too, and an empty deck gives null.
Ref<BattleCharacterModel> BattleDataMediator::GetLowestStatusCharacter(TeamSide side,
                                                                       StatusParamType statusType) const {
    Ref<BattleCharacterModel> lowest;
    for (const auto& character : GetTeamDeck(side)) {
        if (!lowest || character->GetCurrentParameter(statusType) < lowest->GetCurrentParameter(statusType)) {
            lowest = character;
        }
    }
    return lowest;
}

Ref<BattleCharacterModel> BattleDataMediator::GetGoalKeeper(TeamSide side) const {
    auto* keeper = GetTeamDeck(side).Find(&BattleCharacterModel::position, PlayerPosition::GK);
    return keeper ? *keeper : nullptr;
}

// Searches the attackers of the current round, not the decks. After ResetRoundData the result is
// therefore empty, even if ballOwnerCharacterId still holds an id.
const Ref<BattleCharacterModel>& BattleDataMediator::GetBallOwner() const {
    return Find(offenceCharacters, ballOwnerCharacterId);
}

// Returns the side's first player in index order. Empty slots are skipped before their side is
// read.
Ref<BattlePlayerModel> BattleDataMediator::GetBattlePlayer(TeamSide side) const {
    auto* player = players.Find([&](const auto& each) { return each && each->side == side; });
    return player ? *player : nullptr;
}

// Indexes begin with 1, so 0 and numbers above the count give an empty reference.
Ref<BattlePlayerModel> BattleDataMediator::GetBattlePlayer(int32_t playerIndex) const {
    if (playerIndex <= 0 || playerIndex > players.Count()) return {};
    return players[playerIndex - 1];
}

// Group indexes begin with 1: Left looks for 1 and Right for 2. The pointer leads into the
// battle's input and must not outlive it. Before InitializeGameData the result is null.
const networking::BattleV2Group* BattleDataMediator::GetBattleGroup(TeamSide side) const {
    if (!originalBattleV2ClientData) return nullptr;
    return originalBattleV2ClientData->groupList.Find(&networking::BattleV2Group::groupIndex,
                                                      static_cast<int64_t>(side) + 1);
}

// League matches prefer the group's name. If the group is absent or unnamed, the player's name is
// used, and without a player the result is empty.
std::string BattleDataMediator::GetBattleTeamDisplayName(TeamSide side) const {
    if (battleType == BattleType::ExecLeagueMatch || battleType == BattleType::ReplayLeagueMatch) {
        auto* group = GetBattleGroup(side);
        if (group && !group->name.empty()) return group->name;
    }
    Ref<BattlePlayerModel> player = GetBattlePlayer(side);
    return player ? player->name : "";
}

Ref<BattleVarnhemManModel> BattleDataMediator::GetVarnhemManModel(TeamSide side) const {
    return IsSide(side) ? varnhemMans[Index(side)] : nullptr;
}

// Looks for the character in the decks instead of reading its own side, so one that belongs to
// neither deck gives TeamSizeMax.
TeamSide BattleDataMediator::GetCharacterSide(const Ref<BattleCharacterModel>& character) const {
    for (TeamSide side : {TeamSide::Left, TeamSide::Right}) {
        if (GetTeamDeck(side).Contains(character)) return side;
    }
    return TeamSide::TeamSizeMax;
}

// TeamSizeMax maps to itself, so that no side never turns into a real one.
TeamSide BattleDataMediator::GetOtherSide(TeamSide side) {
    switch (side) {
        case TeamSide::Left: return TeamSide::Right;
        case TeamSide::TeamSizeMax: return TeamSide::TeamSizeMax;
        default: return TeamSide::Left;
    }
}

int32_t BattleDataMediator::GetScore(TeamSide side) const {
    return IsSide(side) ? score[Index(side)] : 0;
}

BigValue BattleDataMediator::GetTeamTotalCombatPower(TeamSide side) const {
    return IsSide(side) ? teamTotalCombatPower[Index(side)] : 0;
}

// Measures from the given team's own goal. On a field of 100 with the ball at 30, Left gets 30 and
// Right 70. Without a side the result is -1.
int32_t BattleDataMediator::GetBallPositionFromAllyGoal(TeamSide side) const {
    if (!IsSide(side)) return -1;
    return side == TeamSide::Left ? ballPosition : Config().fieldSize - ballPosition;
}

// Seen from playerSide: at 1 to 2 with the player on the right, the difference is 1 and the result
// Win.
BattleResultType BattleDataMediator::GetBattleResult() const {
    int32_t difference = GetScore(playerSide) - GetScore(enemySide);
    if (difference == 0) return BattleResultType::Draw;
    return difference > 0 ? BattleResultType::Win : BattleResultType::Lose;
}

// Independent of playerSide: 1 to 2 is WinRight for any viewer.
BattleResult BattleDataMediator::GetBattleResultType() const {
    if (score[0] == score[1]) return BattleResult::Draw;
    return score[0] > score[1] ? BattleResult::WinLeft : BattleResult::WinRight;
}

bool BattleDataMediator::IsGvG() const {
    return battleType == BattleType::ExecLeagueMatch || battleType == BattleType::ReplayLeagueMatch ||
           battleType == BattleType::RpcServerBattle;
}

// Reads the battle's input directly, so InitializeGameData must have run. The same holds for
// GetDefenceJoinCoefficient.
float BattleDataMediator::GetForwardJoinCoefficient(PlayerPosition position) const {
    return GetJoinCoefficient(originalBattleV2ClientData->offenseParticipationCoefficientList, position);
}

float BattleDataMediator::GetDefenceJoinCoefficient(PlayerPosition position) const {
    return GetJoinCoefficient(originalBattleV2ClientData->defenseParticipationCoefficientList, position);
}

// Ranks up to 2 use entry 0, ranks 3 and 4 entry 1, and higher ranks entry 2.
float BattleDataMediator::GetForwardJoinCoefficientFromSpeed(int64_t speedRank) const {
    return Config().forwardJoinCoefficient[speedRank < 3 ? 0 : speedRank < 5 ? 1 : 2];
}

// Leaves offenceSide and the round's lists alone, so they still describe the finished match-up
// until ApplyFieldDataByMatchUpResult runs.
void BattleDataMediator::ApplyBattleMatchUpResult(const BattleMatchUpResult& result) {
    ballOwnerCharacterId = result.nextBallOwnerId;
    ballPosition = result.nextBallPosition;
    gameTime += result.changedGameTimeValue;
    for (const auto& change : result.changedStamina) {
        // Changes for ids that are in neither deck are skipped.
        if (const auto& character = GetBattleCharacter(change.characterId)) character->ConsumeStamina(change.value);
    }
    // An id below 1 means that no goal was scored. Otherwise the scorer's count and the score of
    // the scorer's side rise together.
    if (result.scoredCharacterId < 1) return;
    if (const auto& scorer = GetBattleCharacter(result.scoredCharacterId)) {
        ++scorer->scoredCount;
        ++score[Index(scorer->side)];
    }
}

// After a goal the ball returns to the middle, which replaces the nextBallPosition set by
// ApplyBattleMatchUpResult. The three conditions are independent: sides can change without a new
// round.
void BattleDataMediator::ApplyFieldDataByMatchUpResult(const BattleMatchUpResult& result) {
    if (result.scoredCharacterId > 0) ballPosition = Config().fieldSize / 2;
    if (result.isSideChanged) offenceSide = GetOtherSide(offenceSide);
    if (result.isResetRound) ResetRoundData();
}

// Covers both whole decks, not just the round's characters, and clears target and count together
// so that they agree.
void BattleDataMediator::ResetMarkTarget() {
    for (const BattleCharacters& deck : decks) {
        for (const auto& character : deck) {
            character->markCharacter = nullptr;
            character->markedCount = 0;
        }
    }
}

// The round's lists are emptied, so the per-character data is reset through the decks. Ball, score
// and offenceSide are kept.
void BattleDataMediator::ResetRoundData() {
    offenceCharacters.Clear();
    defenceCharacters.Clear();
    ResetMarkTarget();
    for (const BattleCharacters& deck : decks) {
        for (const auto& character : deck) {
            character->actionTargetCharacter = nullptr;
            character->clearedNumOnRound = -1;
        }
    }
    consecutiveRoundNum = 0;
}

}  // namespace engine_core::in_games
