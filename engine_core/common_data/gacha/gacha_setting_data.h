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
    int64_t count = 1;  // so many draws at once
    int64_t prizeCount = 0;  // of all of them
    int64_t pointMId = 0;
    int64_t price = 0;
    int64_t discountMId = 0;  // 0 without
    std::string discountText = {};
    int64_t subPointMId = 0;  // 0 if the usual point pays
    int64_t rushMId = 0;  // of the chance time that runs, 0 without
    Ref<AdRewardMasterWrapData> adReward;  // a video may pay instead

    // Another point may only stand in for the plain price.
    bool CanUseAlternativePoint() const { return discountMId == 0 && subPointMId == 0; }
};

// A lottery of the shop's list. It follows what the player does until the list comes anew.
class GachaSettingData : public Object {
public:
    static constexpr int64_t MaxDrawCount = 10;
    static constexpr int64_t HiddenRushEffectNumber = -1;

    explicit GachaSettingData(const networking::TopSetting& setting) : setting(setting) {}
    // In the order of screens. Tickets are listed while the player can pay with one.
    static List<Ref<GachaSettingData>> ListOf(const List<networking::TopSetting>& settings);

    int64_t MId() const { return setting.id; }
    GachaType Type() const { return static_cast<GachaType>(setting.type); }
    std::string Name() const;
    std::string Description() const;
    // The server's setting as it came: pictures, addresses, the shop of its points.
    const networking::TopSetting& Setting() const { return setting; }
    bool IsEndless() const;
    // Its marks buy things in a store of its own.
    bool HasExchange() const { return setting.mCommonStoreCategoryId != 0 && setting.storeMPointId != 0; }

    bool IsComingSoon() const { return setting.disableType == 2; }
    // Open, and not yet used up.
    bool IsEnabled() const;
    bool HasPersonalLimit() const { return setting.executeLimitPersonal > 0; }
    int64_t LeftDrawCount(const GachaDraw& draw) const;
    // A box holds so many prizes and no more.
    bool IsBox() const { return setting.lotteryType == 2; }
    // The player chooses what may come more often.
    bool IsPickUp() const { return setting.choice.id > 0; }
    bool IsPickUpSelected() const { return !IsPickUp() || setting.choice.isSelected > 0; }
    void SetPickUpSelected(bool isSelected) { setting.choice.isSelected = isSelected; }

    // None where there is no such draw, or the player can't pay several.
    Optional<GachaDraw> SingleDraw() const;
    Optional<GachaDraw> MultiDraw() const;
    bool CanDraw(const GachaDraw& draw) const;
    bool HasFreeDraw() const;
    // Chance time can break out here.
    bool CanRush() const { return setting.categoryMulti.canRush || setting.categorySingle.canRush; }
    // The chance time that runs now; none if it has ended.
    const networking::TopRush* Rush() const;

    void UpdateAfterDraw(const GachaDraw& draw, bool isPaidByAd, const networking::GachaExecuteAPIResponse& response);
    void UpdateAfterReset(const networking::GachaBoxResetAPIResponse& response);

private:
    GachaDraw MakeDraw(const networking::TopCategory& category, int64_t count, bool withDiscount) const;
    Optional<GachaDraw> MakeMultiDraw(const networking::TopCategory& category, int64_t maxCount,
                                      bool withDiscount) const;

    networking::TopSetting setting;
};

// What the player reads for prizes that come together: the first one with a name, and how many of it.
std::string GachaContentName(const List<networking::PrizeJsonWrap>& prizes);

}  // namespace engine_core::common_data
