#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/common_data/characters/character_status_type.h"
#include "engine_core/engine_core.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "platform/record.h"

// How the player has last sorted and filtered each list. The names of the members are the keys in the save file.
//
// A group of a filter without any choice lets everything pass.
namespace engine_core::save_data {

ENUM(SortOrderType, Ascending, Descending)

struct SortDataBase {
    save_data::SortOrderType SortOrderType = save_data::SortOrderType::Descending;

    bool operator==(const SortDataBase&) const = default;
};
RECORD(SortDataBase, SortOrderType)

// Plain characters.

enum class PlainCharacterSortFilterUsageType : int32_t {
    None,
    PlainCharacterInventoryPage,
    PlainCharacterGrowthSelectionPage,
    PlainCharacterFriendBorrowingSelectionPage,
    TrainingPreparationSelectionTrainingCharacterPage,
    MainDeckSelectionSupportCharacterPage,
    MainDeckSelectionSupportFriendCharacterPage,
    CharacterRankingPickUpModal,
};

enum class PlainCharacterSortPriorityType : int32_t {
    Level,
    LiberationLevel,
    RarityIncludeLiberation,
    RarityExcludeLiberation,
    StatusPower,
    StatusStamina,
    StatusTechnique,
    StatusBody,
    StatusQuickness,
    StatusVision,
    Element,
};

struct PlainCharacterSortData : SortDataBase {
    PlainCharacterSortPriorityType SortPriorityType = PlainCharacterSortPriorityType::RarityExcludeLiberation;

    bool operator==(const PlainCharacterSortData&) const = default;
};
RECORD_DERIVED(PlainCharacterSortData, SortDataBase, SortPriorityType)

struct PlainCharacterFilterData {
    List<int64_t> RarityList = List<int64_t>::Empty();
    List<common_data::CharacterGrowthType> TypeList = List<common_data::CharacterGrowthType>::Empty();
    List<in_games::PlayerDetailPosition> PlayerDetailPositionList = List<in_games::PlayerDetailPosition>::Empty();

    bool IsFilter() const {
        return !RarityList.IsEmpty() || !TypeList.IsEmpty() || !PlayerDetailPositionList.IsEmpty();
    }

    bool operator==(const PlainCharacterFilterData&) const = default;
};
RECORD(PlainCharacterFilterData, RarityList, TypeList, PlayerDetailPositionList)

struct PlainCharacterSortFilterData {
    PlainCharacterSortData SortData;
    PlainCharacterFilterData FilterData;

    bool operator==(const PlainCharacterSortFilterData&) const = default;
};
RECORD(PlainCharacterSortFilterData, SortData, FilterData)

struct PlainCharacterSortFilterEntry {
    PlainCharacterSortFilterUsageType Key = {};
    PlainCharacterSortFilterData Value;
};
RECORD(PlainCharacterSortFilterEntry, Key, Value)

// Trained characters.

enum class TrainedCharacterSortFilterUsageType : int32_t {
    None,
    TrainedCharacterInventoryPage,
    TrainedCharacterFavoritePage,
    TrainedCharacterSellPage,
    VersusEnemyDeckEditSelectionPage,
    VersusGuildDeckEditSelectionPage,
    HomeDeckEditModal,
    FormationDeckEditPage,
};

enum class TrainedCharacterSortPriorityType : int32_t {
    CombatPower,
    Rank,
    StatusPower,
    StatusStamina,
    StatusTechnique,
    StatusBody,
    StatusQuickness,
    StatusVision,
    Element,
};

enum class FavoriteType : int32_t { Favorite, All };

struct TrainedCharacterSortData : SortDataBase {
    TrainedCharacterSortPriorityType SortPriorityType = TrainedCharacterSortPriorityType::CombatPower;

    bool operator==(const TrainedCharacterSortData&) const = default;
};
RECORD_DERIVED(TrainedCharacterSortData, SortDataBase, SortPriorityType)

struct TrainedCharacterFilterData {
    save_data::FavoriteType FavoriteType = save_data::FavoriteType::All;
    List<int64_t> RankList = List<int64_t>::Empty();
    List<in_games::PlayerDetailPosition> PlayerDetailPositionList = List<in_games::PlayerDetailPosition>::Empty();

    bool IsFilter() const {
        return !RankList.IsEmpty() || FavoriteType == save_data::FavoriteType::Favorite ||
               !PlayerDetailPositionList.IsEmpty();
    }

    bool operator==(const TrainedCharacterFilterData&) const = default;
};
RECORD(TrainedCharacterFilterData, FavoriteType, RankList, PlayerDetailPositionList)

struct TrainedCharacterSortFilterData {
    TrainedCharacterSortData SortData;
    TrainedCharacterFilterData FilterData;

    bool operator==(const TrainedCharacterSortFilterData&) const = default;
};
RECORD(TrainedCharacterSortFilterData, SortData, FilterData)

struct TrainedCharacterSortFilterEntry {
    TrainedCharacterSortFilterUsageType Key = {};
    TrainedCharacterSortFilterData Value;
};
RECORD(TrainedCharacterSortFilterEntry, Key, Value)

// Scene cards.

enum class SceneCardSortFilterUsageType : int32_t {
    None,
    SceneCardGrowthSelectionPage,
    MainDeckSelectionSupportSceneCardPage,
};

enum class SceneCardSortPriorityType : int32_t {
    Level,
    LiberationLevel,
    Rarity,
    StatusPower,
    StatusStamina,
    StatusTechnique,
    StatusBody,
    StatusQuickness,
    StatusVision,
};

struct SceneCardSortData : SortDataBase {
    SceneCardSortPriorityType SortPriorityType = SceneCardSortPriorityType::Rarity;

    bool operator==(const SceneCardSortData&) const = default;
};
RECORD_DERIVED(SceneCardSortData, SortDataBase, SortPriorityType)

struct SceneCardFilterData {
    List<int64_t> RarityList = List<int64_t>::Empty();
    List<common_data::CharacterStatusType> CharacterStatusTypeList = List<common_data::CharacterStatusType>::Empty();

    bool IsFilter() const { return !RarityList.IsEmpty() || !CharacterStatusTypeList.IsEmpty(); }

    bool operator==(const SceneCardFilterData&) const = default;
};
RECORD(SceneCardFilterData, RarityList, CharacterStatusTypeList)

struct SceneCardSortFilterData {
    SceneCardSortData SortData;
    SceneCardFilterData FilterData;

    bool operator==(const SceneCardSortFilterData&) const = default;
};
RECORD(SceneCardSortFilterData, SortData, FilterData)

struct SceneCardSortFilterEntry {
    SceneCardSortFilterUsageType Key = {};
    SceneCardSortFilterData Value;
};
RECORD(SceneCardSortFilterEntry, Key, Value)

// Assist equipment.

enum class AssistEquipmentSortFilterUsageType : int32_t {
    None,
    AssistEquipmentInventoryPage,
    AssistEquipmentFavoritePage,
    AssistEquipmentSellPage,
    AssistEquipmentBulkSellModal,
    BoosterDeckSelectionSupportAssistEquipmentPage,
};

enum class AssistEquipmentSortPriorityType : int32_t { Rarity, AcquisitionDate, SubSkillCount };

struct AssistEquipmentSortData : SortDataBase {
    AssistEquipmentSortPriorityType SortPriorityType = AssistEquipmentSortPriorityType::Rarity;

    bool operator==(const AssistEquipmentSortData&) const = default;
};
RECORD_DERIVED(AssistEquipmentSortData, SortDataBase, SortPriorityType)

struct AssistEquipmentFilterData {
    List<int64_t> RarityList = List<int64_t>::Empty();
    List<int64_t> TypeList = List<int64_t>::Empty();

    bool IsFilter() const { return !RarityList.IsEmpty() || !TypeList.IsEmpty(); }

    bool operator==(const AssistEquipmentFilterData&) const = default;
};
RECORD(AssistEquipmentFilterData, RarityList, TypeList)

struct AssistEquipmentSortFilterData {
    AssistEquipmentSortData SortData;
    AssistEquipmentFilterData FilterData;

    bool operator==(const AssistEquipmentSortFilterData&) const = default;
};
RECORD(AssistEquipmentSortFilterData, SortData, FilterData)

struct AssistEquipmentSortFilterEntry {
    AssistEquipmentSortFilterUsageType Key = {};
    AssistEquipmentSortFilterData Value;
};
RECORD(AssistEquipmentSortFilterEntry, Key, Value)

// Battle skills that a training run may reward.

enum class TrainingRewardBattleSkillSortPriorityType : int32_t { Rarity, ImplementationOrder };
enum class TrainingRewardBattleSkillPlayerType : int32_t { FieldPlayer = 1, GoalKeeper = 2 };

struct TrainingRewardBattleSkillSortData : SortDataBase {
    TrainingRewardBattleSkillSortPriorityType SortPriorityType = TrainingRewardBattleSkillSortPriorityType::Rarity;

    bool operator==(const TrainingRewardBattleSkillSortData&) const = default;
};
RECORD_DERIVED(TrainingRewardBattleSkillSortData, SortDataBase, SortPriorityType)

struct TrainingRewardBattleSkillFilterData {
    using PlayerTypes = List<TrainingRewardBattleSkillPlayerType>;

    List<int64_t> RarityList = List<int64_t>::Empty();
    PlayerTypes PlayerTypeList = PlayerTypes::Empty();

    bool IsFilter() const { return !RarityList.IsEmpty() || !PlayerTypeList.IsEmpty(); }

    bool operator==(const TrainingRewardBattleSkillFilterData&) const = default;
};
RECORD(TrainingRewardBattleSkillFilterData, RarityList, PlayerTypeList)

struct TrainingRewardBattleSkillSortFilterData {
    TrainingRewardBattleSkillSortData SortData;
    TrainingRewardBattleSkillFilterData FilterData;

    bool operator==(const TrainingRewardBattleSkillSortFilterData&) const = default;
};
RECORD(TrainingRewardBattleSkillSortFilterData, SortData, FilterData)

// The lists of characters, cards and equipment, by the screen that shows them.
struct SortFilterLocalSaveData {
    List<PlainCharacterSortFilterEntry> plainCharacterList = List<PlainCharacterSortFilterEntry>::Empty();
    List<TrainedCharacterSortFilterEntry> trainedCharacterList = List<TrainedCharacterSortFilterEntry>::Empty();
    List<SceneCardSortFilterEntry> sceneCardSortFilterList = List<SceneCardSortFilterEntry>::Empty();
    List<AssistEquipmentSortFilterEntry> assistEquipmentList = List<AssistEquipmentSortFilterEntry>::Empty();

    // The settings of a screen. They are created when they are first needed. You can change them directly, and then
    // save. Settings for `None` aren't stored.
    PlainCharacterSortFilterData& GetSortFilterData(PlainCharacterSortFilterUsageType usageType);
    TrainedCharacterSortFilterData& GetSortFilterData(TrainedCharacterSortFilterUsageType usageType);
    SceneCardSortFilterData& GetSortFilterData(SceneCardSortFilterUsageType usageType);
    AssistEquipmentSortFilterData& GetSortFilterData(AssistEquipmentSortFilterUsageType usageType);
};
RECORD(SortFilterLocalSaveData, plainCharacterList, trainedCharacterList, sceneCardSortFilterList, assistEquipmentList)

}  // namespace engine_core::save_data
