/*
 * Supplies the id, the filter test and the sort keys for characters. KeysOf puts the key that the
 * player chose, taken from ChosenKey, between a fixed first key and several tie-breakers. Passes
 * joins its conditions with "and", while the positions within their list are joined with "or".
 */
#include "engine_core/common_data/characters/plain_character_sorter.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/save_data/sort_filter_save_data.h"

namespace engine_core::common_data {

using save_data::PlainCharacterFilterData;
using save_data::PlainCharacterSortData;
using Priority = save_data::PlainCharacterSortPriorityType;

namespace {

int64_t ChosenKey(const UserPlainCharacterData& character, Priority priority) {
    // A lambda, so that the status is read only for priorities that need it.
    auto status = [&](CharacterStatusType type) { return character.CurrentStatus()[type]; };
    switch (priority) {
        case Priority::Level: return character.CurrentLevel().Value();
        case Priority::LiberationLevel: return character.CurrentLiberationLevel().Value();
        case Priority::RarityIncludeLiberation: return character.GetRarityIncludeLiberation();
        case Priority::StatusPower: return status(CharacterStatusType::Power);
        case Priority::StatusStamina: return status(CharacterStatusType::Stamina);
        case Priority::StatusTechnique: return status(CharacterStatusType::Technique);
        case Priority::StatusBody: return status(CharacterStatusType::Body);
        case Priority::StatusQuickness: return status(CharacterStatusType::Quickness);
        case Priority::StatusVision: return status(CharacterStatusType::Vision);
        case Priority::Element: return static_cast<int64_t>(character.CharacterData()->ElementType());
        // A saved game from another version can also contain other values: they sort by rarity, too.
        case Priority::RarityExcludeLiberation: break;
    }
    // Rarity without liberation, in contrast to GetRarityIncludeLiberation above.
    return character.CharacterData()->Rarity();
}

// One match is enough, whatever the character's rank in that position.
bool PlaysAnyOf(int64_t characterMId, const List<in_games::PlayerDetailPosition>& positions) {
    using Matching = master_data::BattleFbCharaPositionMatchingMasterValueObject;
    return std::ranges::any_of(
        Tables().BattleFbCharaPositionMatchingMaster().RowsBy(&Matching::mCharaId, characterMId),
        [&](const Matching& matching) {
            return positions.Contains(static_cast<in_games::PlayerDetailPosition>(matching.mBattleFbPositionId));
        });
}

}  // namespace

int64_t PlainCharacterSorter::IdOf(const UserPlainCharacterData& character) {
    return character.CharacterMId();
}

bool PlainCharacterSorter::Passes(const UserPlainCharacterData& character, const PlainCharacterFilterData& filter) {
    // The position test comes last because it searches a table; it is skipped if no position is
    // chosen or an earlier condition fails.
    return Accepts(filter.TypeList, character.CharacterData()->GrowthType()) &&
           Accepts(filter.RarityList, character.GetRarityIncludeLiberation()) &&
           (filter.PlayerDetailPositionList.IsEmpty() ||
            PlaysAnyOf(character.CharacterMId(), filter.PlayerDetailPositionList));
}

SortKeys PlainCharacterSorter::KeysOf(const UserPlainCharacterData& character, const PlainCharacterSortData& sort) {
    // Covers both kinds of rarity, so a list sorted by rarity without liberation isn't sorted by
    // liberated rarity within equal keys; the level decides there.
    bool isByRarity = sort.SortPriorityType == Priority::RarityExcludeLiberation ||
                      sort.SortPriorityType == Priority::RarityIncludeLiberation;
    // The chosen key alone follows the player's sort order. If two characters have the same Power
    // and rarities 4 and 5, the one with 5 comes first in ascending order, too. The character id
    // at the end keeps the order stable between otherwise equal characters.
    return {character.IsUnobtained(), Ordered(ChosenKey(character, sort.SortPriorityType), sort.SortOrderType),
            isByRarity ? 0 : Descending(character.GetRarityIncludeLiberation()),
            Descending(character.CurrentLevel().Value()), character.CharacterMId()};
}

}  // namespace engine_core::common_data
