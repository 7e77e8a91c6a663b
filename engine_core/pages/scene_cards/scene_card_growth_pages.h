#pragma once

#include "engine_core/common_ui/scene_cards/user_scene_card_scroll.h"
#include "engine_core/pages/function_hub/card_growth_pages.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

ENUM(SceneCardGrowthPageType, SceneCardGrowthSelection, SceneCardGrowthDetail)

class SceneCardGrowthPageManager
    : public ChildPageManagerBase<FunctionHubPageManager, SceneCardGrowthPageManagerArgs, SceneCardGrowthPageType> {
public:
    GrowingCards<common_data::UserSceneCardData> cards;

protected:
    Destination<SceneCardGrowthPageType> FirstPage() const override;
    Task<PageResult> OnPreOpen() override;
};

class SceneCardGrowthSelectionPage : public PageBase<SceneCardGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    Link<common_ui::UserSceneCardScroll> cards;
    // The card to which the list moved last. It then stays where it is until the player opens a page from it.
    Ref<common_data::UserSceneCardData> latest;
};

class SceneCardGrowthDetailPage
    : public CardGrowthPageBase<SceneCardGrowthPageManager, common_data::UserSceneCardData> {
protected:
    Task<PageResult> OnPreOpen() override;
    void ShowCard(CancellationToken token) override;
    void ShowLevel() override;
    void ShowPreview(bool isRunning) override;
    common_ui::GrowthWay Liberation() const override;
    Task<Optional<common_data::ReceivedRewards>> Ask(int64_t afterLevel, CancellationToken token) override;
    common_ui::GrowthEffectUI::News Celebration() const override {
        return {.sceneCardMId = card->CharacterMId(), .name = card->SceneCardData()->Name()};
    }

private:
    Link<common_ui::SceneCardLargeImageUI> cardImage;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> levelText;
    Link<OrnTextUI> maxLevelText;
    Link<common_ui::CommonButton> detailButton;
};

}  // namespace engine_core::pages
