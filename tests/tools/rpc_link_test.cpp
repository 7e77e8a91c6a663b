#include "tools/qa_agent/rpc_link.h"

#include "platform/loop/frame_loop.h"
#include "platform/objects/scene_object.h"
#include "platform/ui/canvas.h"
#include "platform/ui/input_field.h"
#include "platform/ui/label.h"
#include "tools/qa_agent/queries.h"

namespace tools::qa_agent {
namespace {

// Two connected links that trust each other.
class Linked : public testing::Test {
protected:
    Linked() {
        LocalListener listener(0);
        LocalSocket from = LocalSocket::ConnectTo(listener.Port());
        Optional<LocalSocket> to;
        while (!to) to = listener.Accept();
        while (!from.IsOpen()) from.Move();
        game = New<RpcLink>(std::move(*to));
        tool = New<RpcLink>(std::move(from));
        game->Trust();
        tool->Trust();
    }
    ~Linked() override {
        tool->Close();
        game->Close();
        World::DestroyScene(true);
    }
    template <class T>
    static T Run(const Task<T>& task) {
        while (!task.IsDone()) FrameLoop::RunFrame(0.01);
        return task.Result();
    }
    template <class Result, class Arguments>
    Result Ask(Rpc name, Arguments arguments) {
        return Run(tool->Call<Result>(name, arguments));
    }

    Ref<RpcLink> game, tool;
};

TEST_F(Linked, CallsOfOneNameTakeTurnsAndFailuresStayTheirOwn) {
    game->Register<int32_t, int32_t>(Rpc::Heartbeat, [](const int32_t& value) {
        if (value == 0) throw InvalidOperationError("none");
        return value * 2;
    });
    Task<int32_t> calls[] = {tool->Call<int32_t>(Rpc::Heartbeat, int32_t(1)),
                             tool->Call<int32_t>(Rpc::Heartbeat, int32_t(0)),
                             tool->Call<int32_t>(Rpc::Heartbeat, int32_t(3))};
    CancellationSource source;
    Task<int32_t> givenUp = tool->Call<int32_t>(Rpc::Heartbeat, int32_t(4), source.Token());
    source.Cancel();
    EXPECT_EQ(Run(calls[0]), 2);
    EXPECT_THROW(Run(calls[1]), InvalidOperationError);
    EXPECT_EQ(Run(calls[2]), 6);
    EXPECT_THROW(Run(givenUp), CancelledError);
    // If a reply can't be read, only this call fails.
    game->Register<bool, int32_t>(Rpc::IsEnabledComponent, [](const int32_t&) { return true; });
    EXPECT_THROW(Run(tool->Call<std::string>(Rpc::IsEnabledComponent, int32_t(1))), FormatError);
    EXPECT_TRUE(Ask<bool>(Rpc::IsEnabledComponent, int32_t(1)));

    Task<int32_t> unanswered = tool->Call<int32_t>(Rpc::EndSession, Void());
    game->Close();
    EXPECT_THROW(Run(unanswered), InvalidOperationError);
    EXPECT_FALSE(tool->IsOpen());
}

TEST_F(Linked, ToolsAskForObjectsByNumbers) {
    RegisterQueries(*game);
    auto canvas = SceneObject::CreateRectangle("Canvas");
    canvas->Add<Canvas>();
    auto first = SceneObject::CreateRectangle("First", canvas.get());
    auto deep = SceneObject::CreateRectangle("BtnOk", first.get());
    auto second = SceneObject::CreateRectangle("BtnOk", canvas.get());
    SceneObject::CreateRectangle("MainBtn", canvas.get());
    deep->Add<Label>()->SetText("Yes");
    auto password = second->Add<InputField>();
    password->SetContent(InputField::Content::Password);
    password->SetText("secret");
    FrameLoop::RunFrame(0.01);

    auto root = Ask<int32_t>(Rpc::FindGameObject, FindGameObjectRequest{.Name = "Canvas"});
    ASSERT_NE(root, 0);
    FindGameObjectRequest request = {.Name = "^Btn", .GameObjectInstanceId = root, .IsRegex = true};
    auto found = Ask<List<int32_t>>(Rpc::FindGameObjects, request);
    ASSERT_EQ(found.Count(), 2);
    EXPECT_EQ(Ask<std::string>(Rpc::GetGameObjectPath, found[0]), "Canvas/First/BtnOk");
    EXPECT_EQ(Ask<std::string>(Rpc::GetGameObjectText, found[0]), "Yes");
    request.IsChildrenOnly = true;
    EXPECT_EQ(Ask<int32_t>(Rpc::FindGameObject, request), found[1]);
    // The first pattern would take forever, and the second one isn't valid.
    second->SetName(std::string(60, 'a') + "!");
    request.Name = "^(a+)+$";
    EXPECT_THROW(Ask<int32_t>(Rpc::FindGameObject, request), InvalidOperationError);
    request.Name = "(";
    EXPECT_THROW(Ask<int32_t>(Rpc::FindGameObject, request), InvalidOperationError);

    auto field = Ask<int32_t>(Rpc::GetComponent, GetComponentRequest{found[1], "InputField"});
    EXPECT_EQ(Ask<std::string>(Rpc::GetComponentValue, GetComponentValueRequest{field, "characterLimit"}), "0");
    EXPECT_EQ(Ask<std::string>(Rpc::GetComponentValue, GetComponentValueRequest{field, "text"}), "");

    // The number was given out twice and returned once, so it is still valid.
    Run(tool->Call<void>(Rpc::ReleaseObjectReference, found[1]));
    EXPECT_TRUE(Ask<bool>(Rpc::GetGameObjectActive, found[1]));
    Destroy(first);
    FrameLoop::RunFrame(0.01);
    EXPECT_FALSE(Ask<bool>(Rpc::GetGameObjectActive, found[0]));
    EXPECT_THROW(Ask<std::string>(Rpc::GetGameObjectText, found[0]), InvalidOperationError);
}

}  // namespace
}  // namespace tools::qa_agent
