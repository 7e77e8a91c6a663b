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

// A player in a team: one of the user's own characters, or one of the game's.
class FormationCharacterData : public Object {
public:
    explicit FormationCharacterData(const Ref<UserTrainedCharacterData>& trained);
    explicit FormationCharacterData(const master_data::CharaNpcMasterValueObject& npc);
    // A player of a match, who has a single place. His power already includes how well he knows it.
    explicit FormationCharacterData(const networking::BattleV2Chara& member);
    // A player as another user's profile shows him.
    explicit FormationCharacterData(const networking::CharaVariableProfileStatus& member);
    // A player in a club's common team. Matches have left him this power.
    FormationCharacterData(const Ref<UserTrainedCharacterData>& trained, int64_t combatPower);

    // Only for the user's own characters, and for those in a common team; otherwise null.
    const Ref<UserTrainedCharacterData>& TrainedCharacterData() const { return trained; }
    // All details about him, as far as the user may see them; otherwise null.
    const Ref<UserTrainedCharacterData>& Details() const { return details; }
    int64_t TrainedCharacterUId() const;
    const PlainCharacterMasterWrapData& PlainCharacterData() const { return *character; }
    // Whether both are the same person. He can't play twice in one team.
    bool IsSameParent(const FormationCharacterData& other) const;

    int64_t CombatPower() const;
    // How well he plays at this position; null if he has never learned it.
    Ref<const master_data::BattleFbPositionRankMasterObject> FindPositionRank(int64_t positionMId) const;
    // A keeper plays nowhere else, and nobody else plays in goal.
    bool IsKeeper() const;

private:
    Ref<PlainCharacterMasterWrapData> character;
    Ref<UserTrainedCharacterData> trained;
    Ref<UserTrainedCharacterData> details;
    Optional<int64_t> givenCombatPower;  // replaces the power of the trained character
    Ref<const master_data::BattleFbPositionRankMasterObject> rankInMatch;  // null outside of matches
};

// A place in a team, and who plays there.
struct FormationSlot {
    Ref<const master_data::BattleFbDeckFormationSlotMasterObject> place;  // null on the bench
    Ref<FormationCharacterData> character = {};  // null while nobody plays there

    bool IsKeeper() const;
    // The position of the place. On the bench it is the one that the player knows best; 0 if nobody sits there.
    int64_t PositionMId() const;
    // Keepers in goal and nobody else. Anybody may sit on a bench.
    bool Takes(const FormationCharacterData& character) const;
    // The power of the player at this place; 0 if it is empty.
    int64_t CombatPower() const;
    // How well the player knows this place. It is the lowest rank if he has never learned it.
    Ref<const master_data::BattleFbPositionRankMasterObject> PositionRank() const;
};

// The strategy in the `optionValue` of a deck or a player. Unknown values mean `None`.
in_games::DeckStrategy StrategyOf(int64_t optionValue);

// The grade of a team with so much power, such as "SS".
std::string TeamRankName(int64_t combatPower);

// A team on the field: who stands where, who leads it, how it plays and what it wears. It is a value: screens change a
// copy, compare it with the player's, and take it back or save it.
class Formation {
public:
    Formation() = default;
    // A team of the user's own characters. If he doesn't have one any more, that place is empty.
    explicit Formation(const networking::DeckBase& deck);
    // Another user's team. `members` are those who play in it.
    Formation(const networking::DeckBase& deck, const List<networking::CharaVariableProfileStatus>& members);
    explicit Formation(const master_data::HuntEnemyMasterValueObject& enemy);
    // One side of a match.
    Formation(const networking::BattleV2ClientData& match, int64_t playerIndex);
    // A team of these players, in the order of the formation's numbers. Null stands for an empty place. The strongest
    // one is the captain.
    Formation(int64_t formationMId, const List<Ref<FormationCharacterData>>& players);

    in_games::DeckStrategy strategy = in_games::DeckStrategy::Aggressive;
    // The ids of two kits: for the field players, and for the keeper.
    List<int64_t> deckSkinMIds;

    int64_t FormationMId() const { return formationMId; }
    // "4-3-3"
    std::string Name() const;
    // Players keep their numbers. Those whose number the new formation doesn't have leave the team.
    void SetFormation(int64_t formationMId);

    // The places in the order of their numbers.
    const List<FormationSlot>& Slots() const { return slots; }
    int32_t CaptainIndex() const { return captainIndex; }
    void SetCaptain(int32_t index) { captainIndex = index; }

    bool HasEmptySlot() const;
    bool IsEmpty() const;
    int64_t CalcTotalCombatPower() const;
    List<int64_t> CharacterMIds() const;

    // The place of this person, in any version; -1 if he doesn't play.
    int32_t IndexOf(const FormationCharacterData& character) const;
    // Puts a character into a place. If he plays already, he changes places with the one who is there. If another
    // version of him plays, that one leaves the team. The first player in an empty team becomes its captain, and a
    // captain keeps that role at any place.
    void Place(int32_t index, const Ref<FormationCharacterData>& character);
    void Swap(int32_t a, int32_t b);
    void RemoveAll();
    // Empties the team and resets kits and strategy.
    void Reset();

    // Whether people, places, kits and strategy are the same.
    bool operator==(const Formation& other) const;

    // The members in the form in which the server stores them.
    List<networking::WrapperIntList> MemberList() const;

private:
    using FindCharacter = std::function<Ref<FormationCharacterData>(int64_t characterUId)>;
    Formation(const networking::DeckBase& deck, const FindCharacter& find);

    int64_t formationMId = 1;
    List<FormationSlot> slots = List<FormationSlot>::Empty();
    int32_t captainIndex = 0;
};

}  // namespace engine_core::common_data
