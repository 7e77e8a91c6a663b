#pragma once

#include "engine_core/common_ui/controls/flipper_ui.h"
#include "engine_core/common_ui/modals/detail_pages.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::common_ui {

// The part of all detail windows that doesn't depend on their class.
class UntypedDetailModal : public ModalBase<> {
public:
    Maybe<FlipperUI> flipperUI;

protected:
    // Closes the window if it can't show the entry to which the player has turned.
    Task<> CloseIfItFails(Task<> filling);
};

// Base for a window that shows one of several things, with arrows to the others. The window's arguments need a member
// `pages` of the type `DetailPages<TData>`. The derived class only shows the present entry.
template <class TWindow, class TData>
class DetailModalBase : public TypedModal<TWindow, UntypedDetailModal> {
public:
    const Ref<TData>& CurrentData() const { return currentData; }

protected:
    // Shows an entry. The token is canceled when the player turns to another one.
    virtual Task<> SetDataAsync(Ref<TData> data, CancellationToken token) = 0;

    // Derived classes that override it call this one, too.
    Task<> OnPreOpen() override {
        const DetailPages<TData>& pages = this->Arguments().pages;
        if (const Link<FlipperUI>& flipper = this->flipperUI) {
            flipper->SetShowHide(pages.CanTurn());
            flipper->OnRequestPrevious().Subscribe(*this, [this](Unit) { this->Arguments().pages.Turn(false); });
            flipper->OnRequestNext().Subscribe(*this, [this](Unit) { this->Arguments().pages.Turn(true); });
        }
        pages.Shown().Subscribe(*this, [this](const Ref<TData>& data) { Show(data); });
        return filling;
    }

private:
    void Show(const Ref<TData>& data) {
        if (!data || data == currentData) return;
        bool isFirst = !currentData;
        currentData = data;
        filling = SetDataAsync(data, latest.Renew(this->DestroyToken()));
        // For the first entry, the window waits until it is shown, and doesn't open if that fails.
        if (!isFirst) Detach(this->CloseIfItFails(filling));
    }

    Ref<TData> currentData;
    RenewableSource latest;
    Task<> filling;
};

}  // namespace engine_core::common_ui
