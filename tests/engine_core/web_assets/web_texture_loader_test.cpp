#include "engine_core/web_assets/web_texture_loader.h"

#include <gtest/gtest.h>

#include "engine_core/apps/app_time.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "platform/data/format.h"
#include "platform/render/bitmap.h"
#include "tests/support/finish.h"
#include "tests/support/own_folders.h"

#include "tests/support/local_server.h"

namespace engine_core::web_assets {
namespace {

class WebTextureTest : public testing::Test {
protected:
    void SetUp() override {
        server.Get("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
            log += request.method[0];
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
        WebTextureLoader::ClearCaches();
        apps::AppTime::InitializeStaticFields();
    }
    Ref<Texture> Get(const std::string& path) { return Finish(WebTextureLoader::GetTextureAsync(server.Url(path))); }

    OwnFolders folders;
    std::string body = Bitmap(2, 3).ToPng();
    std::string date = "Wed, 01 May 2024 10:20:30 GMT";
    std::string log;  // G for a whole picture, H for a look at its date
    LocalServer<> server;
};

TEST_F(WebTextureTest, FetchesOnceAndChecksOnceInARun) {
    Ref<Texture> first = Get("//a/b.png");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->Height(), 3);
    EXPECT_EQ(Get("//a/b.png"), first);
    EXPECT_EQ(Get("//a/b.png"), first);
    EXPECT_EQ(log, "GH");

    // Newer or older: another date is another picture, shown once the old one is forgotten.
    date = "Tue, 30 Apr 2024 10:20:30 GMT";
    body = Bitmap(2, 5).ToPng();
    WebTextureLoader::ClearCaches();
    EXPECT_EQ(Get("//a/b.png")->Height(), 5);
    EXPECT_EQ(log, "GHHG");
}

TEST_F(WebTextureTest, FetchesOnceForAllWhoAskTogether) {
    List<Task<Ref<Texture>>> asked;
    for (int i = 0; i < 4; ++i) asked.Add(WebTextureLoader::GetTextureAsync(server.Url("/a.png")));
    Ref<Texture> shared = Finish(asked[0]);
    for (const auto& each : asked) EXPECT_EQ(Finish(each), shared);
    EXPECT_EQ(log, "G");
}

TEST_F(WebTextureTest, GivesNoneForWhatIsNoPictureAndTriesAgain) {
    EXPECT_FALSE(Get("/missing.png"));
    body = "no picture";
    EXPECT_FALSE(Get("/a.png"));
    body = Bitmap(1, 1).ToPng();
    EXPECT_TRUE(Get("/a.png"));
    for (const char* path : {"/../a.png", "/%2e%2e/%2e%2e/a.png", "/a%2fb.png", "/a%5cb.png", "/a%00.png"}) {
        EXPECT_FALSE(WebTextureLoader::CachePathOf(server.Url(path))) << path;
    }
    EXPECT_EQ(log, "GGG");
}

TEST_F(WebTextureTest, CancelledFetchLetsTheNextOneIn) {
    CancellationSource source;
    Task<Ref<Texture>> cancelled = WebTextureLoader::GetTextureAsync(server.Url("/a.png"), source.Token());
    Task<Ref<Texture>> waiting = WebTextureLoader::GetTextureAsync(server.Url("/b.png"));
    source.Cancel();
    EXPECT_THROW(Finish(cancelled), CancelledError);
    EXPECT_TRUE(Finish(waiting));
}

TEST_F(WebTextureTest, FilesThatNobodyLooksAtGoAfterAWeek) {
    Get("/old.png");
    std::string file = *WebTextureLoader::CachePathOf(server.Url("/old.png"));
    auto clearAfter = [](double days) {
        apps::AppTime::SyncTime(FormatDate(ServerDate::Now().AddDays(days), "yyyy-MM-dd HH:mm:ss"));
        WebTextureLoader::ClearCaches();
    };
    clearAfter(6.9);
    EXPECT_TRUE(Files::Exists(file));
    clearAfter(7.1);  // not a day later
    EXPECT_TRUE(Files::Exists(file));
    clearAfter(8);
    EXPECT_FALSE(Files::Exists(file));
}

TEST(WebAssetUrlGetter, FillsInNumbersAndNames) {
    std::string base = apps::AppEnvironment::WebAssetUrl();
    EXPECT_EQ(WebAssetUrlGetter::GetGachaSmallBannerTextureUrl(WebAssetUrlGetter::TicketGachaDesignNumber),
              base + "/gacha/small_banner/bnr_gacha_small_999.png");
    EXPECT_EQ(WebAssetUrlGetter::GetRankingBannerPath(12), base + "/ranking/image_ranking/ranking_banner_12.png");
}

}  // namespace
}  // namespace engine_core::web_assets
