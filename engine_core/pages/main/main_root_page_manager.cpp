#include "engine_core/pages/main/main_root_page_manager.h"

#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(MainRootPageManager)

std::string MainRootPageManager::GetPagePrefabAddress(MainPageType pageType) const {
    switch (pageType) {
        case MainPageType::Home:
        case MainPageType::Shop:
        case MainPageType::Community:
        case MainPageType::LoginBonus: return PageAddress(pageType);
        default: return PageManagerAddress(pageType);
    }
}

}  // namespace engine_core::pages
