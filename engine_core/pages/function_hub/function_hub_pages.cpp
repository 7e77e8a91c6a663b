#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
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
    common_data::UserData& user = common_data::UserDataManager::Instance().UserData();
    const common_data::UserPlainCharacterDataTable& characters = user.PlainCharacterDataTable();
    for (const Link<FunctionHubTile>& tile : tiles) {
        OnTap(tile, [this, page = tile->page](CancellationToken) {
            return Manager()->OpenPageAsync(page, Manager()->DestroyToken());
        });
        if (tile->page == FunctionHubPageType::PlainCharacterHub)
            tile->SetBadgeActive(characters.CanAnyGrow() || characters.CanAnyBeObtained());
        if (tile->page == FunctionHubPageType::CharacterLibrary)
            tile->SetBadgeActive(user.CharacterTrustData().hasTrustReward);
    }
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
