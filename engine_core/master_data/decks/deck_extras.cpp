#include "engine_core/master_data/decks/deck_extras.h"

#include "engine_core/master_data/master_manager.h"

namespace engine_core::master_data {

DEFINE_MASTER_TABLE(DeckCapacityEnhance)
DEFINE_MASTER_TABLE(DeckEnhance)
DEFINE_MASTER_TABLE(DeckEnhanceTrainingStatus)
DEFINE_MASTER_TABLE(DeckExtra)
DEFINE_MASTER_TABLE(DeckExtraTiredness)
DEFINE_MASTER_TABLE(DeckSkin)

Ref<const DeckSkinMasterObject> DeckSkinMasterContainer::FindDefault(int64_t category) const {
    return FindFirst([&](const DeckSkinMasterObject& kit) { return kit.isDefault && kit.category == category; });
}

List<int64_t> DeckSkinMasterContainer::FindDefaultIds() const {
    List<int64_t> ids = {0, 0};
    for (const auto& kit : Values()) {
        if (kit.isDefault && kit.type == 1 && (kit.category == 1 || kit.category == 2)) ids[kit.category - 1] = kit.id;
    }
    return ids;
}

bool DeckSkinMasterValueObject::LooksLike(const DeckSkinMasterValueObject& other) const {
    // Each setting: its kind, and the colour or pattern. The first two are what one sees from afar.
    for (size_t i = 0; i < 2 && i < settingJson.size() && i < other.settingJson.size(); ++i) {
        if (settingJson[i].l[1] == other.settingJson[i].l[1]) return true;
    }
    return false;
}

List<Ref<const DeckSkinMasterObject>> DeckSkinMasterContainer::FindOtherPatterns(
    const DeckSkinMasterValueObject& kit) const {
    return FindAll([&](const DeckSkinMasterObject& other) {
        return other.id != kit.id && other.category == kit.category && !kit.LooksLike(other);
    });
}

}  // namespace engine_core::master_data
