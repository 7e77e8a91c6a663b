/*
 * Runs the loader of web pictures against a local server that can hang, fail or change its
 * picture. The server notes each request, so the tests can tell a picture from memory or disk from
 * one that was fetched again. Loader, clock and cache are shared by the process and are reset
 * around each test. Replies arrive on other threads, while the tests advance the loader by running
 * frames.
 */
#include "engine_core/web_assets/web_texture_loader.h"

#include <gmock/gmock.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/data/format.h"
#include "platform/render/bitmap.h"
#include "platform/tasks/waits.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

#include "tests/support/local_server.h"

namespace engine_core::web_assets {
namespace {

class WebTextureTest : public testing::Test {
protected:
    void SetUp() override {
        // The loader compares the server's time with the times of files.
        ServerDate::ahead = TimeSpan(9, 0, 0);
        server.Get("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            {
                // Requests are handled outside the test's thread, so the notes need the lock. They
                // are taken before the handler hangs, which lets a test see a request that has not
                // been answered yet.
                std::lock_guard lock(mutex);
                log += request.method[0];
                if (request.method == "GET") fetched.push_back(request.path);
            }
            while (hangs) std::this_thread::yield();
            if (request.path.ends_with("missing.png")) {
                response.status = 404;
                return;
            }
            if (!date.empty()) response.set_header("Last-Modified", date);
            response.set_content(body, "image/png");
        });
        apps::AppTime::InitializeStaticFields();
        WebTextureLoader::ClearCaches();
    }
    void TearDown() override {
        // Held requests must be let go before anything else, or a handler would spin on and the
        // server could not finish.
        hangs = false;
        WebTextureLoader::ClearCaches();
        apps::AppTime::InitializeStaticFields();
    }
    Ref<Texture> Get(const std::string& path) { return Finish(WebTextureLoader::GetTextureAsync(server.Url(path))); }

    std::string Log() {
        std::lock_guard lock(mutex);
        return log;
    }
    // Waits until the loader has sent these requests in the background.
    void WaitForLog(const std::string& wanted) {
        // The number of frames is limited, so a request that never comes fails the check below
        // instead of hanging the test.
        for (int i = 0; i < 10'000 && Log() != wanted; ++i) Finish(NextFrame());
        EXPECT_EQ(Log(), wanted);
    }

    OwnFolders folders;
    std::string body = Bitmap(2, 3).ToPng();
    std::string date = "Wed, 01 May 2024 10:20:30 GMT";
    std::mutex mutex;
    std::string log;  // G means that a whole picture was requested, H that only its date was requested
    std::vector<std::string> fetched;
    std::atomic<bool> hangs = false;
    // Declared last and so destroyed first, while the mutex, the notes and the picture that its
    // handler uses still exist.
    LocalServer<> server;
};

TEST_F(WebTextureTest, FetchesOnceAndChecksOnceInARun) {
    Ref<Texture> first = Get("//a/b.png");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Height(), 3);
    EXPECT_EQ(Get("//a/b.png"), first);
    EXPECT_EQ(Get("//a/b.png"), first);
    // Three calls cause one fetch and one check of the date: the first call fetches, and the
    // others share its texture.
    WaitForLog("GH");

    // If the date has changed, whether it is newer or older, the picture has changed, too. The first request still
    // returns the old one at once, and later ones the new one.
    date = "Tue, 30 Apr 2024 10:20:30 GMT";
    body = Bitmap(2, 5).ToPng();
    // This drops the texture from memory, so the next call has to go back to the file on disk.
    WebTextureLoader::ClearCaches();
    // With the server held, the old picture can only have come from the cache.
    hangs = true;
    first = Get("//a/b.png");
    EXPECT_EQ(first->Height(), 3);
    hangs = false;
    WaitForLog("GHHG");
    // The new texture replaces the old one some frames after its request, so the test asks until
    // it gets a different object.
    for (int i = 0; i < 10'000 && Get("//a/b.png") == first; ++i) Finish(NextFrame());
    EXPECT_EQ(Get("//a/b.png")->Height(), 5);
    EXPECT_EQ(Log(), "GHHG");
}

TEST_F(WebTextureTest, WhatWasAskedForLastComesFirst) {
    hangs = true;
    List<Task<Ref<Texture>>> asked;
    for (const char* path : {"/1.png", "/2.png", "/3.png", "/2.png"})
        asked.Add(WebTextureLoader::GetTextureAsync(server.Url(path)));
    // Nothing is sent before a frame runs, so all four calls are already queued when the first
    // request goes out. Only one is under way at a time. Asking for 2 again moves it to the front,
    // which gives the order 2, 3, 1 with 2 fetched once.
    WaitForLog("G");
    // A page that opens only waits a short time for its pictures.
    Finish(WebTextureLoader::WaitBriefly(asked[1], {}), 0.1);
    EXPECT_FALSE(asked[1].IsDone());
    hangs = false;
    for (const auto& each : asked) EXPECT_TRUE(Finish(each));
    EXPECT_THAT(fetched, testing::ElementsAre("/2.png", "/3.png", "/1.png"));
}

TEST_F(WebTextureTest, OneBrokenPictureIsNoneForAllWhoAsk) {
    std::string path = *WebTextureLoader::CachePathOf(server.Url("/a.png"));
    // The file lies where the cache expects it but cannot be decoded. Both callers must get an
    // answer, not just the one that started the load.
    Files::Write(path, "no picture");
    auto first = WebTextureLoader::GetTextureAsync(server.Url("/a.png"));
    auto second = WebTextureLoader::GetTextureAsync(server.Url("/a.png"));
    EXPECT_FALSE(Finish(first));
    EXPECT_FALSE(Finish(second));
}

TEST_F(WebTextureTest, FetchesOnceForAllWhoAskTogether) {
    List<Task<Ref<Texture>>> asked;
    for (int i = 0; i < 4; ++i) asked.Add(WebTextureLoader::GetTextureAsync(server.Url("/a.png")));
    Ref<Texture> shared = Finish(asked[0]);
    for (const auto& each : asked) EXPECT_EQ(Finish(each), shared);
    EXPECT_EQ(Log(), "G");
}

TEST_F(WebTextureTest, GivesNoneForWhatIsNoPictureAndTriesAgain) {
    EXPECT_FALSE(Get("/missing.png"));
    body = "no picture";
    EXPECT_FALSE(Get("/a.png"));
    body = Bitmap(1, 1).ToPng();
    // The valid picture is padded with zero bytes to 33 * 1,048,576 = 34,603,008 bytes. It is
    // refused although it begins like a good one.
    body.resize(size_t{33} << 20);
    EXPECT_FALSE(Get("/a.png"));
    body = Bitmap(1, 1).ToPng();
    EXPECT_TRUE(Get("/a.png"));
    // These paths have no file name, climb out of their folder, or hide a separator or a zero byte
    // behind percent signs. None of them may become the name of a file in the cache.
    for (const char* path :
         {"/", "/news/", "/../a.png", "/%2e%2e/%2e%2e/a.png", "/a%2fb.png", "/a%5cb.png", "/a%00.png"}) {
        EXPECT_FALSE(WebTextureLoader::CachePathOf(server.Url(path))) << path;
    }
    // The failures are not remembered: the same address is fetched again each time until it gives
    // a picture.
    EXPECT_EQ(Log(), "GGGG");
}

TEST_F(WebTextureTest, CancelledFetchLetsTheNextOneIn) {
    CancellationSource source;
    Task<Ref<Texture>> cancelled = WebTextureLoader::GetTextureAsync(server.Url("/a.png"), source.Token());
    Task<Ref<Texture>> waiting = WebTextureLoader::GetTextureAsync(server.Url("/b.png"));
    // The second picture waits behind the first, so a cancelled fetch that kept its turn would
    // block it for good.
    source.Cancel();
    EXPECT_THROW(Finish(cancelled), CancelledError);
    EXPECT_TRUE(Finish(waiting));
}

TEST_F(WebTextureTest, FilesThatNobodyLooksAtGoAfterAWeek) {
    Get("/old.png");
    std::string file = *WebTextureLoader::CachePathOf(server.Url("/old.png"));
    // The player has linked a folder of his own.
    Files::Write(folders.Path("photos/a.png"), "own");
    const std::string cache = Files::Join(Files::PersistentFolder(), "CacheWebTextures");
    // The test stops here if the link cannot be made, since the check on the linked photo would
    // then prove nothing.
    ASSERT_EQ(symlink(folders.Path("photos").c_str(), Files::Join(cache, "link").c_str()), 0);
    Files::Write(Files::Join(cache, "notes.txt"), "own");
    // Moves the game's clock the given number of days past the server's time and cleans up. The
    // calls build on each other: 7.1 comes just 0.2 days after the cleanup at 6.9 and is skipped,
    // while 8 is 1.1 days after it and deletes the file.
    auto clearAfter = [](double days) {
        apps::AppTime::SyncTime(FormatDate(ServerDate::Now().AddDays(days), "yyyy-MM-dd HH:mm:ss"));
        WebTextureLoader::ClearCaches();
    };
    clearAfter(6.9);
    EXPECT_TRUE(Files::Exists(file));
    clearAfter(7.1);  // too soon after the last time, so nothing is deleted
    EXPECT_TRUE(Files::Exists(file));
    clearAfter(8);
    EXPECT_FALSE(Files::Exists(file));
    EXPECT_TRUE(Files::Exists(folders.Path("photos/a.png")));
    // A file in the cache folder that the loader did not put there is kept, however old it is.
    EXPECT_TRUE(Files::Exists(Files::Join(cache, "notes.txt")));
}

TEST(WebAssetUrlGetter, FillsInNumbersAndNames) {
    std::string base = apps::AppEnvironment::WebAssetUrl();
    // The number for ticket gachas ends up as 999 in the file name.
    EXPECT_EQ(WebAssetUrlGetter::GetGachaSmallBannerTextureUrl(WebAssetUrlGetter::TicketGachaDesignNumber),
              base + "/gacha/small_banner/bnr_gacha_small_999.png");
    EXPECT_EQ(WebAssetUrlGetter::GetRankingBannerPath(12), base + "/ranking/image_ranking/ranking_banner_12.png");
}

}  // namespace
}  // namespace engine_core::web_assets
