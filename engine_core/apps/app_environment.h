#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::apps {

ENUM(AppEnvironmentType, DEV = 1, PRE, PRD, STG, PLN, VENTIK, EXAM, COP, IDEA, OFE)

// The servers of one environment, each with scheme and host, from content/servers.json.
struct ServerAddresses {
    std::string game;
    std::string review;
    std::string translation;
    std::string content;
};
RECORD(ServerAddresses, game, review, translation, content)

// The purpose of this build, and the addresses of its servers.
class AppEnvironment {
public:
    static constexpr const char* AssetCatalogName = "catalog_tzlo.bin";

    static constexpr AppEnvironmentType EnvironmentType() { return AppEnvironmentType::PRD; }

    // Uses one server for everything, such as a sandbox on this machine: "http://127.0.0.1:8080". Call it before any
    // request. An empty address restores those of the build.
    static void UseServer(const std::string& address);

    // Whether the store is examining this version. It then plays on a server of its own.
    static bool IsAppReview() { return isAppReview; }
    static void SetAppReview(bool isInReview) { isAppReview = isInReview; }

    static std::string ApiBaseUrlForVersionDownload();
    static std::string ApiBaseUrl();
    static std::string ApiBaseUrlForAppReview() { return ApiBaseUrl(); }
    static std::string AppBaseURL();  // scheme and host

    static std::string TranslateBaseUrl();
    static const std::string& TranslateAuthToken();

    // The version of the application. The content server has a folder for each version.
    static const std::string& AssetBundleVersion();
    static std::string AssetBundleUrl() { return AssetServerUrl() + "/asset"; }
    static std::string WebAssetUrl() { return AssetServerUrl() + "/asset_browser"; }
    static std::string GetHelpJsonUrl(const std::string& languageCode);
    static std::string GetFAQJsonUrl(const std::string& languageCode);

private:
    static ServerAddresses& Servers();
    // The address of the content server with a slash at its end. Addresses that are made from it therefore contain two
    // slashes.
    static std::string AssetServerUrl() { return Servers().content + "/"; }

    static inline bool isAppReview = false;
};

}  // namespace engine_core::apps
