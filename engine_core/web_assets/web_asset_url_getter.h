#pragma once

#include "engine_core/apps/app_environment.h"
#include "platform/data/format.h"

namespace engine_core::web_assets {

// The address of a picture on the web, called like a function with the picture's number or name.
template <class Key>
struct WebAssetRow {
    const char* format;

    std::string operator()(Key key) const {
        return apps::AppEnvironment::WebAssetUrl() + "/" + Format(Culture::Invariant(), format, key);
    }
};

// The addresses of pictures that can change without an update of the game: banners, logos, help.
class WebAssetUrlGetter {
    using ByNumber = WebAssetRow<int64_t>;
    using ByName = WebAssetRow<std::string_view>;

public:
    // The small banner of the gacha that takes tickets.
    static constexpr int32_t TicketGachaDesignNumber = 999;

    static constexpr ByName GetCampaignBannerPath{"{0}"};
    static constexpr ByName GetHelpTextureUrl{"help_image/{0}"};
    static constexpr ByName GetDailyMissionCategoryTextureUrl{"mission/logo_image/txt_mission_logo_{0}.png"};

    static constexpr ByNumber GetGachaLargeBannerTextureUrl{"gacha/large_banner/bnr_gacha_large_{0}.png"};
    static constexpr ByNumber GetGachaSmallBannerTextureUrl{"gacha/small_banner/bnr_gacha_small_{0}.png"};
    static constexpr ByNumber GetGachaTicketBannerTextureUrl{"gacha/ticket_banner/gacha_ticket_banner_{0}.png"};
    static constexpr ByNumber GetGachaRushEffectLogoTextureUrl{"gacha/rush_image/{0}/txt_gacha_rush.png"};
    static constexpr ByNumber GetGachaRushResultLogoTextureUrl{"gacha/rush_image/{0}/txt_gacha_rush_result.png"};
    static constexpr ByNumber GetGachaRushDescriptionTextureUrl{"gacha/rush_image/{0}/img_gacha_rush.png"};
    static constexpr ByNumber GetGachaRushBackgroundTextureUrl{"gacha/rush_image/{0}/bg_gacha_rush.png"};
    static constexpr ByNumber GetGachaRushFinishedTextureUrl{"gacha/rush_image/{0}/rush_finished_image.png"};
    static constexpr ByNumber GetGachaRushFinishedBackgroundTextureUrl{"gacha/rush_image/{0}/rush_finished_bg.png"};
    static constexpr ByNumber GetGachaTopRushTextureUrl{"gacha/rush_image/{0}/txt_gacha_rush_topon.png"};
    static constexpr ByNumber GetGachaResultRushTextureUrl{"gacha/rush_image/{0}/txt_gacha_rush_result.png"};
    static constexpr ByNumber GetShopExchangeBannerTextureUrl{"shop/storeBanner/bnr_shop_exchange_{0}.png"};
    static constexpr ByNumber GetShopPackBannerTextureUrl{"shop/packBanner/bnr_shop_pack_{0}.png"};
    static constexpr ByNumber GetShopLoginPassBannerTextureUrl{"shop/passBanner/bnr_shop_pass_{0}.png"};
    static constexpr ByNumber GetRankingBannerPath{"ranking/image_ranking/ranking_banner_{0}.png"};
    static constexpr ByNumber GetTrainingFestivalBannerTextureUrl{
        "trainingfestival/logo_image/txt_trainingfestival_logo_{0}.png"};
    static constexpr ByNumber GetTrainingFestivalTopBannerTextureUrl{
        "trainingfestival/banner/bnr_trainingfestival_top_{0}.png"};
};

}  // namespace engine_core::web_assets
