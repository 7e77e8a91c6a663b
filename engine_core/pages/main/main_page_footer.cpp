#include "engine_core/pages/main/main_page_footer.h"

#include "engine_core/common_data/community/user_community_data.h"
#include "engine_core/common_data/guilds/user_guild_solicitation_data.h"
#include "engine_core/common_data/matches/user_versus_enemy_matches_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_data/users/user_shop_data.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/trained_characters/recommend_character_page.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(MainPageFooterButton, page, selectedMark)
COMPONENT(MainPageFooter, buttons, gachaBalloons, freeGacha, pendingGacha, adGacha, alternativePoint)

namespace {

// Each has a badge of its own there.
bool HasNewsAtHome(common_data::UserData& user) {
    return user.MissionData().finishedMissionCount.Value() > 0 || user.GiftData().hasUnreceivedGift.Value() ||
           user.ProfileData().HasNewTitle() || user.CommunityData().HasNews() ||
           user.VersusEnemyMatchesData().showBadge.Value() || HasNewRecommendations();
}

}  // namespace

void MainPageFooter::OnCreated() {
    for (const Link<MainPageFooterButton>& button : buttons) {
        OnTap(button, [page = button->page](CancellationToken) { return OpenSection(page); });
    }
    User().MissionData().finishedMissionCount.Subscribe(DestroyToken(), [this](int64_t) { UpdateBadges(); });
    User().GiftData().hasUnreceivedGift.Subscribe(DestroyToken(), [this](bool) { UpdateBadges(); });
}

void MainPageFooter::Select(MainPageType page) {
    for (const Link<MainPageFooterButton>& button : buttons) button->selectedMark->SetActive(button->page == page);
}

void MainPageFooter::UpdateBadges() {
    for (const Link<MainPageFooterButton>& button : buttons) {
        switch (button->page) {
            case MainPageType::Home: button->SetBadgeActive(HasNewsAtHome(User())); break;
            case MainPageType::FunctionHub: button->SetBadgeActive(HasNews(FunctionHubPageType::FunctionHubTop)); break;
            case MainPageType::Guild: {
                bool isOpen = User().ContentLockStatusData().IsUnlocked(common_data::LockTargetContentType::Guild);
                button->SetBadgeActive(isOpen && common_data::HasGuildNews());
                button->SetBalloonActive(isOpen && !User().ProfileData().IsCurrentlyInGuild());
                break;
            }
            case MainPageType::Gacha: ShowGachaBalloons(); break;
            case MainPageType::Shop: button->SetBadgeActive(User().ShopData().HasNews()); break;
            default: break;
        }
    }
}

void MainPageFooter::ShowGachaBalloons() {
    const common_data::UserGachaData& gacha = User().GachaData();
    auto shown = List<Link<CanvasGroup>>::Empty();
    for (const auto& [balloon, isOn] : {std::pair(freeGacha, gacha.hasFreeGacha.Value()),
                                        {pendingGacha, gacha.hasPendingGacha.Value()},
                                        {adGacha, gacha.hasAdGacha.Value()},
                                        {alternativePoint, common_data::HasAlternativePoint()}}) {
        balloon->Owner().SetActive(isOn);
        if (isOn) shown.Add(balloon);
    }
    gachaBalloons->SetParts(shown);
}

// The section that the player is in goes back to where it begins.
Task<> MainPageFooter::OpenSection(MainPageType page) {
    Ref<MainRootPageManager> pages = MainRootPageManager::Instance();
    if (page == MainPageType::Guild && !pages->IsShown(page)) {
        co_await GoToGuild();
    } else if (!pages->IsShown(page)) {
        co_await pages->OpenPageAsync(page, pages->DestroyToken());
    } else if (auto* section = dynamic_cast<IChildPageManager*>(pages->CurrentPageObject().get())) {
        section->TryOpenFirstPage();
    }
}

}  // namespace engine_core::pages
