#pragma once

#include "engine_core/pages/root_page_manager_base.h"

namespace engine_core::pages {

ENUM(MainPageType, Home = 0, FunctionHub = 1, Guild = 2, Gacha = 3, Shop = 4, VersusEnemy = 5, TrainingPreparation = 6,
     Community = 7, LoginBonus = 8, TrainingFestival = 9, GuildBattle = 10, RecommendCharacter = 11, Ranking = 12)

// The pages around the player's club.
class MainRootPageManager : public RootPageManagerBase<MainRootPageManager, MainPageType> {
protected:
    std::string GetPagePrefabAddress(MainPageType pageType) const override;
};

}  // namespace engine_core::pages
