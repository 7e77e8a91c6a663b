/*
 * Turns a segment's input and log into plain data and texts for the result pages. CreateGoalList
 * collects the goals of a log for each side, and InGameGoalScrollRowData::CreateList pairs them
 * into rows, which TimeOf and ScorerOf turn into text. CreateTeamInfo names the two sides. Goals
 * keep the owner's raw name and type, and these become a display name only in ScorerOf.
 */
#include "engine_core/pages/battle/stage/battle_display_data.h"

#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "platform/data/format.h"

namespace engine_core::pages {

using in_games::BattleTexts;
using networking::BattleV2Chara;
using networking::BattleV2ClientData;
using networking::BattleV2Player;

namespace {

const BattleV2Player* OwnerOf(const BattleV2Chara& character, const BattleV2ClientData& input) {
    return input.playerList.Find(&BattleV2Player::playerIndex, character.playerIndex);
}

InGameClubInfo ClubOf(const BattleV2ClientData& input, TeamSide side) {
    // Groups are numbered from one more than the value of the side.
    int64_t groupIndex = static_cast<int64_t>(side) + 1;
    auto* group = input.groupList.Find(&networking::BattleV2Group::groupIndex, groupIndex);
    if (group) return {.clubName = group->name, .emblemId = group->mGuildEmblemId};
    // Without a group the first player with this group index stands in for the club, and the
    // emblem id stays 0. If there is no player either, the name is empty.
    auto* player = input.playerList.Find(&networking::BattleV2Player::groupIndex, groupIndex);
    return {.clubName = player ? BattleTexts::Localize(player->name) : ""};
}

void SortByTime(List<InGameGoalInfo>& goals) {
    goals.Sort([](const InGameGoalInfo& a, const InGameGoalInfo& b) {
        return std::tie(a.goalMinute, a.goalSecond) < std::tie(b.goalMinute, b.goalSecond);
    });
}

}  // namespace

// The lists are taken by value, so sorting them leaves the caller's lists alone. With three goals
// against one there are three rows, and the enemy column is empty in the last two.
List<InGameGoalScrollRowData> InGameGoalScrollRowData::CreateList(List<InGameGoalInfo> playerGoals,
                                                                  List<InGameGoalInfo> enemyGoals) {
    SortByTime(playerGoals);
    SortByTime(enemyGoals);
    List<InGameGoalScrollRowData> rows(std::max(playerGoals.size(), enemyGoals.size()));
    for (int32_t i = 0; i < playerGoals.Count(); ++i) rows[i].playerGoal = playerGoals[i];
    for (int32_t i = 0; i < enemyGoals.Count(); ++i) rows[i].enemyGoal = enemyGoals[i];
    return rows;
}

namespace segment_display {

SegmentGoalList CreateGoalList(const in_games::LogParse& segmentLog, const BattleV2ClientData& segmentBattleData,
                               TeamSide playerSide) {
    SegmentGoalList goals{.playerGoals = List<InGameGoalInfo>::Empty(), .enemyGoals = List<InGameGoalInfo>::Empty()};
    for (const in_games::BattleLogData& entry : segmentLog.logData) {
        // Entries without a digest, and digests of other kinds than goals, are left out.
        if (!entry.DigestLog || entry.DigestLog->Type != in_games::DigestType::Goal) continue;
        const auto& scorer = entry.DigestLog->MainCharacterData;
        // The scorer's CharaId is matched with charaIndex, not with the character's id. The test
        // for a missing scorer sits in the condition: without a scorer nothing is found, the entry
        // is skipped, and `scorer` can be used below.
        auto* character = segmentBattleData.charaList.Find(
            [&](const BattleV2Chara& each) { return scorer && each.charaIndex == scorer->CharaId; });
        if (!character) continue;
        auto* owner = OwnerOf(*character, segmentBattleData);
        Optional<std::string> name;
        // The short name is optional. Without the function, or if it returns nothing, the name
        // from the battle data is localized instead.
        if (BattleTexts::shortNameKey) name = BattleTexts::shortNameKey(character->mCharaId);
        (scorer->Side == playerSide ? goals.playerGoals : goals.enemyGoals)
            .Add({.characterName = BattleTexts::Localize(name ? *name : character->name),
                  .ownerUserName = owner ? owner->name : "",
                  .ownerUserType = owner ? owner->playerType : 0,
                  .goalMinute = entry.ElapsedMatchMinute,
                  .goalSecond = entry.ElapsedMatchSecond});
    }
    return goals;
}

InGameMatchTeamInfo CreateTeamInfo(const BattleV2ClientData& battleData, TeamSide playerSide) {
    TeamSide enemySide = playerSide == TeamSide::Left ? TeamSide::Right : TeamSide::Left;
    return {.playerTeam = ClubOf(battleData, playerSide), .enemyTeam = ClubOf(battleData, enemySide)};
}

// A computer player gets the localized word for one, whatever name the data has for him. Other
// names are returned unchanged.
std::string ResolvePlayerDisplayName(const std::string& userName, int64_t userType) {
    bool isComputer = userType == static_cast<int64_t>(in_games::PlayerType::NPC);
    return isComputer ? Texts().CommonNoun().PlayerTypeNpc() : userName;
}

std::string TimeOf(const Optional<InGameGoalInfo>& goal) {
    // Both parts have at least two digits, so minute 7 and second 5 give "07:05".
    return goal ? Format("{0:D2}:{1:D2}", goal->goalMinute, goal->goalSecond) : "";
}

std::string ScorerOf(const Optional<InGameGoalInfo>& goal) {
    if (!goal) return "";
    std::string owner = ResolvePlayerDisplayName(goal->ownerUserName, goal->ownerUserType);
    // Without an owner's name the scorer stands alone, which avoids a pattern with an empty part.
    if (owner.empty()) return goal->characterName;
    return Format(Texts().InGameSingleBattle().HighlightLogPlayerOfOwner(), goal->characterName, owner);
}

}  // namespace segment_display
}  // namespace engine_core::pages
