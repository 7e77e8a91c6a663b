/*
 * Provides a complete sample match and the means to play it and to compare results.
 * MakeBattleInput() builds the data, PlayBattle() runs them to the end without frames, and
 * BattleHash reads the mediators which that battle has left behind. PrepareBattle() stops before
 * the kick-off instead. The recorded hashes in the tests depend on each value of the sample and on
 * the order in which the hash takes its values, so a change to either makes them invalid.
 */
#pragma once

#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"

namespace engine_core::in_games {

using networking::BattleV2Chara;
using networking::BattleV2ClientData;

// Two teams in the same formation. The characters have the ids 1 to 11 in the left team, and 12 to 22 in the right one.
// The goalkeepers come first. Everybody has active and passive abilities.
inline std::shared_ptr<BattleV2ClientData> MakeBattleInput() {
    struct Slot {
        int64_t category;
        int64_t type;
        int64_t x;
        int64_t y;
    };
    constexpr Slot slots[] = {{4, 11, 5, 6}, {3, 9, 2, 5}, {3, 8, 4, 5}, {3, 8, 6, 5}, {3, 10, 8, 5}, {2, 5, 5, 4},
                              {2, 4, 4, 3},  {2, 4, 6, 3}, {1, 2, 2, 1}, {1, 1, 5, 1}, {1, 3, 8, 1}};
    auto input = std::make_shared<BattleV2ClientData>();
    for (int64_t side = 1; side <= 2; ++side) {
        networking::BattleV2Player player;
        player.playerId = 100 + side;
        player.playerType = player.playerIndex = player.groupIndex = side;
        player.name = side == 1 ? "Left" : "Right";
        player.optionValue = side == 1 ? 3 : 6;
        input->playerList.Add(player);
        for (size_t i = 0; i < std::size(slots); ++i) {
            BattleV2Chara chara;
            // The number is taken before the character is added, so it runs from 1 to 22 across
            // both teams.
            int64_t number = input->charaList.Count() + 1;
            chara.id = 1000 + number;
            chara.charaIndex = number;
            chara.playerIndex = side;
            chara.mCharaId = chara.parentMCharaId = 10000000 + number;
            chara.name = "Player " + std::to_string(number);
            chara.dutyNumber = i == 6 ? 1 : 0;
            // These values differ for each character, and follow no simple pattern.
            int64_t* parameters[] = {&chara.param1, &chara.param2, &chara.param3,
                                     &chara.param4, &chara.param5, &chara.atk};
            // The place starts at 0 again for each character. Character 1 gets 900 + 37 = 937 for
            // param1, and character 22 gets 900 + 22 * 92 % 310 = 1064 for atk. All values are
            // between 900 and 1209.
            for (int64_t place = 0; int64_t* parameter : parameters)
                *parameter = 900 + number * (37 + 11 * place++) % 310;
            chara.exParam1 = slots[i].category == 4 ? 150 : 300;
            chara.combatPower = 6000 + number;
            chara.fbPosition = {.mBattleFbPositionType = slots[i].type,
                                .slotPosX = slots[i].x,
                                .slotPosY = slots[i].y,
                                .defPosX1 = 1,
                                .defPosX2 = 1,
                                .defPosY1 = 2,
                                .defPosY2 = 1,
                                .positionAbilityInvokeRate = 10000,
                                .positionRank = 3,
                                .categoryType = slots[i].category,
                                .isBattleStartPosition = i == 9,
                                .isParticipateKickoff = i == 6 || i == 9};
            // The first ability has an id from 1 to 4 and the second one from 5 to 10, so both
            // exist in the list below. Character 22 gets 3 and 9.
            chara.abilityList = {{{1 + number % 4, 2}}, {{5 + number % 6, 3}}};
            input->charaList.Add(chara);
        }
    }

    struct Ability {
        int64_t timing;
        int64_t effectType;
        int64_t powerRate;
        const char* condition;
    };
    // The position in this table decides the id, and the characters refer to these ids. New rows
    // therefore belong at the end.
    constexpr Ability abilities[] = {
        {3, 27, 1500, R"([{"type":11,"min":"0","max":"80"}])"},
        {7, 24, 1200, ""},
        {2, 23, 500, R"([[{"type":7,"status":1,"min":1,"max":2},{"type":10,"min":300,"max":1200}]])"},
        {52, 25, 800, R"([{"type":1,"min":"-3","max":"-1"}])"},
        {101, 102, 3000, ""},
        {102, 102, 3000, ""},
        {103, 22, 4000, ""},
        {106, 25, 4000, ""},
        {112, 25, 3000, ""},
        {111, 52, 20000, ""},
    };
    for (const Ability& each : abilities) {
        networking::BattleV2Ability ability;
        ability.id = input->abilityList.Count() + 1;
        ability.name = "Ability " + std::to_string(ability.id);
        ability.timing = each.timing;
        ability.invokeCondition = each.condition;
        ability.invokeRate = 5000;
        ability.maxInvokeCount = 3;
        ability.cutInType = ability.id % 2;
        networking::BattleV2AbilityEffect effect;
        effect.targetType = effect.targetNumber = 1;
        effect.effectType = each.effectType;
        effect.invokeRate = 10000;
        effect.powerRate = each.powerRate;
        effect.turnCount = 2;
        effect.turnDecrementTiming = 3;
        ability.abilityEffectList = {effect};
        input->abilityList.Add(ability);
    }
    // Each call returns a new object, so a test can change its input without affecting others. The
    // seed keeps its default value.
    return input;
}

// A battle without a screen. Unlike other ones of this kind, it also ends with the deciding goal.
class SampleBattle : public LambdaBattle {
protected:
    bool CheckBattleEndCondition(const BattleMatchUpResult& result) override {
        // Calls the rule of BattleBase directly and thereby passes over that of LambdaBattle,
        // which would play on after the deciding goal.
        return BattleBase::CheckBattleEndCondition(result);
    }
};

inline void PlayBattle(const BattleInput& input) {
    Ref<SampleBattle> battle = New<SampleBattle>();
    // The managers must exist before the data is set, and the data before the start. The last call
    // returns only when the battle is over, so callers can read the result at once.
    battle->AddManagers();
    battle->SetData(input);
    battle->StateAction(BattleState::StartBattle);
}

// Prepares the state before the first kick-off, for tests of single rules.
inline BattleDataMediator& PrepareBattle(const BattleInput& input = MakeBattleInput()) {
    New<LambdaBattle>()->AddManagers();
    // Invalid input makes this throw an ArgumentError. The returned reference is meant for use
    // until the next battle is prepared.
    BattleDataMediator::Instance().InitializeGameData(input);
    return BattleDataMediator::Instance();
}

// Contains everything that decides a battle, and the texts of its log. It doesn't contain the choice of mirrored
// scenes, which is random.
class BattleHash {
public:
    static uint64_t Current() {
        BattleHash hash;
        const BattleDataMediator& data = BattleDataMediator::Instance();
        // The number of random samples reveals a battle that took another path but happened to end
        // with the same score.
        hash.Add(data.score[0], data.score[1], data.gameTime, data.random.SampleCount(), data.ballPosition);
        for (const auto& deck : data.decks) {
            for (const auto& character : deck) {
                hash.Add(character->stats.ActivityPoint, character->CurrentStamina().ToInt64());
            }
        }
        for (const auto& log : BattleLogMediator::Instance().battleLogs) {
            hash.Add(log->LogTiming, log->OffenceSide, log->BallPosition, log->ElapsedTime);
            // Entries without a message add nothing here, but their timing and position are
            // already included.
            if (log->MessageLog) {
                hash.Add(log->MessageLog->LogTiming, log->MessageLog->MainCharacterId, log->MessageLog->AbilityId);
            }
        }
        return hash.value;
    }

private:
    // Takes the values from left to right as raw bytes. Their types must not have padding or
    // contain pointers, whose bytes differ between runs. Changing the width of a type also changes
    // the hash.
    template <class... Values>
    void Add(const Values&... values) {
        (AddBytes(&values, sizeof(values)), ...);
    }
    void AddBytes(const void* bytes, size_t size) {
        for (size_t i = 0; i < size; ++i) {
            // This is the FNV-1a hash: first the XOR with the byte, then the multiplication, which
            // wraps around at 64 bits. The order of the bytes matters, so swapped values give
            // another result.
            value = (value ^ static_cast<const uint8_t*>(bytes)[i]) * 1099511628211u;
        }
    }

    uint64_t value = 14695981039346656037u;
};

}  // namespace engine_core::in_games
