#include "engine_core/networking/api_setting.h"

#include "engine_core/secrets.h"

namespace engine_core::networking {

ApiSetting::ApiSetting() {
    lang = "ja";
    basicUser = Secrets::Get().server.basicUser;
    basicPass = Secrets::Get().server.basicPass;
}

}  // namespace engine_core::networking
