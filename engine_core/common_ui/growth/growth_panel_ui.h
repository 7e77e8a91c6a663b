#pragma once

#include "engine_core/common_data/rewards/received_rewards.h"
#include "engine_core/common_ui/growth/growth_prices.h"
#include "engine_core/common_ui/growth/level_select_ui.h"

namespace engine_core::common_data {
class UserCardData;
}

namespace engine_core::common_ui {

// A way in which a card can grow: the possible levels, the price, and the request.
struct GrowthWay {
    std::string action;  // the text on the button
    LevelSelectUI::Range range;
    std::function<List<GrowthPrice>(int64_t afterLevel)> pricesOf;
    // Sends the request, and answers with what the player gets for it: pieces without any further use are sold.
    std::function<Task<common_data::ReceivedRewards>(int64_t afterLevel, CancellationToken token)> grow;

    // Growth for points, and growth for pieces of the same card.
    static GrowthWay ByLevel(Ref<common_data::UserCardData> card);
    static GrowthWay ByLiberation(Ref<common_data::UserCardData> card);
};

// Lets the player choose how far a card grows, and shows the price.
class GrowthPanelUI : public Component {
public:
    Link<LevelSelectUI> levelSelectUI;
    Link<GrowthPriceList> prices;
    // Takes the place of the price at the highest level.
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
