/*
 * Sends requests to a sandbox server as players would and checks which it accepts and what it
 * answers. Accepted requests return JSON, which begins with a brace, and the others are compared
 * with the message of the refusal. The fixture logs in Ann and Ben on one server, so a test can
 * change something as one and look at it as the other. Tests that need a newer or richer player
 * start a second server. Order matters within a test, because each request changes the state that
 * the next one meets.
 */
#include <gmock/gmock.h>

#include "engine_core/networking/endpoints/battle_reserve_formation.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/shop.h"
#include "engine_core/networking/endpoints/training.h"
#include "tests/sandbox/trainer.h"

// Checks the rules that the server decides alone, whatever a client sends.
using namespace sandbox;
using namespace engine_core::networking;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct SandboxRights : testing::Test {
    SandboxRights() {
        for (Client* client : {&ann, &ben}) {
            client->LogIn();
            client->Call("user/initialize", R"({"name":"Coach","gender":1,"mIconId":1})");
        }
        // A snapshot from right after the start. It isn't refreshed, so the tests use it for ids
        // and for the first team, not for what has changed since.
        own = ann.Ask<UserGetDataAPIResponse>("user/getData");
    }
    std::string Ann() const { return R"({"targetUMasterId":)" + std::to_string(own.user.uMasterId) + "}"; }
    // The body that the requests for selling expect, such as {"idList":[7]}.
    static std::string Ids(std::initializer_list<int64_t> ids) {
        return R"({"idList":)" + platform::WriteJson(engine_core::List<int64_t>(ids)) + "}";
    }

    Server server;
    Client ann{server}, ben{server};
    UserGetDataAPIResponse own;
};

}  // namespace

TEST_F(SandboxRights, PlayersLendWhomTheyHaveChosen) {
    const auto& characters = own.itemContainer->chara;
    // The team for lending has a single member, written as its kind and its id. Kind 1 is an
    // untrained character.
    auto lend = [&](int64_t id) {
        DeckEditAPIPost post;
        post.partyNumber = post.useType = 4001;
        post.typeIdList = {{{1, id}}};
        return ann.Call("deck/edit", platform::WriteJson(post));
    };
    // Ben is asked, not Ann, because what counts is what others get to see.
    auto seen = [&] {
        return ben.Ask<UserGetProfileAPIResponse>("user/getProfile", Ann()).user.friendDeckCharaList[0].id;
    };
    const auto* deck = own.deckList.Find(&DeckBase::partyNumber, 4001);
    EXPECT_EQ(DeckBase::GetCharacterUId(deck->memberIdList[0]), seen()) << "He sees whom he lends without a choice";
    EXPECT_THAT(lend(characters[14].id), Refused("That can't be put there.")) << "a scene card";
    // Two characters in turn, so that the second must replace the first both in the profile and in
    // the list of friends.
    for (int32_t place : {5, 8}) {
        const int64_t id = characters[place].id;
        ASSERT_THAT(lend(id), StartsWith("{"));
        EXPECT_EQ(seen(), id);
        ben.Call("community/follow", Ann());
        auto offered = ben.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList").friendCharaList;
        EXPECT_EQ(offered[0].id, id) << "Friends come first, real ones too";
        EXPECT_EQ(offered[0].relationType, 1);
    }
    // This is also true if he follows many people of the town.
    for (int64_t town = 2001; town <= 2012; ++town)
        ben.Call("community/follow", R"({"targetUMasterId":)" + std::to_string(town) + "}");
    // Twelve people of the town and Ann make 13, so nobody he follows is left out and no stranger
    // is added.
    auto offered = ben.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList").friendCharaList;
    EXPECT_EQ(offered.Count(), 13);
    EXPECT_TRUE(offered.Any(&CharaV2FriendLend::uMasterId, own.user.uMasterId));
    // Another character is lent while this one helps. If the training is started again, this one helps again.
    const auto trainees = ben.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->chara;
    TrainingStartAPIPost run;
    run.trainingUCharaId = trainees[9].id;
    run.mTrainingScenarioId = 3;
    run.partyNumber = 1000001;
    run.trainerPartyNumber = 1100001;
    // Character 8 was lent last in the loop above, so Ben may start with it.
    run.friendUCharaId = characters[8].id;
    auto start = [&] { return ben.Call("training/start", platform::WriteJson(run)); };
    ASSERT_THAT(start(), StartsWith("{"));
    ASSERT_THAT(lend(characters[5].id), StartsWith("{"));
    // The training has to end before he can begin again with the same helper. By then Ann lends
    // character 5, so only the earlier start explains why 8 is still accepted.
    ben.Call("training/abort");
    EXPECT_THAT(start(), StartsWith("{"));
    ben.Call("training/abort");
    // Character 4 was never lent, and Ben has never trained with it.
    run.friendUCharaId = characters[4].id;
    EXPECT_THAT(start(), Refused("This character can't be borrowed anymore."));

    for (const auto& lent : ann.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList").friendCharaList)
        EXPECT_NE(lent.uMasterId, own.user.uMasterId) << "Nobody borrows his own";
}

// The town's people lend eleven characters. Whomever he follows, he can borrow each of them.
TEST_F(SandboxRights, SomebodyLendsEachCharacter) {
    constexpr int64_t Town = 2001;
    // The list is checked while he follows nobody, then four and then eight people, as those he
    // follows change who is offered.
    for (int64_t followed = 0; followed < 12; followed += 4) {
        // A set, because several people may lend the same character and only different ones count.
        std::set<int64_t> lent;
        auto offered = ben.Ask<TrainingGetFriendListAPIResponse>("training/getFriendList").friendCharaList;
        for (const auto& each : offered) lent.insert(each.mCharaId);
        EXPECT_EQ(lent.size(), 11) << "He follows " << followed;
        EXPECT_LE(offered.Count(), 20) << "Strangers behind the tenth only come for who is missing";
        for (int64_t place = 11; place < 15; ++place)
            ben.Call("community/follow", R"({"targetUMasterId":)" + std::to_string(Town + followed + place) + "}");
    }
}

TEST_F(SandboxRights, TeamsAreMadeOfTrainedCharactersWithOneCaptain) {
    DeckEditAPIPost good;
    good.partyNumber = 1;
    good.useType = 4;
    good.optionId = 1;
    good.typeIdList = own.deckList[0].memberIdList;
    auto save = [&](const DeckEditAPIPost& post) { return ann.Call("deck/edit", platform::WriteJson(post)); };
    // The team must be accepted unchanged first. Otherwise the refusals below could have another
    // cause than the one field that each copy changes.
    ASSERT_THAT(save(good), StartsWith("{"));
    // Characters and trained characters can have the same ids.
    DeckEditAPIPost mixed = good;
    // The first number of a member is its kind and the second its id. An untrained character is
    // refused even though it is named correctly.
    mixed.typeIdList[0].l[0] = 1;
    mixed.typeIdList[0].l[1] = own.itemContainer->chara[11].id;
    EXPECT_THAT(save(mixed), Refused("That can't be in a team."));
    DeckEditAPIPost captains = good;
    // The fifth number marks the captain. Here every member has it, and a team may have only one.
    for (auto& member : captains.typeIdList) member.l[4] = 1;
    EXPECT_THAT(save(captains), Refused("That can't be in a team."));
    // Other players see the kits and the strategy of a team, so these are checked.
    DeckEditAPIPost dressed = good, planned = good, misplaced = good;
    dressed.mDeckSkinIdList = {11, 21, -1};
    planned.optionValue = 7;
    misplaced.typeIdList[0].l[2] = 99;
    for (const DeckEditAPIPost& post : {dressed, planned})
        EXPECT_THAT(save(post), Refused("This formation or kit isn't yours."));
    EXPECT_THAT(save(misplaced), Refused("That can't be in a team."));
    // The refused teams must have left no trace: Ben can still get the characters of Ann's team
    // for a match.
    EXPECT_THAT(
        ben.Call("pvp-mimic/getBattleData", R"({"opponentUMasterId":)" + std::to_string(own.user.uMasterId) + "}"),
        HasSubstr("charaList"));
}

TEST_F(SandboxRights, NothingGrowsThatHasNotOpened) {
    Server young({.beginner = Beginner::Newcomer});
    Client newcomer(young);
    newcomer.LogIn();
    EXPECT_THAT(ann.Call("player/enhance", R"({"mPlayerEnhanceId":1,"level":1})"),
                Refused("It can't be enhanced that far."));
    // The list is empty, so nothing in it can be the reason for the refusal. Ann sends the same
    // request on the other server and is accepted, so the newcomer's progress decides.
    EXPECT_THAT(newcomer.Call("combination/progressBulk", R"({"mCombinationIdList":[]})"),
                Refused("It can't be unlocked yet."));
    EXPECT_THAT(ann.Call("combination/progressBulk", R"({"mCombinationIdList":[]})"), StartsWith("{"));
}

TEST_F(SandboxRights, WhoPlaysForTheClubStaysWithHisCoach) {
    ASSERT_THAT(ann.Call("guild/join", R"({"targetGMasterId":1001})"), StartsWith("{"));
    constexpr int64_t entry = 1;
    BattleReserveFormationMatchInfo match;
    // The match isn't open for entries at every hour, so time goes on by an hour until it is, for
    // at most two days. The first look comes before any time is added.
    for (int hour = 0; hour < 48 && match.progress != entry; ++hour) {
        if (hour > 0) server.AddTime({1, 0, 0});
        match = ann.Ask<BattleReserveFormationGetMatchInfoByEventInfoAPIResponse>(
                       "battle-reserve-formation/getMatchInfoByEventInfo")
                    .matchInfo;
    }
    ASSERT_EQ(match.progress, entry);
    const auto& places = match.memberDeckList[0].slotList;
    // Looks for a place that is still free, with a slotIndex of 11 or more.
    const int64_t place = places.FindIndex([](const auto& each) { return !each.isFilled && each.slotIndex >= 11; });
    const int64_t player = own.itemContainer->charaVariable.Last().id;
    // Operation 1 enters the player and 3 takes him out again. Both answers bring the changed
    // character, from which a client learns whether he is locked.
    auto edit = [&](int64_t operation) {
        return ann.Ask<BattleReserveFormationEditDeckMemberAPIResponse>(
            "battle-reserve-formation/editDeckMember",
            R"({"id":)" + std::to_string(match.matchHeader.id) + R"(,"operationType":)" + std::to_string(operation) +
                R"(,"memberTableType":2,"masterId":)" + std::to_string(player) + R"(,"slotIndex":)" +
                std::to_string(place) + "}");
    };
    const auto entered = edit(1).itemContainer;
    ASSERT_TRUE(entered);
    // Only the player who was entered comes back, not the whole list of characters.
    ASSERT_EQ(entered->charaVariable.Count(), 1);
    EXPECT_EQ(entered->charaVariable[0].id, player);
    EXPECT_EQ(entered->charaVariable[0].featureLockTypeList.Count(), 1) << "Clients don't offer to let him go";
    // The server must refuse this by itself, since a client could send the request in spite of the
    // lock.
    EXPECT_THAT(ann.Call("chara-variable/sell", Ids({player})),
                Refused("It's locked or in a team, so you can't let it go."));
    EXPECT_EQ(edit(3).itemContainer->charaVariable[0].featureLockTypeList.Count(), 0);
    // He is entered once more, so that it is the passing of time that frees him below and not the
    // removal just tested.
    edit(1);
    // The team is complete now, and characters who have played are free again.
    server.AddTime(platform::TimeSpan(24, 0, 0));
    // No request of Ann's has freed him, so her home has to bring the change. Otherwise her client
    // would go on showing him as locked.
    const auto home = ann.Ask<HomeGetDataAPIResponse>("home/getData").itemContainer;
    ASSERT_TRUE(home);
    ASSERT_EQ(home->charaVariable.Count(), 1);
    EXPECT_EQ(home->charaVariable[0].featureLockTypeList.Count(), 0);
    EXPECT_THAT(ann.Call("chara-variable/sell", Ids({player})), StartsWith("{"));
}

TEST_F(SandboxRights, NobodyPaysForNothing) {
    Server rich({.beginner = Beginner::Veteran});
    Client client(rich);
    client.LogIn();
    const auto pieces = client.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->charaVariableTrainer;
    auto draw = [&](int64_t id) {
        return client.Call("chara-variable-trainer/reLottery", R"({"subNumber":1,"id":)" + std::to_string(id) + "}");
    };
    // Not every piece can be rerolled, so each is tried until one is accepted. That attempt is
    // already a real draw.
    const auto* piece = pieces.Find([&](const auto& each) { return draw(each.id).starts_with("{"); });
    ASSERT_TRUE(piece);
    // Golden skills stay, unless there are no others.
    std::string answer = "{";
    // The loop ends with the first refusal. If 3000 draws didn't lead there, the answer would
    // still begin with a brace and the last check would fail. Each accepted draw has to name the
    // skills it changed.
    for (int32_t i = 0; i < 3000 && answer.starts_with("{"); ++i) {
        answer = draw(piece->id);
        if (answer.starts_with("{")) ASSERT_THAT(answer, HasSubstr(R"("updatedNumberList":[)"));
    }
    EXPECT_THAT(answer, Refused("Its skills can't be rerolled."));
}

TEST_F(SandboxRights, WhoPreparesToMoveIsRewarded) {
    constexpr int64_t mission = 5012;
    auto saved =
        ann.Ask<UserChangeTransferPasswordAPIResponse>("user/changeTransferPassword", R"({"newPassword":"seagull"})");
    // The answer to the request itself must carry the mission, so the client can show the progress
    // without asking again. Exactly one mission may change.
    ASSERT_TRUE(saved.itemContainer);
    ASSERT_EQ(saved.itemContainer->updatedMissionList.Count(), 1);
    EXPECT_EQ(saved.itemContainer->updatedMissionList[0].mDailyMissionId, mission);
    EXPECT_EQ(saved.itemContainer->updatedMissionList[0].progressStatus, 2);
}

// Clients store ids to remember what they have seen, and the league stores those of tired characters. So ids must not
// be used again.
TEST_F(SandboxRights, NobodyInheritsTheNumberOfWhoHasGone) {
    Server rich({.beginner = Beginner::Veteran});
    Client client(rich);
    client.LogIn();
    const auto gear = client.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->charaVariableTrainer;
    // The last piece is sold because its number is the one at risk. If ids went from 1 to 5 and a
    // new one were the highest left plus one, selling 5 would give 5 again.
    const int64_t sold = gear.Last().id;
    ASSERT_THAT(client.Call("chara-variable-trainer/sell", Ids({sold})), HasSubstr(std::to_string(sold)));
    auto bought = client.Ask<ShopBuyStoreAPIResponse>("shop/buyStore", R"({"idList":[102],"countList":[1]})");
    ASSERT_TRUE(bought.itemContainer);
    // Greater and not just different: a new number must lie beyond the one that was given up.
    EXPECT_GT(bought.itemContainer->charaVariableTrainer.First().id, sold);

    Trainer trainer(server);
    const int64_t gone =
        trainer.client.Ask<UserGetDataAPIResponse>("user/getData").itemContainer->charaVariable.Last().id;
    ASSERT_THAT(trainer.client.Call("chara-variable/sell", Ids({gone})), StartsWith("{"));
    // A trained character only gets its id from a finished training, so a whole one is played. The
    // loop also stops after a failed check, as it might never reach the end then.
    trainer.Start();
    while (!trainer.last.IsEndTraining() && !HasFailure()) trainer.Step();
    EXPECT_GT(trainer.last.charaVariable.uCharaVariableId, gone);
}

TEST_F(SandboxRights, TeamsAreShownAsTheyPlay) {
    // Both join the same club, because Ben finds Ann's captain in the list of his club.
    for (Client* client : {&ann, &ben})
        ASSERT_THAT(client->Call("guild/join", R"({"targetGMasterId":1001})"), StartsWith("{"));
    DeckEditAPIPost second;
    second.partyNumber = 2;
    second.useType = 4;
    second.optionId = 1;
    second.typeIdList = own.deckList[0].memberIdList;
    // The same members as in team 1, but the captain is now the first of them. This shows whether
    // the list follows the team that was saved last.
    for (auto& member : second.typeIdList) member.l[4] = 0;
    second.typeIdList[0].l[4] = 1;
    ASSERT_THAT(ann.Call("deck/edit", platform::WriteJson(second)), StartsWith("{"));
    const auto fellows =
        ben.Ask<CharaVariableGetRecommendCharaListAPIResponse>("chara-variable/getRecommendCharaList").guildList;
    const auto* captain = fellows.Find(&CharaVariableRecommendStatus::uMasterId, own.user.uMasterId);
    ASSERT_TRUE(captain);
    EXPECT_EQ(captain->id, second.typeIdList[0].l[1]);
    // The strongest come first.
    EXPECT_TRUE(std::ranges::is_sorted(fellows, std::greater(), [](const auto& each) { return each.combatPower; }));

    // This is also true for a team that isn't selected.
    second.useType = 0;
    // An empty list clears team 2, so its strength becomes "0". Ben then gets a message about
    // their team instead of the members of another one.
    second.typeIdList.Clear();
    EXPECT_EQ(ann.Ask<DeckEditAPIResponse>("deck/edit", platform::WriteJson(second)).deckList[0].combatPower, "0");
    EXPECT_THAT(
        ben.Call("pvp-mimic/getBattleData", R"({"opponentUMasterId":)" + std::to_string(own.user.uMasterId) + "}"),
        HasSubstr("Their team"));
}

TEST_F(SandboxRights, ProfilesTellWhoCanBeInvited) {
    // The question is always about Ann, and the answer depends on who asks.
    auto canInvite = [&](Client& client) {
        return client.Ask<UserGetProfileAPIResponse>("user/getProfile", Ann()).user.canInvitation;
    };
    EXPECT_FALSE(canInvite(ben)) << "He has no club";
    // Founding a club is what gives Ben the right to invite, so only this changes between the two
    // checks.
    ASSERT_THAT(ben.Call("guild/create", R"({"name":"Gulls","mGuildEmblemId":1})"), StartsWith("{"));
    EXPECT_TRUE(canInvite(ben));
    EXPECT_FALSE(canInvite(ann)) << "herself";
    ann.Call("guild/updateUserInvitation", R"({"allowsGuildInvitation":false})");
    EXPECT_FALSE(canInvite(ben));
    // Invitations are allowed again before she joins a club. Otherwise the last refusal could
    // still come from the setting and would say nothing about her membership.
    ann.Call("guild/updateUserInvitation", R"({"allowsGuildInvitation":true})");
    ann.Call("guild/join", R"({"targetGMasterId":1001})");
    EXPECT_FALSE(canInvite(ben));
}
