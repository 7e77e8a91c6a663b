/*
 * Holds the settings of the flag battle: limits, the repair amount, fixed phrases and the texts
 * for its log. ConfGuildBattleFlagDefense contains the log texts by value, so they are present
 * with every configuration, though a text may be empty. The structs only store values; checking
 * the limits and choosing a text is left to the code that reads them.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {

struct GuildBattleFlagDefenseLogMessage {
    std::string messageGuildBattleStart;
    std::string messageGuildBattleAttack;
    std::string messageGuildBattleAttackBoss;
    std::string messageGuildBattleAttacked;
    std::string messageGuildBattleAttackedBoss;
    // Kill and Killed differ by two letters, and each comes in an attacker and a defender form. As
    // they are all strings, a wrong choice compiles, so check both the verb and the role when
    // picking one.
    std::string messageGuildBattleKillByAttacker;
    std::string messageGuildBattleKillTheBoss;
    std::string messageGuildBattleKilledByAttacker;
    std::string messageGuildBattleKilledByDefender;
    std::string messageGuildBattleKillByDefender;
    // A different field from messageGuildBattleDraw further down, so the two can hold different
    // texts.
    std::string messageGuildBattleByDraw;
    std::string messageGuildBattleDefenseIn;
    std::string messageGuildBattleDefenseOut;
    std::string messageGuildBattleSkill;
    std::string messageGuildBattleSkillDefeat;
    std::string messageGuildBattleAttackDetached;
    std::string messageGuildBattleKillDetached;
    std::string messageGuildBattleAvengedDetached;
    std::string messageGuildBattleReceiveAttackDetached;
    std::string messageGuildBattleAvengeDetached;
    std::string messageGuildBattleDefeatedDetached;
    std::string messageGuildBattleKillBossDetached;
    std::string messageGuildBattleWin;
    std::string messageGuildBattleLose;
    std::string messageGuildBattleDraw;
    std::string messageGuildBattleRoleDescription;
};
RECORD(GuildBattleFlagDefenseLogMessage, messageGuildBattleStart, messageGuildBattleAttack,
       messageGuildBattleAttackBoss, messageGuildBattleAttacked, messageGuildBattleAttackedBoss,
       messageGuildBattleKillByAttacker, messageGuildBattleKillTheBoss, messageGuildBattleKilledByAttacker,
       messageGuildBattleKilledByDefender, messageGuildBattleKillByDefender, messageGuildBattleByDraw,
       messageGuildBattleDefenseIn, messageGuildBattleDefenseOut, messageGuildBattleSkill,
       messageGuildBattleSkillDefeat, messageGuildBattleAttackDetached, messageGuildBattleKillDetached,
       messageGuildBattleAvengedDetached, messageGuildBattleReceiveAttackDetached, messageGuildBattleAvengeDetached,
       messageGuildBattleDefeatedDetached, messageGuildBattleKillBossDetached, messageGuildBattleWin,
       messageGuildBattleLose, messageGuildBattleDraw, messageGuildBattleRoleDescription)

struct ConfGuildBattleFlagDefense {
    int64_t maxDefenseFormationCount = 0;
    int64_t repairMPointId = 0;
    List<std::string> fixedPhraseList;
    // The default is 0, so a test such as health >= minimum passes for any health from 0 up until
    // a value is set. The limit for defending is a separate field and can differ.
    int64_t minHealthDegreeToAttack = 0;
    int64_t minHealthDegreeToDefense = 0;
    int64_t repairAmount = 0;
    GuildBattleFlagDefenseLogMessage logMessage;
};
RECORD(ConfGuildBattleFlagDefense, maxDefenseFormationCount, repairMPointId, fixedPhraseList, minHealthDegreeToAttack,
       minHealthDegreeToDefense, repairAmount, logMessage)

}  // namespace engine_core::networking
