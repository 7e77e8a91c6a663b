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

// A character in a squad, whoever owns him.
class VersusEnemyUnitCharacterData : public Object {
public:
    using Position = UnitCharacterPositionType;

    // One of the player's own characters. His position decides how much his statuses count. Without one they don't
    // count at all.
    VersusEnemyUnitCharacterData(Position position, const Ref<UserTrainedCharacterData>& character);
    // One of the game's own characters. His position only changes his power.
    VersusEnemyUnitCharacterData(Position position, const master_data::CharaNpcMasterValueObject& npc);
    // A character in a match.
    explicit VersusEnemyUnitCharacterData(const networking::BattleV2Chara& member);
    // A character in another user's profile, which doesn't contain his statuses and skills.
    explicit VersusEnemyUnitCharacterData(const networking::CharaVariableProfileStatus& member);
    // A character in a ranking. His statuses already include his position.
    explicit VersusEnemyUnitCharacterData(const networking::RankDeckChara& member);
    VersusEnemyUnitCharacterData(Position position, const networking::CharaVariableMinimum& member);

    // 0 for the game's own characters, and in rankings.
    int64_t TrainedCharacterUId() const { return trainedCharacterUId; }
    Position PositionType() const { return position; }
    // The position is only known in a match.
    in_games::PlayerPosition FieldPositionType() const { return fieldPosition; }
    in_games::PlayerDetailPosition FieldDetailPositionType() const;

    const CharacterStatus& Status() const { return status; }
    int64_t CombatPower() const { return combatPower; }
    // The statuses without the effect of his position. All are 0 if the record doesn't contain them.
    const CharacterStatus& RawStatus() const { return rawStatus; }
    int64_t RawCombatPower() const { return rawCombatPower; }
    const List<OwnedBattleSkillData>& BattleSkillDataList() const { return battleSkills; }

    const Ref<PlainCharacterMasterWrapData>& PlainCharacterData() const { return character; }
    Ref<CharacterCombatPowerRankMasterWrapData> RankData() const {
        return CharacterCombatPowerRankMasterWrapData::Of(combatPower);
    }
    // This is set only for the player's own characters; otherwise it is null.
    const Ref<UserTrainedCharacterData>& TrainedCharacterData() const { return trained; }
    // All details about him; null for somebody in a profile.
    const Ref<UserTrainedCharacterData>& Details() const { return details; }
    // Whether the player has locked the character. It changes together with his own character.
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

// A place in a squad. Screens that show it watch `CurrentData`.
class VersusEnemyUnitCharacterSlotData : public Object {
public:
    VersusEnemyUnitCharacterSlotData(int64_t unitNumber, UnitCharacterPositionType target,
                                     Ref<VersusEnemyUnitCharacterData> first = {})
        : unitNumber(unitNumber), target(target), current(std::move(first)) {}

    int64_t UnitNumber() const { return unitNumber; }
    UnitCharacterPositionType TargetPositionType() const { return target; }
    // Null while the place is empty.
    const Property<Ref<VersusEnemyUnitCharacterData>>& CurrentData() const { return current; }
    bool IsEmpty() const { return !current.Value(); }
    int64_t CombatPower() const { return IsEmpty() ? 0 : current.Value()->CombatPower(); }
    int64_t RawCombatPower() const { return IsEmpty() ? 0 : current.Value()->RawCombatPower(); }

    // Whether the player has edited this place, even if the same character stands there again.
    bool IsDirty() const { return isDirty; }
    void SetData(Ref<VersusEnemyUnitCharacterData> character);
    void SetEmpty() { SetData({}); }
    // Copies the character from the same place of another squad. This doesn't count as an edit.
    void UpdateData(const VersusEnemyUnitCharacterSlotData& other);
    // Whether the same place of another squad has a different character.
    bool IsModifiedFrom(const VersusEnemyUnitCharacterSlotData& other) const;
    Ref<VersusEnemyUnitCharacterSlotData> CreateEditableCopy() const;

private:
    void RequireSamePlace(const VersusEnemyUnitCharacterSlotData& other) const;

    int64_t unitNumber;
    UnitCharacterPositionType target;
    Property<Ref<VersusEnemyUnitCharacterData>> current;
    bool isDirty = false;
};

// The places of vice-captains all open together. `content` has to be one of these places; anything else is an argument
// error.
class VersusEnemyDeckSubCaptainLockStatus {
public:
    explicit VersusEnemyDeckSubCaptainLockStatus(
        LockTargetContentType content = LockTargetContentType::PvEDeckSubCaptainSlot1);

    LockTargetContentType Content() const { return content; }
    bool IsLocking() const;

private:
    LockTargetContentType content;
};

// What the game should look for when it builds a squad.
struct VersusEnemyDeckAutoBuildConfigData {
    List<CharacterElementType> elements = List<CharacterElementType>::Empty();
    in_games::BattleStageType stage = in_games::BattleStageType::None;
};

// Squads by their numbers. Each has a captain and a vice-captain, either of whom can be null, and also contains the
// characters without a position. Characters that the tables don't have are left out.
using VersusEnemyUnits = OrderedMap<int64_t, OrderedMap<UnitCharacterPositionType, Ref<VersusEnemyUnitCharacterData>>>;
VersusEnemyUnits UnitsOf(const master_data::HuntEnemyMasterValueObject& enemy);
VersusEnemyUnits UnitsOf(const networking::BattleV2ClientData& match, int64_t playerIndex);
// The units of the player's own characters. In a home deck each character is a unit.
VersusEnemyUnits UnitsOf(const networking::DeckBase& deck, bool isHomeDeck);
// The units in another user's deck. `members` are the characters in it.
VersusEnemyUnits UnitsOf(const networking::DeckBase& deck, bool isHomeDeck,
                         const List<networking::CharaVariableProfileStatus>& members);
// A club's deck with an entry for each place that the tables know: half of them captains, the others their seconds.
networking::DeckBase CompleteGuildDeck(networking::DeckBase deck);
// The role of each unit.
OrderedMap<int64_t, int64_t> UnitRolesOf(const master_data::HuntEnemyMasterValueObject& enemy);

}  // namespace engine_core::common_data
