/*
 * Describes a journey chapter with its waves of characters, boss, prizes and settings. The status
 * and the chapter both carry mJourneyId and progress, which lets code match one to the other.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/battle/characters.h"
#include "engine_core/networking/records/prizes.h"
#include "platform/record.h"

namespace engine_core::networking {

struct JourneyJourneyStatus {
    int64_t mJourneyId = 0;
    int64_t progress = 0;
    int64_t waveKillCount = 0;
};
RECORD(JourneyJourneyStatus, mJourneyId, progress, waveKillCount)

struct JourneyJourneyWave {
    List<BattleV2Chara> charaList;
};
RECORD(JourneyJourneyWave, charaList)

struct JourneyChapterOption {
    int64_t npcMoveRequiredTime = 0;
    int64_t npcPopTimingTime = 0;
};
RECORD(JourneyChapterOption, npcMoveRequiredTime, npcPopTimingTime)

struct JourneyJourneyChapter {
    int64_t mJourneyId = 0;
    int64_t progress = 0;
    List<JourneyJourneyWave> waveList;
    // Held by value, so the boss wave is present even when nothing was filled in; test its
    // charaList for emptiness, not the boss for null.
    JourneyJourneyWave boss;
    int64_t backgroundNumber = 0;
    int64_t musicNumber = 0;
    JourneyChapterOption chapterOption;
    List<PrizeJsonWrap> prizeListWaveEnemy;
    List<PrizeJsonWrap> prizeListWaveEnemyIdling;
    List<PrizeJsonWrap> prizeListBoss;
    int64_t seedNum = 0;
    List<BattleV2Ability> abilityList;
    // An ordinary member despite its constant-like name: each chapter has its own string, and
    // RECORD lists it with the rest.
    std::string CACHE_KEY_BASE;
};
RECORD(JourneyJourneyChapter, mJourneyId, progress, waveList, boss, backgroundNumber, musicNumber, chapterOption,
       prizeListWaveEnemy, prizeListWaveEnemyIdling, prizeListBoss, seedNum, abilityList, CACHE_KEY_BASE)

}  // namespace engine_core::networking
