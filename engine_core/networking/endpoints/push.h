#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct PushEditSettingAPIPost : AppAPIPostBase {
    List<WrapperIntList> settingList;
};
RECORD_DERIVED(PushEditSettingAPIPost, AppAPIPostBase, settingList)
struct PushEditSettingAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(PushEditSettingAPIResponse, AppAPIResponseBase)
ENDPOINT(PushEditSetting, "push/editSetting")

struct PushGetSettingAPIPost : AppAPIPostBase {};
RECORD_DERIVED(PushGetSettingAPIPost, AppAPIPostBase)
struct PushGetSettingAPIResponse : AppAPIResponseBase {
    List<WrapperIntList> settingList;
};
RECORD_DERIVED(PushGetSettingAPIResponse, AppAPIResponseBase, settingList)
ENDPOINT(PushGetSetting, "push/getSetting")

}  // namespace engine_core::networking
