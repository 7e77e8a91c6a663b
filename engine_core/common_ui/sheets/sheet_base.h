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

// A sheet that shows data: an object or a plain record. The data can be set at any time. The sheet shows the latest
// data when it opens, and updates itself while it is open.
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
    // Shows the data. The token and `RxToken()` are canceled when new data arrive and when the sheet closes.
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

// Simple classes for sheets and tabs that need no code of their own.
class SimpleSheet : public SheetBase<> {};
class SimpleSheetManager : public framework::SheetManager {};

}  // namespace engine_core::common_ui
