#pragma once

#include "engine_core/pages/root_page_manager_base.h"

namespace engine_core::pages {

ENUM(InGameSingleBattlePageType, InGameSingleBattleStart = 0, InGameSingleBattleProcess = 1, InGameBattleResult = 2,
     InGameHalfTime = 3, GuildBattleInGameBattleResult = 4)

// The pages of a match, from the presentation of the teams to the result.
class InGameSingleBattleRootPageManager
    : public RootPageManagerBase<InGameSingleBattleRootPageManager, InGameSingleBattlePageType> {
protected:
    std::string GetPagePrefabAddress(InGameSingleBattlePageType pageType) const override {
        return PageAddress(pageType);
    }
};

}  // namespace engine_core::pages
