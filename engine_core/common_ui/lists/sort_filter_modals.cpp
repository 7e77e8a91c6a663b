/*
 * Builds the choices for each sort and filter window. Each GroupsOf gets the settings that are
 * being edited and returns groups whose functions read and write those settings directly, so the
 * settings have to outlive the groups. Most choices come from the master tables, and the helpers
 * below turn table rows into pairs of a stored value and a label. Building a filter group also
 * changes the settings: chosen values that are no longer offered are dropped at once.
 */
#include "engine_core/common_ui/lists/sort_filter_modals.h"

#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_data/characters/character_rank_master_wrap_data.h"
#include "engine_core/common_data/sort_filters/sorting.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace save_data;
using common_data::CharacterGrowthType;
using common_data::CharacterStatusType;
using master_data::CharaMasterObject;
using master_data::MasterManager;

COMPONENT(PlainCharacterSortFilterModal)
COMPONENT(TrainedCharacterSortFilterModal)
COMPONENT(SceneCardSortFilterModal)
COMPONENT(AssistEquipmentSortFilterModal)
COMPONENT(AssistEquipmentBulkSellFilterModal)
COMPONENT(TrainingRewardBattleSkillsSortFilterModal)

namespace {

// Makes the two groups that a sortable window begins with: what to sort by, in the order of the
// keys given, and the direction. Both are single choices that write straight into the sort data,
// so one key and one direction are replaced at each tap, never added up.
template <class TKey, class TSortData>
List<ChoiceGroup> SortGroups(std::initializer_list<TKey> keys, TSortData& sort) {
    Choices<TKey> priorities;
    for (TKey key : keys) priorities.emplace_back(key, common_data::LabelOf(key));
    Choices<SortOrderType> orders;
    for (SortOrderType order : {SortOrderType::Descending, SortOrderType::Ascending})
        orders.emplace_back(order, common_data::LabelOf(order));
    return {ChoiceGroup::One(Texts().CommonNoun().SortItemLabel(), priorities, sort.SortPriorityType),
            ChoiceGroup::One(Texts().ModalTitleAndMessage().SortCategoryOrderTitle(), orders, sort.SortOrderType)};
}

// Offers each rarity from 1 to the highest, labelled with as many stars. The string grows by one
// star per round and is copied into the choice, so a highest of 3 gives ★, ★★ and ★★★. With a
// highest of 0 there are no choices: the chosen list is emptied and the window leaves the group
// out.
ChoiceGroup Rarities(int64_t highest, List<int64_t>& chosen) {
    Choices<int64_t> rarities;
    std::string stars;
    for (int64_t rarity = 1; rarity <= highest; ++rarity) rarities.emplace_back(rarity, stars += "★");
    return ChoiceGroup::Any(Texts().Button().Rarity(), rarities, chosen);
}

// Looks through the whole card table for the kind that the given member function accepts. The
// result is 0 if no card is of that kind.
int64_t HighestRarity(bool (CharaMasterObject::*isOfKind)() const) {
    int64_t highest = 0;
    for (const CharaMasterObject& card : Tables().CharaMaster().Values()) {
        if ((card.*isOfKind)()) highest = std::max(highest, common_data::CardRarity(card));
    }
    return highest;
}

// Offers every position in the table, whatever its type.
ChoiceGroup Positions(List<in_games::PlayerDetailPosition>& chosen) {
    auto rows = Tables().BattleFbPositionMaster().FindAll([](const auto&) { return true; });
    // Higher priorities come first, for example 30 before 10. The sort is stable, so rows with
    // equal priority keep the order in which the table gave them.
    std::ranges::stable_sort(rows, std::greater(), [](const auto& row) { return row->displayPriority; });
    Choices<in_games::PlayerDetailPosition> positions;
    for (const auto& row : rows) positions.emplace_back(in_games::PlayerDetailPosition(row->type), row->name);
    return ChoiceGroup::Any(Texts().CommonNoun().Position(), positions, chosen);
}

// The setting stores the id of the type, and the name only serves as the label. A changed name
// therefore doesn't affect what the player has chosen.
ChoiceGroup EquipmentTypes(List<int64_t>& chosen) {
    Choices<int64_t> types;
    for (const auto& type : Tables().CharaMaster().FindAssistEquipmentTypes())
        types.emplace_back(type->id, common_data::ServerText(type->name));
    return ChoiceGroup::Any(Texts().CommonNoun().Type(), types, chosen);
}

// HighestRarity only knows cards, so the window for skills passes this fixed bound to Rarities
// instead.
constexpr int64_t HighestSkillRarity = 5;

}  // namespace

// The groups appear in the order in which they are added: the two for sorting first, then the
// filters.
List<ChoiceGroup> PlainCharacterSortFilterModal::GroupsOf(PlainCharacterSortFilterData& settings) const {
    using enum PlainCharacterSortPriorityType;
    List<ChoiceGroup> groups =
        SortGroups({RarityExcludeLiberation, RarityIncludeLiberation, Level, LiberationLevel, StatusPower, StatusBody,
                    StatusQuickness, StatusTechnique, StatusStamina, StatusVision, Element},
                   settings.SortData);
    Choices<CharacterGrowthType> types;
    for (CharacterGrowthType type :
         {CharacterGrowthType::Power, CharacterGrowthType::Body, CharacterGrowthType::Quickness,
          CharacterGrowthType::Technique, CharacterGrowthType::Stamina, CharacterGrowthType::Vision})
        types.emplace_back(type, Texts().CharacterStatus().GetStatusName(extensions::ToStatusType(type)));
    // How many stars liberation can add.
    constexpr int64_t MostAddedStars = 2;
    // The table only knows a card's rarity without liberation. If the highest there is 3, the
    // window offers 1 to 5 stars, so that liberated characters can be found too.
    groups.Add(
        Rarities(HighestRarity(&CharaMasterObject::IsPlainCharacter) + MostAddedStars, settings.FilterData.RarityList));
    groups.Add(ChoiceGroup::Any(Texts().CharacterStatus().GrowthType(), types, settings.FilterData.TypeList));
    groups.Add(Positions(settings.FilterData.PlayerDetailPositionList));
    return groups;
}

List<ChoiceGroup> TrainedCharacterSortFilterModal::GroupsOf(TrainedCharacterSortFilterData& settings) const {
    using enum TrainedCharacterSortPriorityType;
    List<ChoiceGroup> groups = SortGroups({CombatPower, Rank, StatusPower, StatusBody, StatusQuickness, StatusTechnique,
                                           StatusStamina, StatusVision, Element},
                                          settings.SortData);
    Choices<int64_t> ranks;
    for (const auto& row : Tables().CharaRankMaster().Values()) {
        // The rank table also holds rows of other kinds, which would show up as extra classes and
        // mix their rank numbers with these.
        if (common_data::CharacterCombatPowerRankMasterWrapData::IsOfKind(row))
            ranks.emplace_back(row.rankNumber, row.name);
    }
    // Unlike the filters below it, this one always has exactly one value. "All" is a choice of its
    // own here, while in the other filters a choice is taken back by a second tap.
    groups.Add(ChoiceGroup::One<FavoriteType>(
        Texts().CommonNoun().Favorite(),
        {{FavoriteType::All, Texts().CommonNoun().All()}, {FavoriteType::Favorite, Texts().CommonNoun().Favorite()}},
        settings.FilterData.FavoriteType));
    groups.Add(ChoiceGroup::Any(Texts().CommonNoun().Class(), ranks, settings.FilterData.RankList));
    groups.Add(Positions(settings.FilterData.PlayerDetailPositionList));
    return groups;
}

List<ChoiceGroup> SceneCardSortFilterModal::GroupsOf(SceneCardSortFilterData& settings) const {
    using enum SceneCardSortPriorityType;
    List<ChoiceGroup> groups = SortGroups({Rarity, Level, LiberationLevel, StatusPower, StatusBody, StatusQuickness,
                                           StatusTechnique, StatusStamina, StatusVision},
                                          settings.SortData);
    Choices<CharacterStatusType> types;
    for (CharacterStatusType type :
         {CharacterStatusType::Power, CharacterStatusType::Body, CharacterStatusType::Quickness,
          CharacterStatusType::Technique, CharacterStatusType::Stamina, CharacterStatusType::Vision})
        types.emplace_back(type, Texts().CharacterStatus().GetStatusName(type));
    // No stars are added here, so the choices end at the highest rarity in the table.
    groups.Add(Rarities(HighestRarity(&CharaMasterObject::IsSceneCard), settings.FilterData.RarityList));
    // The status type is both the stored value and the source of the label, so no conversion is
    // needed as for growth types.
    groups.Add(ChoiceGroup::Any(Texts().CommonNoun().Type(), types, settings.FilterData.CharacterStatusTypeList));
    return groups;
}

List<ChoiceGroup> AssistEquipmentSortFilterModal::GroupsOf(AssistEquipmentSortFilterData& settings) const {
    using enum AssistEquipmentSortPriorityType;
    List<ChoiceGroup> groups = SortGroups({Rarity, AcquisitionDate, SubSkillCount}, settings.SortData);
    // The bound comes from the equipment rows alone, so a higher rarity among characters or scene
    // cards adds no choice here.
    groups.Add(Rarities(HighestRarity(&CharaMasterObject::IsAssistEquipment), settings.FilterData.RarityList));
    groups.Add(EquipmentTypes(settings.FilterData.TypeList));
    return groups;
}

List<ChoiceGroup> AssistEquipmentBulkSellFilterModal::GroupsOf(AssistEquipmentSortFilterData& settings) const {
    // There are no sort groups, so no choice in this window changes the sort data within the same
    // settings.
    return {Rarities(HighestRarity(&CharaMasterObject::IsAssistEquipment), settings.FilterData.RarityList),
            EquipmentTypes(settings.FilterData.TypeList)};
}

// Returns a reference into the save data and not a copy. The base class copies from it when the
// window opens and assigns to it when the player applies the changes.
TrainingRewardBattleSkillSortFilterData& TrainingRewardBattleSkillsSortFilterModal::Saved() const {
    return LocalSaveManager::SaveData().TrainingRewardBattleSkillSaveData.SortFilterData;
}

List<ChoiceGroup> TrainingRewardBattleSkillsSortFilterModal::GroupsOf(
    TrainingRewardBattleSkillSortFilterData& settings) const {
    using enum TrainingRewardBattleSkillSortPriorityType;
    using PlayerType = TrainingRewardBattleSkillPlayerType;
    List<ChoiceGroup> groups = SortGroups({Rarity, ImplementationOrder}, settings.SortData);
    groups.Add(Rarities(HighestSkillRarity, settings.FilterData.RarityList));
    // Only two choices, but any number may be selected: one, both or none. The stored values are
    // player types and not the detailed positions that Positions offers.
    groups.Add(ChoiceGroup::Any<PlayerType>(Texts().CommonNoun().Position(),
                                            {{PlayerType::FieldPlayer, Texts().CommonNoun().SkillPositionFp()},
                                             {PlayerType::GoalKeeper, Texts().CommonNoun().SkillPositionGk()}},
                                            settings.FilterData.PlayerTypeList));
    return groups;
}

}  // namespace engine_core::common_ui
