#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/deck_enhancement.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/notices.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LockTargetContentType;

COMPONENT(FunctionHubPageManager)
COMPONENT(FunctionHubTile, page, content, lockObject, lockText)
COMPONENT(FunctionHubTopPage, tiles)

std::string FunctionHubPageManager::GetPagePrefabAddress(FunctionHubPageType pageType) const {
    switch (pageType) {
        case FunctionHubPageType::FunctionHubTop:
        case FunctionHubPageType::FriendBorrowing:
        case FunctionHubPageType::DeckEnhancement: return PageAddress(pageType);
        default: return PageManagerAddress(pageType);
    }
}

namespace {

// What opens the content; empty if it is open.
std::string LockOf(LockTargetContentType content) {
    bool isOpen = content == LockTargetContentType::None ||
                  common_data::UserDataManager::Instance().UserData().ContentLockStatusData().IsUnlocked(content);
    return isOpen ? "" : common_data::UnlockConditionOf(content);
}

}  // namespace

Task<PageResult> FunctionHubTopPage::OnPreOpen() {
    common_data::UserData& user = common_data::UserDataManager::Instance().UserData();
    const common_data::UserPlainCharacterDataTable& characters = user.PlainCharacterDataTable();
    for (const Link<FunctionHubTile>& tile : tiles) {
        std::string lock = LockOf(tile->content);
        tile->lockObject->SetActive(!lock.empty());
        tile->lockText->SetText(lock);
        OnTap(tile, [this, page = tile->page, lock = lock.empty() ? LockTargetContentType::None : tile->content](
                        CancellationToken token) { return OpenPage(page, lock, std::move(token)); });
        if (tile->page == FunctionHubPageType::PlainCharacterHub)
            tile->SetBadgeActive(characters.CanAnyGrow() || characters.CanAnyBeObtained());
        if (tile->page == FunctionHubPageType::CharacterLibrary)
            tile->SetBadgeActive(user.CharacterTrustData().hasTrustReward);
        if (tile->page == FunctionHubPageType::DeckEnhancement)
            tile->SetBadgeActive(lock.empty() && common_data::DeckEnhancement().CanLevelUp());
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
