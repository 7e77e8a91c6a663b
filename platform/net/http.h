#pragma once

#include <map>
#include <memory>
#include <string>

#include "platform/tasks/task.h"

namespace platform {

struct IgnoreCase {
    bool operator()(const std::string& a, const std::string& b) const;
};

// Headers by their names, which ignore case.
using HttpHeaders = std::map<std::string, std::string, IgnoreCase>;

struct HttpResponse {
    int64_t status = 0;  // 0 if no answer came
    HttpHeaders headers;
    std::string body;
    // The reason for a failure. Empty for a success: a complete answer with a status of 200 to 299, or 304.
    std::string error;
    // Whether it failed because this device has no connection to a network.
    bool isOffline = false;

    bool IsSuccess() const { return error.empty(); }
};

// One exchange with a server. It uses https and checks the certificate. http is only allowed for this machine. Without
// a silence limit there is no time-out.
//
// Redirects follow the same rules. If one leads to another host, that host gets neither the body nor headers with
// credentials.
class HttpRequest final : public Object {
public:
    explicit HttpRequest(std::string url, std::string method = "GET");
    ~HttpRequest() override;
    // A request for a file of any size. It may take long, but gives up if nothing arrives for a while.
    static Ref<HttpRequest> ForFile(std::string url, std::string method = "GET");
    // Sets whether requests may go to this machine. A server elsewhere could send them to any program that listens
    // here.
    static void AllowThisMachine(bool isAllowed) { mayStayHere = isAllowed; }

    void SetHeader(const std::string& name, std::string value);
    void SetBody(std::string bytes);
    // Sets after how many seconds without data the request gives up.
    void SetSilenceLimit(int32_t seconds) { silenceLimit = seconds; }

    // Sets the largest answer that is accepted.
    void SetLargestBody(int64_t bytes) { largestBody = bytes; }

    // Sends the request. This can only be called once. It returns in the update step. Refused connections and bad
    // statuses are responses, too: only a canceled token raises an error.
    Task<HttpResponse> Send(CancellationToken token = {});
    // Ends the exchange, and keeps what has been received so far.
    void Abort();

    // The progress from 0 to 1; 0 while the length isn't known.
    float Progress() const;
    int64_t ReceivedBytes() const;

private:
    class Exchange;
    static inline bool mayStayHere = true;

    std::string url;
    std::string method;
    HttpHeaders headers;
    Optional<std::string> body;
    int32_t silenceLimit = 0;
    int64_t largestBody = int64_t{256} << 20;
    std::unique_ptr<Exchange> exchange;
};

}  // namespace platform
