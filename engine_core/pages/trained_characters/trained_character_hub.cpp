#include "engine_core/pages/trained_characters/trained_character_hub.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

using enum TrainedCharacterHubPageType;

COMPONENT(TrainedCharacterHubPageManager)
COMPONENT(TrainedCharacterHubTopPage, inventoryButton, versusEnemyDeckEditButton, versusGuildDeckEditButton)

std::string TrainedCharacterHubPageManager::GetPagePrefabAddress(TrainedCharacterHubPageType page) const {
    return page == VersusGuildDeckEdit ? PageManagerAddress(page) : PageAddress(page);
}

Task<PageResult> TrainedCharacterHubTopPage::OnPreOpen() {
    OnTap(inventoryButton, [this] { Manager()->OpenPage(TrainedCharacterInventory); });
    OnTap(versusEnemyDeckEditButton, [this] { Manager()->OpenPage(FormationDeckEditTop); });
    OnTap(versusGuildDeckEditButton, [this] { Manager()->OpenPage(VersusGuildDeckEdit); });
    co_return PageResult::Success;
}

}  // namespace engine_core::pages
