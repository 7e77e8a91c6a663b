/*
 * Supplies the id, the filter test and the sort key for trained characters. KeyOf translates the
 * chosen priority into a number, which KeysOf then puts in the chosen direction. Passes rejects a
 * character at the first condition that fails.
 */
#include "engine_core/common_data/characters/trained_character_sorter.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {

using namespace save_data;

namespace {

int64_t KeyOf(const UserTrainedCharacterData& character, TrainedCharacterSortPriorityType key) {
    const CharacterStatus& status = character.Status();
    switch (key) {
        using enum TrainedCharacterSortPriorityType;
        case CombatPower: break;
        case Rank: return character.RankData()->RankNumber();
        case StatusPower: return status[CharacterStatusType::Power];
        case StatusStamina: return status[CharacterStatusType::Stamina];
        case StatusTechnique: return status[CharacterStatusType::Technique];
        case StatusBody: return status[CharacterStatusType::Body];
        case StatusQuickness: return status[CharacterStatusType::Quickness];
        case StatusVision: return status[CharacterStatusType::Vision];
        case Element: return static_cast<int64_t>(character.PlainCharacterData()->ElementType());
    }
    // Reached for CombatPower, and also for a value that the switch doesn't list.
    return character.CombatPower();
}

}  // namespace

int64_t TrainedCharacterSorter::IdOf(const UserTrainedCharacterData& character) {
    return character.TrainedCharacterUId();
}

// An empty list of ranks or positions sets no condition. Favorites are the locked characters; any
// other favorite type lets locked and unlocked ones through.
bool TrainedCharacterSorter::Passes(const UserTrainedCharacterData& character,
                                    const TrainedCharacterFilterData& filter) {
    if (filter.FavoriteType == FavoriteType::Favorite && !character.IsLocked().Value()) return false;
    if (!filter.RankList.IsEmpty() && !filter.RankList.Contains(character.RankData()->RankNumber())) return false;
    return filter.PlayerDetailPositionList.IsEmpty() ||
           filter.PlayerDetailPositionList.Any([&](in_games::PlayerDetailPosition position) {
               // Having a rank in one of the chosen positions is enough; how high it is doesn't
               // matter.
               return bool(character.FindPositionRank(static_cast<int64_t>(position)));
           });
}

SortKeys TrainedCharacterSorter::KeysOf(const UserTrainedCharacterData& character,
                                        const TrainedCharacterSortData& sort) {
    // There is no tie-breaker, so characters with equal keys have equal SortKeys.
    return {Ordered(KeyOf(character, sort.SortPriorityType), sort.SortOrderType)};
}

}  // namespace engine_core::common_data
