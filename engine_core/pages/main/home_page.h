#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/common_toggle.h"
#include "engine_core/pages/main/home_lists.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// Where the player comes home to: the club's players, what they own, and the news.
class HomePage : public PageBase<MainRootPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    void ShowClub();
    void ShowBadges();
    Task<> ShowCharacter(Ref<common_data::UserPlainCharacterData> character, CancellationToken token);
    // One after the other, from that one or the latest on.
    Task<> ShowArticles(std::string firstUrl, CancellationToken token);

    Link<OrnTextUI> nameText;
    Link<HomeBannerScroll> banners;
    Link<HomeCharacterGrid> characters;
    Link<common_ui::CommonButton> trainingButton;
    Link<common_ui::CommonButton> matchButton;
    Link<common_ui::CommonButton> missionButton;
    Link<common_ui::CommonButton> giftButton;
    Link<common_ui::CommonButton> newsButton;
};

}  // namespace engine_core::pages
