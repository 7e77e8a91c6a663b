#pragma once

#include "engine_core/in_games/battle/battle_enums.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/networking/records/decks.h"

namespace engine_core::master_data {
struct CharaNpcMasterValueObject;
struct HuntEnemyMasterValueObject;
}  // namespace engine_core::master_data
namespace engine_core::networking {
struct BattleV2Chara;
struct BattleV2ClientData;
struct CharaVariableProfileStatus;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class PlainCharacterMasterWrapData;
class UserTrainedCharacterData;

// Somebody who plays in a team: one of the player's own, or one of the game's.
class FormationCharacterData : public Object {
public:
    explicit FormationCharacterData(const Ref<UserTrainedCharacterData>& trained);
    explicit FormationCharacterData(const master_data::CharaNpcMasterValueObject& npc);
    // As he plays in a match, where his place counts already.
    explicit FormationCharacterData(const networking::BattleV2Chara& member);
    // As somebody else shows him.
    explicit FormationCharacterData(const networking::CharaVariableProfileStatus& member);
    // In a club's common team, whose matches have left him this power.
    FormationCharacterData(const Ref<UserTrainedCharacterData>& trained, int64_t combatPower);

    // Only of the player's own, and of those in a common team.
    const Ref<UserTrainedCharacterData>& TrainedCharacterData() const { return trained; }
    // All about him, as far as the player may know it; none where he may not.
    const Ref<UserTrainedCharacterData>& Details() const { return details; }
    int64_t TrainedCharacterUId() const;
    const PlainCharacterMasterWrapData& PlainCharacterData() const { return *character; }
    // Two of the same person can't play in one team.
    bool IsSameParent(const FormationCharacterData& other) const;

    int64_t CombatPower() const;
    // How well he plays there; none where he never learned to.
    Ref<const master_data::BattleFbPositionRankMasterObject> FindPositionRank(int64_t positionMId) const;
    // A keeper plays nowhere else, and nobody else plays in goal.
    bool IsKeeper() const;

private:
    Ref<PlainCharacterMasterWrapData> character;
    Ref<UserTrainedCharacterData> trained;
    Ref<UserTrainedCharacterData> details;
    Optional<int64_t> givenCombatPower;  // in place of the trained one's
};

// One place of a team.
struct FormationSlot {
    Ref<const master_data::BattleFbDeckFormationSlotMasterObject> place;  // none on a bench
    Ref<FormationCharacterData> character = {};  // none while it is empty

    bool IsKeeper() const;
    // Of the place; on a bench the one that he plays best, 0 if nobody sits there.
    int64_t PositionMId() const;
    // Keepers in goal and nobody else. Anybody may sit on a bench.
    bool Takes(const FormationCharacterData& character) const;
    // Of whoever stands there, 0 while nobody does.
    int64_t CombatPower() const;
    // How well he knows the place; the lowest rank if not at all.
    Ref<const master_data::BattleFbPositionRankMasterObject> PositionRank() const;
};

// Of the `optionValue` of a deck or a player. What nobody knows is none.
in_games::DeckStrategy StrategyOf(int64_t optionValue);

// The grade of a team with so much power, such as "SS".
std::string TeamRankName(int64_t combatPower);

// A team on the field: who stands where, who leads it, how it plays and what it wears. It is a value: screens change a
// copy, compare it with the player's, and take it back or save it.
class Formation {
public:
    Formation() = default;
    // Of the player's own characters. Who is no longer his leaves an empty place.
    explicit Formation(const networking::DeckBase& deck);
    // Somebody else's, with those who play in it.
    Formation(const networking::DeckBase& deck, const List<networking::CharaVariableProfileStatus>& members);
    explicit Formation(const master_data::HuntEnemyMasterValueObject& enemy);
    // One side of a match.
    Formation(const networking::BattleV2ClientData& match, int64_t playerIndex);
    // Of players in the order of its numbers, none for an empty place. The strongest leads them.
    Formation(int64_t formationMId, const List<Ref<FormationCharacterData>>& players);

    in_games::DeckStrategy strategy = in_games::DeckStrategy::Aggressive;
    // Of the field players, and of the keeper.
    List<int64_t> deckSkinMIds;

    int64_t FormationMId() const { return formationMId; }
    // "4-3-3"
    std::string Name() const;
    // Everybody keeps his number; who has none any more leaves the team.
    void SetFormation(int64_t formationMId);

    // In the order of their numbers.
    const List<FormationSlot>& Slots() const { return slots; }
    int32_t CaptainIndex() const { return captainIndex; }
    void SetCaptain(int32_t index) { captainIndex = index; }

    bool HasEmptySlot() const;
    bool IsEmpty() const;
    int64_t CalcTotalCombatPower() const;
    List<int64_t> CharacterMIds() const;

    // Where this person plays already, perhaps in another version; -1 if he doesn't.
    int32_t IndexOf(const FormationCharacterData& character) const;
    // He changes places with whoever stands there if he plays already; another version of him leaves the team. The
    // first player of all leads it, and whoever leads it does so from everywhere.
    void Place(int32_t index, const Ref<FormationCharacterData>& character);
    void Swap(int32_t a, int32_t b);
    void RemoveAll();
    // As a new team: nobody plays, and what they wear and how they play is the usual.
    void Reset();

    // The same people in the same places, who play and look the same.
    bool operator==(const Formation& other) const;

    // As the server stores them.
    List<networking::WrapperIntList> MemberList() const;

private:
    using FindCharacter = std::function<Ref<FormationCharacterData>(int64_t characterUId)>;
    Formation(const networking::DeckBase& deck, const FindCharacter& find);

    int64_t formationMId = 1;
    List<FormationSlot> slots = List<FormationSlot>::Empty();
    int32_t captainIndex = 0;
};

}  // namespace engine_core::common_data
