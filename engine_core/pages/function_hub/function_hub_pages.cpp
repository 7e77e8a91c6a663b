#include "engine_core/pages/function_hub/function_hub_pages.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/deck_enhancement.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/skills/link_skill_news.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::LinkSkill;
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

bool IsOpen(LockTargetContentType content) {
    return content == LockTargetContentType::None || User().ContentLockStatusData().IsUnlocked(content);
}

}  // namespace

bool HasNews(FunctionHubPageType page) {
    using enum FunctionHubPageType;
    const common_data::UserPlainCharacterDataTable& characters = User().PlainCharacterDataTable();
    switch (page) {
        case FunctionHubTop:
            return std::ranges::any_of(std::array{PlainCharacterHub, SceneCardGrowth, AssistEquipment, CharacterLibrary,
                                                  LinkSkillHub, DeckEnhancement},
                                       HasNews);
        case PlainCharacterHub: return characters.CanAnyGrow() || characters.CanAnyBeObtained();
        case SceneCardGrowth:
            return User().SceneCardDataTable().DataList().Any([](const auto& card) { return card->CanGrow(); });
        case AssistEquipment: {
            const auto& save = save_data::LocalSaveManager::SaveData().UserSaveData;
            return User().AssistEquipmentDataTable().DataList().Any(
                [&](const auto& equipment) { return save.HasNewAssistEquipment(equipment->AssistEquipmentUId()); });
        }
        case CharacterLibrary: return User().CharacterTrustData().hasTrustReward;
        case LinkSkillHub:
            return IsOpen(LockTargetContentType::LinkSkillCollection) &&
                   std::ranges::any_of(
                       std::array{LinkSkill::Kind::Battle, LinkSkill::Kind::Training, LinkSkill::Kind::Collection},
                       common_data::HasNewLinkSkills);
        case DeckEnhancement:
            return IsOpen(LockTargetContentType::DeckEnhancement) && common_data::DeckEnhancement().CanLevelUp();
        default: return false;
    }
}

Task<PageResult> FunctionHubTopPage::OnPreOpen() {
    for (const Link<FunctionHubTile>& tile : tiles) {
        bool isOpen = IsOpen(tile->content);
        tile->lockObject->SetActive(!isOpen);
        tile->lockText->SetText(isOpen ? "" : common_data::UnlockConditionOf(tile->content));
        OnTap(tile, [this, page = tile->page, lock = isOpen ? LockTargetContentType::None : tile->content](
                        CancellationToken token) { return OpenPage(page, lock, std::move(token)); });
        tile->SetBadgeActive(HasNews(tile->page));
    }
    MainRootPageManager::Instance()->UpdateBadges();
    co_return PageResult::Success;
}

Task<> FunctionHubTopPage::OpenPage(FunctionHubPageType page, LockTargetContentType lock, CancellationToken token) {
    if (lock == LockTargetContentType::None)
        co_await Manager()->OpenPageAsync(page, Manager()->DestroyToken());
    else
        co_await common_ui::OpenContentUnlockGuideModalAsync(lock, token);
}

}  // namespace engine_core::pages
