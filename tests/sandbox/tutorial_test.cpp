/*
 * Checks what the server does when a new player reports finished steps of the tutorial: how long
 * he may change his name, which gifts he gets and what a repeated request returns. The fixture
 * logs a newcomer in before each test, and the tests then send requests and read the player's data
 * back. The last test needs no server and works on the stored players directly.
 */
#include "sandbox/tutorial.h"

#include "sandbox/possessions.h"
#include "tests/sandbox/test_client.h"

using namespace sandbox;
using namespace engine_core::networking;
using testing::StartsWith;

namespace {

struct Newcomer : testing::Test {
    Newcomer() { client.LogIn(); }
    UserGetDataAPIResponse Data() { return client.Ask<UserGetDataAPIResponse>("user/getData"); }
    // A player without a row for these points has 0 of them. The list is kept in a variable
    // because the answer it comes from is gone after that statement, while own points into the
    // list.
    int64_t Points(int64_t pointId) {
        const auto points = Data().itemContainer->point;
        const auto* own = points.Find(&NativeApiPoint::mPointId, pointId);
        return own ? own->value : 0;
    }
    // The steps are a JSON array as text, such as "[700, 1000]", and go into the request without
    // quotes.
    void Finish(const std::string& steps) {
        client.Call("user/saveFinishedTutorial", R"({"tutorialNumberList":)" + steps + "}");
    }

    // Has to stand before the client, which is built from it. Members are built in the order of
    // their declaration, and the login in the constructor runs after both.
    Server server{{.beginner = Beginner::Newcomer}};
    Client client{server};
};

constexpr int64_t Mateo = 10020001, Gems = 1;

// If a player closes the game before he has answered the next question, he is asked for his name again.
TEST_F(Newcomer, TellsHisNameUntilHeHasGoneOn) {
    EXPECT_THAT(Data().user.finishedTutorialNumberList, testing::IsEmpty());
    for (const char* name : {"Ann", "Anna"}) {
        auto reply = client.Ask<UserInitializeAPIResponse>("user/initialize",
                                                           R"({"mIconId":1,"name":")" + std::string(name) + "\"}");
        EXPECT_EQ(reply.name, name);
    }
    // Until step 1 is finished, each name replaces the one before. From then on, the request is
    // refused.
    Finish("[1]");
    EXPECT_THAT(client.Call("user/initialize", R"({"mIconId":1,"name":"Bea"})"),
                Refused("That has already been done."));
}

TEST_F(Newcomer, GetsEachGiftOnce) {
    // Both amounts are taken before the loop, so they show the sum of both rounds. The second
    // round reports the same steps and must add nothing: there is one more character and 150 more
    // gems, not two and 300.
    const int64_t gems = Points(Gems);
    const int32_t before = Data().itemContainer->charaVariable.Count();
    for (int32_t i = 0; i < 2; ++i) {
        Finish("[700, 1000, 4711]");
        const auto data = Data();
        EXPECT_EQ(data.itemContainer->charaVariable.Count(), before + 1);
        EXPECT_EQ(data.itemContainer->charaVariable.Last().mCharaId, Mateo);
        // The number 4711 is left out of the list, while the other two are stored once each in
        // spite of the second round.
        EXPECT_THAT(data.user.finishedTutorialNumberList, testing::ElementsAre(700, 1000));
        EXPECT_EQ(Points(Gems), gems + 150);
    }
    // The tutorial's own match can't be played here.
    EXPECT_THAT(client.Call("hunt/start", R"({"mHuntTimetableId":99999,"mHuntEnemyId":999991})"), StartsWith("code 2"));
    EXPECT_THAT(client.Call("chara/pieceToCharaForTutorial", R"({"mCharaId":10020002})"),
                Refused("It can't be enhanced that far."));
}

// The answer got lost. If the character in it didn't come again, the first team would lack him.
TEST_F(Newcomer, GetsALostAnswerAgain) {
    auto skip = [&] { return client.Call("user/saveFinishedTutorial", R"({"tutorialNumberList":[700]})"); };
    const std::string answer = skip();
    EXPECT_THAT(answer, testing::HasSubstr(std::to_string(Mateo)));
    client.isRetry = true;
    // The whole text has to be equal, with the new character in it, although the step was already
    // finished by the first request.
    EXPECT_EQ(skip(), answer);
}

// Both players have finished step 1, and their lists differ in Beginner::Newcomer alone.
// SpareTutorial marks the tutorial as skipped for the first player, without giving him another
// trained character, and leaves the newcomer in it.
TEST(Tutorial, IsNothingForWhoHasBeenHereLonger) {
    Players players("");
    Player& player = players.Create();
    player.Edit<Profile>().user.finishedTutorialNumberList = {1};
    const int32_t trained = player.Get<TrainedCharacters>().trainedCharacters.Count();
    SpareTutorial(player);
    EXPECT_TRUE(HasFinished(player, FirstTutorialStep::SkippedTutorial));
    EXPECT_EQ(player.Get<TrainedCharacters>().trainedCharacters.Count(), trained);

    Players newcomers("", Beginner::Newcomer);
    Player& newcomer = newcomers.Create();
    newcomer.Edit<Profile>().user.finishedTutorialNumberList = {1};
    SpareTutorial(newcomer);
    EXPECT_FALSE(HasFinished(newcomer, FirstTutorialStep::SkippedTutorial));
}

}  // namespace
