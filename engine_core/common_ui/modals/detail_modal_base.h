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

// A window that shows one of several things of a kind. Its arguments have their `DetailPages<TData>` as `pages`; the
// window only fills itself.
template <class TWindow, class TData>
class DetailModalBase : public TypedModal<TWindow, UntypedDetailModal> {
public:
    const Ref<TData>& CurrentData() const { return currentData; }

protected:
    // The token ends with the next one.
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
        // The window's opening waits for the first, and ends with its failure.
        if (!isFirst) Detach(this->CloseIfItFails(filling));
    }

    Ref<TData> currentData;
    RenewableSource latest;
    Task<> filling;
};

}  // namespace engine_core::common_ui
