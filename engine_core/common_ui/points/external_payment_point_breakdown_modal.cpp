#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/lists/selectable_pool_scroll_grid.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/common_ui/points/possession_point_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/point.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

namespace {

// A line of the window: points that expire at the same time, or an earlier change of the balance.
struct PointBreakdown {
    std::string date;
    std::string route;
    std::string count;
    const char* color = "possession_preview.normal";
};

std::string DateOf(const ServerDate& date, const std::string& pattern) {
    return date.Date() ? FormatDate(*date.Date(), pattern) : std::string(date);
}

List<PointBreakdown> Expiries(const List<networking::NativeApiPointExpiry>& parts) {
    const auto& texts = Texts().ParamUnitAndFormat();
    auto rows = List<PointBreakdown>::Empty();
    for (const auto& part : parts) {
        rows.Add({.date = Format(texts.DateToFormat(), DateOf(part.expireAt, texts.DateTimeFormat1())),
                  .count = Format("{0:N0}", part.value)});
    }
    return rows;
}

List<PointBreakdown> Changes(List<networking::NativeApiPointHistory> history) {
    std::ranges::stable_sort(history, std::greater(),
                             [](const auto& change) { return change.createdAt.Or(DateTime::Min()); });
    auto rows = List<PointBreakdown>::Empty();
    for (const auto& change : history) {
        rows.Add({.date = DateOf(change.createdAt, Texts().ParamUnitAndFormat().DateTimeFormat5()),
                  .route = change.fluctuationRoute,
                  .count = Format("{0}{1:N0}", change.isIncome ? "+" : "-", change.value),
                  .color = change.isIncome ? "possession_preview.gain" : "possession_preview.spent"});
    }
    return rows;
}

}  // namespace

class PointBreakdownScrollItem : public ScrollItemBase<PointBreakdown> {
protected:
    void SetDataProtected(const PointBreakdown& row, CancellationToken) override {
        dateText->SetPlainText(row.date);
        routeText->SetPlainText(row.route);
        countText->SetPlainText(row.count);
        countText->SetColor(value_assets::ColorValueAssetLoader::GetValue(row.color));
    }

private:
    Link<OrnTextUI> dateText;
    Link<OrnTextUI> routeText;
    Link<OrnTextUI> countText;
};
COMPONENT(PointBreakdownScrollItem, dateText, routeText, countText)
class PointBreakdownScroll : public SelectablePoolScrollGridBase<PointBreakdownScrollItem, PointBreakdown> {};
COMPONENT(PointBreakdownScroll)

class ExternalPaymentPointBreakdownModal : public ModalBase<ExternalPaymentPointBreakdownModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<OrnTextUI> nameText;
    Link<PossessionPointUI> possessionUI;
    Link<CommonToggle> expiryTab;
    Link<CommonToggle> historyTab;
    Link<PointBreakdownScroll> rows;
    Link<CommonButton> closeButton;
};
COMPONENT(ExternalPaymentPointBreakdownModal, nameText, possessionUI, expiryTab, historyTab, rows, closeButton)

Task<> ExternalPaymentPointBreakdownModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    int64_t id = Arguments().pointMId;
    auto detail = co_await networking::PointGetPointDetailAPI::ConnectAsync({.mPointId = id}, DestroyToken());
    auto point = Tables().PointMaster().FindData(id);
    nameText->SetText(point ? common_data::ServerText(point->name) : std::string());
    possessionUI->InitializeStaticUI(id, common_data::Balance(id));
    OnTabs({expiryTab, historyTab}, [this, detail](int32_t tab) {
        rows->SetItemDataList(tab == 0 ? Expiries(detail.pointExpiryList) : Changes(detail.pointHistoryList));
    });
}

}  // namespace engine_core::common_ui
