#pragma once

#include "engine_core/common_ui/modals/window.h"
#include "framework/core/server_date.h"

// The windows of the game's own notices, for whoever opens them. Questions and short notices have questions.h.
namespace engine_core::common_ui {

// Says that something failed. Answers true when its one button has closed it.
struct SystemErrorModalArgs {
    std::string titleText;
    std::string errorText;
    std::string buttonText;
    std::function<void()> onClickButton = {};
    std::string cautionText = {};
};
WINDOW(SystemError, SystemErrorModalArgs, bool)

// The server is closed, and until when.
struct SystemMaintenanceModalArgs {
    std::string message;
    ServerDate maintenanceStartAt;
    ServerDate maintenanceEndAt;
    std::string twitterUrl;  // empty: there is no page about it
    std::function<void()> onClickToTitle;
};
WINDOW(SystemMaintenance, SystemMaintenanceModalArgs)

// A long text to read.
struct SystemArticleModalArgs {
    std::string title;
    std::string content;
};
WINDOW(SystemArticle, SystemArticleModalArgs)

// A picture with a few words, which may be missing.
struct SystemImageModalArgs {
    std::string imagePath;
    std::string title = {};
    std::string body = {};
    bool isFollowed = false;  // whether another picture follows
};
WINDOW(SystemImage, SystemImageModalArgs)

// A pop-up about something that ends soon: a sale, an event. Whoever opens it goes on to the details.
enum class CampaignAnswer { None, Close, Detail };
struct SystemCampaignModalArgs {
    std::string imagePath;  // the address of the picture on the web
    std::string description;  // a LayoutString
    DateTime endAt = DateTime::Max();
    bool hasDetail = false;
    // The prize and its count, for {0} and {1} of the description.
    std::string prizeName = {};
    int64_t prizeCount = 0;
};
WINDOW(SystemCampaign, SystemCampaignModalArgs, CampaignAnswer)

// The player's options; while a training run goes on only those that concern it.
enum class LocalConfigType { Default, Training };
struct SystemConfigurationModalArgs {
    LocalConfigType type = LocalConfigType::Default;
};
WINDOW(SystemConfiguration, SystemConfigurationModalArgs)

enum class TermsType { AskForAgree, Confirm };

// The terms of service and what belongs to them, as the server writes them. Answers whether the player agrees.
struct SystemTermsModalArgs {
    std::string terms;
    std::string privacyPolicy;
    std::string paymentLaw;
    TermsType type = TermsType::AskForAgree;
};
WINDOW(SystemTerms, SystemTermsModalArgs, bool)

}  // namespace engine_core::common_ui
