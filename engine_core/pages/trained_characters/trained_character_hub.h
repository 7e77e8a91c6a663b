#pragma once

#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

// Trained characters, the teams that they play in, and what they wear.
class TrainedCharacterHubPageManager
    : public ChildPageManagerBase<FunctionHubPageManager, TrainedCharacterHubPageType> {
protected:
    std::string GetPagePrefabAddress(TrainedCharacterHubPageType page) const override;
};

class TrainedCharacterHubTopPage : public PageBase<TrainedCharacterHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::CommonButton> inventoryButton;
    Link<common_ui::CommonButton> versusEnemyDeckEditButton;
    Link<common_ui::CommonButton> versusGuildDeckEditButton;
};

}  // namespace engine_core::pages
