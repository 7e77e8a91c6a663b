#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/master_manager.h"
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
    if (content == LockTargetContentType::None ||
        common_data::UserDataManager::Instance().UserData().ContentLockStatusData().IsUnlocked(content))
        return {};
    auto lock = master_data::MasterManager::Instance()
                    .SystemLockMaster()
                    .RowsBy(&master_data::SystemLockMasterValueObject::systemNumber, int64_t(content))
                    .First();
    return lock ? common_data::ServerText(lock->description) : "";
}

}  // namespace

Task<PageResult> FunctionHubTopPage::OnPreOpen() {
    common_data::UserData& user = common_data::UserDataManager::Instance().UserData();
    const common_data::UserPlainCharacterDataTable& characters = user.PlainCharacterDataTable();
    for (const Link<FunctionHubTile>& tile : tiles) {
        std::string lock = LockOf(tile->content);
        tile->lockObject->SetActive(!lock.empty());
        tile->lockText->SetText(lock);
        OnTap(tile, [this, page = tile->page, lock](CancellationToken token) {
            return OpenPage(page, lock, std::move(token));
        });
        if (tile->page == FunctionHubPageType::PlainCharacterHub)
            tile->SetBadgeActive(characters.CanAnyGrow() || characters.CanAnyBeObtained());
        if (tile->page == FunctionHubPageType::CharacterLibrary)
            tile->SetBadgeActive(user.CharacterTrustData().hasTrustReward);
    }
    co_return PageResult::Success;
}

Task<> FunctionHubTopPage::OpenPage(FunctionHubPageType page, std::string lock, CancellationToken token) {
    if (lock.empty()) {
        co_await Manager()->OpenPageAsync(page, Manager()->DestroyToken());
    } else {
        const auto& texts = localizations::LocalizationManager::Instance().ModalTitleAndMessage();
        co_await common_ui::Tell({.title = texts.ContentUnlockGuideTitle(), .content = lock}, token);
    }
}

}  // namespace engine_core::pages
