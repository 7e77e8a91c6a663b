#include "platform/net/url.h"

#include <arpa/inet.h>
#include <curl/curl.h>
#include <fmt/format.h>

namespace platform {

Optional<Url> Url::Parse(const std::string& address) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parser(curl_url(), curl_url_cleanup);
    // This is libcurl's own parser, so that the check and the request read an address in the same way.
    constexpr unsigned AsWritten = CURLU_NON_SUPPORT_SCHEME | CURLU_PATH_AS_IS;
    if (curl_url_set(parser.get(), CURLUPART_URL, address.c_str(), AsWritten) != CURLUE_OK) return {};

    auto part = [&](CURLUPart which, unsigned flags = 0) {
        char* text = nullptr;
        if (curl_url_get(parser.get(), which, &text, flags) != CURLUE_OK) return std::string();
        std::string copy = text;
        curl_free(text);
        return copy;
    };
    Url url{part(CURLUPART_SCHEME), part(CURLUPART_HOST), 0, part(CURLUPART_PATH), part(CURLUPART_QUERY)};
    std::string port = part(CURLUPART_PORT, CURLU_DEFAULT_PORT);
    if (!port.empty()) url.port = std::stoi(port);
    for (char& c : url.host) {
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    }
    if (url.host.empty()) return {};
    return url;
}

std::string Url::Sendable(const std::string& address) {
    std::string sendable;
    for (unsigned char c : address) {
        if (c == ' ' || c >= 0x80) {
            sendable += fmt::format("%{:02X}", c);
        } else {
            sendable += static_cast<char>(c);
        }
    }
    return sendable;
}

bool Url::IsLocal() const {
    in_addr four;
    if (inet_pton(AF_INET, host.c_str(), &four) == 1) return ntohl(four.s_addr) >> 24 == 127;
    return host == "localhost" || host == "[::1]";
}

std::string Url::Escape(std::string_view text) {
    std::string escaped;
    for (unsigned char c : text) {
        bool isPlain = std::isalnum(c) || std::string_view("-._~").find(char(c)) != std::string_view::npos;
        escaped += isPlain ? std::string(1, char(c)) : fmt::format("%{:02X}", c);
    }
    return escaped;
}

}  // namespace platform
