#pragma once

#include "engine_core/networking/records/ad_rewards.h"
#include "engine_core/utilities/data_table_base.h"
#include "engine_core/utilities/period.h"
#include "platform/data/date_time.h"

namespace engine_core::master_data {
class AdRewardMasterObject;
}
namespace engine_core::networking {
struct ModelsMAdReward;
struct NativeApiTag;
}  // namespace engine_core::networking

namespace engine_core::common_data {

// Something that the player can pay for by watching a video.
class AdRewardMasterWrapData : public Object {
public:
    explicit AdRewardMasterWrapData(int64_t rewardId);
    explicit AdRewardMasterWrapData(const Ref<const master_data::AdRewardMasterObject>& masterObject);
    // Made from the record in the list of lotteries.
    explicit AdRewardMasterWrapData(const networking::ModelsMAdReward& response);

    int64_t MId = 0;
    std::string Description;
    // How often the player can use it, and how many seconds have to pass between two times.
    int64_t Limit = 0;
    int64_t IntervalSecond = 0;

    bool IsInPeriod() const;
    // A player with one of the tags gets it without the video, also after the tag has expired.
    bool CanSkipByTags(const List<networking::NativeApiTag>& userTags) const;

    // Finds the ids in a list. Any row of digits counts as an id, whatever stands between them.
    static List<int64_t> ParseSkipTagList(std::string_view adminTagIdListCanSkip);

private:
    template <class Row>
    void Take(const Row& row);

    List<int64_t> skipTagList;
    Period period;
};

// How often the player has used an advert for a reward.
class UserAdRewardData : public Object {
public:
    explicit UserAdRewardData(const networking::AdRewardUserStatus& status) { UpdateData(status); }
    void UpdateData(const networking::AdRewardUserStatus& status);

    DateTime NextGrantedAt() const { return nextGrantedAt; }
    int64_t RemainingCount() const;
    bool CanPlayNow() const;
    bool CanSkipByUserTags() const;

private:
    int64_t grantedCount = 0;
    DateTime nextGrantedAt;
    Ref<AdRewardMasterWrapData> adRewardData;
};

// The player's adverts by the id of their table row.
class UserAdRewardDataTable : public utilities::DataTableBase<int64_t, UserAdRewardData> {
public:
    // Does nothing if the tables don't have this advert.
    void UpdateData(const networking::AdRewardUserStatus& status);
    void UpdateData(const List<networking::AdRewardUserStatus>& userRewardStatus);
};

}  // namespace engine_core::common_data
