#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LockTargetContentType;

COMPONENT(FunctionHubPageManager)
COMPONENT(FunctionHubTile, page, content, lockObject, lockText)
COMPONENT(FunctionHubTopPage, tiles)

Task<PageResult> FunctionHubPageManager::OnPreOpen() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
    return ChildPageManagerBase::OnPreOpen();
}

std::string FunctionHubPageManager::GetPagePrefabAddress(FunctionHubPageType pageType) const {
    switch (pageType) {
        case FunctionHubPageType::FunctionHubTop:
        case FunctionHubPageType::FriendBorrowing:
        case FunctionHubPageType::DeckEnhancement: return PageAddress(pageType);
        default: return PageManagerAddress(pageType);
    }
}

namespace {

bool IsOpen(LockTargetContentType content) {
    return content == LockTargetContentType::None || User().ContentLockStatusData().IsUnlocked(content);
}

}  // namespace

Task<PageResult> FunctionHubTopPage::OnPreOpen() {
    for (const Link<FunctionHubTile>& tile : tiles) {
        bool isOpen = IsOpen(tile->content);
        tile->lockObject->SetActive(!isOpen);
        tile->lockText->SetText(isOpen ? "" : common_data::UnlockConditionOf(tile->content));
        OnTap(tile, [this, page = tile->page, lock = isOpen ? LockTargetContentType::None : tile->content](
                        CancellationToken token) { return OpenPage(page, lock, std::move(token)); });
    }
    if (TransitionType() == PageTransitionType::OpenPage) {
        Manager()->Manager()->BeginWayBackAt(MainPageType::FunctionHub);
    }
    co_return PageResult::Success;
}

Task<> FunctionHubTopPage::OpenPage(FunctionHubPageType page, LockTargetContentType lock, CancellationToken token) {
    if (lock == LockTargetContentType::None)
        co_await Manager()->OpenPageAsync(page, Manager()->DestroyToken());
    else
        co_await common_ui::OpenContentUnlockGuideModalAsync(lock, token);
}

}  // namespace engine_core::pages
