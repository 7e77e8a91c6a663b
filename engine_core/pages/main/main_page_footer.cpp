#include "engine_core/pages/main/main_page_footer.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "engine_core/pages/main/page_links.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(MainPageFooterButton, page, selectedMark)
COMPONENT(MainPageFooter, buttons)

void MainPageFooter::OnCreated() {
    for (const Link<MainPageFooterButton>& button : buttons) {
        OnTap(button, [page = button->page](CancellationToken) { return OpenSection(page); });
    }
    common_data::UserData& user = common_data::UserDataManager::Instance().UserData();
    user.MissionData().finishedMissionCount.Subscribe(DestroyToken(), [this](int64_t) { UpdateBadges(); });
    user.GiftData().hasUnreceivedGift.Subscribe(DestroyToken(), [this](bool) { UpdateBadges(); });
}

void MainPageFooter::Select(MainPageType page) {
    for (const Link<MainPageFooterButton>& button : buttons) button->selectedMark->SetActive(button->page == page);
}

void MainPageFooter::UpdateBadges() {
    common_data::UserData& user = common_data::UserDataManager::Instance().UserData();
    for (const Link<MainPageFooterButton>& button : buttons) {
        switch (button->page) {
            case MainPageType::Home:
                button->SetBadgeActive(user.MissionData().finishedMissionCount.Value() > 0 ||
                                       user.GiftData().hasUnreceivedGift.Value());
                break;
            case MainPageType::FunctionHub: button->SetBadgeActive(HasNews(FunctionHubPageType::FunctionHubTop)); break;
            default: break;
        }
    }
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
