#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "framework/core/server_date.h"

// Windows for the game's own notices. For questions and short notices use questions.h.
namespace engine_core::common_ui {

// Tells the player that something has failed. True if he has closed the window with its button.
struct SystemErrorModalArgs {
    std::string titleText;
    std::string errorText;
    std::string buttonText;
    std::function<void()> onClickButton = {};
    std::string cautionText = {};
};
WINDOW(SystemError, SystemErrorModalArgs, bool)

// Tells the player that the server is closed, and until when.
struct SystemMaintenanceModalArgs {
    std::string message;
    ServerDate maintenanceStartAt;
    ServerDate maintenanceEndAt;
    std::string twitterUrl;  // empty if there is no page about it
    std::function<void()> onClickToTitle;
};
WINDOW(SystemMaintenance, SystemMaintenanceModalArgs)

// Shows a long text.
struct SystemArticleModalArgs {
    std::string title;
    std::string content;
};
WINDOW(SystemArticle, SystemArticleModalArgs)

// Shows a picture with a short text, which can be empty.
struct SystemImageModalArgs {
    std::string imagePath;
    std::string title = {};
    std::string body = {};
    bool isFollowed = false;  // whether another picture follows
};
WINDOW(SystemImage, SystemImageModalArgs)

// Announces something that ends soon, such as a sale or an event. If the answer is `Detail`, the caller shows more
// about it.
enum class CampaignAnswer { None, Close, Detail };
struct SystemCampaignModalArgs {
    std::string imagePath;  // the address of the picture on the web
    std::string description;  // a LayoutString
    DateTime endAt = DateTime::Max();
    bool hasDetail = false;
    // The name and number of the prize. They replace {0} and {1} in the description.
    std::string prizeName = {};
    int64_t prizeCount = 0;
};
WINDOW(SystemCampaign, SystemCampaignModalArgs, CampaignAnswer)

// The player's settings. With `Training` only those that matter during a training are shown.
enum class LocalConfigType { Default, Training };
struct SystemConfigurationModalArgs {
    LocalConfigType type = LocalConfigType::Default;
};
WINDOW(SystemConfiguration, SystemConfigurationModalArgs)

enum class TermsType { AskForAgree, Confirm };

// Shows the terms of service and related texts from the server. True if the player agrees.
struct SystemTermsModalArgs {
    std::string terms;
    std::string privacyPolicy;
    std::string paymentLaw;
    TermsType type = TermsType::AskForAgree;
};
WINDOW(SystemTerms, SystemTermsModalArgs, bool)

}  // namespace engine_core::common_ui
