/*
 * Plays text commands against a running game over RPC and waits for their effect.
 * `RunDriveCommand` starts the frame loop, `RunAll` passes the commands one by one to
 * `Driver::Run`, and that picks the method for the verb. The methods get the link from `Game`,
 * locate objects by polling with `Look` or `Find`, and send gestures through `Play`, which returns
 * after the game has had time to perform them. Failures travel as exceptions up to `RunAll`, which
 * prints them and stops.
 */
#include "tools/qa_agent/driver.h"

#include <fmt/format.h>

#include <cstdio>

#include "platform/data/date_time.h"
#include "platform/data/text.h"
#include "platform/device/files.h"
#include "platform/loop/frame_loop.h"
#include "tools/qa_agent/data_sender.h"
#include "tools/qa_agent/scene_names.h"

namespace tools::qa_agent {
namespace {

// The game's buttons take no second click within 0.2 s.
constexpr double BetweenTouches = 0.25;
// So many frames without a change count as standing still. `Play` also waits at least this long
// after a single gesture.
constexpr int32_t StillFrames = 9;
// Waits also last this many frames: on a busy machine they take longer.
constexpr int32_t FewestFrames = 60;
// The game may take so many frames longer for a gesture than its delays.
constexpr int32_t FramesOfGesture = 3;

// Converts to the ticks in which actions carry their delays. Fractions of a tick are cut off.
int64_t Seconds(double seconds) {
    return static_cast<int64_t>(seconds * TimeSpan::perSecond);
}

// Finds an object by its name. If several have it, the last one.
const InteractableGameObject* FindIn(const List<InteractableGameObject>& objects, const std::string& name) {
    // An exact path wins at once, even after looser matches. The result points into `objects`, so
    // the list has to outlive it.
    const InteractableGameObject* found = nullptr;
    for (const InteractableGameObject& object : objects) {
        if (object.Path == name) return &object;
        if (IsCalled(object.Path, name)) found = &object;
    }
    return found;
}

// Adds up the delays in ticks. Touch actions are variants, and an alternative without a `Delay`
// adds nothing; recorded actions are optional, and a missing one is skipped. A tap with delays of
// 0 and 0.06 s has a length of 0.06 s.
template <class T>
int64_t LengthOf(const List<T>& actions) {
    int64_t length = 0;
    for (const T& action : actions) {
        if constexpr (std::same_as<T, InputPointerAction>) {
            std::visit(
                [&](const auto& each) {
                    if constexpr (requires { each.Delay; }) length += each.Delay;
                },
                action);
        } else if (action) {
            length += action->Delay;
        }
    }
    return length;
}

int64_t LengthOf(const InputActionSequence& sequence) {
    return std::visit(
        [](const auto& each) -> int64_t {
            // A sequence without actions, such as typed text, takes no time.
            if constexpr (requires { each.Actions; }) return LengthOf(each.Actions);
            return 0;
        },
        sequence);
}

using Game = Ref<RpcLink>;

// Asks the game, and waits only for a limited time: a game that hangs keeps its link open.
template <class Result, class Arguments>
Task<Result> Ask(Game game, Rpc name, Arguments arguments) {
    // The limit of 30 s is separate from `patience`, and applies to each question. `reply` lives
    // in this coroutine's frame, so the condition below may refer to it while the coroutine is
    // suspended.
    Task<Result> reply = game->Call<Result>(name, std::move(arguments));
    double end = Clock::RealTime() + 30;
    co_await WaitUntil([&] { return reply.IsDone() || Clock::RealTime() > end; });
    if (!reply.IsDone()) throw InvalidOperationError("The game doesn't answer");
    co_return reply.Result();
}

Task<GetInteractableGameObjectsResponse> Look(Game game) {
    return Ask<GetInteractableGameObjectsResponse>(game, Rpc::GetInteractableGameObjects, Void());
}

// The command without the text that is typed, which must not be logged.
std::string WithoutTypedText(const std::string& command) {
    // The search begins at index 5, behind "type ", and so finds the blank after the field's name:
    // "type Form/Name abc" becomes "type Form/Name". Without a second blank the whole command
    // stays.
    return command.starts_with("type ") ? command.substr(0, command.find(' ', 5)) : command;
}

}  // namespace

// `tokenPath` is declared before `server` and so is ready when the callback copies it. The token
// is read anew at each call, so the file may appear after the driver has started. The inner
// callback looks up `tell` for each line, which lets `RunDriveCommand` set it after construction.
Driver::Driver(std::string gameFolder, std::string files, int32_t port)
    : tokenPath(Files::Join(gameFolder, AgentToken::FileName)),
      files(std::move(files)),
      server(New<RpcServer>(
          port, [path = tokenPath] { return Files::Exists(path) ? Files::ReadText(path) : ""; },
          [this](RpcLink& link) { HearData(link, [this](const std::string& line) { tell(line); }); })) {}

std::string Driver::PathOf(const std::string& file) const {
    return Files::Join(files, file);
}

// Goes from the earliest obstacle to the latest: no token file, a game that was refused, no game
// at all. An earlier one would make the later messages misleading.
std::string Driver::WhyThereIsNone() const {
    if (!Files::Exists(tokenPath)) {
        return fmt::format("No game has been started with --agent: there is no {}", tokenPath);
    }
    if (server->HasRefused()) return fmt::format("The game that has come isn't the one whose token is {}", tokenPath);
    return fmt::format("No game has come to port {}", server->Port());
}

// The return type names the alias above, a `Ref<RpcLink>`. Inside the class `Game` means this
// method, which is why the other methods write the type out. A game that is already connected is
// returned without waiting.
Task<Game> Driver::Game() {
    double end = Clock::RealTime() + patience;
    while (!server->FirstGame()) {
        if (Clock::RealTime() > end) throw InvalidOperationError(WhyThereIsNone());
        co_await NextFrame();
    }
    co_return server->FirstGame();
}

Task<Vector2> Driver::Reach(std::string name) {
    Ref<RpcLink> game = co_await Game();
    Rect place;
    int32_t since = 0;
    for (double end = Clock::RealTime() + patience; Clock::RealTime() < end; co_await RealDelay(0.05, {})) {
        GetInteractableGameObjectsResponse seen = co_await Look(game);
        const InteractableGameObject* object = FindIn(seen.GameObjects, name);
        // A missing or moved object starts the count again. If it has the same place in frames 100
        // and 109, the difference is 9 and the wait is over.
        if (!object || object->Rect != place) since = seen.Frame;
        place = object ? object->Rect : Rect();
        if (object && seen.Frame - since >= StillFrames) {
            // A fraction doesn't depend on the resolution: x = 540 on a screen 1080 wide gives
            // 0.5. The game multiplies it by its own screen size.
            co_return Vector2(place.Center().x / seen.ScreenSize.x, place.Center().y / seen.ScreenSize.y);
        }
    }
    throw InvalidOperationError(fmt::format("Waited {} s in vain for a touch to reach {}", patience, name));
}

Task<> Driver::Settle() {
    Ref<RpcLink> game = co_await Game();
    List<Rect> before = List<Rect>::Empty();
    int32_t since = 0;
    GetInteractableGameObjectsResponse seen = co_await Look(game);
    // This waits only for some time, as some pages never stand still.
    const int32_t lastFrame = seen.Frame + FewestFrames;
    // The loop gives up after both 3 s and `FewestFrames` frames have passed, and then returns
    // without an error.
    for (double end = Clock::RealTime() + 3; Clock::RealTime() < end || seen.Frame < lastFrame;
         co_await RealDelay(0.05, {})) {
        seen = co_await Look(game);
        List<Rect> places = List<Rect>::Empty();
        for (const InteractableGameObject& object : seen.GameObjects) places.Add(object.Rect);
        // An empty page counts as still loading, so it restarts the count too. Places last changed
        // in frame 100 let this return from frame 110 on.
        if (places.IsEmpty() || places != before) since = seen.Frame;
        if (seen.Frame - since > StillFrames) co_return;
        before = places;
    }
}

Task<int32_t> Driver::Find(Ref<RpcLink> game, std::string name) {
    FindGameObjectRequest request = {.Name = name};
    // The number is 0 if there is no such object. Callers use the result as a yes or no, since the
    // reference is given back right below; `Text` asks for a number of its own because it needs a
    // valid one for longer.
    int32_t number = co_await Ask<int32_t>(game, Rpc::FindGameObject, request);
    // The game can forget the object's number: the next question gets a new one.
    if (number != 0) Detach(game->Call<void>(Rpc::ReleaseObjectReference, number));
    co_return number;
}

Task<> Driver::Play(InputActionSequence sequence) {
    InputActionRequest request = {.Sequences = List<InputActionSequence>::Empty()};
    request.Sequences.Add(std::move(sequence));
    return Play(std::move(request));
}

Task<> Driver::Play(InputActionRequest request) {
    Ref<RpcLink> game = co_await Game();
    int64_t ticks = 0;
    // The length has to be taken before the request is moved into the call.
    for (const InputActionSequence& sequence : request.Sequences) ticks += LengthOf(sequence);
    double length = static_cast<double>(ticks) / TimeSpan::perSecond;
    // One sequence waits for 9 frames, four wait for 9 + 3 * 3 = 18.
    int32_t framesToWait = StillFrames + FramesOfGesture * (request.Sequences.Count() - 1);
    co_await game->Call<void>(Rpc::InputAction, std::move(request));
    game->Flush();
    // The game starts the gestures and answers without waiting for their end, so the driver waits
    // for their length itself. A tap of 0.06 s takes 0.31 s here, plus the frames below.
    co_await RealDelay(length + BetweenTouches, {});
    if (!game->IsOpen()) throw InvalidOperationError("The game has ended");
    // A slow game sees the end of a touch later, and forgets the touch if the driver has gone by then.
    int32_t frame = (co_await Look(game)).Frame;
    while ((co_await Look(game)).Frame < frame + framesToWait) co_await RealDelay(0.02, {});
}

Task<> Driver::Tap(std::string name) {
    Vector2 place = co_await Reach(std::move(name));
    // The second action names no place, so the finger is lifted where it went down.
    co_await Play(InputTouchActionSequence{
        .Actions = {ScreenPointerAction{PointerDown, 0, place}, PointerAction{PointerUp, Seconds(0.06)}}});
}

Task<> Driver::Hold(std::string name) {
    Vector2 place = co_await Reach(std::move(name));
    co_await Play(InputTouchActionSequence{
        .Actions = {ScreenPointerAction{PointerDown, 0, place}, PointerAction{PointerUp, Seconds(1)}}});
}

Task<> Driver::Drag(std::string from, std::string to) {
    // The start is looked up last, so its place is the fresher one when the finger goes down.
    Vector2 end = co_await Reach(std::move(to)), begin = co_await Reach(std::move(from));
    // The lifting action has a delay and a place of its own. The game lets the finger glide there
    // during these 0.4 s.
    co_await Play(InputTouchActionSequence{
        .Actions = {ScreenPointerAction{PointerDown, 0, begin}, ScreenPointerAction{PointerUp, Seconds(0.4), end}}});
}

Task<> Driver::Type(std::string name, std::string text) {
    // The field is tapped first: only then does it report the end of the edit.
    co_await Tap(name);
    co_await Play(InputTextSequence{std::move(name), std::move(text)});
}

Task<std::string> Driver::Text(std::string name) {
    // `See` waits for the object but gives its number back. The object can vanish before the next
    // question, hence the check for 0 below.
    co_await See(name);
    Ref<RpcLink> game = co_await Game();
    FindGameObjectRequest request = {.Name = name};
    int32_t number = co_await Ask<int32_t>(game, Rpc::FindGameObject, request);
    if (number == 0) throw InvalidOperationError(name + " has gone");
    std::string text = co_await Ask<std::string>(game, Rpc::GetGameObjectText, number);
    // Some texts, such as the digits of scores, are pictures.
    if (text.empty()) text = co_await Ask<std::string>(game, Rpc::GetGameObjectImageName, number);
    // The number has to stay valid for both questions above, so it is released after them.
    co_await game->Call<void>(Rpc::ReleaseObjectReference, number);
    co_return text;
}

Task<> Driver::See(std::string name) {
    Ref<RpcLink> game = co_await Game();
    // The search comes before the check of the time, so it happens at least once, whatever
    // `patience` is.
    for (double end = Clock::RealTime() + patience; co_await Find(game, name) == 0; co_await RealDelay(0.05, {})) {
        if (Clock::RealTime() > end)
            throw InvalidOperationError(fmt::format("Waited {} s in vain for {}", patience, name));
    }
}

Task<> Driver::Gone(std::string name) {
    Ref<RpcLink> game = co_await Game();
    for (double end = Clock::RealTime() + patience; co_await Find(game, name) != 0; co_await RealDelay(0.05, {})) {
        if (Clock::RealTime() > end)
            throw InvalidOperationError(fmt::format("{} is still there after {} s", name, patience));
    }
}

Task<List<std::string>> Driver::Targets() {
    // Without this the list could come from a page that is still opening or moving.
    co_await Settle();
    GetInteractableGameObjectsResponse seen = co_await Look(co_await Game());
    List<std::string> paths = List<std::string>::Empty();
    for (const InteractableGameObject& object : seen.GameObjects) paths.Add(object.Path);
    co_return paths;
}

Task<bool> Driver::AnswerFirstQuestion(GetInteractableGameObjectsResponse seen) {
    struct FirstQuestion {
        std::string sign;
        List<std::string> answer;
    };
    // The first entry whose sign can be touched is chosen, so the order decides if several signs
    // are visible. The answers are ordinary commands for `Run`, and each waits for its own object.
    static const FirstQuestion Questions[] = {
        {"LanguageSelectModal/en",
         {"tap LanguageSelectModal/en", "tap LanguageSelectModal/Apply", "tap SystemConfirmationModal/Second"}},
        {"OpMovieUI/Skip", {"tap OpMovieUI/Skip"}},
        {"SystemTermsModal/Agree", {"tap SystemTermsModal/Agree", "tap SystemTermsModal/Apply"}},
        {"PurchaseAgeConfirmationModal/Register",
         {"type PurchaseAgeConfirmationModal/Year/Input 1998", "type PurchaseAgeConfirmationModal/Month/Input 7",
          "type PurchaseAgeConfirmationModal/Day/Input 12", "tap PurchaseAgeConfirmationModal/Register",
          "tap SystemConfirmationModal/Second"}}};
    const FirstQuestion* question =
        std::ranges::find_if(Questions, [&](const FirstQuestion& each) { return FindIn(seen.GameObjects, each.sign); });
    if (question != std::end(Questions)) {
        for (const std::string& command : question->answer) co_await Run(command);
        co_return true;
    }
    const std::string first = "SystemConfirmationModal/First", second = "SystemConfirmationModal/Second";
    // This dialog appears for different questions with the same two buttons. The page found behind
    // it tells which question it is. `Find` is used for that, as `seen` lists just the objects
    // that can be touched.
    if (!FindIn(seen.GameObjects, second)) co_return false;
    Ref<RpcLink> game = co_await Game();
    if (co_await Find(game, "TipsPage/Arrows") != 0) {
        // This button accepts the download.
        co_await Tap(second);
        co_return true;
    }
    if (co_await Find(game, "LoginPage") != 0) {
        // The title asks whether the chosen language is right. This button leads back to the choice.
        co_await Tap(first);
        co_return true;
    }
    // An unknown dialog is left to the general ways in `ComeHome`.
    if (co_await Find(game, "HomePage") == 0) co_return false;
    // Home asks whether to resume an interrupted match. The first button gives it up, once a second question is
    // answered.
    co_await Tap(first);
    co_await Settle();
    // The second question needs a long press, not a tap. It is looked for anew, because `seen`
    // dates from before the first answer.
    if (FindIn((co_await Look(game)).GameObjects, second)) co_await Hold(second);
    co_return true;
}

Task<> Driver::ComeHome() {
    // Ordered by priority: if several can be touched, the first one listed is used.
    static const std::string Ways[] = {"LoginPage/LoginButton", "Everywhere", "Buttons/Close", "Close",
                                       "Buttons/Cancel"};
    constexpr double Free = 2, Lost = 1.5;
    Ref<RpcLink> game = co_await Game();
    // Between two greetings, home is free for a moment.
    bool isFree = false;
    double freeSince = 0, lostSince = Clock::RealTime();
    int32_t firstFreeFrame = 0;
    // The way home has many steps, so it gets four times the usual patience, 120 s by default.
    // Each pass takes at most one step and then looks again.
    for (double end = Clock::RealTime() + 4 * patience; Clock::RealTime() < end; co_await RealDelay(0.1, {})) {
        GetInteractableGameObjectsResponse seen = co_await Look(game);
        if (co_await AnswerFirstQuestion(seen)) continue;
        const InteractableGameObject* way = nullptr;
        for (const std::string& each : Ways) way = way ? way : FindIn(seen.GameObjects, each);
        bool isHome = FindIn(seen.GameObjects, "HomePage/Training");
        // `exchange` stores the new state and returns that of the last pass. The start is thus
        // kept from the first free pass on, and a greeting in between starts it again. Home free
        // since frame 1000 ends the loop from frame 1061 on, if 2 s have passed as well.
        if (!std::exchange(isFree, isHome && !way)) {
            freeSince = Clock::RealTime();
            firstFreeFrame = seen.Frame;
        }
        if (way || isHome) lostSince = Clock::RealTime();
        // On other pages the footer leads home, or the way back leads to one with a footer. If only one object can be
        // touched, the game points at something new there.
        if (Clock::RealTime() - lostSince > Lost) {
            way = seen.GameObjects.Count() == 1 ? &seen.GameObjects[0] : FindIn(seen.GameObjects, "Footer/Home");
            if (!way) way = FindIn(seen.GameObjects, "Buttons/Back");
            // Gives the page another 1.5 s to react before the next attempt.
            lostSince = Clock::RealTime();
        }
        // The button may have disappeared meanwhile.
        if (way) {
            // `Tap` would wait for a vanished button and raise an error in the end. A touch at the
            // place seen last does not, and the next pass looks again.
            co_await Play(InputTouchActionSequence{.Actions = {PixelPointerAction{PointerDown, 0, way->Rect.Center()},
                                                               PointerAction{PointerUp, Seconds(0.06)}}});
        }
        if (isFree && Clock::RealTime() - freeSince > Free && seen.Frame - firstFreeFrame > FewestFrames) co_return;
    }
    throw InvalidOperationError("There is no way to the home page from here");
}

Task<> Driver::SavePicture(std::string file) {
    co_await Settle();
    Ref<RpcLink> game = co_await Game();
    Bytes png = co_await Ask<Bytes>(game, Rpc::ScreenshotRequest, Void());
    Files::Write(PathOf(file), {reinterpret_cast<const char*>(png.data()), png.size()});
}

Task<> Driver::Record(std::string file) {
    Ref<RpcLink> game = co_await Game();
    auto all = std::make_shared<InputActionRequest>();
    all->Sequences = List<InputActionSequence>::Empty();
    auto before = std::make_shared<int64_t>(0);
    // The handler is registered before recording starts, so that no update arrives without one.
    // The shared pointers keep the recording and the last length from one update to the next, and
    // beyond this coroutine.
    game->Register<void, InputRecordUpdate>(
        Rpc::InputRecordUpdate, [all, before, path = PathOf(file)](const InputRecordUpdate& update) {
            // Each sequence is copied, because the update is constant and the first delay is
            // changed below.
            for (InputActionSequence sequence : update.Sequences) {
                int64_t length = LengthOf(sequence);
                // The pause since the last gesture.
                auto* record = std::get_if<InputTouchRecordSequence>(&sequence);
                if (record && !record->Actions.IsEmpty() && record->Actions[0]) {
                    // Takes the gesture's own length and that of the one before off the reported
                    // delay. In ticks, a delay of 50, a length of 10 and 15 before it leave a
                    // pause of 25. A negative result becomes 0.
                    record->Actions[0]->Delay = std::max<int64_t>(0, update.Delay - length - *before);
                }
                *before = length;
                all->Sequences.Add(std::move(sequence));
            }
            // The whole request is written again after each update, so the file can be replayed
            // even if no further update comes.
            Bytes bytes = ToWire(*all);
            Files::Write(path, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
        });
    co_await game->Call<void>(Rpc::StartInputRecording, Void());
    game->Flush();
    co_await WaitWhile([game] { return game->IsOpen(); });
    // Recording has no other end, so the command finishes with this error, and commands after it
    // don't run. The gestures are already in the file.
    throw InvalidOperationError("The game has ended");
}

Task<> Driver::Replay(std::string file) {
    std::string bytes = Files::Read(PathOf(file));
    // The file holds one request in wire form, as `Record` writes it. All its gestures are sent at
    // once, and `Play` waits for their total length.
    co_await Play(FromWire<InputActionRequest>({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()}));
}

Task<> Driver::Watch() {
    Ref<RpcLink> game = co_await Game();
    std::set<std::string> before;
    while (true) {
        GetInteractableGameObjectsResponse seen = co_await Look(game);
        std::set<std::string> now;
        for (const InteractableGameObject& object : seen.GameObjects) {
            if (!before.contains(object.Path)) tell(object.Path);
            now.insert(object.Path);
        }
        // Just the last look is remembered, so an object that goes away and comes back is reported
        // again.
        before = std::move(now);
        co_await RealDelay(0.05, {});
    }
}

Task<> Driver::Invoke(std::string name) {
    Ref<RpcLink> game = co_await Game();
    // The game answers false if no command is registered under this name.
    if (!co_await Ask<bool>(game, Rpc::InvokeCommand, name))
        throw InvalidOperationError("The game has no command " + name);
}

const List<std::string>& Driver::Commands() {
    // These texts also steer `Run`: the first word is the verb, and a second word means that an
    // argument is required. A new command needs an entry here and a branch there.
    static const List<std::string> commands = {
        "tap NAME", "hold NAME", "drag NAME NAME", "type NAME TEXT", "text NAME",   "see NAME", "gone NAME",
        "home",     "list",      "picture FILE",   "record FILE",    "replay FILE", "run NAME", "watch"};
    return commands;
}

Task<std::string> Driver::Run(std::string command) {
    // `find` returns `npos` without a blank, and `substr` would throw on that. The limit makes the
    // rest empty instead. "type Form/Name two words" gives the verb "type", the name "Form/Name"
    // and "two words" as `more`.
    size_t blank = std::min(command.find(' '), command.size());
    std::string verb = command.substr(0, blank), rest(Trim(command.substr(blank)));
    size_t second = std::min(rest.find(' '), rest.size());
    std::string name = rest.substr(0, second), more(Trim(rest.substr(second)));
    const std::string* known = Commands().Find([&](const std::string& each) { return Split(each, " ")[0] == verb; });
    if (!known) throw ArgumentError("command", "There is no command " + verb);
    if (Split(*known, " ").Count() > 1 && rest.empty()) throw ArgumentError("command", "It is called " + *known);

    // Commands with one argument take all of `rest`, so it may contain blanks. `drag` and `type`
    // end the first name at the first blank.
    if (verb == "tap") co_await Tap(rest);
    if (verb == "hold") co_await Hold(rest);
    if (verb == "drag") co_await Drag(name, more);
    if (verb == "type") co_await Type(name, more);
    if (verb == "text") co_return co_await Text(rest);
    if (verb == "see") co_await See(rest);
    if (verb == "gone") co_await Gone(rest);
    if (verb == "home") co_await ComeHome();
    if (verb == "list") co_return Join(co_await Targets(), "\n");
    if (verb == "picture") co_await SavePicture(rest);
    if (verb == "record") co_await Record(rest);
    if (verb == "replay") co_await Replay(rest);
    if (verb == "run") co_await Invoke(rest);
    if (verb == "watch") co_await Watch();
    co_return "";
}

static Task<int> RunAll(Ref<Driver> driver, List<std::string> commands) {
    int result = 0;
    for (const std::string& command : commands) {
        try {
            std::string answer = co_await driver->Run(command);
            if (!answer.empty()) fmt::print("{}\n", answer);
        } catch (const std::exception& error) {
            fmt::print(stderr, "{}: {}\n", WithoutTypedText(command), error.what());
            result = 1;
            // Later commands build on the state that earlier ones leave, so a failure ends the run
            // with exit code 1.
            break;
        }
        // Output to a pipe is buffered. Flushing shows each answer before the next command starts.
        std::fflush(stdout);
    }
    driver->Close();
    FrameLoop::Quit();
    co_return result;
}

int RunDriveCommand(List<std::string> commands, const std::string& gameFolder, const std::string& files, int32_t port) {
    auto driver = New<Driver>(gameFolder, files, port);
    driver->tell = [](const std::string& line) {
        fmt::print("{}\n", line);
        std::fflush(stdout);
    };
    Task<int> run = RunAll(driver, std::move(commands));
    // If all commands are done by now, `Quit` has already been called, and the loop is not
    // entered.
    if (!run.IsDone()) FrameLoop::Run();
    return run.Result();
}

}  // namespace tools::qa_agent
