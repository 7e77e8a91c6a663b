#include "engine_core/common_ui/modals/system_maintenance_modal.h"

#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/device/url_opener.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(SystemMaintenanceModal, messageText, dateText, openTwitterButton, toTitleButton)

Task<> SystemMaintenanceModal::OnPreOpen() {
    auto written = [&](const ServerDate& date) {
        return FormatDate(date.Or(DateTime::Min()), Texts().ParamUnitAndFormat().DateTimeFormat2());
    };
    const Args& arguments = Arguments();
    messageText->SetText(arguments.message);
    dateText->SetText(Format(Texts().CommonMessage().AToBTildeFormat(), written(arguments.maintenanceStartAt),
                             written(arguments.maintenanceEndAt)));
    openTwitterButton->Owner().SetActive(!arguments.twitterUrl.empty());
    OnTap(openTwitterButton, [this] { UrlOpener::Open(Arguments().twitterUrl); });
    OnTap(toTitleButton, [this] { GoToTitle(); });
    co_return;
}

void SystemMaintenanceModal::GoToTitle() {
    if (auto onClick = Arguments().onClickToTitle) onClick();
    Close();
}

}  // namespace engine_core::common_ui
