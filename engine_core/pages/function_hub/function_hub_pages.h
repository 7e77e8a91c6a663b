#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

// The section for the player's characters, cards and equipment.
class FunctionHubPageManager : public ChildPageManagerBase<MainRootPageManager, FunctionHubPageType> {
protected:
    std::string GetPagePrefabAddress(FunctionHubPageType pageType) const override;
};

// A button that leads to a page of this section.
class FunctionHubTile : public common_ui::CommonButton {
public:
    FunctionHubPageType page = FunctionHubPageType::PlainCharacterHub;
};

class FunctionHubTopPage : public PageBase<FunctionHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    // Opens the page of a tile, or tells how it can be unlocked.
    Task<> Enter(Link<FunctionHubTile> tile, CancellationToken token);

    List<Link<FunctionHubTile>> tiles = List<Link<FunctionHubTile>>::Empty();
};

}  // namespace engine_core::pages
