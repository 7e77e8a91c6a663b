/*
 * Decides which of the player's scene cards pass a filter and by which numbers they are sorted.
 * KeysOf asks ValueOf for the number of the chosen key and adds two more to settle ties.
 */
#include "engine_core/common_data/scene_cards/scene_card_sorter.h"

#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {

using Key = save_data::SceneCardSortPriorityType;

namespace {

// The status keys use GetTrainingCardStatus, which doesn't depend on the card's present level: two
// copies of a card at different levels have the same value here.
int64_t ValueOf(const UserSceneCardData& card, Key key) {
    auto status = [&](CharacterStatusType type) { return card.GetTrainingCardStatus()[type]; };
    switch (key) {
        case Key::Level: return card.CurrentLevel().Value();
        case Key::LiberationLevel: return card.CurrentLiberationLevel().Value();
        case Key::StatusPower: return status(CharacterStatusType::Power);
        case Key::StatusStamina: return status(CharacterStatusType::Stamina);
        case Key::StatusTechnique: return status(CharacterStatusType::Technique);
        case Key::StatusBody: return status(CharacterStatusType::Body);
        case Key::StatusQuickness: return status(CharacterStatusType::Quickness);
        case Key::StatusVision: return status(CharacterStatusType::Vision);
        // A saved game from an older version can also contain other values: they sort by rarity, too.
        case Key::Rarity: break;
    }
    return card.SceneCardData()->Rarity();
}

}  // namespace

// Both conditions must hold. An empty list of status types accepts all cards; otherwise one
// matching type is enough.
bool SceneCardSorter::Passes(const UserSceneCardData& card, const save_data::SceneCardFilterData& filter) {
    const SceneCardMasterWrapData& data = *card.SceneCardData();
    bool isOfType =
        filter.CharacterStatusTypeList.IsEmpty() || filter.CharacterStatusTypeList.Any([&](CharacterStatusType type) {
            return extensions::IsSameStatusType(data.GrowthType(), type);
        });
    return isOfType && Accepts(filter.RarityList, data.Rarity());
}

SortKeys SceneCardSorter::KeysOf(const UserSceneCardData& card, const save_data::SceneCardSortData& sort) {
    // The chosen order applies to the first key only. The second prefers high levels in either
    // order, and is 0 for all cards if the level is the first key already. The card's master id
    // comes last, so different cards with equal numbers still have a fixed order.
    return {Ordered(ValueOf(card, sort.SortPriorityType), sort.SortOrderType),
            sort.SortPriorityType == Key::Level ? 0 : Descending(card.CurrentLevel().Value()), card.CharacterMId()};
}

}  // namespace engine_core::common_data
