#pragma once

#include <map>
#include <memory>
#include <string>

#include "platform/tasks/task.h"

namespace platform {

struct IgnoreCase {
    bool operator()(const std::string& a, const std::string& b) const;
};

// Names compare without case.
using HttpHeaders = std::map<std::string, std::string, IgnoreCase>;

struct HttpResponse {
    int64_t status = 0;  // 0: no answer came
    HttpHeaders headers;
    std::string body;
    // What went wrong; empty for a success, which is a complete answer with a status of 200 to 299 or 304.
    std::string error;

    bool IsSuccess() const { return error.empty(); }
};

// One exchange with a server: https with a checked certificate, or http with this machine. It has no time-out
// unless it gets a limit for silence.
//
// Redirects are followed within these rules. Another host than the one asked for gets neither the body nor headers
// that hold credentials.
class HttpRequest final : public Object {
public:
    explicit HttpRequest(std::string url, std::string method = "GET");
    ~HttpRequest() override;
    // For files of any size: it may take long, but gives up when nothing comes any more.
    static Ref<HttpRequest> ForFile(std::string url, std::string method = "GET");

    void SetHeader(const std::string& name, std::string value);
    void SetBody(std::string bytes);
    // Gives up when nothing has come for so many seconds.
    void SetSilenceLimit(int32_t seconds) { silenceLimit = seconds; }

    // Gives up when more than this comes.
    void SetLargestBody(int64_t bytes) { largestBody = bytes; }

    // Once per request. Ends in the update step and fails only with a cancelled token: a refused connection or a bad
    // status is a response.
    Task<HttpResponse> Send(CancellationToken token = {});
    // Ends the exchange with what has come so far.
    void Abort();

    // 0 to 1; 0 while the length isn't known.
    float Progress() const;
    int64_t ReceivedBytes() const;

private:
    class Exchange;

    std::string url;
    std::string method;
    HttpHeaders headers;
    Optional<std::string> body;
    int32_t silenceLimit = 0;
    int64_t largestBody = int64_t{256} << 20;
    std::unique_ptr<Exchange> exchange;
};

}  // namespace platform
