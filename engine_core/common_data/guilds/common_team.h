#pragma once

#include "engine_core/common_data/characters/permanent_damage.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/networking/endpoints/battle_reserve_formation.h"

namespace engine_core::common_data {

// How far matches have tired the player's characters, by the ids of these. Whom nobody names is fresh.
class Tiredness {
public:
    Tiredness() = default;
    // What an event without rules for it leaves: nobody is ever tired.
    Tiredness(int64_t colosseumEventMId, std::map<int64_t, int64_t> damages);

    // In whole percent, from 0 to 100.
    int64_t HealthAfter(int64_t damage) const;
    // As players see it.
    CharacterStatus StatusAfter(const UserTrainedCharacterData& character, int64_t damage) const;
    // As strong as he is now.
    Ref<FormationCharacterData> Tire(const Ref<UserTrainedCharacterData>& character, int64_t damage) const;
    int64_t DamageOf(const UserTrainedCharacterData& character) const;

private:
    Optional<PermanentDamage> rules;
    std::map<int64_t, int64_t> damages;
};

// A place of a club's common team, and who has sent whom there.
struct CommonTeamPlace {
    int64_t index = 0;  // by which the server knows it
    FormationSlot slot;
    int64_t userId = 0;
    std::string userName;
    int64_t damage = 0;
    int64_t health = 100;  // in percent

    bool IsEmpty() const { return !slot.character; }
    bool IsOf(int64_t user) const { return !IsEmpty() && userId == user; }
};

// What a change asks of the server, one request after the other, and about whom it asks the player before.
struct CommonTeamChange {
    Ref<FormationCharacterData> conflict;  // none if nobody has to give way
    List<networking::BattleReserveFormationEditDeckMemberAPIPost> edits;
};

// The team that a club's members fill together. The server changes it: this is what it has said last, and what would
// have to be asked for. Nobody plays twice, and nobody begins with two of the same person.
class CommonTeam {
public:
    CommonTeam() = default;
    CommonTeam(const networking::BattleReserveFormationMemberDeckInfo& team, int64_t colosseumEventMId);

    // Those who begin, then the bench.
    const List<CommonTeamPlace>& Places() const { return places; }
    const Formation& Starters() const { return starters; }
    int64_t CombatPower() const { return combatPower; }
    int32_t CountOf(int64_t userId) const;

    // Puts one of this member's characters into a place, wherever he has been.
    CommonTeamChange Enter(int64_t userId, const Ref<FormationCharacterData>& character, int32_t place) const;
    CommonTeamChange Swap(int32_t from, int32_t to) const;
    CommonTeamChange Empty(int32_t place) const;
    CommonTeamChange WithdrawAll(int64_t userId) const;

private:
    bool IsOnBench(int32_t place) const { return !places[place].slot.place; }
    // Who of the same member begins already, in any version; -1 if nobody.
    int32_t FindSamePerson(int64_t userId, const FormationCharacterData& character, int32_t except,
                           int32_t orThis) const;
    int32_t FindConflict(int32_t moving, int32_t landing) const;
    networking::BattleReserveFormationEditDeckMemberAPIPost SwapOf(int32_t from, int32_t to) const;

    List<CommonTeamPlace> places = List<CommonTeamPlace>::Empty();
    Formation starters;
    int64_t combatPower = 0;
};

}  // namespace engine_core::common_data
