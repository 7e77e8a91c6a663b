#pragma once

#include "engine_core/navigation/page_types.h"
#include "engine_core/pages/root_page_manager_base.h"

namespace engine_core::pages {

class MainPageHeader;
class MainPageFooter;

// The pages around the player's club. They lie between a header and a footer, which stay visible.
class MainRootPageManager : public RootPageManagerBase<MainRootPageManager, MainPageType> {
public:
    Link<MainPageHeader> header;
    Link<MainPageFooter> footer;

    bool ShowsPagesLoading() const override { return true; }
    bool IsShown(MainPageType page) const { return CurrentPageObject() && CurrentPageType() == page; }
    // Pages that open from the footer call this: the way back then begins with them.
    void BeginWayBackAt(MainPageType page);

    // Hides the header and the footer as long as the result is held. A page takes it in OnPreOpen or OnBeforeFadeIn,
    // and releases it when it has closed.
    [[nodiscard]] ScopedHold TakeWholeScreen() { return wholeScreen.Take(); }

protected:
    void OnCreated() override;
    Task<PageResult> OnOpenChildPage(MainPageType page) override;
    std::string GetPagePrefabAddress(MainPageType pageType) const override;

private:
    void ShowBars();

    Holds wholeScreen{[this](bool) { ShowBars(); }};
    bool hasOpened = false;
};

}  // namespace engine_core::pages
