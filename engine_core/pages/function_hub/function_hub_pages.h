#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/pages/main/page_links.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// Everything around the player's characters, cards and equipment.
class FunctionHubPageManager : public ChildPageManagerBase<MainRootPageManager, FunctionHubPageType> {
protected:
    std::string GetPagePrefabAddress(FunctionHubPageType pageType) const override;
};

// Leads to a page of the hub.
class FunctionHubTile : public common_ui::CommonButton {
public:
    FunctionHubPageType page = FunctionHubPageType::PlainCharacterHub;
};

class FunctionHubTopPage : public PageBase<FunctionHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    List<Link<FunctionHubTile>> tiles = List<Link<FunctionHubTile>>::Empty();
};

}  // namespace engine_core::pages
