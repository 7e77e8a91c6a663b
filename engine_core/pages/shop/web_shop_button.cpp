#include "engine_core/pages/shop/web_shop_button.h"

#include "engine_core/master_data/config.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/device/device.h"
#include "platform/device/url_opener.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

COMPONENT(WebShopButton)

void WebShopButton::OnCreated() {
    const auto& config = Tables().ConfigMaster();
    std::string address = config.FindWebPaymentUrl();
    bool isOpen =
        !address.empty() && !config.FindWebPaymentDisableVersionList().Contains(Device::Info().applicationVersion);
    Owner().SetActive(isOpen);
    OnTap(Get<common_ui::CommonButton>(), [address] { UrlOpener::Open(address); });
}

}  // namespace engine_core::pages
