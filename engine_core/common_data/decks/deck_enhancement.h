#pragma once

#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/common_data/skills/skill_data.h"

namespace engine_core::common_data {

// The enhancement of all training decks. Each level makes the cards in certain places more effective. It combines the
// tables' data with the player's level.
class DeckEnhancement {
public:
    DeckEnhancement();

    int64_t PlayerEnhanceMId() const { return playerEnhanceMId; }
    int64_t CurrentLevel() const;
    int64_t MaxLevel() const { return maxLevel; }

    // The price of all levels from the present one up to `afterLevel`.
    PointAmounts PriceOf(int64_t afterLevel) const;
    // The highest level that the player can pay for now; the current one if he can't pay for any.
    int64_t AffordableLevel() const;
    bool CanLevelUp() const { return AffordableLevel() > CurrentLevel(); }

    // The names of all places that become stronger at some level.
    List<std::string> Places() const;
    // The effects of all places, or of a single one, at this level. Effects that are better than now are highlighted.
    List<SkillGroup> EffectsAt(int64_t level, const std::string& place = {}) const;
    // The effects that each level from the next one on adds.
    List<SkillGroup> EffectsOfLevelsUpTo(int64_t level) const;

private:
    int64_t playerEnhanceMId = 0;
    int64_t enhanceMId = 0;
    int64_t maxLevel = 1;
};

// The player's levels of all enhancements that don't belong to a card. Those that he hasn't bought yet are at level 1.
class UserPlayerEnhancementData {
public:
    int64_t LevelOf(int64_t playerEnhanceMId) const;
    void SetLevel(int64_t playerEnhanceMId, int64_t level) { levels[playerEnhanceMId] = level; }

private:
    std::map<int64_t, int64_t> levels;
};

}  // namespace engine_core::common_data
