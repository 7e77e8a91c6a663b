/*
 * Checks how the addresses of the servers are put together, and that a version in review uses
 * another API address while version downloads keep the usual one.
 */
#include "engine_core/apps/app_environment.h"

#include <gmock/gmock.h>

namespace engine_core::apps {
namespace {

TEST(AppEnvironmentTest, AVersionInReviewPlaysOnItsOwnServer) {
    std::string production = AppEnvironment::ApiBaseUrl();
    EXPECT_THAT(production, testing::MatchesRegex("https://[^/]+/native-api/"));
    AppEnvironment::SetAppReview(true);
    EXPECT_NE(AppEnvironment::ApiBaseUrl(), production);
    EXPECT_EQ(AppEnvironment::ApiBaseUrl(), AppEnvironment::AppBaseURL() + "/native-api/");
    EXPECT_EQ(AppEnvironment::ApiBaseUrlForVersionDownload(), production);
    // The setting is static and would otherwise carry over into other tests.
    AppEnvironment::SetAppReview(false);
    EXPECT_EQ(AppEnvironment::ApiBaseUrl(), production);
}

TEST(AppEnvironmentTest, ContentAddressesHaveTwoSlashes) {
    // The double slash is expected, so joining the parts must not reduce it to one.
    EXPECT_THAT(AppEnvironment::AssetBundleUrl(), testing::MatchesRegex("https://[^/]+//asset"));
    EXPECT_THAT(AppEnvironment::GetHelpJsonUrl("ja"), testing::EndsWith("//json/help/help_list.ja.json"));
}

}  // namespace
}  // namespace engine_core::apps
