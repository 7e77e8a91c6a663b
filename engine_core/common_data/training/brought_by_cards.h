#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/format.h"
#include "platform/log.h"

// Characters, scene cards and equipment bring things into a training, each from a level of theirs on. Such a thing has
// the members MId, UnlockOwnerLevel and IsLocked, and is made of its id, its owner and the two levels.
namespace engine_core::common_data {

// All that a card ever brings, for an owner of this level, by a table whose rows name the card, the level and the
// thing.
template <class TThing, class TTable, class TRow>
List<Ref<TThing>> BroughtBy(const TTable& table, int64_t TRow::* thing, int64_t ownerMId, int64_t ownerLevel) {
    auto things = List<Ref<TThing>>::Empty();
    for (const TRow& row : table.RowsBy(&TRow::mCharaId, ownerMId)) {
        if (TThing::CanWrap(row.*thing)) {
            things.Add(New<TThing>(row.*thing, ownerMId, row.level, ownerLevel));
        } else {
            Log::Warning(Format("Card {0} brings {1} into trainings, which is unknown", ownerMId, row.*thing));
        }
    }
    return things;
}

// What it brings at the later level and not yet before.
template <class TThing>
List<Ref<TThing>> BroughtSince(int64_t beforeLevel, List<Ref<TThing>> thingsAfter) {
    thingsAfter.RemoveAll(
        [&](const auto& thing) { return thing->IsLocked() || thing->UnlockOwnerLevel() <= beforeLevel; });
    return thingsAfter;
}

}  // namespace engine_core::common_data
