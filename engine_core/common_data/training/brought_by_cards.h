#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

// What characters, scene cards and equipment bring into a training, each thing from a level of theirs on. The classes
// derived from it are made of an id, the owner and both levels.
class BroughtByCard : public Object {
public:
    // 0 for what is nobody's.
    int64_t OwnerMId() const { return ownerMId; }
    int64_t UnlockOwnerLevel() const { return unlockOwnerLevel; }
    bool IsLocked() const { return currentOwnerLevel < unlockOwnerLevel; }

protected:
    explicit BroughtByCard(int64_t ownerMId, int64_t unlockOwnerLevel = 0, int64_t currentOwnerLevel = 0)
        : ownerMId(ownerMId), unlockOwnerLevel(unlockOwnerLevel), currentOwnerLevel(currentOwnerLevel) {}

private:
    int64_t ownerMId;
    int64_t unlockOwnerLevel;
    int64_t currentOwnerLevel;
};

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

// Things that it brings at the later level and not yet before.
template <class TThing>
List<Ref<TThing>> BroughtSince(int64_t beforeLevel, List<Ref<TThing>> thingsAfter) {
    thingsAfter.RemoveAll(
        [&](const auto& thing) { return thing->IsLocked() || thing->UnlockOwnerLevel() <= beforeLevel; });
    return thingsAfter;
}

}  // namespace engine_core::common_data
