#include "engine_core/apps/app_environment.h"

#include "engine_core/secrets.h"
#include "platform/data/json.h"
#include "platform/device/device.h"
#include "platform/device/json_files.h"

namespace engine_core::apps {

namespace {

ServerAddresses ReadServers() {
    return ReadJsonFile<ServerAddresses>("content/servers.json");
}

}  // namespace

ServerAddresses& AppEnvironment::Servers() {
    static ServerAddresses servers = ReadServers();
    return servers;
}

void AppEnvironment::UseServer(const std::string& address) {
    Servers() = address.empty() ? ReadServers() : ServerAddresses{address, address, address, address};
}

std::string AppEnvironment::ApiBaseUrlForVersionDownload() {
    return Servers().game + "/native-api/";
}

std::string AppEnvironment::ApiBaseUrl() {
    return AppBaseURL() + "/native-api/";
}

std::string AppEnvironment::AppBaseURL() {
    return isAppReview ? Servers().review : Servers().game;
}

std::string AppEnvironment::TranslateBaseUrl() {
    return Servers().translation + "/api/translate/";
}

const std::string& AppEnvironment::TranslateAuthToken() {
    return Secrets::Get().translateAuthToken;
}

const std::string& AppEnvironment::AssetBundleVersion() {
    return Device::Info().applicationVersion;
}

std::string AppEnvironment::GetHelpJsonUrl(const std::string& languageCode) {
    return AssetServerUrl() + "/json/help/help_list." + languageCode + ".json";
}

std::string AppEnvironment::GetFAQJsonUrl(const std::string& languageCode) {
    return AssetServerUrl() + "/json/faq/faq_list." + languageCode + ".json";
}

}  // namespace engine_core::apps
