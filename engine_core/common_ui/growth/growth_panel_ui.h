#pragma once

#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/growth/level_select_ui.h"

namespace engine_core::common_data {
class UserCardData;
}

namespace engine_core::common_ui {

// One way for a card to grow: how far, what it takes, and the request for it.
struct GrowthWay {
    std::string action;  // on the button
    LevelSelectUI::Range range;
    std::function<List<GrowthPrice>(int64_t afterLevel)> pricesOf;
    // With what comes along: pieces that have no use any more are sold.
    std::function<Task<common_data::ReceivedRewards>(int64_t afterLevel, CancellationToken token)> grow;

    // By points, and by pieces of the same card.
    static GrowthWay ByLevel(Ref<common_data::UserCardData> card);
    static GrowthWay ByLiberation(Ref<common_data::UserCardData> card);
};

// Where the player chooses how far a card grows, and sees the price before he decides.
class GrowthPanelUI : public Component {
public:
    Link<LevelSelectUI> levelSelectUI;
    Link<GrowthPriceList> prices;
    // In place of the price at the end of the way.
    Link<SceneObject> maxLevelObject;
    Link<CommonButton> levelUpButton;
    Link<OrnTextUI> actionText;

    void SetWay(GrowthWay newWay);
    const Property<int64_t>& AfterLevel() const { return levelSelectUI->AfterLevel(); }

protected:
    void OnCreated() override;

private:
    void ShowPrices();

    GrowthWay way;
};

}  // namespace engine_core::common_ui
