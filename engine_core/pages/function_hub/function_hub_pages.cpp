#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_ui/controls/content_lock_target_ui.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(FunctionHubPageManager)
COMPONENT(FunctionHubTile, page)
COMPONENT(FunctionHubTopPage, tiles)

std::string FunctionHubPageManager::GetPagePrefabAddress(FunctionHubPageType pageType) const {
    switch (pageType) {
        case FunctionHubPageType::FunctionHubTop:
        case FunctionHubPageType::FriendBorrowing:
        case FunctionHubPageType::DeckEnhancement: return PageAddress(pageType);
        default: return PageManagerAddress(pageType);
    }
}

Task<PageResult> FunctionHubTopPage::OnPreOpen() {
    for (const Link<FunctionHubTile>& tile : tiles) {
        OnTap(tile, [this, tile](CancellationToken token) { return Enter(tile, std::move(token)); });
    }
    if (TransitionType() == PageTransitionType::OpenPage) {
        Manager()->Manager()->BeginWayBackAt(MainPageType::FunctionHub);
    }
    co_return PageResult::Success;
}

Task<> FunctionHubTopPage::Enter(Link<FunctionHubTile> tile, CancellationToken token) {
    auto lock = tile->Get<common_ui::ContentLockTargetUI>();
    if (lock && co_await lock->TellIfLocked(std::move(token))) co_return;
    co_await Manager()->OpenPageAsync(tile->page, Manager()->DestroyToken());
}

}  // namespace engine_core::pages
