#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/home.h"

namespace engine_core::networking {

struct NewsGetArticleListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(NewsGetArticleListAPIPost, AppAPIPostBase)
struct NewsGetArticleListAPIResponse : AppAPIResponseBase {
    List<NewsArticle> articleList;
};
RECORD_DERIVED(NewsGetArticleListAPIResponse, AppAPIResponseBase, articleList)
ENDPOINT(NewsGetArticleList, "news/getArticleList")

struct NewsGetBannerListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(NewsGetBannerListAPIPost, AppAPIPostBase)
struct NewsGetBannerListAPIResponse : AppAPIResponseBase {
    List<NewsBanner> bannerList;
};
RECORD_DERIVED(NewsGetBannerListAPIResponse, AppAPIResponseBase, bannerList)
ENDPOINT(NewsGetBannerList, "news/getBannerList")

struct NewsGetPopupListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(NewsGetPopupListAPIPost, AppAPIPostBase)
struct NewsGetPopupListAPIResponse : AppAPIResponseBase {
    List<NewsPopup> popupList;
};
RECORD_DERIVED(NewsGetPopupListAPIResponse, AppAPIResponseBase, popupList)
ENDPOINT(NewsGetPopupList, "news/getPopupList")

}  // namespace engine_core::networking
