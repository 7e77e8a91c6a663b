#pragma once

#include "engine_core/engine_core.h"
#include "platform/data/format.h"
#include "platform/log.h"

namespace engine_core::common_data {

// Something that characters, scene cards or equipment bring into a training when they have reached a level. Derived
// classes have a constructor with an id, the owner's id and both levels.
class BroughtByCard : public Object {
public:
    // 0 if it doesn't belong to a card.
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

// All things that a card brings at any level, for an owner of this level. The table's rows contain the card, the level
// and the thing.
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

// Things that a card brings at the later level but not before.
template <class TThing>
List<Ref<TThing>> BroughtSince(int64_t beforeLevel, List<Ref<TThing>> thingsAfter) {
    thingsAfter.RemoveAll(
        [&](const auto& thing) { return thing->IsLocked() || thing->UnlockOwnerLevel() <= beforeLevel; });
    return thingsAfter;
}

}  // namespace engine_core::common_data
