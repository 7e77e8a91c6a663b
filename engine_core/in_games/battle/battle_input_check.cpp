/*
 * Validates the data of a battle before the rules use it, and throws at the first fault.
 * `CheckBattleInput` goes through the players, the characters, the abilities and finally the
 * make-up of both teams. This order matters, because later steps rely on indexes and positions
 * that earlier ones have confined to their ranges. The limits come from `BattleConfigVS11`.
 * `CanBePlayed` runs the same checks, but turns an argument error into a warning and a result.
 */
#include "engine_core/in_games/battle/battle_input_check.h"

#include "engine_core/in_games/battle/battle_ability_model.h"
#include "engine_core/in_games/battle/battle_config.h"
#include "engine_core/in_games/battle/battle_player_model.h"

namespace engine_core::in_games {

namespace {

using networking::BattleV2Chara;
using networking::BattleV2ClientData;

// Never returns, so the checks need no error codes. The path serves both as the name of the
// argument and as part of the message.
[[noreturn]] void Reject(const std::string& field, const std::string& reason) {
    throw ArgumentError(field, "Battle input: " + field + " " + reason);
}

// Both bounds are allowed values themselves.
void CheckRange(const std::string& field, int64_t value, int64_t min, int64_t max) {
    if (value >= min && value <= max) return;
    Reject(field, "is " + std::to_string(value) + ", allowed is " + std::to_string(min) + " to " + std::to_string(max));
}

// Checks the players. Several of them can share a team.
void CheckPlayers(const BattleV2ClientData& input, const BattleConfig& config) {
    int64_t count = input.playerList.Count();
    // There can be at most as many players as characters in both teams. Two players on the same
    // side still pass here; `CheckTeam` rejects them, because the other side then has no
    // characters.
    CheckRange("playerList.Count", count, 2, 2 * config.deckSize);
    std::set<int64_t> playerIndexes;
    for (size_t i = 0; i < input.playerList.size(); ++i) {
        const auto& player = input.playerList[i];
        std::string path = "playerList[" + std::to_string(i) + "].";
        CheckRange(path + "playerIndex", player.playerIndex, 1, count);
        // Together with the range above, this makes the numbering complete: three players must
        // have the indexes 1, 2 and 3, in any order.
        if (!playerIndexes.insert(player.playerIndex).second) Reject(path + "playerIndex", "is taken already");
    }
}

void CheckCharacter(const BattleV2Chara& chara, const BattleV2ClientData& input, const BattleConfig& config,
                    const std::string& path) {
    // Stands for no upper limit, since no 64-bit value exceeds it.
    constexpr int64_t unlimited = std::numeric_limits<int64_t>::max();
    CheckRange(path + "charaIndex", chara.charaIndex, 1, unlimited);
    // The range is enough to prove that the player exists, because `CheckPlayers` has shown that
    // each index up to the count is in use.
    CheckRange(path + "playerIndex", chara.playerIndex, 1, input.playerList.Count());
    const std::pair<const char*, int64_t> parameters[] = {
        {"param1", chara.param1}, {"param2", chara.param2}, {"param3", chara.param3},
        {"param4", chara.param4}, {"param5", chara.param5}, {"atk", chara.atk},
    };
    for (auto [name, value] : parameters) CheckRange(path + name, value, 0, unlimited);
    // Unlike the parameters above, this one has to fit into 32 bits.
    CheckRange(path + "exParam1", chara.exParam1, 0, std::numeric_limits<int32_t>::max());

    const auto& slot = chara.fbPosition;
    std::string slotPath = path + "fbPosition.";
    // The bounds are the enum's own numbers, so a position added outside of FW to GK would be
    // rejected until this range is extended.
    CheckRange(slotPath + "categoryType", slot.categoryType, static_cast<int64_t>(PlayerPosition::FW),
               static_cast<int64_t>(PlayerPosition::GK));
    CheckRange(slotPath + "mBattleFbPositionType", slot.mBattleFbPositionType,
               static_cast<int64_t>(PlayerDetailPosition::CF), static_cast<int64_t>(PlayerDetailPosition::GK));
    CheckRange(slotPath + "slotPosX", slot.slotPosX, 1, config.gridFieldX);
    CheckRange(slotPath + "slotPosY", slot.slotPosY, 1, config.gridFieldY);
    CheckRange(slotPath + "positionAbilityInvokeRate", slot.positionAbilityInvokeRate, 0, unlimited);
    for (size_t i = 0; i < chara.abilityList.size(); ++i) {
        // Longer entries pass too, as only the first two values are required.
        if (chara.abilityList[i].l.Count() < 2) {
            Reject(path + "abilityList[" + std::to_string(i) + "]", "needs an ability and a level");
        }
    }
}

void CheckConditions(const std::string& field, const std::string& conditions) {
    try {
        // The parsed conditions are dropped; what counts is whether parsing throws. Its error is
        // turned into an argument error that names the ability, so `CanBePlayed` can catch it.
        ParseAbilityConditions(conditions);
    } catch (const Error& error) {
        Reject(field, std::string("can't be read: ") + error.what());
    }
}

void CheckAbilities(const BattleV2ClientData& input) {
    for (const auto& ability : input.abilityList) {
        // These paths use ids instead of list positions, for example "ability 12.effect
        // 3.invokeCondition".
        std::string path = "ability " + std::to_string(ability.id) + ".";
        CheckConditions(path + "invokeCondition", ability.invokeCondition);
        for (const auto& effect : ability.abilityEffectList) {
            CheckConditions(path + "effect " + std::to_string(effect.id) + ".invokeCondition", effect.invokeCondition);
        }
    }
}

// Checks that a team has the players whom it needs for each restart of the game.
void CheckTeam(const BattleV2ClientData& input, TeamSide side, const BattleConfig& config) {
    // A character has no side of its own, only a player. So the indexes of this side's players are
    // collected first, and characters are matched against them.
    std::set<int64_t> players;
    for (const auto& player : input.playerList) {
        if (SideOf(player) == side) players.insert(player.playerIndex);
    }
    auto count = [&](auto filter) {
        return std::count_if(input.charaList.begin(), input.charaList.end(),
                             [&](const auto& chara) { return players.contains(chara.playerIndex) && filter(chara); });
    };
    auto isKeeper = [](const BattleV2Chara& chara) {
        return chara.fbPosition.categoryType == static_cast<int64_t>(PlayerPosition::GK);
    };
    // Covers the last `fieldYGridSubSize` rows. With 9 rows and a sub size of 3, these are the
    // rows 7 to 9.
    auto isInBackLine = [&](const BattleV2Chara& chara) {
        return !isKeeper(chara) && chara.fbPosition.slotPosY > config.gridFieldY - config.fieldYGridSubSize;
    };
    auto takesThrowIns = [&](const BattleV2Chara& chara) {
        // Groups neighbouring slots into columns; subtracting 1 first keeps the last slot of a
        // group in its own column. With a sub size of 3, slot 3 gives column 1, slot 5 column 2
        // and slot 7 column 3, so only slot 5 qualifies.
        int64_t column = (chara.fbPosition.slotPosX - 1) / config.fieldXGridSubSize + 1;
        return !isKeeper(chara) && chara.fbPosition.categoryType != static_cast<int64_t>(PlayerPosition::FW) &&
               column != 1 && column != config.fieldXGridSubSize;
    };
    // Both limits are inclusive, so equal ones demand an exact number. The message states the
    // number that was found.
    auto require = [&](int64_t found, int64_t min, int64_t max, const std::string& what) {
        if (found < min || found > max)
            Reject("charaList", "has " + std::to_string(found) + " " + what + " for the " +
                                    (side == TeamSide::Left ? "left" : "right") + " team");
    };
    constexpr int64_t any = std::numeric_limits<int64_t>::max();
    require(count([](const auto&) { return true; }), config.deckSize, config.deckSize, "characters");
    require(count(isKeeper), 1, 1, "goalkeepers");
    // A keeper with this flag is not counted, so he can't take the place of the outfield
    // character.
    require(count([&](const auto& chara) { return chara.fbPosition.isBattleStartPosition && !isKeeper(chara); }), 1, 1,
            "outfield characters with isBattleStartPosition");
    // Here the keeper does count if he has the flag.
    require(count([](const auto& chara) { return chara.fbPosition.isParticipateKickoff; }), 2, any,
            "characters with isParticipateKickoff");
    // A team without a captain is valid, one with two is not.
    require(count([](const auto& chara) { return chara.dutyNumber == 1; }), 0, 1, "captains (dutyNumber 1)");
    require(count(isInBackLine), 1, any, "outfield characters in the back rows (slotPosY)");
    require(count(takesThrowIns), 2, any, "midfielders and defenders in the middle columns (slotPosX)");
}

}  // namespace

void CheckBattleInput(const BattleV2ClientData& input) {
    const BattleConfigVS11 config;
    CheckPlayers(input, config);
    // One set for both teams: an index must be unique in the whole battle. Unlike player indexes,
    // these may have gaps.
    std::set<int64_t> charaIndexes;
    for (size_t i = 0; i < input.charaList.size(); ++i) {
        std::string path = "charaList[" + std::to_string(i) + "].";
        CheckCharacter(input.charaList[i], input, config, path);
        if (!charaIndexes.insert(input.charaList[i].charaIndex).second) Reject(path + "charaIndex", "is taken already");
    }
    CheckAbilities(input);
    for (TeamSide side : {TeamSide::Left, TeamSide::Right}) CheckTeam(input, side, config);
}

// Only argument errors mean invalid input; any other exception passes through to the caller.
bool CanBePlayed(const BattleV2ClientData& input) {
    try {
        CheckBattleInput(input);
        return true;
    } catch (const ArgumentError& error) {
        Log::Warning(error.what());
        return false;
    }
}

}  // namespace engine_core::in_games
