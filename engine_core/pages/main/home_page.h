#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/flipper_ui.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/pages/main/home_lists.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/missions/beginner_mission_ui.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/skeletons/character_skeletons.h"

namespace engine_core::pages {

// Where the player comes home to: somebody of his club who tells what waits, the news, and the way to play.
class HomePage : public PageBase<MainRootPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    // Still usable if the server has nothing to tell.
    Task<> LoadAsync();
    void ShowBadges();
    // The next one, or the one before.
    void ShowCharacter(int32_t step);
    void Speak(std::string line);
    void SayHello();
    // What waits for the player, or else something about the day.
    std::string NextLine();
    Task<> AnswerTouch(CancellationToken token);

    // What the player is shown when he comes, one after the other, until he goes elsewhere.
    Task<> GreetAsync(CancellationToken token);
    // Or gives it up.
    Task<> ResumeMatch(CancellationToken token);
    Task<> ShowNewsIfDue(CancellationToken token);
    Task<> ShowCampaigns(CancellationToken token);
    Task<> ShowUnlockedContents(CancellationToken token);

    Link<HomeBannerScroll> banners;
    Link<common_ui::FlipperUI> flipper;
    Link<skeletons::CharacterSkeletonGraphic> figure;
    Link<OrnTextUI> nameText;
    Link<SceneObject> balloon;
    Link<OrnTextUI> balloonText;
    Link<BeginnerMissionUI> beginnerMission;
    Link<common_ui::CommonButton> trainingButton;
    Link<common_ui::CommonButton> matchButton;
    Link<common_ui::CommonButton> missionButton;
    Link<common_ui::CommonButton> giftButton;
    Link<common_ui::CommonButton> newsButton;

    networking::HomeGetDataAPIResponse home;
    List<Ref<common_data::UserPlainCharacterData>> characters = List<Ref<common_data::UserPlainCharacterData>>::Empty();
    int32_t shownCharacter = 0;
    int32_t saidLines = 0;
};

}  // namespace engine_core::pages
