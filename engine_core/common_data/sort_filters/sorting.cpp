/*
 * Gives sort keys their direction and names the sort choices on the screen. Ordered prepares a key
 * so that the one ascending comparison in FilterAndSort serves both directions. The LabelOf
 * overloads pick localized words; those for characters and scene cards name their own keys and
 * leave the rest to a shared template for the statuses.
 */
#include "engine_core/common_data/sort_filters/sorting.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/save_data/sort_filter_save_data.h"

// A save from another version may hold values that this version doesn't know; they have no name.
namespace engine_core::common_data {

using namespace save_data;

namespace {

// The enums are separate types, so the template finds the status keys by name and their numbers
// may differ. An enum must have all six names to be used here. Values that the calling overload
// doesn't know end in the default, too.
template <class TKey>
std::string LabelOfStatus(TKey key) {
    switch (key) {
        case TKey::StatusPower: return Texts().CharacterStatus().TypePower();
        case TKey::StatusStamina: return Texts().CharacterStatus().TypeStamina();
        case TKey::StatusTechnique: return Texts().CharacterStatus().TypeTechnique();
        case TKey::StatusBody: return Texts().CharacterStatus().TypeBody();
        case TKey::StatusQuickness: return Texts().CharacterStatus().TypeQuickness();
        case TKey::StatusVision: return Texts().CharacterStatus().TypeVision();
        default: return {};
    }
}

}  // namespace

// Keys 3 and 8 stay as they are when ascending and become -4 and -9 when descending, which puts 8
// first. Each key is turned on its own, so one set of keys can mix directions.
int64_t Ordered(int64_t key, SortOrderType order) {
    return order == SortOrderType::Ascending ? key : Descending(key);
}
// Whatever isn't Ascending counts as descending, as in Ordered, so an unknown value turns into
// Ascending.
SortOrderType Reversed(SortOrderType order) {
    return order == SortOrderType::Ascending ? SortOrderType::Descending : SortOrderType::Ascending;
}

std::string LabelOf(PlainCharacterSortPriorityType key) {
    switch (key) {
        case PlainCharacterSortPriorityType::Level: return Texts().ParamUnitAndFormat().LevelUnit();
        case PlainCharacterSortPriorityType::LiberationLevel: return Texts().ParamUnitAndFormat().LiberationLevelUnit();
        case PlainCharacterSortPriorityType::RarityIncludeLiberation: return Texts().Button().Rarity();
        case PlainCharacterSortPriorityType::RarityExcludeLiberation: return Texts().Button().BaseRarity();
        case PlainCharacterSortPriorityType::Element: return Texts().Button().Element();
        // Status keys arrive here as well as unknown values.
        default: return LabelOfStatus(key);
    }
}

std::string LabelOf(TrainedCharacterSortPriorityType key) {
    switch (key) {
        case TrainedCharacterSortPriorityType::CombatPower: return Texts().CharacterStatus().TotalCombatPower();
        case TrainedCharacterSortPriorityType::Rank: return Texts().CommonNoun().Class();
        case TrainedCharacterSortPriorityType::Element: return Texts().Button().Element();
        default: return LabelOfStatus(key);
    }
}

std::string LabelOf(SceneCardSortPriorityType key) {
    switch (key) {
        case SceneCardSortPriorityType::Level: return Texts().ParamUnitAndFormat().LevelUnit();
        case SceneCardSortPriorityType::LiberationLevel: return Texts().ParamUnitAndFormat().LiberationLevelUnit();
        case SceneCardSortPriorityType::Rarity: return Texts().Button().Rarity();
        default: return LabelOfStatus(key);
    }
}

// Equipment has no status keys, so the shared template isn't used. Without a default, compilers
// that check switches over enums can point out a key that has no label; other values leave the
// switch and get the empty text.
std::string LabelOf(AssistEquipmentSortPriorityType key) {
    switch (key) {
        case AssistEquipmentSortPriorityType::Rarity: return Texts().Button().Rarity();
        case AssistEquipmentSortPriorityType::AcquisitionDate: return Texts().Button().AcquisitionOrder();
        case AssistEquipmentSortPriorityType::SubSkillCount: return Texts().Button().AssistEquipmentSubAbility();
    }
    return {};
}

std::string LabelOf(TrainingRewardBattleSkillSortPriorityType key) {
    switch (key) {
        case TrainingRewardBattleSkillSortPriorityType::Rarity: return Texts().CommonNoun().SkillRarity();
        case TrainingRewardBattleSkillSortPriorityType::ImplementationOrder: return Texts().CommonNoun().OrderRelease();
    }
    return {};
}

// Treats unknown values as descending, so the label agrees with what Ordered does.
std::string LabelOf(SortOrderType order) {
    return order == SortOrderType::Ascending ? Texts().Button().AscendingOrder() : Texts().Button().DescendingOrder();
}

}  // namespace engine_core::common_data
