#pragma once

#include "engine_core/common_ui/taps.h"
#include "framework/ui/list_entry.h"
#include "framework/ui/sheet.h"

namespace engine_core::common_ui {

template <class TSheetData = void>
class SheetBase;

// One of several panels in the same place. A row of tabs chooses the one that is shown. What is bound with `OnTap`
// works while the sheet is open.
template <>
class SheetBase<void> : public framework::Sheet, public TapTarget {
protected:
    CancellationToken TouchPeriod() const override { return framework::Sheet::RxToken(); }
};

// A sheet that shows data, an object or a plain record. Whoever has them gives them at any time; it shows the latest as
// soon as it is open, and again at each opening.
template <class TSheetData>
class SheetBase : public SheetBase<> {
public:
    using Data = EntryData<TSheetData>;

    void SetData(Data data) {
        if constexpr (framework::IsSharedEntry<TSheetData>) {
            if (!data.get()) throw ArgumentNullError("data");
        }
        latestData = std::move(data);
        if (CanUseRxToken()) Detach(Draw());
    }

protected:
    // Fills the controls. The token ends with the next data and when the sheet closes; so does `RxToken()`.
    virtual Task<> UpdateUIProtectedAsync(Data data, CancellationToken token) = 0;
    CancellationToken RxToken() const { return drawing.Token(); }

    Task<> OnPreOpen() override {
        if (latestData) co_await Draw();
    }

private:
    Task<> Draw() { return UpdateUIProtectedAsync(*latestData, drawing.Renew(framework::Sheet::RxToken())); }

    Optional<Data> latestData;
    RenewableSource drawing;
};

// Classes for sheets and rows of tabs without code of their own.
class SimpleSheet : public SheetBase<> {};
class SimpleSheetManager : public framework::SheetManager {};

}  // namespace engine_core::common_ui
