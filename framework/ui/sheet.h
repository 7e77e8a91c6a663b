#pragma once

#include "framework/framework.h"
#include "platform/objects/scene_object.h"
#include "platform/tasks/scoped_hold.h"

namespace framework {

class SheetManager;

// One of several panels that share a place. A row of tabs chooses which one is shown.
class Sheet : public Component {
protected:
    // Ends when the sheet closes: for what it subscribes to while it is open.
    CancellationToken RxToken() const { return openPeriod.Token(); }
    bool CanUseRxToken() const { return openPeriod.IsRunning(); }

    // Still hidden.
    virtual Task<> OnPreOpen();
    virtual Task<> OnOpen();
    // Still shown.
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
    // Selected when the screen is built.
    bool isFirstSheet = false;

    void SelectTab();

protected:
    // How the tab looks while it is selected, and while it isn't.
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

// The tabs below it. One sheet is open at a time; what is touched while they change doesn't count.
class SheetManager : public Component {
public:
    const List<Link<SheetTab>>& TabList() const { return tabList; }
    // None until the first selection.
    Ref<SheetTab> SelectedTab() const { return selectedTab; }

    void SelectTab(const Ref<SheetTab>& tab) { Detach(SelectTabAsync(tab)); }
    // Ends when the sheet is open.
    Task<> SelectTabAsync(Ref<SheetTab> tab);

protected:
    SheetManager() = default;

private:
    friend class SheetTab;

    List<Link<SheetTab>> tabList = List<Link<SheetTab>>::Empty();
    Link<SheetTab> selectedTab;
    Holds changes;
    bool isShown = false;  // the selected sheet, completely
};

}  // namespace framework
