/*
 * Keeps the states behind the badges and tells the pages whether to show them. The home reply sets
 * most of them at once, and replies about lotteries and gifts correct single ones in between.
 * Progress of missions can come with any reply and is passed on to the mission manager and to
 * listeners.
 */
#include "engine_core/common_data/users/user_notices.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/missions/mission_manager.h"
#include "engine_core/common_data/users/user_ad_reward_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/extensions/date_time_extensions.h"
#include "engine_core/navigation/news.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/endpoints/gift_box.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {

using namespace networking;

// Of these parts only `UserUpdateMissionData` has `UpdateDataFromApiResponseBase`, so it alone
// follows every reply. The others change through the hooks below.
DEFINE_USER_DATA(MissionData, UserMissionData)
DEFINE_USER_DATA(UpdateMissionData, UserUpdateMissionData)
DEFINE_USER_DATA(GiftData, UserGiftData)
DEFINE_USER_DATA(NewsData, UserNewsData)
DEFINE_USER_DATA(PushNotificationData, UserPushNotificationData)
DEFINE_USER_DATA(CharacterTrustData, UserCharacterTrustData)
DEFINE_USER_DATA(GachaData, UserGachaData)

namespace {

void SetGiftsWait(bool areAny) {
    User().GiftData().hasUnreceivedGift.Set(areAny);
}

}  // namespace

bool UserNewsData::IsHomeFresh() const {
    return extensions::IsSameMinute(homeUpdatedAt, apps::AppTime::Now());
}

void UserUpdateMissionData::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    if (!response.itemContainer) return;
    const auto& missions = response.itemContainer->updatedMissionList;
    // The manager goes first, so that a listener of `progressed` who asks it finds the new state.
    MissionManager::Instance().TakeUpdates(missions);
    for (const MissionUserAndGuild& mission : missions) progressed.Send(mission);
}

bool UserPushNotificationData::AreWanted(int64_t kind) const {
    constexpr int64_t No = 2;
    auto* setting =
        settings.Find([kind](const WrapperIntList& each) { return each.l.Count() == 2 && each.l[0] == kind; });
    return setting && setting->l[1] != No;
}

NEWS_AT(Home, Missions) {
    return User().MissionData().finishedMissionCount.Value() > 0;
}
NEWS_AT(Home, Gifts) {
    return User().GiftData().hasUnreceivedGift.Value();
}
NEWS_AT(FunctionHub, TrustRewards) {
    return User().CharacterTrustData().hasTrustReward;
}

ON_REPLY(UserGetData) {
    // Replaces the whole object, which also sets `areRemindersPlanned` back to false, as the plan
    // may not fit the new settings.
    User().PushNotificationData() = {response.pushSettingList};
}
ON_REPLY(GachaGetList) {
    // Needs a row in the player's adverts, so an advert that the server hasn't reported for the
    // player doesn't count.
    auto hasAd = [&](const TopCategory& category) {
        auto reward = User().AdRewardDataTable().GetValueOrDefault(category.mAdReward.id);
        return category.IsValid() && reward && reward->CanPlayNow();
    };
    User().GachaData().hasFreeGacha.Set(response.hasFreeGacha);
    User().GachaData().hasPendingGacha.Set(response.HasPendingRedraw());
    // This is worked out when the list arrives. If an advert's waiting time ends later, the badge
    // changes only with the next reply that sets it.
    User().GachaData().hasAdGacha.Set(response.settingList.Any(
        [&](const TopSetting& setting) { return hasAd(setting.categorySingle) || hasAd(setting.categoryMulti); }));
}
ON_REPLY(GachaPendingFix) {
    User().GachaData().hasPendingGacha.Set(false);
}
ON_REPLY(GiftBoxGetGiftList) {
    SetGiftsWait(!response.giftList.IsEmpty());
}
ON_REPLY(GiftBoxReceive) {
    // Other gifts may be left after one is received, so the server's count decides.
    SetGiftsWait(response.unreceivedGiftCount > 0);
}
ON_REPLY(GiftBoxReceiveAll) {
    SetGiftsWait(response.unreceivedGiftCount > 0);
}
ON_REPLY(HomeGetData) {
    // `IsHomeFresh` compares with this time, and no other hook here sets it.
    User().NewsData().homeUpdatedAt = apps::AppTime::Now();
    User().MissionData().finishedMissionCount.Set(response.finishedMissionCount);
    User().GiftData().hasUnreceivedGift.Set(response.unreceivedGiftCount > 0);
    // A plain value that can't be watched, unlike the properties around it, so pages have to read
    // it again.
    User().CharacterTrustData().hasTrustReward = response.hasTrustPrize;
    User().GachaData().hasFreeGacha.Set(response.hasFreeGacha);
    User().GachaData().hasPendingGacha.Set(response.hasPendingGacha);
    User().GachaData().hasAdGacha.Set(response.hasAdGacha);
}

}  // namespace engine_core::common_data
