#pragma once

#include "tools/qa_agent/rpc_server.h"

namespace tools::qa_agent {

// Steers a game that was started with --agent. Objects have the same names as in the tour: "HomePage/Gifts" is a
// `Gifts` anywhere below a `HomePage`. Each command waits until its object exists, stands still and can be reached. If
// that takes too long, it raises an error with the object's name.
class Driver : public Object {
public:
    // The game's data folder, and the folder for files that commands name.
    Driver(std::string gameFolder, std::string files, int32_t port = Const::NetworkPort);
    void Close() { server->Close(); }
    int32_t Port() const { return server->Port(); }

    // Runs a command such as "tap HomePage/Gifts". The answer is a text for people.
    Task<std::string> Run(std::string command);

    Task<> Tap(std::string name);
    Task<> Hold(std::string name);
    Task<> Drag(std::string from, std::string to);
    // Replaces the text of a field.
    Task<> Type(std::string name, std::string text);
    Task<std::string> Text(std::string name);
    Task<> See(std::string name);
    Task<> Gone(std::string name);
    // The paths of all objects that can be touched. Each path fits only one object.
    Task<List<std::string>> Targets();
    // Goes to the home page: answers a new game's first questions, and closes all greetings.
    Task<> ComeHome();
    Task<> SavePicture(std::string file);
    // Records what a player does until the game ends. Each gesture is written to the file as soon as it is over.
    Task<> Record(std::string file);
    Task<> Replay(std::string file);

    static const List<std::string>& Commands();

    // Reports objects that have become reachable, as long as the game runs.
    Task<> Watch();
    // Starts one of the game's named commands.
    Task<> Invoke(std::string name);

    // Receives messages that no command has asked for, line by line.
    std::function<void(const std::string&)> tell = [](const std::string&) {};

    // How long to wait for anything, in seconds.
    double patience = 30;

private:
    Task<Ref<RpcLink>> Game();
    std::string WhyThereIsNone() const;
    // Waits until an object can be reached. Its place is a fraction of the screen.
    Task<Vector2> Reach(std::string name);
    // Waits for a new page to appear, if one is opening.
    Task<> Settle();
    // Answers a new game's question. False if there was none.
    Task<bool> AnswerFirstQuestion(GetInteractableGameObjectsResponse seen);
    Task<int32_t> Find(Ref<RpcLink> game, std::string name);
    // Sends gestures, and waits until the game has played them.
    Task<> Play(InputActionRequest request);
    Task<> Play(InputActionSequence sequence);
    std::string PathOf(const std::string& file) const;

    std::string tokenPath;
    std::string files;
    Ref<RpcServer> server;
};

// Runs `./run tools drive`. Returns the exit code.
int RunDriveCommand(List<std::string> arguments, const std::string& gameFolder, const std::string& files, int32_t port);

}  // namespace tools::qa_agent
