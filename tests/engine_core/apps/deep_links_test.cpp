/*
 * Checks how a link is split: its host, in upper or lower case, marks a web login, and openNews in
 * its query names the article.
 */
#include "engine_core/apps/deep_links.h"

#include <gtest/gtest.h>

using engine_core::apps::DeepLink;

TEST(DeepLink, LeadsToAnArticleOrBackToTheWebsite) {
    EXPECT_TRUE(DeepLink("game://WEBLOGIN").isWebLogin);
    EXPECT_TRUE(DeepLink("game://webLogin/x?y=z").isWebLogin);
    EXPECT_FALSE(DeepLink("game://news?from=webLogin").isWebLogin);
    EXPECT_FALSE(DeepLink("webLogin").isWebLogin);

    EXPECT_EQ(DeepLink("game://news?openNews=cup&x=1").article, "cup");
    // x and openNews=a=b aren't plain pairs of key and value and are passed over, so the first
    // well-formed openNews wins.
    EXPECT_EQ(DeepLink("game://news?x&openNews=a=b&openNews=first&openNews=second").article, "first");
    EXPECT_EQ(DeepLink("game://news?openNews=http://a/b?c=d").article, "http://a/b");
    EXPECT_EQ(DeepLink("game://news").article, "");
}
