#pragma once

#include "engine_core/pages/root_page_manager_base.h"

namespace engine_core::pages {

ENUM(InGameVersusGuildBattlePageType, InGameVersusGuildBattleProcess = 0, InGameVersusGuildBattleResult = 1)

// The root manager for battles for flags. It has no pages yet.
class InGameVersusGuildBattleRootPageManager
    : public RootPageManagerBase<InGameVersusGuildBattleRootPageManager, InGameVersusGuildBattlePageType> {
protected:
    std::string GetPagePrefabAddress(InGameVersusGuildBattlePageType pageType) const override {
        return PageAddress(pageType);
    }
};

}  // namespace engine_core::pages
