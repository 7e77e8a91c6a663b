#pragma once

#include "engine_core/common_ui/controls/common_balloon_pop.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/main/home_lists.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

class BeginnerMissionUI;
class ContentUnlockedUI;
class HomeLeagueButton;
class HomeSpeakerUI;
class HomeSubscriptionButton;
class TrainingFestivalBannerScroll;

// The home page: a character of the player's team who tells the player what is new, the news, and buttons to everything
// else.
class HomePage : public PageBase<MainRootPageManager> {
public:
    // There is no page to go back to.
    void OnClickAndroidBackKey() override;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    // Loads the page's data. The page can still be used if the server doesn't answer.
    Task<> LoadAsync();
    Task<> LoadPlayer();
    Task<> LoadNews();
    Task<> LoadMissions();
    Task<> LoadLinkSkills();
    void BindButtons();
    Task<> WelcomeAsync(CancellationToken token);

    Link<HomeBannerScroll> banners;
    Link<TrainingFestivalBannerScroll> festivals;
    Link<HomeSpeakerUI> speaker;
    Link<BeginnerMissionUI> beginnerMission;
    Link<common_ui::CommonButton> trainingButton;
    Link<common_ui::CommonWithBalloonButton> matchButton;
    Link<common_ui::CommonButton> missionButton;
    Link<common_ui::CommonButton> giftButton;
    Link<common_ui::CommonButton> newsButton;
    Link<common_ui::CommonButton> communityButton;
    Link<common_ui::CommonButton> rankingButton;
    Link<common_ui::CommonButton> recommendButton;
    Link<HomeSubscriptionButton> subscription;
    Link<HomeLeagueButton> league;
    Link<ContentUnlockedUI> contentUnlocked;

    networking::HomeGetDataAPIResponse home;
    // Whether the finger is still pointing at an unlocked content. Nothing else is announced then.
    bool isPointedOn = false;
};

}  // namespace engine_core::pages
