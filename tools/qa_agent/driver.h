#pragma once

#include "tools/qa_agent/rpc_server.h"

namespace tools::qa_agent {

// Plays a game that has been started with --agent. Objects are called as in the tour: "HomePage/Gifts" is a `Gifts`
// anywhere below a `HomePage`. Each command waits until what it names is there, stands still and can be reached; what
// doesn't come in time is an error that names it.
class Driver : public Object {
public:
    // The game's data folder, and the folder for files that commands name.
    Driver(std::string gameFolder, std::string files, int32_t port = Const::NetworkPort);
    void Close() { server->Close(); }
    int32_t Port() const { return server->Port(); }

    // "tap HomePage/Gifts". What it answers is a text for people.
    Task<std::string> Run(std::string command);

    Task<> Tap(std::string name);
    Task<> Hold(std::string name);
    Task<> Drag(std::string from, std::string to);
    // In place of what the field holds.
    Task<> Type(std::string name, std::string text);
    Task<std::string> Text(std::string name);
    Task<> See(std::string name);
    Task<> Gone(std::string name);
    // The paths of all that can be touched. Each names just that object.
    Task<List<std::string>> Targets();
    // Answers what a new game asks first, closes whatever greets the player, until the home page lies free.
    Task<> ComeHome();
    Task<> SavePicture(std::string file);
    // Until its end: each gesture is in the file as soon as it is over.
    Task<> Record(std::string file);
    Task<> Replay(std::string file);

    static const List<std::string>& Commands();

    // What can be reached now and couldn't before, as long as the game runs.
    Task<> Watch();
    // What the game has given a name.
    Task<> Invoke(std::string name);

    // What comes unasked, a line at a time.
    std::function<void(const std::string&)> tell = [](const std::string&) {};

    // How long to wait for anything, in seconds.
    double patience = 30;

private:
    Task<Ref<RpcLink>> Game();
    std::string WhyThereIsNone() const;
    // In shares of the screen.
    Task<Vector2> Reach(std::string name);
    // Until a new page has come into sight, if one is on its way.
    Task<> Settle();
    // Whether there was one.
    Task<bool> AnswerFirstQuestion(GetInteractableGameObjectsResponse seen);
    Task<int32_t> Find(Ref<RpcLink> game, std::string name);
    // Until the game has played it.
    Task<> Play(InputActionRequest request);
    Task<> Play(InputActionSequence sequence);
    std::string PathOf(const std::string& file) const;

    std::string tokenPath;
    std::string files;
    Ref<RpcServer> server;
};

// ./run tools drive: the exit code.
int RunDriveCommand(List<std::string> arguments, const std::string& gameFolder, const std::string& files, int32_t port);

}  // namespace tools::qa_agent
