#include <gmock/gmock.h>

#include <deque>

#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/networking/endpoints/colosseum.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/networking/endpoints/guild.h"
#include "engine_core/networking/endpoints/home.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "sandbox/battle_input.h"
#include "tests/sandbox/new_season.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using platform::TimeSpan;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

namespace {

std::string Club(int64_t id) {
    return R"({"targetGMasterId":)" + std::to_string(id) + "}";
}
std::string Person(int64_t id) {
    return R"({"targetUMasterId":)" + std::to_string(id) + "}";
}

struct SandboxClubs : testing::Test {
    SandboxClubs() {
        BeginSeason(server);
        for (Client* client : {&ann, &ben}) client->LogIn();
    }
    static GuildGuildStatus OwnClub(Client& client) {
        return client.Ask<GuildGetGuildAPIResponse>("guild/getGuild").guild;
    }
    int64_t Found(Client& client, const std::string& more = R"("autoEnrollmentFlg":2)") {
        return client
            .Ask<GuildCreateAPIResponse>("guild/create",
                                         R"({"name":"Night Shift","introduction":"Late.","mGuildEmblemId":7,)"
                                         R"("mGuildPlayStyleId":3,"membersWantedFlg":1,)" +
                                             more + "}")
            .guild.gMasterId;
    }

    Server server;
    Client ann{server}, ben{server};
};

}  // namespace

TEST_F(SandboxClubs, ABeginnerIsInvitedAndGreeted) {
    auto home = ann.Ask<HomeGetDataAPIResponse>("home/getData");
    EXPECT_EQ(home.gMasterId, 0);
    EXPECT_FALSE(home.newestGuildInvitationDate.empty());
    auto invitations = ann.Ask<GuildGetInvitationGuildListAPIResponse>("guild/getInvitationGuildList");
    ASSERT_EQ(invitations.invitationList.Count(), 1);
    EXPECT_EQ(invitations.allowsGuildInvitation, 1);
    int64_t club = invitations.invitationList[0].gMasterId;
    EXPECT_THAT(ben.Call("guild/agreeInvitation", Club(club)), Refused("This invitation has expired."))
        << "It wasn't his";
    for (int i = 0; i < 2; ++i) EXPECT_THAT(ann.Call("guild/agreeInvitation", Club(club)), StartsWith("{"));
    home = ann.Ask<HomeGetDataAPIResponse>("home/getData");
    EXPECT_EQ(home.gMasterId, club);
    EXPECT_TRUE(home.isGuildFirstJoin);
    EXPECT_EQ(home.unViewedGuildChatCount, 1);
    auto chat = ann.Ask<CommunityGetGuildChatAPIResponse>("community/getGuildChat");
    EXPECT_EQ(chat.gChatList.Count(), 1);
    EXPECT_EQ(chat.gActionLogList.Count(), 1);
    home = ann.Ask<HomeGetDataAPIResponse>("home/getData");
    EXPECT_FALSE(home.isGuildFirstJoin);
    EXPECT_EQ(home.unViewedGuildChatCount, 0);

    std::string line =
        R"({"type":1,"body":"Good morning!","lastGChatId":)" + std::to_string(chat.gChatList[0].id) + "}";
    EXPECT_EQ(ann.Ask<CommunitySendGuildChatAPIResponse>("community/sendGuildChat", line).gChatList.Count(), 1);
    server.AddTime({0, 1, 0});
    EXPECT_EQ(ann.Ask<CommunityGetGuildChatAPIResponse>("community/getGuildChat").gChatList.Count(), 3);
    EXPECT_THAT(ann.Call("community/sendGuildChat", R"({"type":2,"body":"16"})"),
                Refused("This message can't be sent."));
    EXPECT_THAT(ann.Call("community/sendGuildChat", R"({"type":2,"body":"1"})"), StartsWith("{"));
    EXPECT_THAT(ben.Call("community/getGuildChat"), Refused("You aren't in a club."));
}

TEST_F(SandboxClubs, AClubLivesByItsPosts) {
    int64_t club = Found(ann);
    EXPECT_EQ(Found(ann), club) << "Asked again it is the same club";
    EXPECT_THAT(ben.Call("guild/create", R"({"name":"Night Shift","mGuildEmblemId":1})"),
                Refused("This name is taken."));
    EXPECT_THAT(ben.Call("guild/create", R"({"name":"\u202EDay Shift","mGuildEmblemId":1})"),
                Refused("This name can't be used."));
    EXPECT_THAT(ben.Call("guild/create", R"({"name":"Day Shift","mGuildEmblemId":101})"),
                Refused("This emblem isn't yours."));
    EXPECT_THAT(ben.Call("guild/join", Club(club)), Refused("This club decides who may join."));
    ben.Call("guild/joinRequest", Club(club));
    EXPECT_EQ(ben.Ask<GuildGetJoinRequestAPIResponse>("guild/getJoinRequest").guildList.Count(), 1);
    server.AddTime({0, 10, 0});
    auto status = OwnClub(ann);
    ASSERT_EQ(status.joinRequestList.Count(), 3) << "Two of the town want to join, too";
    EXPECT_EQ(status.mGuildEmblemIdList.Count(), 30);
    auto ben_ = status.joinRequestList[0];
    std::string request = R"({"gJoinRequestId":)" + std::to_string(ben_.gJoinRequestId) + "}";
    EXPECT_THAT(ben.Call("guild/agreeJoinRequest", request), Refused("You aren't in a club."));
    EXPECT_THAT(ann.Call("guild/agreeJoinRequest", request), StartsWith("{"));
    EXPECT_EQ(OwnClub(ben).gMasterId, club);
    EXPECT_GE(OwnClub(ann).mGuildRankId, status.mGuildRankId) << "Nobody who joins lowers it";
    server.AddTime({1, 0, 0});
    ben.Call("home/getData");
    for (const auto& member : OwnClub(ann).guildMemberList)
        EXPECT_GT(member.lastLogin, std::string(member.joinedAt)) << "Both are here right now";
    EXPECT_EQ(ben.Ask<GuildGetJoinRequestAPIResponse>("guild/getJoinRequest").guildList.Count(), 0);

    int64_t annId = status.guildMemberList[0].uMasterId, benId = ben_.uMasterId;
    auto role = [](int64_t target, int64_t post) {
        return R"({"mGuildRoleId":)" + std::to_string(post) + R"(,"targetUMasterId":)" + std::to_string(target) + "}";
    };
    for (const char* path : {"guild/kick", "guild/dissolute", "guild/edit", "guild/sendInvitation"})
        EXPECT_THAT(ben.Call(path, Person(annId)), Refused("Your role doesn't allow that.")) << path;
    EXPECT_THAT(ben.Call("guild/updateRole", role(benId, 1)), Refused("Your role doesn't allow that."));
    EXPECT_THAT(ann.Call("guild/withdraw"), Refused("The Master can't leave. Hand over your role first."));
    EXPECT_THAT(ann.Call("guild/updateRole", role(benId, 2)), StartsWith("{"));
    EXPECT_THAT(ben.Call("guild/searchInvitationUser"), StartsWith("{"));
    EXPECT_THAT(ann.Call("guild/updateRole", role(benId, 1)), StartsWith("{"));
    EXPECT_THAT(ann.Call("guild/kick", Person(benId)), Refused("Your role doesn't allow that."))
        << "She has handed on her post";
    EXPECT_THAT(ann.Call("guild/withdraw"), StartsWith("{"));
    EXPECT_EQ(OwnClub(ann).gMasterId, 0);
    // If the head of a club deletes his account, another member takes over.
    EXPECT_THAT(ann.Call("guild/joinRequest", Club(club)), StartsWith("{"));
    auto requests = OwnClub(ben).joinRequestList;
    ben.Call("guild/agreeJoinRequest", R"({"gJoinRequestId":)" + std::to_string(requests.Last().gJoinRequestId) + "}");
    ben.Call("user/withdraw");
    EXPECT_EQ(OwnClub(ann).guildMemberList.Count(), 1);
    EXPECT_EQ(OwnClub(ann).guildMemberList[0].mGuildRoleId, 1);
    EXPECT_THAT(ann.Call("guild/dissolute"), StartsWith("{"));
    EXPECT_THAT(ann.Call("guild/getGuild", R"({"gMasterId":)" + std::to_string(club) + "}"),
                Refused("This club doesn't exist anymore."));
}

TEST_F(SandboxClubs, AFullClubHoldsUpNobody) {
    constexpr int32_t MostMembers = 30;
    const std::string club = Club(Found(ann, R"("autoEnrollmentFlg":1)"));
    std::deque<Client> others;
    while (std::ssize(others) + 1 < MostMembers) {
        others.emplace_back(server).LogIn();
        ASSERT_THAT(others.back().Call("guild/join", club), StartsWith("{"));
    }
    // By now, two people of the town want to join the club, but there is only room for one.
    server.AddTime({0, 3, 0});
    ASSERT_THAT(others.back().Call("guild/withdraw"), StartsWith("{"));
    for (Client* client : {&ann, &ben}) EXPECT_THAT(client->Call("home/getData"), StartsWith("{"));
    EXPECT_EQ(OwnClub(ann).guildMemberList.Count(), MostMembers);
    const char* withRoom = R"({"name":"Night Shift","membersWantedFlg":1})";
    EXPECT_TRUE(ann.Ask<GuildSearchGuildAPIResponse>("guild/searchGuild", withRoom).guildList.IsEmpty());
}

TEST_F(SandboxClubs, NothingOfADissolvedClubIsLeftToTheNextOne) {
    const int64_t club = Found(ann);
    auto current = [](Client& client) {
        return client
            .Ask<BattleReserveFormationGetMatchInfoByEventInfoAPIResponse>(
                "battle-reserve-formation/getMatchInfoByEventInfo")
            .matchInfo;
    };
    const int64_t player = ann.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->charaVariable.Last().id;
    const std::string sell = R"({"idList":[)" + std::to_string(player) + "]}";
    ASSERT_THAT(
        ann.Call("battle-reserve-formation/editDeckMember",
                 R"({"operationType":1,"memberTableType":2,"slotIndex":11,"id":)" +
                     std::to_string(current(ann).matchHeader.id) + R"(,"masterId":)" + std::to_string(player) + "}"),
        StartsWith("{"));
    ASSERT_THAT(ann.Call("chara-variable/sell", sell), Refused("It's locked or in a team, so you can't let it go."));
    ASSERT_THAT(ann.Call("guild/dissolute"), StartsWith("{"));
    EXPECT_GT(Found(ben), club);
    const auto match = current(ben);
    for (const auto& place : match.memberDeckList[0].slotList) EXPECT_NE(place.charaVariable.id, player);
    EXPECT_THAT(ann.Call("chara-variable/sell", sell), StartsWith("{"));
}

TEST_F(SandboxClubs, ThoseWithAPostPrepareBattlesForFlags) {
    int64_t club = Found(ann, R"("autoEnrollmentFlg":1)");
    EXPECT_THAT(ben.Call("guild/join", Club(club)), StartsWith("{"));
    const std::string path = "guild-battle-flag-defense/",
                      benId = std::to_string(OwnClub(ben).guildMemberList[1].uMasterId);
    const std::string defence = R"({"beginFormationList":[{"uMasterId":)" + benId + R"(,"position":1}]})";
    const std::string role = R"({"uMasterId":)" + benId + R"(,"mGuildBattleRoleId":3})";
    EXPECT_THAT(ben.Call(path + "editBeginFormation", defence), Refused("Your role doesn't allow that."));
    EXPECT_THAT(ann.Call(path + "editBeginFormation", defence), StartsWith("{"));
    EXPECT_THAT(ann.Call(path + "appointGuildBattleRole", role), StartsWith("{"));
    EXPECT_THAT(ann.Call(path + "selectGChara", R"({"gCharaId":4})"), Refused("That can't be done."));
    auto prepared = [&] { return ann.Ask<GuildGetGuildAPIResponse>("guild/getGuild").guildBattleFlagDefenseStatus; };
    EXPECT_EQ(prepared().memberStatusList[1].position, 1);
    EXPECT_EQ(prepared().memberStatusList[1].mGuildBattleRoleId, 3);
    EXPECT_THAT(ben.Call("guild/withdraw"), StartsWith("{"));
    EXPECT_EQ(prepared().memberStatusList.Count(), 1);
}

TEST_F(SandboxClubs, ClubsAndPeopleAreFoundByTheirWishes) {
    auto find = [&](const std::string& form) {
        return ann.Ask<GuildSearchGuildAPIResponse>("guild/searchGuild", form).guildList.Count();
    };
    EXPECT_EQ(find("{}"), 24);
    EXPECT_EQ(find(R"({"name":"gULL"})"), 1) << "Capitals don't matter";
    int32_t open = find(R"({"membersWantedFlg":1})");
    EXPECT_LT(open, 24);
    EXPECT_EQ(find(R"({"membersWantedFlg":2})"), 24 - open);
    EXPECT_EQ(find(R"({"numberOfPeopleFrom":8})") + find(R"({"numberOfPeopleTo":7})"), 24);
    EXPECT_GT(find(R"({"mGuildRankIdTo":2})"), 0);
    EXPECT_LT(find(R"({"mGuildRankIdTo":2})"), 24);

    ben.Call("guild/create", R"({"name":"<b>%s{0}","mGuildEmblemId":3})");
    EXPECT_EQ(find(R"({"name":"<b>%s{0}"})"), 1);
    Found(ann);
    auto people = ann.Ask<GuildSearchInvitationUserAPIResponse>("guild/searchInvitationUser").userList;
    EXPECT_GE(people.Count(), 12);
    std::string ids;
    for (const auto& person : people) ids += std::to_string(person.uMasterId) + ",";
    std::string post = R"({"message":"Play!","targetUMasterIdListStr":")" + ids + R"(77"})";
    EXPECT_EQ(ann.Ask<GuildSendInvitationAPIResponse>("guild/sendInvitation", post).successCount, people.Count());
    EXPECT_EQ(ann.Ask<GuildSearchInvitationUserAPIResponse>("guild/searchInvitationUser").userList.Count(), 0);
    server.AddTime({0, 5, 0});
    EXPECT_GT(OwnClub(ann).guildMemberList.Count(), 3) << "Some accept after a while";
}

TEST_F(SandboxClubs, TheirKitsAreForTheFieldAndTheGoal) {
    Found(ann);
    auto match = ann.Ask<BattleReserveFormationGetMatchInfoByEventInfoAPIResponse>(
                        "battle-reserve-formation/getMatchInfoByEventInfo")
                     .matchInfo;
    auto wear = [&](const std::string& kits) {
        return ann.Call("battle-reserve-formation/editDeckMember", R"({"operationType":11,"id":)" +
                                                                       std::to_string(match.matchHeader.id) +
                                                                       R"(,"mDeckSkinIdList":[)" + kits + "]}");
    };
    for (const char* wrong : {"21,11", "11,12", "11", "11,99"}) EXPECT_THAT(wear(wrong), StartsWith("code 2000"));
    EXPECT_THAT(wear("12,22"), StartsWith("{"));
}

TEST_F(SandboxClubs, ASeasonIsPlayedTogether) {
    const int64_t club = 1001;  // this club is strong enough to score
    for (Client* client : {&ann, &ben}) ASSERT_THAT(client->Call("guild/join", Club(club)), StartsWith("{"));
    auto board = [](Client& client) {
        return client.Ask<ColosseumGetGroupLeagueBoardAPIResponse>("colosseum/getGroupLeagueBoard").boardInfo;
    };
    auto current = [](Client& client) {
        return client
            .Ask<BattleReserveFormationGetMatchInfoByEventInfoAPIResponse>(
                "battle-reserve-formation/getMatchInfoByEventInfo")
            .matchInfo;
    };
    EXPECT_EQ(board(ann).groupStatusDetailList.Count(), 8);
    EXPECT_EQ(board(ann).todayMatchList.Count(), 3);
    auto match = current(ann);
    EXPECT_EQ(match.progress, 1);
    ASSERT_EQ(match.memberDeckList.Count(), 1) << "Nobody knows the other team yet";
    ASSERT_EQ(match.memberDeckList[0].slotList.Count(), 18);

    // Both members add the best players of their teams.
    auto edit = [&](Client& client, const std::string& more) {
        return client.Call("battle-reserve-formation/editDeckMember",
                           R"({"id":)" + std::to_string(match.matchHeader.id) + "," + more + "}");
    };
    auto characters = ann.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->charaVariable;
    ASSERT_GE(characters.Count(), 11);
    auto enter = [&](int32_t character, int64_t slot) {
        return edit(ann, R"("operationType":1,"memberTableType":2,"masterId":)" +
                             std::to_string(characters[character].id) + R"(,"slotIndex":)" + std::to_string(slot));
    };
    int32_t free = match.memberDeckList[0].slotList.FindIndex(
        [](const auto& slot) { return !slot.isFilled && slot.slotIndex >= 11; });
    ASSERT_GE(free, 0);
    EXPECT_THAT(enter(3, free), StartsWith("{"));
    EXPECT_THAT(enter(3, free + 1), StartsWith("code 2000")) << "Nobody plays twice";
    EXPECT_THAT(edit(ben, R"("operationType":3,"slotIndex":)" + std::to_string(free)), StartsWith("code 2000"));
    EXPECT_THAT(edit(ben, R"("operationType":11,"optionId":2)"), StartsWith("code 2000")) << "He manages nothing";

    server.AddTime({4, 2, 0});
    EXPECT_EQ(current(ben).progress, 3);
    EXPECT_EQ(current(ben).matchHeader.result, 99);
    EXPECT_EQ(current(ben).memberDeckList.Count(), 2);
    EXPECT_THAT(edit(ann, R"("operationType":3,"slotIndex":12)"), Refused("Entry has closed."));
    server.AddTime({0, 9, 0});
    auto history = ann.Ask<ColosseumGetGroupLeagueMatchHistoryAPIResponse>("colosseum/getGroupLeagueMatchHistory")
                       .matchHistoryInfo.matchHistoryList;
    ASSERT_EQ(history.Count(), 1);
    EXPECT_EQ(board(ann).groupStatusDetailSelf.score, board(ben).groupStatusDetailSelf.score);
    EXPECT_EQ(board(ann).todayMatchList[0].result, history[0].result);
    auto played =
        ben.Ask<BattleReserveFormationGetMatchInfoAPIResponse>("battle-reserve-formation/getMatchInfo",
                                                               R"({"id":)" + std::to_string(match.matchHeader.id) + "}")
            .matchInfo;
    EXPECT_EQ(played.progress, 5);
    EXPECT_EQ(played.matchHeader.result, history[0].result);
    // A recording leads to the same score that the result shows.
    for (const auto& half : played.matchLineupList) {
        auto recording = ben.Ask<BattleReserveFormationGetBattlePreviewDataFromLogAPIResponse>(
            "battle-reserve-formation/getBattlePreviewDataFromLog", R"({"id":)" + std::to_string(half.previewId) + "}");
        auto input =
            platform::ReadJson<BattleV2ClientData>(platform::DecompressGzip(platform::FromBase64(recording.srcData)));
        auto [left, right] = PlayToTheEnd(input);
        if (recording.previewIndex == 1) std::swap(left, right);
        EXPECT_EQ(std::pair(left, right), std::pair(half.pointGet, half.pointLost));
    }

    // Goes on through the day of the playoffs to the next season. In the mornings, members talk about the players who
    // have scored.
    int32_t praises = 0;
    for (int day = 0; day < 7; ++day) {
        server.AddTime({day == 0 ? 12 : 24, 0, 0});
        for (const auto& line : ann.Ask<CommunityGetGuildChatAPIResponse>("community/getGuildChat").gChatList)
            praises += line.message.find("goal from last night") != std::string::npos ||
                       line.message.starts_with("Here's to ");
    }
    EXPECT_GE(praises, 3);
    auto home = [&] { return ann.Ask<HomeGetDataAPIResponse>("home/getData"); };
    auto league = *home().colosseum;
    ASSERT_EQ(league.userSeasonStatusList.Count(), 1);
    auto status = league.userSeasonStatusList[0];
    EXPECT_EQ(status.winCount + status.loseCount + status.drawCount, 21);
    EXPECT_EQ(league.unreadList.Count(), 1);
    bool playsOn = status.groupSeasonStatus.shiftMatchInfo.sColosseumGroupStatusId > 0;
    EXPECT_EQ(status.gradeAfter == 0, playsOn);
    EXPECT_EQ(playsOn, status.ranking <= 2);
    EXPECT_EQ(league.battleScheduleList[0].scheduleList.Count(), playsOn ? 24 : 21);
    ann.Call("colosseum/readFinishedList",
             R"({"sColosseumEventIdList":[)" + std::to_string(status.sColosseumEventId) + "]}");
    EXPECT_EQ(home().colosseum->unreadList.Count(), 0);
    auto gifts = ben.Ask<HomeGetDataAPIResponse>("home/getData").unreceivedGiftCount;
    server.AddTime({24, 0, 0});
    league = *home().colosseum;
    EXPECT_EQ(league.userSeasonStatusList[0].sColosseumEventId, status.sColosseumEventId + 1);
    EXPECT_EQ(league.unreadList.Count(), playsOn);
    EXPECT_EQ(league.userSeasonStatusList[0].ranking, 0);
    EXPECT_GT(gifts, 1);
    auto past = ben.Ask<ColosseumGetGuildSeasonStatusPastListAPIResponse>("colosseum/getGuildSeasonStatusPastList")
                    .groupSeasonHistoryList;
    EXPECT_EQ(past[0].scoreRanking, status.ranking);
}

// A season's result is announced on its eighth day, when its matches are over.
TEST_F(SandboxClubs, TheResultOfASeasonBelongsToWhoWasThere) {
    auto open = ann.Ask<GuildSearchGuildAPIResponse>("guild/searchGuild", R"({"autoEnrollmentFlg":1})").guildList;
    ASSERT_GE(open.Count(), 2);
    ASSERT_THAT(ben.Call("guild/join", Club(open[0].gMasterId)), StartsWith("{"));
    server.AddTime({7 * 24, 0, 0});
    ASSERT_THAT(ann.Call("guild/join", Club(open[1].gMasterId)), StartsWith("{"));
    auto results = [](Client& client) {
        return client.Ask<HomeGetDataAPIResponse>("home/getData").colosseum->unreadList.Count();
    };
    EXPECT_EQ(results(ben), 1);
    EXPECT_EQ(results(ann), 0);
}

// New clubs can join in the middle of a season, and may have too few players for a match.
TEST_F(SandboxClubs, MatchesOfFormerClubsCanStillBeLookedAt) {
    Client eve{server};
    eve.LogIn();
    auto hosts = eve.Ask<GuildGetInvitationGuildListAPIResponse>("guild/getInvitationGuildList").invitationList;
    ASSERT_THAT(eve.Call("guild/agreeInvitation", Club(hosts[0].gMasterId)), StartsWith("{"));
    server.AddTime({3 * 24, 0, 0});
    Found(ann);
    ben.Call("guild/create", R"({"name":"Day Shift","introduction":"!","mGuildEmblemId":1,"autoEnrollmentFlg":2})");
    auto matchOf = [](Client& client, int64_t id) {
        return client.Call("battle-reserve-formation/getMatchInfo", R"({"id":)" + std::to_string(id) + "}");
    };
    auto historyOf = [](Client& client) {
        return client.Ask<ColosseumGetGroupLeagueMatchHistoryAPIResponse>("colosseum/getGroupLeagueMatchHistory")
            .matchHistoryInfo.matchHistoryList;
    };
    EXPECT_EQ(historyOf(eve).Count(), 9);
    for (const auto& match : historyOf(eve)) EXPECT_THAT(matchOf(eve, match.inGameMatchId), StartsWith("{"));

    // Only the club itself can see its team until entry has closed. Each match has its own time for that.
    auto today = eve.Ask<ColosseumGetGroupLeagueBoardAPIResponse>("colosseum/getGroupLeagueBoard").boardInfo;
    ASSERT_EQ(today.todayMatchList.Count(), 3);
    EXPECT_THAT(matchOf(eve, today.todayMatchList[0].inGameMatchId), HasSubstr(R"("isFilled":true)"));
    for (const auto& match : today.todayMatchList) {
        EXPECT_THAT(matchOf(ann, match.inGameMatchId), Not(HasSubstr(R"("isFilled":true)")));
    }
    EXPECT_THAT(eve.Call("battle-reserve-formation/editDeckMember",
                         R"({"operationType":3,"id":)" + std::to_string(today.todayMatchList[2].inGameMatchId) + "}"),
                Refused("Entry has closed."));

    server.AddTime({3 * 24, 0, 0});
    int64_t unplayed = 0;
    for (const auto& match : historyOf(ann)) {
        EXPECT_THAT(matchOf(ann, match.inGameMatchId), StartsWith("{"));
        unplayed += match.opponentName == "Day Shift" && match.result == 13;
    }
    EXPECT_GE(unplayed, 1);
}
