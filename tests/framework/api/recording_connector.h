#pragma once

#include "framework/api/api_manager.h"

namespace framework {

// Gives the same reply to every request, and records the requests as "home/getData {…}".
class RecordingConnector final : public IAPIConnector {
public:
    Task<std::string> Connect(std::string, Ref<APIRequestBase> request, CancellationToken) override {
        posts.push_back(request->ApiName() + " " + request->PostJson());
        co_return reply;
    }
    std::vector<std::string> posts;
    std::string reply = R"({"code":0,"dateTime":"2030-01-02 00:00:30","data":{}})";
};

}  // namespace framework
