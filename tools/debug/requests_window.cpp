#include <algorithm>

#include "engine_core/networking/app_api_request.h"
#include "engine_core/networking/endpoint.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/json_view.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using networking::AppAPIRequestBase;
using networking::Endpoint;

// Sends any request of the game, as the game would.
class RequestsWindow : public DebugWindow {
public:
    RequestsWindow() {
        for (const Endpoint* endpoint : Endpoint::All()) endpoints.Add(endpoint);
        std::ranges::sort(endpoints, {}, &Endpoint::path);
    }

private:
    void Draw() override {
        auto pathOf = [this](int32_t i) { return std::string(endpoints[i]->path); };
        if (list.Draw("endpoints", endpoints.Count(), pathOf, Letters(0, 5))) {
            const Endpoint& endpoint = *endpoints[*list.Chosen()];
            post = WithLines(endpoint.post.Write(endpoint.post.make().get()));
            reply.clear();
        }
        if (!list.Chosen()) return;
        const Endpoint* endpoint = endpoints[*list.Chosen()];
        Text(endpoint->path);
        TextArea("##post", post, Letters(0, 6));
        if (Button("Send", !IsWorking())) {
            reply = "...";
            Start([this, endpoint](CancellationToken token) { return Send(endpoint, std::move(token)); });
        }
        // If the window is too small for the reply, it scrolls.
        TextArea("##reply", reply, {0, std::max(FreeSpace().y, Letters(0, 8).y)});
    }

    Task<> Send(const Endpoint* endpoint, CancellationToken token) {
        reply.clear();
        Endpoint::Record record = endpoint->post.Read(post, "The post");
        auto request = New<AppAPIRequestBase>(*endpoint, record.get());
        co_await request->Connect(std::move(token));
        reply = WithLines(endpoint->response.Write(request->ResponseRecord()));
    }

    SearchList list;
    List<const Endpoint*> endpoints = List<const Endpoint*>::Empty();
    std::string post;
    std::string reply;
};
DEBUG_WINDOW(RequestsWindow, "Requests")

}  // namespace
}  // namespace tools::debug
