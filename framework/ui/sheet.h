#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

class SheetManager;

// One of several panels that share a place. A row of tabs chooses which one is shown.
class Sheet : public Component {
protected:
    // A token for subscriptions while the sheet is open. It is canceled when the sheet closes.
    CancellationToken RxToken() const { return openPeriod.Token(); }
    bool CanUseRxToken() const { return openPeriod.IsRunning(); }

    // Called while the sheet is still hidden.
    virtual Task<> OnPreOpen();
    virtual Task<> OnOpen();
    // Called while the sheet is still visible.
    virtual Task<> OnClose();

    void OnDestroyed() override { openPeriod.Cancel(); }
    Sheet() { openPeriod.Renew(); }

private:
    friend class SheetTab;

    RenewableSource openPeriod;
};

// Shows its sheet when it is touched.
class SheetTab : public Component {
public:
    Maybe<Sheet> sheet;
    // Whether this tab is selected when the screen is built.
    bool isFirstSheet = false;

    void SelectTab();

protected:
    // These functions change the look of the tab when it is selected and deselected.
    virtual void OnOpenSheet() {}
    virtual void OnCloseSheet() {}

    void OnCreated() override;
    void OnDestroyed() override;
    SheetTab() = default;

private:
    friend class SheetManager;

    Task<> OpenSheetAsync();
    Task<> CloseSheetAsync();

    Link<SheetManager> sheetManager;
};

// Manages the tabs below it. One sheet is open at a time. Touches during a change are ignored.
class SheetManager : public Component {
public:
    const List<Link<SheetTab>>& TabList() const { return tabList; }
    // The selected tab. Null until the first selection.
    Ref<SheetTab> SelectedTab() const { return selectedTab; }

    void SelectTab(const Ref<SheetTab>& tab) { Detach(SelectTabAsync(tab)); }
    // Selects a tab, and returns when its sheet is open.
    Task<> SelectTabAsync(Ref<SheetTab> tab);

protected:
    SheetManager() = default;

private:
    friend class SheetTab;

    List<Link<SheetTab>> tabList = List<Link<SheetTab>>::Empty();
    Link<SheetTab> selectedTab;
    Holds changes;
    bool isShown = false;  // whether the selected sheet is fully visible
};

}  // namespace framework
