#pragma once

#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/users/point_amounts.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/enhancements.h"
#include "engine_core/master_data/characters/status_additions.h"

// The growth of cards, for characters and scene cards alike. Levels cost points, and liberation costs pieces of the
// same card. The functions take rows of the tables, so that screens and the server on this machine reach the same
// results. The rows may contain those of other cards.
namespace engine_core::common_data {

// The price of all levels above `from` up to `to`.
template <class Rows>
PointAmounts LevelUpPrice(int64_t enhanceId, const Rows& enhanceLevelPoints, int64_t from, int64_t to) {
    PointAmounts price;
    for (const master_data::EnhanceLevelPointMasterValueObject& row : enhanceLevelPoints) {
        if (row.mEnhanceId == enhanceId && from < row.level && row.level <= to) price[row.mPointId] += row.value;
    }
    return price;
}
template <class Rows>
PointAmounts LevelUpPrice(const master_data::CharaMasterValueObject& card, const Rows& enhanceLevelPoints, int64_t from,
                          int64_t to) {
    return LevelUpPrice(card.mEnhanceIdGrowth, enhanceLevelPoints, from, to);
}

// The number of pieces for these steps of liberation. No value if the card can't be liberated so far.
template <class Rows>
Optional<int64_t> LiberationPrice(const master_data::CharaMasterValueObject& card, const Rows& enhanceLevels,
                                  int64_t from, int64_t to) {
    Optional<int64_t> paid, total;
    for (const master_data::EnhanceLevelMasterValueObject& row : enhanceLevels) {
        if (row.mEnhanceId != card.mEnhanceIdLiberation) continue;
        if (row.level == from) paid = row.totalExp;
        if (row.level == to) total = row.totalExp;
    }
    if (!paid || !total) return {};
    return *total - *paid;
}

template <class Rows>
int64_t MaxLiberationLevel(const master_data::CharaMasterValueObject& card, const Rows& enhanceLevels) {
    int64_t highest = 0;
    for (const master_data::EnhanceLevelMasterValueObject& row : enhanceLevels) {
        if (row.mEnhanceId == card.mEnhanceIdLiberation) highest = std::max(highest, row.level);
    }
    return highest;
}

// The highest level of the card. Liberation raises it.
template <class Rows>
int64_t MaxLevel(const master_data::CharaMasterValueObject& card, const Rows& statusAdditionLevels,
                 int64_t liberationLevel) {
    for (const master_data::StatusAdditionLevelMasterValueObject& row : statusAdditionLevels) {
        if (row.mStatusAdditionId == card.mStatusAdditionIdLiberation && row.level == liberationLevel)
            return card.maxLevel + row.maxLevelGrowth;
    }
    return card.maxLevel;
}

// The card's statuses, raised by its level and its liberation. Either may add nothing. The shooting status doesn't
// grow, and is left out.
CharacterStatus GrownStatus(const master_data::CharaMasterValueObject& card,
                            const master_data::StatusAdditionLevelMasterValueObject& growth,
                            const master_data::StatusAdditionLevelMasterValueObject& liberation);

}  // namespace engine_core::common_data
