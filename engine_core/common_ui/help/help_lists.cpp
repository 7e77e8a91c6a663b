#include "engine_core/common_ui/help/help_lists.h"

#include "platform/data/json.h"
#include "platform/data/read_limit.h"
#include "platform/device/disk.h"
#include "platform/device/files.h"
#include "platform/net/http.h"

namespace engine_core::common_ui {

namespace {

// The help lists that the server has sent since the game was started, by their address.
std::map<std::string, List<HelpData>>& NewOnes() {
    static std::map<std::string, List<HelpData>> lists;
    return lists;
}

// The file in which a help list is kept. Its name contains the kind of the list and the language.
std::string PathOf(const std::string& url) {
    return Files::Join(Files::PersistentFolder(), "Help/" + url.substr(url.rfind('/') + 1));
}

// Reads a help list. A damaged one counts as empty.
List<HelpData> Parse(const std::string& text, const std::string& source) {
    ReadLimit limit;
    try {
        return ReadJson<List<HelpData>>(text, source);
    } catch (const Error& error) {
        Log::Warning(error.what());
        return List<HelpData>::Empty();
    }
}

Task<List<HelpData>> Download(std::string url, CancellationToken token) {
    HttpResponse response = co_await HttpRequest::ForFile(url)->Send(token);
    if (!response.IsSuccess()) co_return List<HelpData>::Empty();
    List<HelpData> entries = Parse(response.body, url);
    if (entries.IsEmpty()) co_return entries;
    NewOnes()[url] = entries;
    try {
        Disk::Replace(PathOf(url), response.body);
    } catch (const std::exception& failure) {
        Log::Warning(std::string("The help can't be kept: ") + failure.what());
    }
    co_return entries;
}

}  // namespace

Task<List<HelpData>> GetHelpListAsync(std::string url, CancellationToken token) {
    if (auto known = NewOnes().find(url); known != NewOnes().end()) co_return known->second;
    std::string path = PathOf(url);
    List<HelpData> kept = Files::Exists(path) ? Parse(Files::Read(path), path) : List<HelpData>::Empty();
    if (kept.IsEmpty()) co_return co_await Download(url, token);
    Detach(Download(url, {}));
    co_return kept;
}

}  // namespace engine_core::common_ui
