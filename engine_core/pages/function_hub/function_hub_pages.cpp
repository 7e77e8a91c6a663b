#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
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
    const auto& characters = common_data::UserDataManager::Instance().UserData().PlainCharacterDataTable();
    for (const Link<FunctionHubTile>& tile : tiles) {
        OnTap(tile, [this, page = tile->page](CancellationToken) {
            return Manager()->OpenPageAsync(page, Manager()->DestroyToken());
        });
        if (tile->page == FunctionHubPageType::PlainCharacterHub)
            tile->SetBadgeActive(characters.CanAnyGrow() || characters.CanAnyBeObtained());
    }
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
