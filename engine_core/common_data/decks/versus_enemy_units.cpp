#include "engine_core/common_data/decks/versus_enemy_units.h"

#include "engine_core/common_data/characters/combat_power.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/rankings/entries.h"

namespace engine_core::common_data {

using networking::DeckBase;
using Position = UnitCharacterPositionType;
using Character = VersusEnemyUnitCharacterData;

namespace {

int64_t CoefficientOf(Position position) {
    return User().ConfigData().GetCombatPowerCoefficientPermyriad(position);
}

// A unit's number in the tables is its role times 1000 plus its own three digits.
constexpr int64_t RoleFactor = 1000;

void Put(VersusEnemyUnits& units, int64_t unit, Position position, Ref<Character> character) {
    if (!units.Contains(unit)) units.Add(unit, {{Position::Captain, nullptr}, {Position::SubCaptain, nullptr}});
    if (character) units[unit].Set(position, std::move(character));
}

template <class TFind>
VersusEnemyUnits UnitsOfDeck(const DeckBase& deck, bool isHomeDeck, TFind find) {
    VersusEnemyUnits units;
    for (const auto& [unit, members] : deck.GetVersusEnemyDeckUnitObjectTable(isHomeDeck)) {
        for (const auto& [position, entry] : members) {
            Put(units, unit, position, entry ? find(position, DeckBase::GetCharacterUId(*entry)) : Ref<Character>());
        }
    }
    return units;
}

}  // namespace

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(Position position, int64_t characterUId,
                                                           const Ref<UserTrainedCharacterData>& details)
    : position(position),
      trainedCharacterUId(characterUId),
      details(details),
      character(details->PlainCharacterData()),
      status(details->Status()),
      battleSkills(details->BattleSkillDataList()) {}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(Position position, const Ref<UserTrainedCharacterData>& own)
    : VersusEnemyUnitCharacterData(position, own->TrainedCharacterUId(), own) {
    trained = own;
    rawStatus = own->Status();
    rawCombatPower = own->CombatPower();
    status = rawStatus.MultiplyPermyriadAndRoundDown(CoefficientOf(position));
    combatPower = own->CalcCombatPower(CoefficientOf(position));
}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(Position position,
                                                           const master_data::CharaNpcMasterValueObject& npc)
    : VersusEnemyUnitCharacterData(position, 0, New<UserTrainedCharacterData>(npc)) {
    combatPower = details->CalcCombatPower(CoefficientOf(position));
}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(const networking::BattleV2Chara& member)
    : VersusEnemyUnitCharacterData(member.PositionType(), member.id, New<UserTrainedCharacterData>(member, 0)) {
    fieldPosition = static_cast<in_games::PlayerPosition>(member.fbPosition.categoryType);
    combatPower = member.combatPower;
    battleSkills.RemoveAll(
        [](const OwnedBattleSkillData& skill) { return skill.Skill().SkillType() == BattleSkillType::Unknown; });
}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(const networking::CharaVariableProfileStatus& member)
    : position(static_cast<Position>(member.roleNumber)),
      trainedCharacterUId(member.id),
      character(New<PlainCharacterMasterWrapData>(member.mCharaId)),
      combatPower(member.CombatPowerAsLong()) {}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(const networking::RankDeckChara& member)
    : VersusEnemyUnitCharacterData(member.PositionType(), member.charaVariableSimple) {}

VersusEnemyUnitCharacterData::VersusEnemyUnitCharacterData(Position position,
                                                           const networking::CharaVariableMinimum& member)
    : VersusEnemyUnitCharacterData(position, 0, New<UserTrainedCharacterData>(member)) {
    combatPower =
        CharacterCombatPowerCalculator::CalcCombatPowerByAdjustedStatus(status, battleSkills, CoefficientOf(position));
    rawCombatPower = member.combatPower;
}

in_games::PlayerDetailPosition VersusEnemyUnitCharacterData::FieldDetailPositionType() const {
    return details ? details->FieldDetailPositionType() : in_games::PlayerDetailPosition::None;
}

void VersusEnemyUnitCharacterSlotData::SetData(Ref<Character> character) {
    isDirty = true;
    current.Set(std::move(character));
}

void VersusEnemyUnitCharacterSlotData::UpdateData(const VersusEnemyUnitCharacterSlotData& other) {
    RequireSamePlace(other);
    current.Set(other.current.Value());
}

bool VersusEnemyUnitCharacterSlotData::IsModifiedFrom(const VersusEnemyUnitCharacterSlotData& other) const {
    RequireSamePlace(other);
    if (IsEmpty() || other.IsEmpty()) return IsEmpty() != other.IsEmpty();
    return current.Value()->TrainedCharacterUId() != other.current.Value()->TrainedCharacterUId();
}

Ref<VersusEnemyUnitCharacterSlotData> VersusEnemyUnitCharacterSlotData::CreateEditableCopy() const {
    return New<VersusEnemyUnitCharacterSlotData>(unitNumber, target, current.Value());
}

void VersusEnemyUnitCharacterSlotData::RequireSamePlace(const VersusEnemyUnitCharacterSlotData& other) const {
    if (unitNumber != other.unitNumber || target != other.target) {
        throw InvalidOperationError("Another place of the squad");
    }
}

VersusEnemyDeckSubCaptainLockStatus::VersusEnemyDeckSubCaptainLockStatus(LockTargetContentType content)
    : content(content) {
    if (content != LockTargetContentType::PvEDeckSubCaptainSlot1) {
        throw ArgumentError("content", "Invalid content type: " + std::to_string(static_cast<int64_t>(content)));
    }
}

bool VersusEnemyDeckSubCaptainLockStatus::IsLocking() const {
    return !User().ContentLockStatusData().IsUnlocked(content);
}

VersusEnemyUnits UnitsOf(const master_data::HuntEnemyMasterValueObject& enemy) {
    VersusEnemyUnits units;
    for (int32_t i = 0; i < enemy.unitNumberList.Count(); ++i) {
        auto position = static_cast<Position>(enemy.roleNumberList[i]);
        auto npc = master_data::CharaNpcMasterObject::FindRow(enemy.mCharaNpcIdList[i]);
        Put(units, enemy.unitNumberList[i] % RoleFactor, position,
            npc ? New<Character>(position, *npc) : Ref<Character>());
    }
    return units;
}

VersusEnemyUnits UnitsOf(const networking::BattleV2ClientData& match, int64_t playerIndex) {
    VersusEnemyUnits units;
    for (const networking::BattleV2Chara& member : match.charaList) {
        if (member.playerIndex != playerIndex || !PlainCharacterMasterWrapData::CanWrap(member.mCharaId)) continue;
        Put(units, member.unitNumber % RoleFactor, member.PositionType(), New<Character>(member));
    }
    return units;
}

VersusEnemyUnits UnitsOf(const DeckBase& deck, bool isHomeDeck) {
    return UnitsOfDeck(deck, isHomeDeck, [](Position position, int64_t characterUId) {
        auto own = User().TrainedCharacterDataTable().GetValueOrDefault(characterUId);
        return own ? New<Character>(position, own) : Ref<Character>();
    });
}

VersusEnemyUnits UnitsOf(const DeckBase& deck, bool isHomeDeck,
                         const List<networking::CharaVariableProfileStatus>& members) {
    return UnitsOfDeck(deck, isHomeDeck, [&](Position, int64_t characterUId) {
        const auto* member = members.Find(&networking::CharaVariableProfileStatus::id, characterUId);
        bool isKnown = member && PlainCharacterMasterWrapData::CanWrap(member->mCharaId);
        return isKnown ? New<Character>(*member) : Ref<Character>();
    });
}

DeckBase CompleteGuildDeck(DeckBase deck) {
    int64_t count = 1;
    for (const auto& slot : Tables().DeckFormatSlotMaster().FindSlots(DeckType::VersusGuild, ConditionCardType::None)) {
        count = std::max(count, slot->index + 1);
    }
    deck.memberIdList.resize(count);
    for (int64_t i = 0, half = count / 2; i < count; ++i) {
        int64_t row = half == 0 ? 0 : i / half;
        auto position = row == 0 ? Position::Captain : Position::SubCaptain;
        // Units follow each other, and each has the role that its number says.
        int64_t unit = i - half * row + 1;
        List<int64_t> entry{static_cast<int64_t>(DeckBase::MemberIdListDataType::BattleDeckTrainedCharacter), -1,
                            static_cast<int64_t>(position), unit * RoleFactor + unit};
        List<int64_t>& held = deck.memberIdList[i].l;
        for (int32_t part = 1; part < std::min(entry.Count(), held.Count()); ++part) entry[part] = held[part];
        held = entry;
    }
    return deck;
}

OrderedMap<int64_t, int64_t> UnitRolesOf(const master_data::HuntEnemyMasterValueObject& enemy) {
    OrderedMap<int64_t, int64_t> roles;
    for (int64_t number : enemy.unitNumberList) roles.Set(number % RoleFactor, number / RoleFactor);
    return roles;
}

}  // namespace engine_core::common_data
