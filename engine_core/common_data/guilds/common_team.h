#pragma once

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"

namespace engine_core::common_data {

// How far matches have tired the player's characters. `damages` has their ids; a character who isn't there is fresh.
class Tiredness {
public:
    Tiredness() = default;
    // Without rules nobody is ever tired.
    Tiredness(int64_t colosseumEventMId, std::map<int64_t, int64_t> damages);

    // The health that is left, in whole percent.
    int64_t HealthAfter(int64_t damage) const;
    // The character's statuses, lowered by this damage.
    CharacterStatus StatusAfter(const UserTrainedCharacterData& character, int64_t damage) const;
    // The character with the strength that this damage leaves him.
    Ref<FormationCharacterData> Tire(const Ref<UserTrainedCharacterData>& character, int64_t damage) const;
    int64_t DamageOf(const UserTrainedCharacterData& character) const;

private:
    Optional<PermanentDamage> rules;
    std::map<int64_t, int64_t> damages;
};

// A place in a club's common team, and which member has sent which character there.
struct CommonTeamPlace {
    int64_t index = 0;  // the server knows the place by this number
    FormationSlot slot;
    int64_t userId = 0;
    std::string userName;
    int64_t damage = 0;
    int64_t health = 100;  // in percent

    bool IsEmpty() const { return !slot.character; }
    bool IsOf(int64_t user) const { return !IsEmpty() && userId == user; }
};

// The requests that make a change, in their order.
struct CommonTeamChange {
    // Somebody who is in the team already: the player is asked whether he really wants the change. Null if there is
    // nothing to ask.
    Ref<FormationCharacterData> conflict;
    List<networking::BattleReserveFormationEditDeckMemberAPIPost> edits;
};

// The team that a club's members fill together, as the server has told it last. Methods that change it only return the
// requests that would do so. Nobody plays twice, and no member has two versions of the same person among the starters.
class CommonTeam {
public:
    CommonTeam() = default;
    CommonTeam(const networking::BattleReserveFormationMemberDeckInfo& team, int64_t colosseumEventMId);

    // Starters first, then the bench.
    const List<CommonTeamPlace>& Places() const { return places; }
    const Formation& Starters() const { return starters; }
    int64_t CombatPower() const { return combatPower; }
    int32_t CountOf(int64_t userId) const;

    // Puts one of this member's characters into a place, also if he is in another one now.
    CommonTeamChange Enter(int64_t userId, const Ref<FormationCharacterData>& character, int32_t place) const;
    // How much `Enter` would change the combat power of the starters.
    int64_t PowerChange(int64_t userId, const Ref<FormationCharacterData>& character, int32_t place) const;
    CommonTeamChange Swap(int32_t from, int32_t to) const;
    CommonTeamChange Empty(int32_t place) const;
    CommonTeamChange WithdrawAll(int64_t userId) const;
    // The request that takes back one of a change's requests, as long as those after it haven't been made. No value if
    // nothing can.
    Optional<networking::BattleReserveFormationEditDeckMemberAPIPost> Undo(
        const networking::BattleReserveFormationEditDeckMemberAPIPost& edit) const;

private:
    bool IsOnBench(int32_t place) const { return !places[place].slot.place; }
    // The index of this member's character in a place other than `except`; -1 if there is none.
    int32_t FindCharacter(int64_t userId, const FormationCharacterData& character, int32_t except) const;
    // The starter of this member who is the same person, in any version; -1 if there is none. The places `except` and
    // `orThis` don't count.
    int32_t FindSamePerson(int64_t userId, const FormationCharacterData& character, int32_t except,
                           int32_t orThis) const;
    int32_t FindConflict(int32_t moving, int32_t landing) const;
    // Whether the character in the first place can play in the second, once that is free.
    bool CanMove(int32_t from, int32_t to) const;
    networking::BattleReserveFormationEditDeckMemberAPIPost SwapOf(int32_t from, int32_t to) const;

    List<CommonTeamPlace> places = List<CommonTeamPlace>::Empty();
    Formation starters;
    int64_t combatPower = 0;
};

}  // namespace engine_core::common_data
