#include "app/game.h"

#include <fmt/format.h>
#include <malloc.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "app/stand_in_adverts.h"
#include "app/stand_in_store.h"
#include "engine_core/apps/app_environment.h"
#include "engine_core/apps/app_manager.h"
#include "framework/core/server_date.h"
#include "platform/audio/mixer.h"
#include "platform/device/files.h"
#include "platform/device/folder_lock.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"

namespace app {

namespace {

using engine_core::apps::AppEnvironment;

// Plays a chapter, and ends the game after it. Returns 0 if it has succeeded.
Task<int> PlayChapter(TourChapter chapter, Ref<Tour> tour) {
    int result = 0;
    try {
        co_await chapter.play(*tour);
    } catch (const std::exception& error) {
        fmt::print(stderr, "Tour, {}: {}\n", chapter.name, error.what());
        result = 1;
    }
    FrameLoop::Quit();
    co_return result;
}

// The running game. It begins with its first scene, and ends with this object.
class Game {
public:
    explicit Game(const GameOptions& options) {
        // Memory blocks of at least this size are returned to the system as soon as they are free. Otherwise the
        // allocator would keep them, and a match would need twice the memory.
        constexpr int LargeBlock = 256 * 1024;
        mallopt(M_MMAP_THRESHOLD, LargeBlock);
        if (!options.dataFolder.empty()) {
            Files::SetFolders(Files::Join(options.dataFolder, "saved"), Files::Join(options.dataFolder, "temporary"));
        }
        lock.emplace(Files::PersistentFolder());
        if (options.server.empty()) {
            sandbox::ServerOptions own = options.ownServer;
            own.dataFolder = Files::Join(Files::PersistentFolder(), "server");
            ownServer.emplace(own);
            if (options.onServerStarted) options.onServerStarted(*ownServer);
        }
        const std::string server = ownServer ? ownServer->Address() : options.server;
        AppEnvironment::UseServer(server);
        StoreService::Use(New<StandInStore>(server));
        AdService::Use(New<StandInAdverts>());
        Screen::Open({.title = "Starlit Strikers"});
        if (options.hasSound) Mixer::OpenDevice();
        engine_core::apps::AppManager::Launch();
    }
    ~Game() {
        FrameLoop::Shutdown();
        Mixer::CloseDevice();
        Screen::Close();
    }
    Game(const Game&) = delete;

private:
    std::optional<FolderLock> lock;
    std::optional<sandbox::Server> ownServer;
};

int PlayInThisProcess(const TourChapter& chapter, const std::string& pictureFolder, const std::string& language) {
    // The system ends a game that hangs.
    constexpr unsigned MostSeconds = 600;
    alarm(MostSeconds);
    auto tour = New<Tour>(pictureFolder, Files::FileNames(pictureFolder).Count() + 1);
    tour->language = language;
    sandbox::ServerOptions server = GameOptions().ownServer;
    std::string data = Files::Join(pictureFolder, "data");
    if (chapter.isNewcomers) {
        server.beginner = sandbox::Beginner::Newcomer;
        data = Files::Join(data, "newcomer");
    }
    Game game({.dataFolder = data,
               .ownServer = server,
               .onServerStarted =
                   [&](sandbox::Server& server) {
                       tour->passTime = [&server](TimeSpan time) {
                           server.AddTime(time);
                           return framework::ServerDate::Now() + server.TimeAhead();
                       };
                   },
               .hasSound = false});
    Task<int> play = PlayChapter(chapter, tour);
    FrameLoop::Run();
    return play.Result();
}

}  // namespace

void GoToTheProject() {
    namespace fs = std::filesystem;
    fs::path folder = fs::read_symlink("/proc/self/exe").parent_path();
    while (!fs::exists(folder / "content") && folder != folder.parent_path()) folder = folder.parent_path();
    if (fs::exists(folder / "content")) fs::current_path(folder);
}

void PlayGame(const GameOptions& options) {
    Game game(options);
    if (!options.mayBeUnseen && !Screen::GetWindow()->CanBeSeen()) {
        throw Error("There is no display that the game could be seen on. ./run --tour DIR plays it without one.");
    }
    FrameLoop::Run();
}

// Whether a folder comes from an earlier tour: it has pictures and the data of the tour's game.
static bool IsOfATour(const std::string& folder) {
    List<std::string> folders = Files::FolderNames(folder);
    for (const std::string& file : Files::FileNames(folder)) {
        if (!file.ends_with(".png")) return false;
    }
    return folders.IsEmpty() || (folders.Count() == 1 && folders.First() == "data");
}

bool PlayTour(const std::string& pictureFolder, const std::string& language) {
    if (!IsOfATour(pictureFolder)) {
        fmt::print(stderr, "{} holds other things than an earlier tour. Name a new or an empty folder.\n",
                   pictureFolder);
        return false;
    }
    Files::DeleteFolder(pictureFolder);
    Files::CreateFolder(pictureFolder);
    for (const TourChapter& chapter : TourChapters) {
        std::fflush(nullptr);
        pid_t child = fork();
        if (child == 0) std::exit(PlayInThisProcess(chapter, pictureFolder, language));
        int status = -1;
        if (child < 0 || waitpid(child, &status, 0) < 0 || status != 0) {
            if (WIFSIGNALED(status))
                fmt::print(stderr, "Tour, {}: ended by signal {}\n", chapter.name, WTERMSIG(status));
            return false;
        }
    }
    fmt::print("{} pictures in {}\n", Files::FileNames(pictureFolder).Count(), pictureFolder);
    return true;
}

}  // namespace app
