#pragma once

#include "engine_core/common_data/characters/character_element_type.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/decks/unit_character_position_type.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/in_games/battle/battle_stage_type.h"
#include "platform/data/ordered_map.h"

namespace engine_core::master_data {
struct HuntEnemyMasterValueObject;
}
namespace engine_core::networking {
struct BattleV2ClientData;
struct CharaVariableProfileStatus;
struct DeckBase;
struct RankDeckChara;
}  // namespace engine_core::networking

// Squads for matches against the computer: units of a captain and a vice-captain.
namespace engine_core::common_data {

// Somebody in a squad, wherever he comes from.
class VersusEnemyUnitCharacterData : public Object {
public:
    using Position = UnitCharacterPositionType;

    // One of the player's own. His statuses count by his position, and not at all without one.
    VersusEnemyUnitCharacterData(Position position, const Ref<UserTrainedCharacterData>& character);
    // One of the game's. Only his power counts by his position.
    VersusEnemyUnitCharacterData(Position position, const master_data::CharaNpcMasterValueObject& npc);
    // As he plays in a match.
    explicit VersusEnemyUnitCharacterData(const networking::BattleV2Chara& member);
    // On somebody else's profile, which tells nothing of his statuses and skills.
    explicit VersusEnemyUnitCharacterData(const networking::CharaVariableProfileStatus& member);
    // In a ranking, where his position is in his statuses already.
    explicit VersusEnemyUnitCharacterData(const networking::RankDeckChara& member);
    VersusEnemyUnitCharacterData(Position position, const networking::CharaVariableMinimum& member);

    // 0 for one of the game's, and in rankings.
    int64_t TrainedCharacterUId() const { return trainedCharacterUId; }
    Position PositionType() const { return position; }
    // In a match alone.
    in_games::PlayerPosition FieldPositionType() const { return fieldPosition; }
    in_games::PlayerDetailPosition FieldDetailPositionType() const;

    const CharacterStatus& Status() const { return status; }
    int64_t CombatPower() const { return combatPower; }
    // Without his position; zeros where nobody tells it.
    const CharacterStatus& RawStatus() const { return rawStatus; }
    int64_t RawCombatPower() const { return rawCombatPower; }
    const List<OwnedBattleSkillData>& BattleSkillDataList() const { return battleSkills; }

    const Ref<PlainCharacterMasterWrapData>& PlainCharacterData() const { return character; }
    Ref<CharacterCombatPowerRankMasterWrapData> RankData() const {
        return CharacterCombatPowerRankMasterWrapData::Of(combatPower);
    }
    // Only of the player's own.
    const Ref<UserTrainedCharacterData>& TrainedCharacterData() const { return trained; }
    // All about him; none of somebody on a profile.
    const Ref<UserTrainedCharacterData>& Details() const { return details; }
    // Follows the player's own.
    const Property<bool>& IsLocked() const { return trained ? trained->IsLocked() : neverLocked; }

private:
    VersusEnemyUnitCharacterData(Position position, int64_t characterUId, const Ref<UserTrainedCharacterData>& details);

    Position position;
    int64_t trainedCharacterUId;
    Ref<UserTrainedCharacterData> details;
    Ref<UserTrainedCharacterData> trained;
    Ref<PlainCharacterMasterWrapData> character;
    in_games::PlayerPosition fieldPosition = {};
    CharacterStatus status;
    CharacterStatus rawStatus;
    int64_t combatPower = 0;
    int64_t rawCombatPower = 0;
    List<OwnedBattleSkillData> battleSkills = List<OwnedBattleSkillData>::Empty();
    Property<bool> neverLocked{false};
};

// One place of a squad. Whoever shows it follows its character.
class VersusEnemyUnitCharacterSlotData : public Object {
public:
    VersusEnemyUnitCharacterSlotData(int64_t unitNumber, UnitCharacterPositionType target,
                                     Ref<VersusEnemyUnitCharacterData> first = {})
        : unitNumber(unitNumber), target(target), current(std::move(first)) {}

    int64_t UnitNumber() const { return unitNumber; }
    UnitCharacterPositionType TargetPositionType() const { return target; }
    // None while it is empty.
    const Property<Ref<VersusEnemyUnitCharacterData>>& CurrentData() const { return current; }
    bool IsEmpty() const { return !current.Value(); }
    int64_t CombatPower() const { return IsEmpty() ? 0 : current.Value()->CombatPower(); }
    int64_t RawCombatPower() const { return IsEmpty() ? 0 : current.Value()->RawCombatPower(); }

    // Whether the player has edited it, even if all is as before.
    bool IsDirty() const { return isDirty; }
    void SetData(Ref<VersusEnemyUnitCharacterData> character);
    void SetEmpty() { SetData({}); }
    // Takes over who stands in the same place of another squad, which is no edit.
    void UpdateData(const VersusEnemyUnitCharacterSlotData& other);
    // Whether somebody else stands here than in the same place of another squad.
    bool IsModifiedFrom(const VersusEnemyUnitCharacterSlotData& other) const;
    Ref<VersusEnemyUnitCharacterSlotData> CreateEditableCopy() const;

private:
    void RequireSamePlace(const VersusEnemyUnitCharacterSlotData& other) const;

    int64_t unitNumber;
    UnitCharacterPositionType target;
    Property<Ref<VersusEnemyUnitCharacterData>> current;
    bool isDirty = false;
};

// The places of vice-captains open together. Any other content is an argument error.
class VersusEnemyDeckSubCaptainLockStatus {
public:
    explicit VersusEnemyDeckSubCaptainLockStatus(
        LockTargetContentType content = LockTargetContentType::PvEDeckSubCaptainSlot1);

    LockTargetContentType Content() const { return content; }
    bool IsLocking() const;

private:
    LockTargetContentType content;
};

// What a squad that is built by itself should be good at.
struct VersusEnemyDeckAutoBuildConfigData {
    List<CharacterElementType> elements = List<CharacterElementType>::Empty();
    in_games::BattleStageType stage = in_games::BattleStageType::None;
};

// By the number of the unit: its captain and its vice-captain, none where nobody is, and whoever has no position.
// Characters whom the tables lack are left out.
using VersusEnemyUnits = OrderedMap<int64_t, OrderedMap<UnitCharacterPositionType, Ref<VersusEnemyUnitCharacterData>>>;
VersusEnemyUnits UnitsOf(const master_data::HuntEnemyMasterValueObject& enemy);
VersusEnemyUnits UnitsOf(const networking::BattleV2ClientData& match, int64_t playerIndex);
// Of the player's own characters. At home each is a unit of his own.
VersusEnemyUnits UnitsOf(const networking::DeckBase& deck, bool isHomeDeck);
// Somebody else's, with those who play in it.
VersusEnemyUnits UnitsOf(const networking::DeckBase& deck, bool isHomeDeck,
                         const List<networking::CharaVariableProfileStatus>& members);
// A club's deck with an entry for each place that the tables know: half of them captains, the others their seconds.
networking::DeckBase CompleteGuildDeck(networking::DeckBase deck);
// The role of each unit.
OrderedMap<int64_t, int64_t> UnitRolesOf(const master_data::HuntEnemyMasterValueObject& enemy);

}  // namespace engine_core::common_data
