/*
 * Keeps, for each advert the player can watch for a reward, how often it was used and when it may
 * be used again. The reply hooks below pass server records to the table, which updates the row it
 * has or adds one. Each row builds its limits from the master tables, and the remaining count and
 * the waiting time are worked out from those limits whenever a screen asks.
 */
#include "engine_core/common_data/users/user_ad_reward_data.h"

#include "engine_core/apps/app_time.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/master_data/economy/billing_rewards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/gacha.h"
#include "engine_core/networking/endpoints/gacha_grow_up.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/records/gacha/gacha.h"
#include "platform/data/number.h"

namespace engine_core::common_data {

using apps::AppTime;

DEFINE_USER_DATA(AdRewardDataTable, UserAdRewardDataTable)

using namespace networking;

ON_REPLY(UserGetData) {
    User().AdRewardDataTable().UpdateData(response.uAdRewardList);
}

ON_REPLY(GachaExecute) {
    User().AdRewardDataTable().UpdateData(response.uAdReward);
}
ON_REPLY(GachaGrowUpExecute) {
    User().AdRewardDataTable().UpdateData(response.uAdReward);
}

AdRewardMasterWrapData::AdRewardMasterWrapData(int64_t rewardId)
    : AdRewardMasterWrapData(Tables().AdRewardMaster().FindData(rewardId)) {}

AdRewardMasterWrapData::AdRewardMasterWrapData(const Ref<const master_data::AdRewardMasterObject>& masterObject) {
    // Stops a missing row here, since `Take` would dereference it.
    if (!masterObject) throw MissingReferenceError("master object is null");
    Take(*masterObject);
}

AdRewardMasterWrapData::AdRewardMasterWrapData(const networking::ModelsMAdReward& response) {
    Take(response);
}

// Serves both the table row and the reply's record, which share these field names. The body stands
// only in this .cpp file, so a constructor that uses it has to be here too.
template <class Row>
void AdRewardMasterWrapData::Take(const Row& row) {
    MId = row.id;
    Description = ServerText(row.description);
    Limit = row.limit;
    IntervalSecond = row.intervalSecond;
    skipTagList = ParseSkipTagList(row.adminTagIdListCanSkip);
    period = {row.startAt, row.endAt};
}

bool AdRewardMasterWrapData::IsInPeriod() const {
    return period.IsOpen();
}

bool AdRewardMasterWrapData::CanSkipByTags(const List<networking::NativeApiTag>& userTags) const {
    return userTags.Any([this](const networking::NativeApiTag& tag) { return skipTagList.Contains(tag.adminTagId); });
}

// Cuts the text down from the front, one run of digits at a time: "[12, 7]" gives 12 and then 7. A
// minus sign is just another separator, so "-5" gives 5.
List<int64_t> AdRewardMasterWrapData::ParseSkipTagList(std::string_view text) {
    constexpr std::string_view Digits = "0123456789";
    List<int64_t> ids = List<int64_t>::Empty();
    for (size_t start = text.find_first_of(Digits); start != std::string_view::npos;
         start = text.find_first_of(Digits)) {
        text.remove_prefix(start);
        // When the digits reach the end of the text, the search returns `npos` and `substr` takes
        // all that is left.
        std::string_view digits = text.substr(0, text.find_first_not_of(Digits));
        // An id that is too large for a number belongs to no tag.
        if (auto id = ParseInteger<int64_t>(digits)) ids.Add(*id);
        // Must also happen for an id that was too large, or the loop would find the same digits
        // forever.
        text.remove_prefix(digits.size());
    }
    return ids;
}

void UserAdRewardData::UpdateData(const networking::AdRewardUserStatus& status) {
    adRewardData = New<AdRewardMasterWrapData>(status.mAdRewardId);
    grantedCount = status.grantedCount;
    // Without an earlier reward the sum starts from the smallest date, so the wait is already
    // over. With a reward at 12:00:00 and an interval of 300, the next is possible after 12:05:00.
    nextGrantedAt = status.lastGrantedAt.Or(DateTime::Min()) +
                    TimeSpan::FromSeconds(static_cast<double>(adRewardData->IntervalSecond));
}

int64_t UserAdRewardData::RemainingCount() const {
    // A negative count is taken as no use at all. If the limit is 3 and 5 were granted, the result
    // is 0, not -2.
    return std::max<int64_t>(adRewardData->Limit - std::max<int64_t>(grantedCount, 0), 0);
}

bool UserAdRewardData::CanPlayNow() const {
    return RemainingCount() > 0 && AppTime::Now() > nextGrantedAt;
}

bool UserAdRewardData::CanSkipByUserTags() const {
    const UserTagDataList& tags = User().TagDataList();
    return adRewardData->CanSkipByTags(List<networking::NativeApiTag>(tags.begin(), tags.end()));
}

void UserAdRewardDataTable::UpdateData(const networking::AdRewardUserStatus& status) {
    // The row's constructor and update both build the wrapper, which throws if its master object
    // is null.
    if (!Tables().AdRewardMaster().Contains(status.mAdRewardId)) return;
    if (Ref<UserAdRewardData> data = GetValueOrDefault(status.mAdRewardId)) {
        // Changes the object in place, so whoever holds a reference to it sees the new values.
        data->UpdateData(status);
    } else {
        SetData(status.mAdRewardId, New<UserAdRewardData>(status));
    }
}

void UserAdRewardDataTable::UpdateData(const List<networking::AdRewardUserStatus>& userRewardStatus) {
    for (const networking::AdRewardUserStatus& status : userRewardStatus) UpdateData(status);
}

}  // namespace engine_core::common_data
