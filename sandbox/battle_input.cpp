#include "sandbox/battle_input.h"

#include "engine_core/common_data/skills/position_raises.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_event_dispatcher.h"
#include "engine_core/in_games/battle/battle_input_check.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/characters/abilities.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/combo_abilities.h"
#include "platform/data/number.h"
#include "platform/device/json_files.h"
#include "sandbox/account.h"
#include "sandbox/decks.h"
#include "sandbox/master_data.h"

namespace sandbox {

using namespace engine_core::master_data;
using namespace engine_core::in_games;
using networking::BattleV2Chara;
using networking::BattleV2ClientData;

namespace {

// The match's input contains the abilities' effects, so that clients need no tables for them.
struct Abilities {
    List<networking::BattleV2Ability> abilityList;
};
RECORD(Abilities, abilityList)

constexpr const char* AbilitiesFile = "sandbox/battles/friendly.json";
constexpr int64_t BattleSeconds = 300;

template <class From>
BattleV2Chara MakeMember(const Call& call, const From& from) {
    BattleV2Chara member;
    member.id = from.id;
    Recast(call, member, from.mCharaId);
    member.atk = from.atk;
    member.param1 = from.param1;
    member.param2 = from.param2;
    member.param3 = from.param3;
    member.param4 = from.param4;
    member.param5 = from.param5;
    member.abilityList = from.abilityList;
    return member;
}

void Learn(BattleV2Chara& member, int64_t abilityId, int64_t level) {
    auto* known = member.abilityList.Find([&](const auto& ability) { return ability.l[0] == abilityId; });
    if (known)
        known->l[1] = std::max(known->l[1], level);
    else
        member.abilityList.Add({{abilityId, level}});
}

// Adds the abilities that some characters have only together. Each goes to the one of them who uses it.
void AddLinks(BattleTeam& team, platform::DateTime now) {
    for (const auto& link : Table<CharaComboAbilityMasterContainer>().Values()) {
        BattleV2Chara* activator = nullptr;
        bool areAllThere = link.startAt.Or(now) <= now;
        for (const auto& element : Table<CharaComboAbilityElementMasterContainer>().RowsBy(
                 &CharaComboAbilityElementMasterValueObject::mCharaComboAbilityId, link.id)) {
            auto* member = team.members.Find(&BattleV2Chara::mCharaId, element.mCharaId);
            areAllThere &= member != nullptr;
            if (!activator || element.isTarget) activator = member;
        }
        if (!areAllThere || !activator) continue;
        for (int32_t i = 0; i < link.mAbilityIdList.Count(); ++i)
            Learn(*activator, link.mAbilityIdList[i], link.abilityLevelList[i]);
    }
}

// Their names are keys that the game finds in the player's language.
List<networking::BattleV2Ability> ReadAbilities() {
    auto abilities = platform::ReadJsonFile<Abilities>(AbilitiesFile).abilityList;
    for (auto& ability : abilities) {
        if (auto row = Table<AbilityMasterContainer>().FindData(ability.id)) ability.name = row->name;
    }
    return abilities;
}

int64_t FormationOf(const networking::DeckBase& deck) {
    return std::max<int64_t>(deck.optionId, 1);
}

}  // namespace

void MakeReady(BattleTeam& team, platform::DateTime now) {
    auto slots = Table<BattleFbDeckFormationSlotMasterContainer>().FindSlots(team.player.optionId);
    for (int32_t i = 0; i < slots.Count(); ++i) Place(team.members[i], *slots[i], team.raisesRanks);
    AddLinks(team, now);
}

BattleV2Chara MemberOf(const Call& call, const networking::CharaVariableBase& character) {
    BattleV2Chara member = MakeMember(call, character);
    member.combatPower = character.combatPower;
    member.rank = character.rank;
    return member;
}

BattleV2Chara MemberOf(const Call& call, const CharaNpcMasterValueObject& npc) {
    BattleV2Chara member = MakeMember(call, npc);
    member.combatPower = CombatPowerOf(engine_core::common_data::CharacterStatus::Of(npc), npc.abilityList);
    return member;
}

// In positions that he hasn't learned, all his statuses are lower.
void Place(BattleV2Chara& member, const BattleFbDeckFormationSlotMasterValueObject& slot, bool raisesRank) {
    const auto positions = Positions();
    const auto skills = raisesRank ? member.abilityList : List<networking::WrapperIntList>();
    int64_t rankId = positions.FindRankId(member.mCharaId, skills, slot.mBattleFbPositionId);
    for (int64_t* status : StatusesOf(member)) *status = positions.ranks.CalcPowerAtPosition(*status, rankId);
    auto rank = positions.ranks.FindData(rankId);
    auto position = Table<BattleFbPositionMasterContainer>().FindData(slot.mBattleFbPositionId);
    auto area = Table<BattleFbPositionDefenceAreaMasterContainer>().FindData(slot.mBattleFbPositionDefenceAreaId);
    member.fbPosition = {.mBattleFbPositionType = position->type,
                         .slotPosX = slot.posX,
                         .slotPosY = slot.posY,
                         .defPosX1 = area->posX1,
                         .defPosX2 = area->posX2,
                         .defPosY1 = area->posY1,
                         .defPosY2 = area->posY2,
                         .positionAbilityInvokeRate = rank ? rank->abilityInvokeRate : 8000,
                         .positionRank = rank ? rank->rank : 1,
                         .categoryType = position->categoryType,
                         .isBattleStartPosition = slot.isBattleStartPosition,
                         .isParticipateKickoff = slot.isParticipateKickoff};
}

void Recast(const Call& call, BattleV2Chara& member, int64_t mCharaId) {
    auto row = Table<CharaMasterContainer>().FindData(mCharaId);
    member.mCharaId = mCharaId;
    member.parentMCharaId = row->parentMCharaId;
    member.standingImageMCharaId = row->standingImageMCharaId;
    member.name = MasterData::Get().TextOf(row->name, call.header.lang);
    member.nickname = MasterData::Get().TextOf(row->nickname, call.header.lang);
    member.exParam1 = row->exParam1;
}

bool CanPlay(const networking::DeckBase& deck) {
    bool hasGap =
        deck.memberIdList.Any([](const auto& entry) { return networking::DeckBase::GetCharacterUId(entry) <= 0; });
    return !hasGap && deck.memberIdList.Count() ==
                          Table<BattleFbDeckFormationSlotMasterContainer>().FindSlots(FormationOf(deck)).Count();
}

BattleTeam TeamOf(const Call& call, const Player& player, const networking::DeckBase& deck) {
    if (!CanPlay(deck)) {
        throw Refusal{{"チームに空きがあります。", "Your team isn't complete."}};
    }
    const auto& user = player.Get<Profile>().user;
    BattleTeam team{.player = {.playerId = user.uMasterId,
                               .playerType = static_cast<int64_t>(PlayerType::User),
                               .mIconId = user.mIconId,
                               .name = user.name,
                               .optionValue = deck.optionValue,
                               .optionId = FormationOf(deck),
                               .mDeckSkinIdList = deck.mDeckSkinIdList}};
    const auto& own = player.Get<TrainedCharacters>().trainedCharacters;
    for (const auto& entry : deck.memberIdList) {
        const auto& character = Owned(own, networking::DeckBase::GetCharacterUId(entry));
        BattleV2Chara& member = team.members.Add(MemberOf(call, character));
        member.dutyNumber = entry.l[4];
    }
    MakeReady(team, call.now);
    return team;
}

BattleTeam TeamOf(const Call& call, const HuntEnemyMasterValueObject& enemy) {
    BattleTeam team{.player = {.playerId = enemy.id,
                               .playerType = static_cast<int64_t>(PlayerType::NPC),
                               .name = MasterData::Get().TextOf(enemy.name, call.header.lang),
                               .optionValue = enemy.id % 6 + 1,
                               .optionId = enemy.mBattleFbDeckFormationId,
                               .mDeckSkinIdList = enemy.mDeckSkinIdList}};
    for (int32_t i = 0; i < enemy.mCharaNpcIdList.Count(); ++i) {
        auto npc = Table<CharaNpcMasterContainer>().FindData(enemy.mCharaNpcIdList[i]);
        BattleV2Chara& member = team.members.Add(MemberOf(call, *npc));
        member.dutyNumber = enemy.dutyNumberList[i];
    }
    MakeReady(team, call.now);
    return team;
}

BattleV2ClientData MakeBattleInput(BattleTeam left, BattleTeam right, int64_t seed) {
    static const List<networking::BattleV2Ability> abilities = ReadAbilities();

    BattleV2ClientData input;
    input.seedNum = seed;
    input.battleSecond = BattleSeconds;
    input.usesFbFormation = true;
    input.abilityList = abilities;
    for (BattleTeam* team : {&left, &right}) {
        networking::BattleV2Group& group = input.groupList.Add(std::move(team->guild));
        group.groupIndex = input.groupList.Count();
        if (group.groupId == 0) group.groupId = group.groupIndex;
        if (group.name.empty()) group.name = team->player.name;
        int64_t first = input.playerList.Count() + 1;
        input.playerList.Add(std::move(team->player));
        input.playerList.AddRange(team->otherPlayers);
        for (int64_t index = first; index <= input.playerList.Count(); ++index) {
            input.playerList[index - 1].playerIndex = index;
            input.playerList[index - 1].groupIndex = group.groupIndex;
        }
        for (BattleV2Chara& member : team->members) {
            member.playerIndex += first;
            member.charaIndex = input.charaList.Count() + 1;
            input.charaList.Add(std::move(member));
        }
    }
    engine_core::in_games::CheckBattleInput(input);
    return input;
}

namespace {

// Plays the match, and returns what `take` reads from it.
template <class Take>
auto Play(const BattleV2ClientData& match, Take take) {
    auto battle = platform::New<LambdaBattle>();
    battle->AddManagers();
    battle->SetData(std::make_shared<BattleV2ClientData>(match));
    battle->StateAction(BattleState::StartBattle);
    auto taken = take(BattleDataMediator::Instance());
    BattleDataMediator::ReleaseInstance();
    BattleLogMediator::ReleaseInstance();
    BattleEventDispatcher::ReleaseInstance();
    return taken;
}

}  // namespace

std::pair<int64_t, int64_t> PlayToTheEnd(const BattleV2ClientData& match) {
    return Play(match, [](const BattleDataMediator& data) {
        return std::pair<int64_t, int64_t>(data.score[0], data.score[1]);
    });
}

List<networking::BattleV2HighlightLog> HighlightsOf(const BattleV2ClientData& match) {
    return Play(match, [](const BattleDataMediator&) { return BattleLogMediator::Instance().highLightLogs; });
}

LogParse Record(const BattleV2ClientData& match) {
    return Play(match, [](const BattleDataMediator& data) {
        LogParse recording;
        for (const auto& entry : BattleLogMediator::Instance().battleLogs) recording.logData.Add(*entry);
        for (const auto& deck : data.decks) {
            for (const auto& character : deck) recording.stats.Add(character->stats);
        }
        return recording;
    });
}

int64_t NewSeed() {
    return static_cast<int64_t>(platform::Random::NewSeed() >> 1);
}

}  // namespace sandbox
