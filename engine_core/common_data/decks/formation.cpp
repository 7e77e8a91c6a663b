/*
 * Builds a team from the player's deck, another user's profile, an enemy in the tables, a match or
 * a plain list of players, and lets it be edited, compared and written back as a member list.
 * SetFormation has to run before anybody is placed, since it creates the slots. A slot joins a
 * place on the field with an optional character, whose combat power there depends on his rank for
 * the position. The captain is kept as an index of a slot, so edits that move characters have to
 * adjust it.
 */
#include "engine_core/common_data/decks/formation.h"

#include "engine_core/common_data/characters/character_rank_status_type.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/client_data.h"

namespace engine_core::common_data {

using namespace master_data;
using in_games::DeckStrategy;
using in_games::PlayerPosition;
using networking::DeckBase;
using networking::WrapperIntList;

namespace {

bool IsGoal(int64_t positionMId) {
    // An unknown position counts as one outside the goal.
    auto position = BattleFbPositionMasterObject::FindRow(positionMId);
    return position && position->categoryType == static_cast<int64_t>(PlayerPosition::GK);
}

}  // namespace

DeckStrategy StrategyOf(int64_t optionValue) {
    // The cast itself would accept any number, so those outside 0 to Side become None. A strategy
    // added after Side needs a new bound here.
    bool isKnown = optionValue >= 0 && optionValue <= static_cast<int64_t>(DeckStrategy::Side);
    return isKnown ? static_cast<DeckStrategy>(optionValue) : DeckStrategy::None;
}

FormationCharacterData::FormationCharacterData(const Ref<UserTrainedCharacterData>& trained)
    : character(trained->PlainCharacterData()), trained(trained), details(trained) {}

// `trained` stays empty, so the id of the trained character is 0. The power is read from
// `details`, which must therefore be declared before `givenCombatPower`: members are initialized
// in the order of their declaration.
FormationCharacterData::FormationCharacterData(const CharaNpcMasterValueObject& npc)
    : character(New<PlainCharacterMasterWrapData>(npc.mCharaId)),
      details(New<UserTrainedCharacterData>(npc)),
      givenCombatPower(details->CombatPower()) {}

FormationCharacterData::FormationCharacterData(const networking::BattleV2Chara& member)
    : character(New<PlainCharacterMasterWrapData>(member.mCharaId)) {
    const auto& ranks = Tables().BattleFbPositionRankMaster();
    rankInMatch = ranks.FindByNumber(member.fbPosition.positionRank);
    // The match has lowered his combat power by the rate of his position.
    float rate = ranks.FindStatusRate(rankInMatch ? rankInMatch->id : -1);
    // FormationSlot::CombatPower applies the rate of the position again, so it has to be taken out
    // here or it would count twice. A power of 450 at a rate of 0.5 becomes 900.
    givenCombatPower = static_cast<int64_t>(std::ceil(static_cast<float>(member.combatPower) / rate));
    // The details are made from a copy with the restored power, so that both show the same number.
    networking::BattleV2Chara himself = member;
    himself.combatPower = *givenCombatPower;
    details = New<UserTrainedCharacterData>(himself, 0);
}

FormationCharacterData::FormationCharacterData(const networking::CharaVariableProfileStatus& member)
    : character(New<PlainCharacterMasterWrapData>(member.mCharaId)), givenCombatPower(member.CombatPowerAsLong()) {
    // The player's own team, as others see it.
    if (member.uMasterId == User().ProfileData().UMasterId())
        trained = details = User().TrainedCharacterDataTable().GetValueOrDefault(member.id);
    // With the player's own record at hand, the power is read from it at each call. If the record
    // wasn't found, the number from the profile stays.
    if (trained) givenCombatPower = {};
}

FormationCharacterData::FormationCharacterData(const Ref<UserTrainedCharacterData>& trained, int64_t combatPower)
    : FormationCharacterData(trained) {
    // A constructor that delegates can't initialize members itself, so the power is set
    // afterwards. It takes precedence over that of the record.
    givenCombatPower = combatPower;
}

int64_t FormationCharacterData::TrainedCharacterUId() const {
    return trained ? trained->TrainedCharacterUId() : 0;
}

bool FormationCharacterData::IsSameParent(const FormationCharacterData& other) const {
    return character->ParentMId() == other.character->ParentMId();
}

int64_t FormationCharacterData::CombatPower() const {
    // Each constructor sets a given power or a trained character, so `trained` is there whenever
    // no power was given.
    return givenCombatPower ? *givenCombatPower : trained->CombatPower();
}

Ref<const BattleFbPositionRankMasterObject> FormationCharacterData::FindPositionRank(int64_t positionMId) const {
    // The rank from a match is fixed and ignores the position asked for. Next comes the trained
    // character's own rank, and the table for the plain character is the last resort.
    if (rankInMatch) return rankInMatch;
    if (trained) return trained->FindPositionRank(positionMId);
    const auto& matching = Tables().BattleFbCharaPositionMatchingMaster();
    return BattleFbPositionRankMasterObject::FindRow(matching.FindPositionRankId(character->MId(), positionMId));
}

bool FormationCharacterData::IsKeeper() const {
    const auto& matching = Tables().BattleFbCharaPositionMatchingMaster();
    auto positions = matching.RowsBy(&BattleFbCharaPositionMatchingMasterValueObject::mCharaId, character->MId());
    // One position in goal is enough, even if he can play others too.
    return std::ranges::any_of(positions, [](const auto& row) { return IsGoal(row.mBattleFbPositionId); });
}

bool FormationSlot::IsKeeper() const {
    return place && IsGoal(place->mBattleFbPositionId);
}

int64_t FormationSlot::PositionMId() const {
    if (place) return place->mBattleFbPositionId;
    // Without a place on the field, the character's best position is used. An empty slot gives 0.
    return character ? static_cast<int64_t>(character->PlainCharacterData().GetBestDetailPositionType()) : 0;
}

bool FormationSlot::Takes(const FormationCharacterData& player) const {
    // Keepers fit only in goal and others only outside it. A slot without a place takes both.
    return !place || player.IsKeeper() == IsKeeper();
}

int64_t FormationSlot::CombatPower() const {
    if (!character) return 0;
    if (!place) return character->CombatPower();
    // PositionRank() reads the character without a check, so the test for an empty slot has to
    // come first.
    return Tables().BattleFbPositionRankMaster().CalcPowerAtPosition(character->CombatPower(), PositionRank()->id);
}

Ref<const BattleFbPositionRankMasterObject> FormationSlot::PositionRank() const {
    auto rank = character->FindPositionRank(PositionMId());
    // A character without a rank for this position gets the fallback rank, so that callers can
    // read its id.
    return rank ? rank : Tables().BattleFbPositionRankMaster().FindRankOrLowest(-1);
}

std::string TeamRankName(int64_t combatPower) {
    using Type = CharacterRankStatusType;
    auto rank = Tables().CharaRankMaster().FindCurrentRankData(Type::UserVersusEnemyDeckCombatPower, combatPower);
    return rank ? rank->name : "";
}

Formation::Formation(const DeckBase& deck)
    : Formation(deck, [](int64_t characterUId) {
          const auto& own = User().TrainedCharacterDataTable();
          auto trained = own.GetValueOrDefault(characterUId);
          // An id without a record gives an empty reference, which leaves the slot empty.
          return trained ? New<FormationCharacterData>(trained) : Ref<FormationCharacterData>();
      }) {}

Formation::Formation(const DeckBase& deck, const List<networking::CharaVariableProfileStatus>& members)
    : Formation(deck, [&](int64_t characterUId) {
          const auto* member = members.Find(&networking::CharaVariableProfileStatus::id, characterUId);
          bool isKnown = member && PlainCharacterMasterWrapData::CanWrap(member->mCharaId);
          return isKnown ? New<FormationCharacterData>(*member) : Ref<FormationCharacterData>();
      }) {}

Formation::Formation(const DeckBase& deck, const FindCharacter& find)
    : strategy(StrategyOf(deck.optionValue)), deckSkinMIds(deck.mDeckSkinIdList) {
    // A formation id below 1 is taken as 1, so that there are slots to fill.
    SetFormation(std::max<int64_t>(deck.optionId, 1));
    if (deckSkinMIds.size() < 2) deckSkinMIds = Tables().DeckSkinMaster().FindDefaultIds();

    // Entries match slots by index. Slots without an entry stay empty, and surplus entries are
    // ignored.
    for (int32_t i = 0; i < std::min(slots.Count(), deck.memberIdList.Count()); ++i) {
        const List<int64_t>& entry = deck.memberIdList[i].l;
        // Each entry holds the kind, the character, the position, an unused number and the role.
        if (entry.size() < 5 || entry[0] == 0) continue;
        slots[i].character = find(entry[1]);
        if (entry[4] == static_cast<int64_t>(in_games::TeamRoleType::Captain)) captainIndex = i;
    }
}

Formation::Formation(const HuntEnemyMasterValueObject& enemy)
    : strategy(DeckStrategy::None), deckSkinMIds(enemy.mDeckSkinIdList) {
    SetFormation(enemy.mBattleFbDeckFormationId);
    for (int32_t i = 0; i < std::min(slots.Count(), enemy.mCharaNpcIdList.Count()); ++i) {
        if (auto npc = CharaNpcMasterObject::FindRow(enemy.mCharaNpcIdList[i])) {
            slots[i].character = New<FormationCharacterData>(*npc);
        }
        // The duties are a list of their own that can be shorter than that of the characters, so
        // the index is checked again.
        if (i < enemy.dutyNumberList.Count() && enemy.dutyNumberList[i] == 1) captainIndex = i;
    }
}

Formation::Formation(const networking::BattleV2ClientData& match, int64_t playerIndex) {
    const auto* player = match.playerList.Find(&networking::BattleV2Player::playerIndex, playerIndex);
    // A player who isn't in the match leaves the team without slots.
    if (!player) return;
    strategy = StrategyOf(player->optionValue);
    deckSkinMIds = player->mDeckSkinIdList;
    SetFormation(player->optionId);
    for (const networking::BattleV2Chara& member : match.charaList) {
        if (member.playerIndex != playerIndex || !PlainCharacterMasterWrapData::CanWrap(member.mCharaId)) continue;
        // The match lists the characters of all players together, so the index in that list says
        // nothing about the slot. The coordinates of the place identify it.
        int32_t place = slots.FindIndex([&](const FormationSlot& slot) {
            return slot.place->posX == member.fbPosition.slotPosX && slot.place->posY == member.fbPosition.slotPosY;
        });
        if (place < 0) continue;
        slots[place].character = New<FormationCharacterData>(member);
        if (member.dutyNumber == 1) captainIndex = place;
    }
}

Formation::Formation(int64_t formationMId, const List<Ref<FormationCharacterData>>& players) {
    SetFormation(formationMId);
    for (int32_t i = 0; i < std::min(slots.Count(), players.Count()); ++i) {
        slots[i].character = players[i];
        // The strongest at his place leads, and the first of equals stays captain: powers of 300,
        // 500 and 500 choose index 1. A missing player counts as 0.
        if (slots[i].CombatPower() > slots[captainIndex].CombatPower()) captainIndex = i;
    }
}

std::string Formation::Name() const {
    auto formation = BattleFbDeckFormationMasterObject::FindRow(formationMId);
    return formation ? ServerText(formation->name) : std::string();
}

void Formation::SetFormation(int64_t id) {
    formationMId = id;
    auto places = Tables().BattleFbDeckFormationSlotMaster().FindSlots(id);
    // Characters keep their index when the formation changes. Those beyond the end of a smaller
    // formation are dropped.
    slots.resize(places.size());
    for (int32_t i = 0; i < places.Count(); ++i) slots[i].place = places[i];
    // The captain may have been among those dropped, and the index must stay within the slots.
    if (captainIndex >= slots.Count()) captainIndex = 0;
}

bool Formation::HasEmptySlot() const {
    return slots.Any([](const FormationSlot& slot) { return !slot.character; });
}

bool Formation::IsEmpty() const {
    return !slots.Any([](const FormationSlot& slot) { return bool(slot.character); });
}

int64_t Formation::CalcTotalCombatPower() const {
    int64_t power = 0;
    for (const FormationSlot& slot : slots) power += slot.CombatPower();
    return power;
}

List<int64_t> Formation::CharacterMIds() const {
    auto ids = List<int64_t>::Empty();
    for (const FormationSlot& slot : slots) {
        if (slot.character) ids.Add(slot.character->PlainCharacterData().MId());
    }
    return ids;
}

int32_t Formation::IndexOf(const FormationCharacterData& character) const {
    // Compares parents, not records, so another version of the same character is found too.
    // Place() uses this to keep a character from appearing twice. The result is negative if he
    // isn't in the team.
    return slots.FindIndex(
        [&](const FormationSlot& slot) { return slot.character && slot.character->IsSameParent(character); });
}

void Formation::Place(int32_t index, const Ref<FormationCharacterData>& character) {
    int32_t from = IndexOf(*character);
    // The same character is already here, perhaps in another version. Replacing him leaves the
    // captain as he is.
    if (from == index) {
        slots[index].character = character;
    } else if (from >= 0 && slots[from].character->TrainedCharacterUId() == character->TrainedCharacterUId()) {
        // The same record stands elsewhere, so whoever was at `index` moves to his old place. If
        // the captain's index pointed at an empty target, Swap() moves it to `from`, which is
        // empty now, and the next step corrects that.
        Swap(from, index);
        // An empty place can't lead the team.
        if (!slots[captainIndex].character) captainIndex = index;
    } else {
        // Another version of the character gives way to the new one, who also inherits the role of
        // captain.
        if (from >= 0) slots[from].character = {};
        // IsEmpty() has to be asked before the character is placed. The first one in an empty team
        // becomes its captain.
        if (from == captainIndex || IsEmpty()) captainIndex = index;
        slots[index].character = character;
    }
}

void Formation::Swap(int32_t a, int32_t b) {
    // The places stay where they are and only the characters move. The role of captain goes with
    // the person.
    std::swap(slots[a].character, slots[b].character);
    if (captainIndex == a)
        captainIndex = b;
    else if (captainIndex == b)
        captainIndex = a;
}

void Formation::RemoveAll() {
    for (FormationSlot& slot : slots) slot.character = {};
    captainIndex = 0;
}

void Formation::Reset() {
    // The formation and its places are kept.
    RemoveAll();
    strategy = in_games::DeckStrategy::Aggressive;
    deckSkinMIds = Tables().DeckSkinMaster().FindDefaultIds();
}

bool Formation::operator==(const Formation& other) const {
    auto isSame = [](const FormationSlot& a, const FormationSlot& b) {
        // An empty slot equals only another empty one.
        if (!a.character || !b.character) return !a.character && !b.character;
        return a.character->TrainedCharacterUId() == b.character->TrainedCharacterUId();
    };
    // The places needn't be compared, because they follow from the formation's id.
    return formationMId == other.formationMId && strategy == other.strategy && captainIndex == other.captainIndex &&
           std::ranges::equal(deckSkinMIds, other.deckSkinMIds) && std::ranges::equal(slots, other.slots, isSame);
}

List<WrapperIntList> Formation::MemberList() const {
    auto members = List<WrapperIntList>::Empty();
    for (int32_t i = 0; i < slots.Count(); ++i) {
        // An empty slot is written with the id 0 instead of being left out, since the deck's
        // constructor matches entries to slots by index.
        int64_t id = slots[i].character ? slots[i].character->TrainedCharacterUId() : 0;
        // These are the five values in the order in which that constructor reads them. The last is
        // 1 for the captain and 0 for others.
        members.Add({{static_cast<int64_t>(DeckBase::MemberIdListDataType::BattleDeckTrainedCharacter), id,
                      slots[i].place->mBattleFbPositionId, 0, i == captainIndex}});
    }
    return members;
}

}  // namespace engine_core::common_data
