/*
 * Finds kits for a match: the default ones, and alternatives that can be told apart from a given
 * kit. FindOtherPatterns walks the table and leaves the comparison of two kits to LooksLike, which
 * works on their settings position by position. The other tables defined here have no searches of
 * their own.
 */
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
    // Position 0 is for category 1 and position 1 for category 2. An id of 0 remains where no kit
    // fits.
    List<int64_t> ids = {0, 0};
    for (const auto& kit : Values()) {
        // The category test keeps the index within the two places. A later match overwrites an
        // earlier one, whereas FindDefault takes the first and doesn't look at the type.
        if (kit.isDefault && kit.type == 1 && (kit.category == 1 || kit.category == 2)) ids[kit.category - 1] = kit.id;
    }
    return ids;
}

bool DeckSkinMasterValueObject::LooksLike(const DeckSkinMasterValueObject& other, int32_t settings) const {
    // Each setting holds its kind, and the color or pattern, which may be missing.
    int32_t count = std::min({settings, settingJson.Count(), other.settingJson.Count()});
    // Only settings at the same position are compared, and one match is enough. Second numbers 5,
    // 8 against 4, 8 match at the second position, so the result is true for two settings but
    // false for one.
    for (int32_t i = 0; i < count; ++i) {
        const List<int64_t>&own = settingJson[i].l, &others = other.settingJson[i].l;
        if (own.Count() > 1 && others.Count() > 1 && own[1] == others[1]) return true;
    }
    return false;
}

List<Ref<const DeckSkinMasterObject>> DeckSkinMasterContainer::FindOtherPatterns(const DeckSkinMasterValueObject& kit,
                                                                                 int64_t category) const {
    constexpr int32_t SeenFromAfar = 2;
    return FindAll([&](const DeckSkinMasterObject& other) {
        // The id test is needed besides LooksLike, because a kit whose settings lack a second
        // number doesn't even look like itself.
        return other.id != kit.id && other.category == category && !kit.LooksLike(other, SeenFromAfar);
    });
}

}  // namespace engine_core::master_data
