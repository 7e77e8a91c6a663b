#pragma once

#include "engine_core/engine_core.h"
#include "framework/core/server_date.h"
#include "platform/record.h"

namespace engine_core::networking {

struct NewsArticle {
    std::string url;
    std::string category;
    std::string title;
    std::string body;
    std::string imagePath;
    ServerDate startAt;
    std::string description;
};
RECORD(NewsArticle, url, category, title, body, imagePath, startAt, description)

struct NewsBanner {
    int64_t id = 0;
    std::string imagePath;
    std::string description;
    std::string onClick;  // a server action command
    int64_t mServerId = 0;
    ServerDate endAt;
};
RECORD(NewsBanner, id, imagePath, description, onClick, mServerId, endAt)

struct NewsPopup {
    std::string imagePath;
    std::string description;
    std::string onClick;  // a server action command
    ServerDate endAt;

    // The end of the time in which something is shown. Without a date it never ends.
    static DateTime EndOf(const ServerDate& endAt) { return endAt.Or(DateTime::Max()); }
};
RECORD(NewsPopup, imagePath, description, onClick, endAt)

struct LoginStampReceiveResult {
    int64_t mLoginStampId = 0;
    int64_t prizeNumber = 0;
    int64_t effectDate = 0;
    bool isVisible = false;
};
RECORD(LoginStampReceiveResult, mLoginStampId, prizeNumber, effectDate, isVisible)

}  // namespace engine_core::networking
