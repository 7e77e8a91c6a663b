#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/gacha/gacha.h"

namespace engine_core::networking {
struct GachaBoxResetAPIResponse;
struct GachaExecuteAPIResponse;
}  // namespace engine_core::networking

namespace engine_core::common_data {

class AdRewardMasterWrapData;

enum class GachaType : int64_t { None, Normal, Ticket };

// A way to draw, and what it costs the player now.
struct GachaDraw {
    int64_t categoryMId = 0;
    int64_t count = 1;  // how many draws are made at once
    int64_t prizeCount = 0;  // in all these draws together
    int64_t pointMId = 0;
    int64_t price = 0;
    int64_t discountMId = 0;  // 0 without a discount
    std::string discountText = {};
    int64_t subPointMId = 0;  // 0 if the player pays with the usual point
    int64_t rushMId = 0;  // the chance time that runs now; 0 without one
    Ref<AdRewardMasterWrapData> adReward;  // the player can watch an advert in place of paying; null if not

    // Another point can stand in for the usual one, but only if the price isn't reduced.
    bool CanUseAlternativePoint() const { return discountMId == 0 && subPointMId == 0; }
};

// A lottery in the shop's list. It is kept up to date with the player's draws until the list is loaded again.
class GachaSettingData : public Object {
public:
    static constexpr int64_t MaxDrawCount = 10;
    static constexpr int64_t HiddenRushEffectNumber = -1;
    // The lottery for equipment.
    static constexpr int64_t EquipmentMId = 7;

    explicit GachaSettingData(const networking::TopSetting& setting) : setting(setting) {}
    // The lotteries in the order in which screens show them. One for tickets is left out unless the player has enough
    // of them.
    static List<Ref<GachaSettingData>> ListOf(const List<networking::TopSetting>& settings);

    int64_t MId() const { return setting.id; }
    GachaType Type() const { return static_cast<GachaType>(setting.type); }
    std::string Name() const;
    std::string Description() const;
    // The server's setting as it came: pictures, addresses, the shop of its points.
    const networking::TopSetting& Setting() const { return setting; }
    bool IsEndless() const;
    // Each draw also brings marks, which buy things in a store of the lottery's own.
    bool HasExchange() const { return setting.mCommonStoreCategoryId != 0 && setting.storeMPointId != 0; }

    bool IsComingSoon() const { return setting.disableType == 2; }
    // The lottery is open, and the player hasn't reached his limit.
    bool IsEnabled() const;
    bool HasPersonalLimit() const { return setting.executeLimitPersonal > 0; }
    int64_t LeftDrawCount(const GachaDraw& draw) const;
    // A box holds a fixed number of prizes: each draw takes some out of it.
    bool IsBox() const { return setting.lotteryType == 2; }
    // The player chooses which prizes come more often.
    bool IsPickUp() const { return setting.choice.id > 0; }
    bool IsPickUpSelected() const { return !IsPickUp() || setting.choice.isSelected > 0; }
    void SetPickUpSelected(bool isSelected) { setting.choice.isSelected = isSelected; }

    // No value if the lottery has no such draw. Boxes and tickets have several at once only if the player can pay for
    // two or more.
    Optional<GachaDraw> SingleDraw() const;
    Optional<GachaDraw> MultiDraw() const;
    bool CanDraw(const GachaDraw& draw) const;
    bool HasFreeDraw() const;
    // Whether times of better chances can begin in this lottery.
    bool CanRush() const { return setting.categoryMulti.canRush || setting.categorySingle.canRush; }
    // The chance time that runs now; null without one.
    const networking::TopRush* Rush() const;
    // Removes a chance time that has ended. Returns whether the player could see it.
    bool ForgetEndedRush();

    void UpdateAfterDraw(const GachaDraw& draw, bool isPaidByAd, const networking::GachaExecuteAPIResponse& response);
    void UpdateAfterReset(const networking::GachaBoxResetAPIResponse& response);

private:
    GachaDraw MakeDraw(const networking::TopCategory& category, int64_t count, bool withDiscount) const;
    Optional<GachaDraw> MakeMultiDraw(const networking::TopCategory& category, int64_t maxCount,
                                      bool withDiscount) const;

    networking::TopSetting setting;
};

// The words for prizes that come together: the first one with a name, and its number.
std::string GachaContentName(const List<networking::PrizeJsonWrap>& prizes);

}  // namespace engine_core::common_data
