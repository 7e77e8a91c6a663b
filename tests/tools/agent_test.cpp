#include "tools/qa_agent/agent.h"

#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/render/screen.h"
#include "platform/ui/canvas.h"
#include "platform/ui/input.h"
#include "platform/ui/pointers.h"
#include "platform/ui/scroll_view.h"
#include "tests/app/played_game.h"
#include "tools/qa_agent/data_sender.h"
#include "tools/qa_agent/driver.h"
#include "tools/qa_agent/fingers.h"
#include "tools/qa_agent/local_datagrams.h"
#include "tools/qa_agent/queries.h"
#include "tools/qa_agent/scene_names.h"

namespace tools::qa_agent {
namespace {

// The game and the program that plays it are in one process, with a real connection between them.
class DrivenGame : public app::PlayedGame {
protected:
    DrivenGame() : PlayedGame({.beginner = sandbox::Beginner::Veteran}) {}
    ~DrivenGame() override {
        if (driver) driver->Close();
        Frame();
        Screen::Close();
    }
    void Meet() {
        driver = New<Driver>(folder, folder, 0);
        driver->patience = tour->patience;
        agent.emplace(folder, driver->Port());
    }
    std::string Drive(const std::string& command) {
        Task<std::string> task = driver->Run(command);
        while (!task.IsDone()) Frame();
        if (task.Failure() && Screen::GetWindow()) Screen::SavePicture(testing::TempDir() + "driver_stuck.png");
        return task.Result();
    }
    static void Wait(double seconds) {
        for (double end = Clock::RealTime() + seconds; Clock::RealTime() < end;) Frame();
    }

    std::string folder = folders.Path("driven");
    Ref<Driver> driver;
    std::optional<Agent> agent;
};

TEST_F(DrivenGame, IsPlayedByAScriptFromTheLoginToAScore) {
    Screen::Open({.title = "Driven", .width = 540, .height = 960});
    language = engine_core::localizations::SupportedLanguage::en;
    // The frames are longer than the real time that passes, so a request would end too early.
    StartGame();
    framework::APIManager::Instance().Setting().timeoutSecond = 600;
    Meet();
    Drive("home");
    EXPECT_FALSE(Drive("text HomePage/Club/Name").empty());
    EXPECT_NE(Drive("list").find("/HomePage/Play/Match"), std::string::npos);
    Drive("tap HomePage/Match");
    Drive("see VersusEnemySelectionMatchGroupPage/Item");
    // A listed path means exactly this object. A part of it means the last one that matches, or the one with the given
    // number.
    List<std::string> listed = Split(Drive("list"), "\n");
    const std::string* first = listed.Find([](const std::string& path) { return path.ends_with("/Item"); });
    ASSERT_TRUE(first);
    EXPECT_EQ(FindObject(*first), FindObject("VersusEnemySelectionMatchGroupPage/Item#0"));
    EXPECT_NE(FindObject(*first), FindObject("VersusEnemySelectionMatchGroupPage/Item"));
    Drive("tap VersusEnemySelectionMatchGroupPage/Item#2");
    Drive("tap VersusEnemyRegularMatchGroupPage/Teams/Item");
    Drive("tap FormationTeamConfirmPage/Start/Play");
    Drive("tap InGameSingleBattleStartPage/KickOff");
    Drive("tap InGameSingleBattleProcessPage/Footer/Skip");
    Drive("tap SystemConfirmationModal/Second");
    EXPECT_EQ(Drive("text InGameBattleResultPage/Score/Player/Name"), "Rookie Coach");
    EXPECT_NE(Drive("text InGameBattleResultPage/PlayerScore/Digit"), "");
    Drive("picture score.png");
    EXPECT_GT(Files::Size(Files::Join(folder, "score.png")), 10'000);
    driver->patience = 0.5;
    EXPECT_THROW(Drive("tap NobodyIsCalledSo"), InvalidOperationError);
}

TEST_F(DrivenGame, ObeysNobodyWhoKnowsNoSecret) {
    StartGame();
    driver = New<Driver>(folder, folder, 0);
    driver->patience = 3;
    // The token belongs to another game.
    agent.emplace(Files::Join(folder, "other"), driver->Port());
    Files::Write(Files::Join(folder, AgentToken::FileName), "0123");
    EXPECT_THROW(Drive("list"), InvalidOperationError);
    agent.reset();

    // Without a secret, nobody can connect.
    Files::Delete(Files::Join(folder, AgentToken::FileName));
    CancellationSource stranger;
    Detach(ConnectToTool(driver->Port(), "", RegisterQueries, stranger.Token()));
    EXPECT_THROW(Drive("list"), InvalidOperationError);
    stranger.Cancel();

    // Another program is between the two, and passes everything on.
    LocalListener between(0);
    agent.emplace(folder, between.Port());
    LocalSocket game, tool;
    Task<std::string> list = driver->Run("list");
    while (!list.IsDone()) {
        if (auto accepted = between.Accept()) {
            game = std::move(*accepted);
            tool = LocalSocket::ConnectTo(driver->Port());
        }
        game.Move();
        tool.Move();
        tool.Send(std::exchange(game.Received(), {}));
        game.Send(std::exchange(tool.Received(), {}));
        Frame();
    }
    EXPECT_THROW(list.Result(), InvalidOperationError);
    agent.reset();
    EXPECT_FALSE(Files::Exists(Files::Join(folder, AgentToken::FileName)));
}

TEST_F(DrivenGame, PlaysOnWhenItsDriverDiesWithAFingerDown) {
    BeginAtHome();
    Meet();
    Drive("see HomePage/Match");
    Drive("list");
    Task<std::string> hold = driver->Run("hold HomePage/Match");
    while (!Fingers::AreDown()) Frame();
    driver->Close();
    while (!hold.IsDone()) Frame();
    Wait(0.3);
    EXPECT_FALSE(Fingers::AreDown());
    EXPECT_TRUE(Pointers::Touches().IsEmpty());
    Tap("HomePage/Match");
    See("VersusEnemySelectionMatchGroupPage");

    // The player disconnects another tool, which then stays disconnected.
    agent.reset();
    Meet();
    Drive("list");
    Input::Add({.kind = WindowEvent::Kind::KeyDown, .key = "F1"});
    driver->patience = 2;
    EXPECT_THROW(Drive("list"), InvalidOperationError);
}

TEST_F(DrivenGame, IsOneOfSeveral) {
    auto server = New<RpcServer>(0, [] { return "secret"; });
    std::array<int32_t, 2> heard = {};
    auto join = [&](int32_t which) {
        auto link =
            ConnectToTool(server->Port(), "secret",
                          [&heard, which](RpcLink& link) {
                              link.Register<void, int32_t>(
                                  Rpc::Heartbeat, [&heard, which](const int32_t& value) { heard[which] += value; });
                              link.Register<int32_t, Void>(Rpc::FindGameObject, [which](const Void&) { return which; });
                          },
                          {});
        while (!link.IsDone()) Frame();
        return link.Result();
    };
    Ref<RpcLink> first = join(0), second = join(1);
    Task<int32_t> call = server->Call<int32_t>(1, Rpc::FindGameObject, Void());
    while (!call.IsDone()) Frame();
    EXPECT_EQ(call.Result(), 1);
    server->SendToAll(Rpc::Heartbeat, int32_t(5));
    server->Flush();
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(heard, (std::array<int32_t, 2>{5, 5}));
    first->Close();
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(server->FirstGame()->Ports().second, second->Ports().first);
    EXPECT_THROW(Detach(server->Call<int32_t>(0, Rpc::FindGameObject, Void())), InvalidOperationError);
    server->Close();
}

TEST_F(DrivenGame, TellsItsDriverAndDoesWhatHeNames) {
    Meet();
    std::string heard;
    driver->tell = [&](const std::string& line) { heard += line + "\n"; };
    DataSender::Send("nobody", "hears it");
    bool rains = false;
    DataSender::RegisterInputCommand("rain", [&] { rains = true; });
    Drive("run rain");
    EXPECT_TRUE(rains);
    DataSender::UnregisterInputCommand("rain");
    EXPECT_THROW(Drive("run rain"), InvalidOperationError);
    DataSender::Send("goals", 3);
    DataSender::Send("place", Vector2(1, 2));
    DataSender::Send("done");
    Run(tour->Until("the last line", [&] { return heard.ends_with("done: \n"); }));
    EXPECT_EQ(heard, "goals: 3\nplace: {\"x\":1.0,\"y\":2.0}\ndone: \n");

    // This lists the objects that can be touched now, but couldn't before.
    heard.clear();
    Task<std::string> watch = driver->Run("watch");
    auto canvas = SceneObject::CreateRectangle("Canvas");
    canvas->Add<Canvas>();
    for (const char* name : {"First", "Second"}) {
        auto button = SceneObject::CreateRectangle(name, canvas.get());
        button->Add<Graphic>();
        button->Add<Button>();
        Run(tour->Until(name, [&] { return heard.ends_with(std::string("Canvas/") + name + "\n"); }));
        button->SetActive(false);
    }
    EXPECT_EQ(heard, "Canvas/First\nCanvas/Second\n");
    driver->Close();
    while (!watch.IsDone()) Frame();
}

// Any program can answer the search, but only one that has read the token is trusted.
TEST_F(DrivenGame, FindsItsDriverByATokenAlone) {
    try {
        LocalDatagrams isFree(Const::SearchPort);
    } catch (const InvalidOperationError&) {
        GTEST_SKIP() << "Another tool of this machine answers";
    }
    // No tool has ever connected with this folder.
    folder = Files::Join(folder, "search");
    CancellationSource answers;
    Detach(AnswerSearch(4242, [] { return "secret"; }, answers.Token()));
    auto find = [&](const std::string& secret) { return ResultOf(New<AgentResolver>(folder, secret, 0)->Next({})); };
    EXPECT_EQ(find("secret"), 4242);
    EXPECT_EQ(find("another"), Const::NetworkPort);
    answers.Cancel();
    auto resolver = New<AgentResolver>(folder, "secret", 4001);
    resolver->Remember(4002);
    EXPECT_EQ(ResultOf(resolver->Next({})), 4001);
    EXPECT_EQ(ResultOf(resolver->Next({})), 4002);
}

TEST_F(DrivenGame, RepeatsASwipeOnAnotherScreen) {
    auto canvas = SceneObject::CreateRectangle("Canvas");
    canvas->Add<Canvas>();
    canvas->Add<CanvasScaler>();
    auto view = SceneObject::CreateRectangle("View", canvas.get())->Add<ScrollView>();
    static_cast<RectTransform&>(view->GetTransform()).SetSize({1000, 1500});
    view->Owner().Add<TouchArea>();
    view->inertia = false;
    auto content = SceneObject::CreateRectangle("Content", &view->Owner());
    view->content = static_cast<RectTransform*>(&content->GetTransform());
    view->content->SetSize({1000, 9000});
    view->SetNormalizedPosition({0, 1});
    Meet();
    Drive("see View");

    Task<std::string> record = driver->Run("record swipe.touches");
    Wait(0.2);
    Run(TestPointer::Drag({500, 500}, {500, 1500}, 60));
    std::string file = Files::Join(folder, "swipe.touches");
    while (!Files::Exists(file)) Frame();
    float swiped = view->NormalizedPosition().y;
    EXPECT_LT(swiped, 0.95f);

    view->SetNormalizedPosition({0, 1});
    Device::SetScreen({540, 960});
    for (int i = 0; i < 5; ++i) Frame();
    Drive("replay swipe.touches");
    EXPECT_NEAR(view->NormalizedPosition().y, swiped, 0.01f);
    driver->Close();
    while (!record.IsDone()) Frame();
}

}  // namespace
}  // namespace tools::qa_agent
