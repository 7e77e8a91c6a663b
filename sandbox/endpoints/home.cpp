#include "engine_core/networking/endpoints/home.h"

#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/networking/endpoints/news.h"
#include "platform/device/files.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

using namespace sandbox;
using namespace engine_core::master_data;

namespace {

struct News {
    struct Article {
        std::string url;
        std::string category;
        int32_t daysAgo = 0;
        std::string imagePath;
        LocalText title;
        LocalText body;
    };
    struct Banner {
        int64_t id = 0;
        std::string imagePath;
        LocalText description;
        std::string onClick;
    };
    List<Article> articles;
    List<Banner> banners;
};
using NewsArticle = News::Article;
using NewsBanner = News::Banner;
RECORD(NewsArticle, url, category, daysAgo, imagePath, title, body)
RECORD(NewsBanner, id, imagePath, description, onClick)
RECORD(News, articles, banners)

News ReadNews() {
    const char* file = "sandbox/world/news.json";
    return platform::ReadJson<News>(platform::Files::ReadText(file), file);
}

List<networking::NewsBanner> Banners(const Call& call) {
    auto banners = List<networking::NewsBanner>::Empty();
    for (const NewsBanner& banner : ReadNews().banners) {
        banners.Add({.id = banner.id,
                     .imagePath = banner.imagePath,
                     .description = call.In(banner.description),
                     .onClick = banner.onClick,
                     .endAt = call.Date(call.now.AddYears(1))});
    }
    return banners;
}

struct LoginCard {
    int64_t stampedDays = 0;
    std::string lastStampAt;
};
RECORD(LoginCard, stampedDays, lastStampAt)
PLAYER_PART(LoginCard, "login_card")

// One a day. Who has filled the card begins again.
List<networking::LoginStampReceiveResult> StampLoginCard(Call& call) {
    constexpr int64_t cardId = 1;
    const auto& prizes = Table<LoginStampPrizeMasterContainer>();

    std::string today = call.Date(call.now.Date());
    if (call.player->Get<LoginCard>().lastStampAt == today) return List<networking::LoginStampReceiveResult>::Empty();
    auto& card = call.player->Edit<LoginCard>();
    card.lastStampAt = today;
    int64_t number = card.stampedDays++ % prizes.Count() + 1;
    for (const auto& prize : prizes.RowsBy(&LoginStampPrizeMasterValueObject::prizeNumber, number)) {
        Give(call, prize.prizeJson);
    }
    CountDeed(call, Deed::Login);
    return {{.mLoginStampId = cardId, .prizeNumber = number, .isVisible = true}};
}

}  // namespace

ANSWER(HomeGetData) {
    reply.loginStampReceiveResultList = StampLoginCard(call);
    reply.gMasterId = call.player->Get<Profile>().user.gMasterId;
    reply.newsBannerList = Banners(call);
    reply.finishedMissionCount = FinishedMissionCount(call);
    reply.beginnerMissionCategoryStatus = BeginnerMission(call);
}

ANSWER(NewsGetArticleList) {
    reply.articleList = List<networking::NewsArticle>::Empty();
    for (const NewsArticle& article : ReadNews().articles) {
        reply.articleList.Add({.url = article.url,
                               .category = article.category,
                               .title = call.In(article.title),
                               .body = call.In(article.body),
                               .imagePath = article.imagePath,
                               .startAt = call.Date(call.now.Date().AddDays(-article.daysAgo))});
    }
}

ANSWER(NewsGetBannerList) {
    reply.bannerList = Banners(call);
}
